/*
 * Checks timed work that ends with a result (WorkRun), a carried tool that notices its target
 * (HeldTool) and a gate that follows an animated door (StateGate). Tool and target are shared: the
 * tool owns the helper under test, and the target is what gets locked, touched or opened. The
 * first two tests collect callbacks in a list, so their order is checked as well as their number.
 */
namespace Wrenfold.Tests;

public sealed class WorkTests : IDisposable
{
    readonly Location location = new();
    readonly WFDraggableObject tool, target;

    public WorkTests()
    {
        tool = Location.Thing("tool", location.Middle());
        target = Location.Thing("target", location.Middle() + new Vector2(5, 0));
        location.stage.Wait(1);
    }

    public void Dispose() => location.Dispose();

    [Theory]
    [InlineData("time", "+ half - done")]
    [InlineData("save", "+ half - done")]
    [InlineData("cancel", "+ -")]
    public void AMachineEndsWithItsResultUnlessItIsStopped(string end, string expected)
    {
        var heard = new List<string>();
        // The 0.5 is a share of the 4 s, so "half" is due at 2 s; that is why a cancel at 1 s has
        // not heard it.
        var oven = new WorkRun(tool, 4, on => heard.Add(on ? "+" : "-"), () => heard.Add("done")).Locks(target).At(0.5f, () => heard.Add("half"));
        oven.Start();
        location.stage.Wait(1);
        // Starting again while it runs changes nothing: there is no second "+", and it still ends
        // at 4 s, within the 4.2 s waited.
        oven.Start();
        Assert.False(target.Works);
        if (end == "time") location.stage.Wait(3.2f);
        // A save at 1 s runs the rest at once and in order, result included, whereas a cancel just
        // switches off.
        if (end == "save") location.Save();
        if (end == "cancel") oven.Cancel();
        Assert.Equal(expected, string.Join(' ', heard));
        Assert.True(target.Works);
        oven.Start();
        Assert.True(oven.IsRunning);
    }

    [Fact]
    public void AToolTellsOnceWhenItComesAndOnceWhenItGoes()
    {
        var heard = new List<string>();
        new HeldTool<WFDraggableObject>(tool, () => tool.WorldPosition, touched => touched.First<WFDraggableObject>() is { } thing && thing == target ? thing : null)
            .Enter(_ => heard.Add("+")).Leave(_ => heard.Add("-")).After(1, _ => heard.Add("done"));
        // Resting for 3 s gives "done" once, not once a second. The second visit lasts 0.3 s, too
        // short for it, and lifting the finger counts as leaving.
        location.finger.Down(tool).Rest(0.3f).Move(target.WorldPosition).Rest(3);
        location.finger.Move(target.WorldPosition + new Vector2(3, 1)).Rest(0.3f);
        location.finger.Move(target.WorldPosition).Rest(0.3f).Up();
        Assert.Equal(["+", "done", "-", "+", "-"], heard);
    }

    /// <summary>
    /// At rest the first frame means shut and the last one open. In the middle the direction
    /// decides: frame 1 played in inverse comes from the open end and counts as open until it
    /// arrives.
    /// </summary>
    [Theory]
    [InlineData(0, false, false, false)]
    [InlineData(2, false, true, true)]
    [InlineData(1, true, true, true)]
    [InlineData(1, true, false, false)]
    public void BehindADoorOfFramesAllIsAsTheDoorWasLeft(int index, bool isPlaying, bool inverse, bool isOpen)
    {
        var door = new SceneObject("door").Add<WFEObjectAnimation>();
        (door.objects, door.index, door.isPlaying, door.inverse) = ([new("a"), new("b"), new("c")], index, isPlaying, inverse);
        var gate = new StateGate(tool).WhenOpen(target).Follow(door);
        Assert.Equal((isOpen, isOpen), (gate.IsOpen, target.Works));
        // A door already playing finishes by itself; one at rest has to be started. Either way
        // gate and target end up opposite to how they began.
        if (!isPlaying) door.PlayTheAnimation();
        location.stage.Wait(1);
        Assert.Equal((!isOpen, !isOpen), (gate.IsOpen, target.Works));
    }
}
