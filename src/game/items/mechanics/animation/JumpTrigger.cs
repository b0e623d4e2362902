namespace Wrenfold.Custom;

/// <summary>A press lets an animation jump at its next chance.</summary>
[Record]
public sealed class JumpTrigger : Trigger
{
    /// <summary>A second press takes it back.</summary>
    public bool revocable;
    public JumpTriggerState triggerState = new();

    protected override void Init()
    {
        if (trigger is WFClickableObject button) button.OnPointerDown += Press;
    }

    void Press(object sender, Vector2 position)
    {
        if (target.Live() is not { } animation) return;
        animation.isJumpTriggered = !revocable || !animation.isJumpTriggered;
        if (revocable) triggerState.SetTriggerState(animation.isJumpTriggered);
    }
}
