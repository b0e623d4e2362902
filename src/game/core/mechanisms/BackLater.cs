namespace Wrenfold.Core;

/// <summary>
/// Something that breaks, falls or is used up, and is whole again a while later. A night does not count: what was
/// broken in the evening mends in the morning.
/// <code>glass = new(this, 60, isBroken, broken => pane.Active = !(isBroken = broken));
/// glass.Go();</code>
/// </summary>
public sealed class BackLater
{
    readonly float seconds;
    readonly Action<bool> show;
    Routine? waiting;

    /// <param name="isGone">How it was left: a saved field, which <paramref name="show"/> sets.</param>
    /// <param name="show">Shows it gone, or whole: that now, and after each change.</param>
    public BackLater(WFBehaviour owner, float seconds, bool isGone, Action<bool> show)
    {
        (this.seconds, this.show) = (seconds, show);
        owner.AtEnd(() => waiting?.Stop());
        show(IsGone = isGone);
        if (isGone) WaitForReturn();
    }

    public bool IsGone { get; private set; }

    /// <summary>Nothing if it is gone already.</summary>
    public void Go()
    {
        if (IsGone) return;
        show(IsGone = true);
        WaitForReturn();
    }

    /// <summary>Before its time.</summary>
    public void Return()
    {
        if (!IsGone) return;
        waiting?.Stop();
        show(IsGone = false);
    }

    /// <summary>On the game manager, since nobody may be looking when it is time.</summary>
    void WaitForReturn() => waiting = WFGameManager.Instance?.Run(Wait());

    Steps Wait()
    {
        yield return seconds;
        show(IsGone = false);
    }
}
