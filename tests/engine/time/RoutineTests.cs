/*
 * Pins down in which frame routines, delayed calls and tasks go on. Runner yields the various
 * waits and writes lines into its list between them; the tests start its steps, let the stage run
 * some frames and compare the lines. A frame lasts 1/30 second here, as the expected frame numbers
 * show. LateFrame writes into the same list, so several tests filter "late" out before they
 * compare.
 */
namespace Wrenfold.Engine.Tests;

public sealed class Runner : Behaviour
{
    public readonly List<string> lines = [];

    public Steps Count(string name, float pause)
    {
        // Has no end of its own: the steps go on until the routine is stopped.
        for (var i = 0; ; i++)
        {
            lines.Add($"{name}{i}@{Clock.FrameNumber - born}");
            yield return pause;
        }
    }

    public Steps Outer()
    {
        lines.Add("in");
        yield return Wait.Inner(Two());
        lines.Add("out");
        // Unlike the inner steps above, this is a routine of its own that is merely awaited, so it
        // outlives a stop of this one.
        yield return Run(Two());
        lines.Add("end");
    }

    Steps Two()
    {
        yield return Wait.Frame;
        yield return Wait.Frame;
        lines.Add("two");
    }

    public Steps Phases()
    {
        lines.Add("now");
        yield return Wait.EndOfFrame;
        lines.Add("end of frame");
        yield return Wait.PhysicsStep;
        lines.Add("physics");
    }

    protected internal override void LateFrame() => lines.Add("late");

    public void Later(string what) => lines.Add(what);

    public int born = Clock.FrameNumber;
}

public sealed class RoutineTests : IDisposable
{
    readonly Stage stage = new();
    readonly Runner runner = new SceneObject("runner").Add<Runner>();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// A wait is rounded up to whole frames, and the next one counts from the frame that ended it:
    /// 0.05 is 1.5 frames, so the steps come at 2, 4 and 6, where carrying the rest over would give
    /// 3 for the second.
    /// </summary>
    [Theory]
    [InlineData(0, "a0@0 a1@1 a2@2 a3@3 a4@4 a5@5 a6@6")]
    [InlineData(0.02f, "a0@0 a1@1 a2@2 a3@3 a4@4 a5@5 a6@6")]
    [InlineData(0.05f, "a0@0 a1@2 a2@4 a3@6")]
    [InlineData(0.1f, "a0@0 a1@3 a2@6")]
    public void AWaitEndsInTheFirstFrameThatReachesIt(float pause, string expected)
    {
        runner.Run(runner.Count("a", pause));
        stage.Frames(6);
        Assert.Equal(expected, string.Join(' ', runner.lines.Where(line => line != "late")));
    }

    [Fact]
    public void PhasesComeInTheirOrder()
    {
        stage.Frames(1);
        // Drops the "late" of the frame before.
        runner.lines.Clear();
        runner.Run(runner.Phases());
        stage.Frames(2);
        Assert.Equal(["now", "late", "end of frame", "physics", "late"], runner.lines);
    }

    [Fact]
    public void InnerStepsEndWithTheirRoutineAndAwaitedOnesGoOn()
    {
        var outer = runner.Run(runner.Outer());
        // "two" and "out" come in frame 2, so after frame 3 the second Two is halfway through its
        // waits.
        stage.Frames(3);
        Assert.Equal(["in", "two", "out"], runner.lines.Where(line => line != "late"));
        outer.Stop();
        stage.Frames(5);
        Assert.Equal(["in", "two", "out", "two"], runner.lines.Where(line => line != "late"));
    }

    [Fact]
    public void HidingEndsRoutinesButNotDelayedCalls()
    {
        runner.Run(runner.Count("a", 0));
        runner.Run(runner.Count("b", 0));
        runner.Stop(nameof(Runner.Count));
        runner.Run(runner.Count("c", 0));
        runner.CallLater(nameof(Runner.Later), 0.1f, "called");
        runner.CallLater(nameof(Runner.Later), 0.1f, "cancelled");
        // Takes both calls made so far; the single "called" in the result stems from the next
        // line.
        runner.CancelCalls(nameof(Runner.Later));
        runner.CallLater(nameof(Runner.Later), 0.1f, "called");
        runner.Object.Active = false;
        stage.Frames(5);
        Assert.Equal(["a0@0", "b0@0", "c0@0", "called"], runner.lines);
    }

    [Fact]
    public void WhoeverWaitsForARoutineGoesOnWhenItEnds()
    {
        runner.Run(runner.Outer());
        stage.Frames(4);
        Assert.Equal(["in", "two", "out", "two", "end"], runner.lines.Where(line => line != "late"));
    }

    [Fact]
    public void ALoopOfWaitsForWhatHasEndedDoesNotHoldUpTheFrame()
    {
        var ended = runner.Run(runner.Outer());
        ended.Stop();
        var rounds = 0;
        runner.Run(Ask());
        stage.Frames(3);
        // One round a frame would give 3, so a wait for an ended routine can go on within the
        // frame, but not without bound.
        Assert.InRange(rounds, 4, 100);

        Steps Ask()
        {
            for (;; rounds++) yield return ended;
        }
    }

    [Fact]
    public void TasksGoOnAtTheBeginningOfAFrame()
    {
        var passed = new List<int>();
        stage.Frames(1);
        var begin = Clock.FrameNumber;
        // Runs at once up to its first await, hence the 0.
        _ = Pass();
        stage.Frames(4);
        Assert.Equal([0, 1, 2], passed);

        async Task Pass()
        {
            for (var i = 0; i < 3; i++)
            {
                passed.Add(Clock.FrameNumber - begin);
                await MainThread.NextFrame();
            }
        }
    }
}
