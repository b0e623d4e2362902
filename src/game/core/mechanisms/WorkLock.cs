namespace Wrenfold.Core;

/// <summary>
/// Keeps things untouchable while something works, and never longer: no save knows of it, and it ends with its owner.
/// Locked can be a button, a thing, a socket, a collider or a body. Each call holds for itself, so what two of them lock
/// is free when both are over. Who waits in the tray can be called from there at any time.
/// <code>work.For(BakeTime, door, button);</code>
/// </summary>
public sealed class WorkLock(Component owner)
{
    readonly record struct Work(Hold Hold, float End, Routine? Run, Creature? Guest = null)
    {
        public bool IsOver => Clock.Now >= End || Run is { HasEnded: true } || Guest.Live()?.IsInMenu() == true;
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
        {
            if (target.Live() is not { } thing) continue;
            var guest = (thing as Component)?.Object.First<Creature>();
            var own = guest == null ? hold : new();
            own.Take(thing);
            if (guest != null) works.Add(new(own, end, run, guest));
        }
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
