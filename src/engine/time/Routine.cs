namespace Wrenfold.Engine;

/// <summary>A method that runs over several frames. It is its own handle: keep it to stop it or to wait for it.</summary>
public sealed class Routine
{
    /// <summary>How many routines that have ended already may be waited for in one stretch: a loop of them must not hold up the frame.</summary>
    const int MostPassed = 10;

    readonly Stack<Steps> outer = [];
    List<Routine>? waiting;
    Steps steps;
    Wait wait;
    double due;
    int since, passed;
    bool isAdvancing;

    internal Routine(Component? owner, Steps steps, string name)
    {
        Owner = owner;
        Name = name;
        this.steps = steps;
    }

    /// <summary>None for a routine that runs under a tag.</summary>
    internal Component? Owner { get; }
    internal string Name { get; }
    internal Wait.Kinds WaitsFor => wait.Kind;

    public bool HasEnded { get; private set; }

    /// <summary>A stretch that is under way runs on to its next wait. Stopping one that has ended is harmless.</summary>
    public void Stop()
    {
        if (HasEnded) return;
        HasEnded = true;
        if (Owner != null) Owner.Running--;
        if (!isAdvancing) Dispose();
    }

    /// <summary>Runs the next stretch if what it waits for has come.</summary>
    internal void Resume()
    {
        if (!HasEnded && IsDue()) Advance();
    }

    internal void Advance()
    {
        isAdvancing = true;
        passed = 0;
        try
        {
            while (!HasEnded && !RunsIntoWait()) { }
        }
        catch (Exception error)
        {
            Log.Exception(error, Owner);
            Stop();
        }
        isAdvancing = false;
        if (!HasEnded) return;
        Dispose();
        // Whoever waits for this goes on without losing a frame.
        if (waiting != null)
            foreach (var other in waiting) other.Resume();
    }

    /// <summary>Runs up to the next wait; false when there is nothing to wait for after all.</summary>
    bool RunsIntoWait()
    {
        if (!steps.MoveNext())
        {
            if (outer.Count == 0)
            {
                Stop();
                return true;
            }
            steps.Dispose();
            steps = outer.Pop();
            return false;
        }
        wait = steps.Current;
        switch (wait.Kind)
        {
            case Wait.Kinds.Inner:
                outer.Push(steps);
                steps = (Steps)wait.What!;
                return false;
            case Wait.Kinds.Routine:
                if (IsDue()) return ++passed == MostPassed;
                (((Routine)wait.What!).waiting ??= []).Add(this);
                return true;
            default:
                since = wait.Kind == Wait.Kinds.PhysicsStep ? Routines.PhysicsStepNumber : Clock.FrameNumber;
                due = wait.Time + Clock.Exact;
                return true;
        }
    }

    bool IsDue() => wait.Kind switch
    {
        Wait.Kinds.Frame => Clock.FrameNumber > since,
        Wait.Kinds.Seconds => Clock.FrameNumber > since && Clock.Reached(due),
        Wait.Kinds.Until => Clock.FrameNumber > since && Holds(),
        Wait.Kinds.Routine => wait.What is not Routine { HasEnded: false },
        Wait.Kinds.PhysicsStep => Routines.PhysicsStepNumber > since,
        _ => true,
    };

    bool Holds()
    {
        try
        {
            return ((Func<bool>)wait.What!)();
        }
        catch (Exception error)
        {
            Log.Exception(error, Owner);
            Stop();
            return false;
        }
    }

    /// <summary>Lets each of its methods have its last words.</summary>
    void Dispose()
    {
        do
        {
            try
            {
                steps.Dispose();
            }
            catch (Exception error)
            {
                Log.Exception(error, Owner);
            }
        }
        while (outer.TryPop(out steps!));
    }
}
