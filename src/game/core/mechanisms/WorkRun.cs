namespace Wrenfold.Core;

/// <summary>
/// The timed run of a machine: it begins, may do something on the way, and ends with its result. Meanwhile what it locks is
/// out of reach. A save finds the result, and a machine that is stopped is at rest all the same.
/// <code>baking = new WorkRun(this, 5, on => humming.Set(on), Bake).Locks(door, rack);
/// Taps.Hear(this, button, baking.Start);</code>
/// </summary>
public sealed class WorkRun
{
    readonly float seconds;
    readonly Action<bool> show;
    readonly Action result;
    readonly List<(float Share, Action Step)> steps = [];
    readonly WorkLock work;
    IHoldable?[] locked = [];
    Routine? run;
    int next;

    /// <param name="show">Light, sound and effects of a machine that works, or of one at rest.</param>
    /// <param name="result">What it was started for. Whatever it worked on may have left meanwhile.</param>
    public WorkRun(WFBehaviour owner, float seconds, Action<bool> show, Action result)
    {
        (this.seconds, this.show, this.result, work) = (seconds, show, result, new(owner));
        SaveCare.Of(owner).Settle(Finish);
        owner.AtEnd(() => run?.Stop());
    }

    public bool IsRunning => run is { HasEnded: false };

    public WorkRun Locks(params IHoldable?[] things)
    {
        locked = things;
        return this;
    }

    /// <summary>Something after a share of the time; in their order.</summary>
    public WorkRun At(float share, Action step)
    {
        steps.Add((share, step));
        return this;
    }

    /// <summary>Nothing while it runs already.</summary>
    public void Start()
    {
        if (IsRunning) return;
        next = 0;
        work.Take(locked);
        show(true);
        // On the game manager: it works on while nobody looks.
        run = WFGameManager.Instance?.Run(Work());
    }

    /// <summary>Ends it without a result.</summary>
    public void Cancel()
    {
        if (!IsRunning) return;
        run!.Stop();
        Rest();
    }

    /// <summary>Everything that was still to come, at once.</summary>
    public void Finish()
    {
        if (!IsRunning) return;
        run!.Stop();
        while (next < steps.Count) steps[next++].Step();
        Rest();
        result();
    }

    Steps Work()
    {
        var since = 0f;
        while (next < steps.Count)
        {
            var (share, step) = steps[next];
            yield return share * seconds - since;
            since = share * seconds;
            next++;
            step();
        }
        yield return seconds - since;
        Rest();
        result();
    }

    void Rest()
    {
        work.Release();
        show(false);
    }
}
