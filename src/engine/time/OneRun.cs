using System.Runtime.CompilerServices;

namespace Wrenfold.Engine;

/// <summary>What happens to a sequence that is asked for while the last one still runs.</summary>
public enum WhileRunning { Restart, Ignore, Queue, Beside }

/// <summary>
/// The running sequence of one purpose of a component, so that it neither runs twice nor is stopped with others.
/// <code>flight.Start(Fly());</code>
/// </summary>
public sealed class OneRun(Component owner)
{
    readonly List<Routine> runs = [];

    public bool IsRunning
    {
        get
        {
            foreach (var run in runs)
                if (!run.HasEnded) return true;
            return false;
        }
    }

    public void Start(Steps steps, WhileRunning policy = WhileRunning.Restart, [CallerArgumentExpression(nameof(steps))] string name = "")
    {
        if (policy == WhileRunning.Ignore && IsRunning) return;
        if (policy == WhileRunning.Restart) Stop();
        runs.RemoveAll(static run => run.HasEnded);
        if (policy == WhileRunning.Queue && runs.Count > 0) steps = After(runs[^1], steps);
        runs.Add(owner.Run(steps, name));
    }

    /// <summary>Calls a method of the owner later, unless this is stopped before.</summary>
    public void CallLater(string method, float seconds, params object?[] arguments) => DelayedCalls.Add(owner, method, seconds, 0, arguments, this);

    /// <summary>Ends what was started here, the calls that are still to come included, and nothing else.</summary>
    public void Stop()
    {
        var count = runs.Count;
        for (var i = 0; i < count; i++) runs[i].Stop();
        runs.RemoveRange(0, count);
        DelayedCalls.Cancel(this);
    }

    static Steps After(Routine last, Steps steps)
    {
        yield return last;
        yield return Wait.Inner(steps);
    }
}
