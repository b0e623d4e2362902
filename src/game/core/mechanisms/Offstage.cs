namespace Wrenfold.Core;

/// <summary>
/// Parks something far out of sight where it lives on: it can be seen nowhere, but its sounds and clocks run. A save finds it
/// in its place.
/// <code>curtain = new(this, curtainTransform);
/// curtain.Away();</code>
/// </summary>
public sealed class Offstage
{
    static readonly Vector3 far = new(0, 1000, 0);

    readonly Transform thing;
    Vector3 home;

    public Offstage(Behaviour owner, Transform thing)
    {
        this.thing = thing;
        SaveCare.Of(owner).Settle(() => Show(false)).Resume(() => Show(IsAway));
    }

    public bool IsAway { get; private set; }

    /// <summary>Twice away is once.</summary>
    public void Away()
    {
        if (IsAway) return;
        home = thing.LocalPosition;
        IsAway = true;
        Show(true);
    }

    /// <summary>To exactly where it was.</summary>
    public void Back()
    {
        Show(false);
        IsAway = false;
    }

    void Show(bool away)
    {
        if (IsAway && thing.Live() != null) thing.LocalPosition = away ? home + far : home;
    }
}
