namespace Wrenfold.Custom;

/// <summary>A press turns things over some time later: what shows hides, and what is hidden comes out. Each press takes another time.</summary>
public sealed class WFCHomeOnClickSockets : TapReaction
{
    public List<SceneObject?> sockets = [];

    /// <summary>Seconds, one entry after the other.</summary>
    public List<float> onClickSetDelays = [];

    /// <summary>They are turned over once at the very beginning.</summary>
    public bool disableOnStart;

    /// <summary>That was on the first day.</summary>
    [Stored] bool hasBegun;

    readonly WorkLock untouchable;
    int next = -1;

    public WFCHomeOnClickSockets() => untouchable = new(this);

    protected override void Started()
    {
        if (disableOnStart && !hasBegun) TurnOver();
        hasBegun = true;
        SaveCare.Of(this).Settle(Finish);
    }

    protected override void Tapped(Vector2 position)
    {
        if (untouchable.Busy) return;
        next = next + 1 < onClickSetDelays.Count ? next + 1 : 0;
        untouchable.Take(Object.FirstBelow<BoxCollider>());
        CallLater(nameof(TurnOver), next < onClickSetDelays.Count ? onClickSetDelays[next] : 0);
    }

    /// <summary>Nobody wakes up to a press of yesterday.</summary>
    void Finish()
    {
        if (!HasCalls(nameof(TurnOver))) return;
        CancelCalls(nameof(TurnOver));
        TurnOver();
    }

    void TurnOver()
    {
        foreach (var thing in sockets)
            if (thing.Live() != null) thing!.Active = !thing.Active;
        untouchable.Release();
    }
}
