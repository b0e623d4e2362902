namespace Wrenfold.Core;

/// <summary>
/// Keeps things untouchable while something works, and never longer: no save knows of it, and it ends with its owner.
/// Locked can be a button, a thing, a socket, a collider or a body.
/// </summary>
public sealed class WorkLock
{
    readonly Behaviour owner;
    readonly Hold hold = new();
    Routine? watch;

    public WorkLock(Behaviour owner) => this.owner = owner;

    public bool Busy => hold.IsOn;

    public void Take(params ReadOnlySpan<IHoldable?> targets)
    {
        foreach (var target in targets)
            if (target.Live() is { } thing) hold.Take(thing);
        if (watch is not { HasEnded: false }) watch = WFGameManager.Instance?.Run(ReleaseWithOwner());
    }

    public void Release()
    {
        watch?.Stop();
        watch = null;
        hold.Release();
    }

    /// <summary>Until some seconds have passed, whatever happens meanwhile.</summary>
    public void For(float seconds, params ReadOnlySpan<IHoldable?> targets)
    {
        Take(targets);
        Until(Clock.Now + seconds, null);
    }

    /// <summary>Until a sequence is over, however it ends.</summary>
    public void Until(Routine run, params ReadOnlySpan<IHoldable?> targets)
    {
        Take(targets);
        Until(float.PositiveInfinity, run);
    }

    void Until(float time, Routine? run)
    {
        watch?.Stop();
        watch = WFGameManager.Instance?.Run(ReleaseWhen(time, run));
    }

    // These run on the game manager, since the owner may be hidden before its work is over.
    Steps ReleaseWhen(float time, Routine? run)
    {
        while (owner.Live() != null && Clock.Now < time && run is not { HasEnded: true }) yield return Wait.Frame;
        hold.Release();
    }

    Steps ReleaseWithOwner()
    {
        while (owner.Live() != null) yield return Wait.Frame;
        hold.Release();
    }
}
