namespace Wrenfold.Engine;

/// <summary>
/// Routines that run under a text tag and belong to no object: whoever starts one stops its tag when it goes.
/// All of them end with the scene.
/// </summary>
public static class TaggedRoutines
{
    static readonly List<Routine> frames = [];
    static readonly List<Routine> lateFrames = [];

    /// <summary>Runs it at once up to its first wait, then in the frame phase, or after the late frame steps.</summary>
    public static Routine Run(string tag, Steps steps, bool late = false)
    {
        var routine = new Routine(null, steps, tag);
        (late ? lateFrames : frames).Add(routine);
        routine.Advance();
        return routine;
    }

    /// <summary>Stops all of a tag; harmless when there are none.</summary>
    public static void Stop(string tag)
    {
        Stop(frames, tag);
        Stop(lateFrames, tag);
    }

    internal static void RunFrame() => Run(frames);

    internal static void RunLate() => Run(lateFrames);

    internal static void StopAll()
    {
        Stop(frames, null);
        Stop(lateFrames, null);
    }

    static void Stop(List<Routine> routines, string? tag)
    {
        // Counted first, since what a routine does at its end may start another one, which lives.
        var count = routines.Count;
        for (var i = 0; i < count; i++)
            if (tag == null || routines[i].Name == tag) routines[i].Stop();
    }

    static void Run(List<Routine> routines)
    {
        var count = routines.Count;
        for (var i = 0; i < count; i++) routines[i].Resume();
        routines.RemoveAll(static routine => routine.HasEnded);
    }
}
