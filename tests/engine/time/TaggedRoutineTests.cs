/*
 * Checks how routines under a tag, or in a OneRun, replace, queue and stop one another. The steps
 * write their names into a shared list. The expected order rests on a routine running up to its
 * first wait as soon as it is started.
 */
namespace Wrenfold.Engine.Tests;

public sealed class TaggedRoutineTests : IDisposable
{
    readonly Stage stage = new();
    readonly List<string> calls = [];

    public void Dispose() => stage.Dispose();

    Steps Count(string name, string? stops = null)
    {
        for (var i = 0; ; i++)
        {
            calls.Add(name + i);
            if (i == 1 && stops != null)
            {
                // This ends the calling routine too, but its code still runs on to the next yield,
                // so "new" gets started and a2 never comes.
                TaggedRoutines.Stop(stops);
                TaggedRoutines.Run(stops, Count("new"));
            }
            yield return Wait.Frame;
        }
    }

    [Fact]
    public void StoppingATagTakesAllOfItButNotWhatStartsAfterwards()
    {
        TaggedRoutines.Run("lamp 7", Count("a", stops: "lamp 7"));
        TaggedRoutines.Run("lamp 7", Count("b"));
        // Being late puts c2 behind new1, although "new" was started after c.
        TaggedRoutines.Run("lamp 8", Count("c"), late: true);
        stage.Frames(2);
        Assert.Equal(["a0", "b0", "c0", "a1", "new0", "c1", "new1", "c2"], calls);
    }

    [Fact]
    public void OneRunKeepsToItsPolicyAndStopsOnlyItsOwn()
    {
        var owner = new SceneObject("owner").Add<SpriteDisplay>();
        OneRun show = new(owner), other = new(owner);
        Steps Once(string name) { calls.Add(name); yield return 0.1f; calls.Add(name + " ends"); }

        other.Start(Once("other"));
        show.Start(Once("a"));
        // b is dropped because a still runs, c then replaces a before "a ends", and d waits until
        // c ends in frame 3.
        show.Start(Once("b"), WhileRunning.Ignore);
        show.Start(Once("c"));
        show.Start(Once("d"), WhileRunning.Queue);
        stage.Frames(3);
        Assert.Equal(["other", "a", "c", "other ends", "c ends", "d"], calls);
        show.Stop();
        stage.Frames(5);
        Assert.Equal(6, calls.Count);
        Assert.False(show.IsRunning);
    }
}
