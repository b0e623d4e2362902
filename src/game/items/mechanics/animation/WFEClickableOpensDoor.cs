namespace Wrenfold.Extensions;

/// <summary>A button that opens something else: it runs the frames of that, or tells its content machine.</summary>
public sealed class WFEClickableOpensDoor : WFBehaviour
{
    public SceneObject? doorToOpen;

    /// <summary>What has come to its last frame stays open.</summary>
    public bool justOpen;
    public int animationMaxIndex;
    public bool isStateMachine;
    public string stateMachineEventToSend = "";
    [Unsaved] public WFEClickObjectAnimation? clickAnimation;
    [Unsaved] public WFClickableObject? clickable;
    [Unsaved] public ContentMachine? stateMachine;

    protected override void Started()
    {
        if (isStateMachine) stateMachine = doorToOpen.Live()?.First<ContentMachine>();
        else clickAnimation = doorToOpen.Live()?.First<WFEClickObjectAnimation>();
        if (Fill(out clickable)) Touches.Hear(this, clickable, down: Open);
    }

    void Open(object sender, Vector2 position)
    {
        if (isStateMachine) stateMachine.Live()?.Send(stateMachineEventToSend);
        else if (clickAnimation.Live() is { } frames && !(justOpen && frames.index == animationMaxIndex)) frames.PlayAnimation(true);
    }
}
