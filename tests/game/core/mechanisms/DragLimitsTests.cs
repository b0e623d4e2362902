namespace Wrenfold.Tests;

public sealed class DragLimitsTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AFingerMovesAThingNoFurtherThanItReaches(bool canBeCarried)
    {
        using var location = new Location();
        var home = new SceneObject("home").Transform;
        home.Position = location.Middle().At(0);
        WFBehaviour thing = canBeCarried ? Location.Thing("nozzle", location.Middle()) : Location.Clickable<WFClickableObject>("gate", location.Middle(), static gate => gate.actAsBackground = false);
        DragLimits.On(thing, (IInput)thing, DragLimits.Around(home, new(2, 0)));
        location.finger.Down(thing).Rest(0.5f).Move(location.Middle() + new Vector2(1, 1)).Rest(0.2f);
        Assert.InRange(thing.WorldPositionX - home.Position.X, 0.8f, 1.2f);
        Assert.Equal(home.Position.Y, thing.WorldPositionY, 0.01f);
        location.finger.Move(location.Middle() + new Vector2(5, 1)).Rest(0.2f);
        Assert.Equal(home.Position.X + 2, thing.WorldPositionX, 0.01f);
    }

    /// <summary>One hand holds the gate while the other one taps a door.</summary>
    [Fact]
    public void AGateStaysWhereItIsWhenTheRoomChanges()
    {
        using var location = new Location();
        var gate = Location.Clickable<WFClickableObject>("gate", location.Middle(), static gate => gate.actAsBackground = false);
        gate.Transform.Put(WFRoom.rooms.Find(static room => room.RoomTag.RoomName == "First")!.Transform, Keep.World);
        var releases = 0;
        gate.OnPointerUp += (_, _) => releases++;
        DragLimits.On(gate, gate, static place => place);
        location.finger.Down(gate).Rest(0.3f).Move(location.Middle() + new Vector2(1, 0)).Rest(0.2f);
        var place = gate.WorldPosition;
        location.cameras.GoToRoom("Second", 0.5f, 0);
        location.finger.Rest(0.5f).Up();
        Assert.Equal((place, 1), (gate.WorldPosition, releases));
    }

    [Fact]
    public void AFingerTurnsALeverToItsEndAndBackFromThere()
    {
        using var location = new Location();
        var lever = Location.Clickable<WFClickableObject>("lever", location.Middle(), static lever => lever.actAsBackground = false);
        DragTurn.On(lever, lever, lever.Transform, -90, 60);
        var middle = location.Middle();
        location.finger.Down(middle + new Vector2(0.4f, 0)).Move(middle + new Vector2(0.3f, 0.3f)).Rest(0.1f);
        Assert.Equal(45, lever.LocalRotation, 1f);
        location.finger.Move(middle + new Vector2(0, 2)).Rest(0.1f);
        Assert.Equal(60, lever.LocalRotation, 1f);
        location.finger.Move(middle + new Vector2(2, 0)).Rest(0.1f);
        Assert.Equal(0, lever.LocalRotation, 1f);
    }
}
