namespace Wrenfold.Custom;

/// <summary>Moves as long as somebody sits in it.</summary>
public sealed class WFCHomeOnSitAnimation : WFBehaviour
{
    /// <summary>The movement is under way already when it begins.</summary>
    const float Begin = 0.25f;

    public WFSocket? socket;
    public AnimatorComponent? animator;
    public string stateName = "";

    WhileHeld? sitting;

    protected override void Started()
    {
        if (socket.Live() == null) Log.Error($"{Object.Path} has no seat.", this);
        sitting = WhileHeld.In(this, socket, _ => Move(), _ => Rest());
        SaveCare.Of(this).Settle(Rest).Resume(GoOn);
    }

    void Move() => animator.Live()?.Play(stateName, Begin);

    void Rest() => animator.Live()?.Play("default");

    void GoOn()
    {
        if (sitting?.Thing.Live() != null) Move();
    }
}
