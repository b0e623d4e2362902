namespace Wrenfold.Custom;

/// <summary>Moves as long as somebody sits in it.</summary>
public sealed class WFCHomeOnSitAnimation : WFBehaviour
{
    /// <summary>The movement is under way already when it begins.</summary>
    const float Begin = 0.25f;

    public WFSocket? socket;
    public AnimatorComponent? animator;
    public string stateName = "";

    bool IsTaken => socket.Live()?.Object.FirstBelow<WFDraggableObject>() != null;

    protected override void Started()
    {
        if (socket.Live() is not { } seat)
        {
            Log.Error($"{Object.Path} has no seat.", this);
            return;
        }
        seat.OnReceivedObject += Move;
        seat.OnRemovedObject += Rest;
        seat.OnDiscardObject += Rest;
        SaveCare.Of(this).Settle(Rest).Resume(GoOn);
        GoOn();
    }

    protected override void Removed()
    {
        if (socket.Live() is not { } seat) return;
        seat.OnReceivedObject -= Move;
        seat.OnRemovedObject -= Rest;
        seat.OnDiscardObject -= Rest;
    }

    void Move(object sender, WFDraggableObject sitter) => animator.Live()?.Play(stateName, Begin);

    void Rest(object sender, WFDraggableObject sitter) => Rest();

    void Rest() => animator.Live()?.Play("default");

    void GoOn()
    {
        if (IsTaken) animator.Live()?.Play(stateName, Begin);
    }
}
