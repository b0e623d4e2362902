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
    public void A_quick_tap_takes_two_frames()
    {
        Feed(1, PointerPhase.Began, PointerPhase.Moved, PointerPhase.Ended);
        Assert.Equal(["1:Began", "1:Ended", ""], [Next(), Next(), Next()]);
    }

    [Fact]
    public void A_press_counts_where_a_fast_finger_came_down()
    {
        Input.Feed(new(1, PointerPhase.Began, new(10, 5)));
        Input.Feed(new(1, PointerPhase.Moved, new(70, 5)));
        Input.Feed(new(1, PointerPhase.Moved, new(90, 5)));
        Next();
        Assert.Equal(new(10, 5), Input.Pointers[0].Place);
        Next();
        Assert.Equal((new Vector2(90, 5), new Vector2(80, 0)), (Input.Pointers[0].Place, Input.Pointers[0].Movement));
    }

    [Fact]
    public void Without_several_fingers_the_first_one_counts()
    {
        Feed(1, PointerPhase.Began);
        Feed(2, PointerPhase.Began);
        Assert.Equal("1:Began 2:Began", Next());
        Input.SeveralFingers = false;
        Assert.Equal("1:Still", Next());
    }

    [Fact]
    public void The_background_takes_all_fingers_away()
    {
        Feed(1, PointerPhase.Began);
        Next();
        World.Pause(true);
        Feed(1, PointerPhase.Ended);
        World.Pause(false);
        Assert.Equal(["1:Cancelled", ""], [Next(), Next()]);
    }
}
