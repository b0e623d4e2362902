/*
 * Checks TwoPlaces, which moves a leaf between a shut and an open place, when it is turned round,
 * cut off midway or left open. The button owns the door, so hiding it ends the movement.
 */
namespace Wrenfold.Tests;

public sealed class TwoPlacesTests : IDisposable
{
    readonly Location location = new();
    readonly WFClickableObject button;
    readonly SceneObject leaf = new("leaf");

    public TwoPlacesTests() => button = Location.Clickable<WFClickableObject>("door", location.Middle());

    public void Dispose() => location.Dispose();

    float X => leaf.Transform.LocalPosition.X;

    [Fact]
    public void TurnedBackOnTheWayItGoesBackFromWhereItIs()
    {
        var ends = new List<bool>();
        var door = new TwoPlaces(button, false, 1, reached: ends.Add).Slide(leaf.Transform, Vector2.Zero, new(4, 0));
        Taps.Hear(button, button, door.Toggle);
        location.finger.Tap(button);
        location.stage.Wait(0.5f);
        Assert.InRange(X, 1.5f, 2.8f);
        var before = X;
        door.Toggle();
        location.stage.Frames(1);
        // Within one frame the leaf may go back a little but not jump to an end, so the return
        // starts from where it was.
        Assert.InRange(X, before - 0.3f, before);
        location.stage.Wait(1.1f);
        Assert.Equal(0, X);
        // The opening that was broken off is not reported, just the shutting that was completed.
        Assert.Equal([false], ends);
    }

    [Theory]
    [InlineData("save")]
    [InlineData("hidden")]
    public void CutOffOnTheWayItIsWhereItWasGoing(string end)
    {
        // The door is created open, so SlideBy takes the leaf's present place, 0, as the open one
        // and puts the shut one 4 units before it, at -4.
        var door = new TwoPlaces(button, true, 1).SlideBy(leaf.Transform, new(4, 0)).Turn(leaf.Transform, 0, 270).Locks(button);
        Assert.Equal((0, 270), (X, leaf.Transform.LocalAngles.Z));
        door.Shut();
        location.stage.Wait(0.3f);
        Assert.False(button.Works);
        if (end == "save") location.Save();
        else button.Active = false;
        Assert.Equal((-4, 0), (X, leaf.Transform.LocalAngles.Z));
        button.Active = true;
        location.stage.Frames(2);
        Assert.True(button.Works);
    }

    [Fact]
    public void LeftOpenItShutsByItselfAlsoTheNextMorning()
    {
        var door = new TwoPlaces(button, true, 0.5f, shutsAfter: 2).Slide(leaf.Transform, Vector2.Zero, new(4, 0));
        Assert.Equal(4, X);
        location.stage.Wait(1.5f);
        // Opening an open door starts its 2 s anew: at 3 s it is still open, at 3.5 it begins to
        // shut, and by 4.5 the half second of sliding is over.
        door.Open();
        location.stage.Wait(1.5f);
        Assert.True(door.IsOpen);
        location.stage.Wait(1.5f);
        Assert.Equal(0, X);
    }
}
