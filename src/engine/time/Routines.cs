namespace Wrenfold.Engine;

/// <summary>All running routines, in the order of their start. Each gets at most one stretch in each phase of a frame.</summary>
static class Routines
{
    static readonly List<Routine> running = [];

    internal static int PhysicsStepNumber { get; private set; }

    internal static Routine Start(Component owner, Steps steps, string name)
    {
        var routine = new Routine(owner, steps, name);
        owner.Running++;
        if (owner.IsRemoved || !owner.Object.IsShown)
        {
            Log.Warning($"{name} cannot run: {owner.Object.Path} is hidden.", owner);
            routine.Stop();
            return routine;
        }
        running.Add(routine);
        routine.Advance();
        return routine;
    }

    internal static void Stop(Component owner, string name)
    {
        for (var i = 0; i < running.Count; i++)
            if (running[i].Owner == owner && IsFrom(running[i].Name, name)) running[i].Stop();
    }

    internal static void StopAll(Component owner)
    {
        for (var i = 0; i < running.Count && owner.Running > 0; i++)
            if (running[i].Owner == owner) running[i].Stop();
    }

    /// <summary>The name is that of the method, or the call as it stands in the source: "Blink()", "this.Blink(3)".</summary>
    static bool IsFrom(string call, string method)
    {
        var end = call.IndexOf('(');
        var called = end < 0 ? call.AsSpan() : call.AsSpan(0, end);
        return called[(called.LastIndexOf('.') + 1)..].SequenceEqual(method);
    }

    internal static void RunFrame()
    {
        Run(static kind => kind is not (Wait.Kinds.EndOfFrame or Wait.Kinds.PhysicsStep));
        running.RemoveAll(static routine => routine.HasEnded);
    }

    internal static void RunEndOfFrame() => Run(static kind => kind == Wait.Kinds.EndOfFrame);

    internal static void RunPhysicsStep()
    {
        PhysicsStepNumber++;
        Run(static kind => kind == Wait.Kinds.PhysicsStep);
    }

    static void Run(Func<Wait.Kinds, bool> isOfThisPhase)
    {
        // Routines that start meanwhile had their first stretch already.
        var count = running.Count;
        for (var i = 0; i < count; i++)
            if (isOfThisPhase(running[i].WaitsFor)) running[i].Resume();
    }

    internal static void Reset()
    {
        foreach (var routine in running.ToArray()) routine.Stop();
        running.Clear();
    }
}
