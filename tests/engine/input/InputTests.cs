/*
 * Checks how pointer events fed between frames are spread over the frames that follow. Feed queues
 * phases for one finger, and Next runs a single frame and lists the pointers the game then sees.
 * Since Next advances time, the order of its calls inside an assertion matters.
 */
namespace Wrenfold.Engine.Tests;

public sealed class InputTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    static void Feed(int id, params ReadOnlySpan<PointerPhase> phases)
    {
        foreach (var phase in phases) Input.Feed(new(id, phase, new(id, 1)));
    }

    string Next()
    {
        stage.Frames(1);
        return string.Join(" ", Input.Pointers.ToArray().Select(pointer => $"{pointer.Id}:{pointer.Phase}"));
    }

    [Fact]
    public void AQuickTapTakesTwoFrames()
    {
        Feed(1, PointerPhase.Began, PointerPhase.Moved, PointerPhase.Ended);
        // Began and Ended each get a frame of their own though all three came before the first;
        // the move between them is not shown as a phase.
        Assert.Equal(["1:Began", "1:Ended", ""], [Next(), Next(), Next()]);
    }

    [Fact]
    public void APressCountsWhereAFastFingerCameDown()
    {
        Input.Feed(new(1, PointerPhase.Began, new(10, 5)));
        Input.Feed(new(1, PointerPhase.Moved, new(70, 5)));
        Input.Feed(new(1, PointerPhase.Moved, new(90, 5)));
        Next();
        Assert.Equal(new(10, 5), Input.Pointers[0].Place);
        Next();
        // Both moves are joined into one frame, and the movement counts from where the finger came
        // down: 90 - 10 = 80.
        Assert.Equal((new Vector2(90, 5), new Vector2(80, 0)), (Input.Pointers[0].Place, Input.Pointers[0].Movement));
    }

    [Fact]
    public void WithoutSeveralFingersTheFirstOneCounts()
    {
        Feed(1, PointerPhase.Began);
        Feed(2, PointerPhase.Began);
        Assert.Equal("1:Began 2:Began", Next());
        Input.SeveralFingers = false;
        // The second finger disappears without an Ended or Cancelled.
        Assert.Equal("1:Still", Next());
    }

    [Fact]
    public void AFingerThatComesDownAgainHasLetGo()
    {
        Feed(1, PointerPhase.Began);
        Next();
        Feed(1, PointerPhase.Began, PointerPhase.Ended);
        // The second Began first cancels the press still held, which pushes the new tap back by a
        // frame.
        Assert.Equal(["1:Cancelled", "1:Began", "1:Ended", ""], [Next(), Next(), Next(), Next()]);
    }

    [Fact]
    public void TheBackgroundTakesAllFingersAway()
    {
        Feed(1, PointerPhase.Began);
        Next();
        World.Pause(true);
        // The end arrives during the pause and is not reported; the finger shows as Cancelled once
        // instead.
        Feed(1, PointerPhase.Ended);
        World.Pause(false);
        Assert.Equal(["1:Cancelled", ""], [Next(), Next()]);
    }
}
