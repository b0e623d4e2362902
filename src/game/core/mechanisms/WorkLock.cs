namespace Wrenfold.Core;

/// <summary>
/// Keeps things untouchable while something works, and never longer: no save knows of it, and it ends with its owner.
/// Locked can be a button, a thing, a socket, a collider or a body. Each call holds for itself, so what two of them lock
/// is free when both are over.
/// <code>work.For(BakeTime, door, button);</code>
/// </summary>
public sealed class WorkLock(Component owner)
{
    readonly record struct Work(Hold Hold, float End, Routine? Run)
    {
        public bool IsOver => Clock.Now >= End || Run is { HasEnded: true };
    }

    readonly List<Work> works = [];
    Routine? watch;

    public bool Busy => works.Count > 0;

    /// <summary>Until <see cref="Release"/>.</summary>
    public void Take(params ReadOnlySpan<IHoldable?> targets) => Add(float.PositiveInfinity, null, targets);

    /// <summary>Until some seconds have passed, whatever happens meanwhile.</summary>
    public void For(float seconds, params ReadOnlySpan<IHoldable?> targets) => Add(Clock.Now + seconds, null, targets);

    /// <summary>Until a sequence is over, however it ends.</summary>
    public void Until(Routine run, params ReadOnlySpan<IHoldable?> targets) => Add(float.PositiveInfinity, run, targets);

    /// <summary>Ends all that it holds.</summary>
    public void Release()
    {
        foreach (var work in works) work.Hold.Release();
        works.Clear();
    }

    void Add(float end, Routine? run, ReadOnlySpan<IHoldable?> targets)
    {
        var hold = new Hold();
        foreach (var target in targets)
            if (target.Live() is { } thing) hold.Take(thing);
        works.Add(new(hold, end, run));
        // On the game manager, since the owner may be hidden before its work is over.
        if (watch is not { HasEnded: false }) watch = WFGameManager.Instance?.Run(Watch());
    }

    Steps Watch()
    {
        while (works.Count > 0)
        {
            yield return Wait.Frame;
            if (owner.Live() == null) Release();
            for (var i = works.Count - 1; i >= 0; i--)
            {
                if (!works[i].IsOver) continue;
                works[i].Hold.Release();
                works.RemoveAt(i);
            }
        }
    }
}
