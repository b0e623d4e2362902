/*
 * Plays through what a finger can do with a draggable thing: dropping it into sockets, onto
 * shelves and the floor, carrying it through doors, and losing it halfway to a listener. Each test
 * builds its things in a small location with rooms side by side, drives the finger in simulated
 * time, and then compares the event trace, the parent or the position. Trace turns the events into
 * one line of text, so that their order is checked along with their number. Most tests wait a
 * second first, which gives the thing time to settle before it is touched.
 */
namespace Wrenfold.Tests;

/// <summary>Writes down every event of a draggable that is not repeated each frame.</summary>
sealed class Trace
{
    public readonly List<string> lines = [];

    /// <summary>
    /// Listening for taps is optional because it changes the behaviour under test: a thing with a
    /// tap listener is picked up only a moment after the press, not at once.
    /// </summary>
    public Trace(WFDraggableObject thing, bool taps = false)
    {
        thing.OnPointerDown += (_, _) => lines.Add("down");
        thing.OnPointerUp += (_, _) => lines.Add("up");
        if (taps) thing.OnTapped += (_, _) => lines.Add("tap");
        thing.OnOverSocketEnter += (_, socket) => lines.Add($"enter {socket.Name}");
        thing.OnOverSocketExit += (_, socket) => lines.Add($"exit {socket.Name}");
        thing.OnOverSocketUp += (_, socket) => lines.Add($"over {socket.Name}");
        thing.OnBeforeSocketReceieve += (_, socket) => lines.Add($"before {socket.Name}");
        thing.OnOverSocketRecieve += (_, socket) => lines.Add($"in {socket.Name}");
        thing.OnRemovedFromSocket += (_, socket) => lines.Add($"out {socket.Name}");
        thing.OnGroundDroped += (_, _) => lines.Add("ground");
    }

    public string Text => string.Join(", ", lines);
}

public sealed class DraggableTests : IDisposable
{
    readonly Location location = new();
    Vector2 middle => location.Middle();

    public void Dispose() => location.Dispose();

    [Fact]
    public void AThingGoesFromSlotToSlotWithItsEventsInOrder()
    {
        var thing = Location.Thing("toy", middle);
        var trace = new Trace(thing);
        var first = Location.Socket("first", middle + new Vector2(3, 0));
        var second = Location.Socket("second", middle + new Vector2(-3, 0));
        location.stage.Wait(1);

        location.finger.Drag(thing, first.WorldPosition);
        // The socket is left before it receives the thing, and "up" comes last, when the thing
        // already lies in its slot. Listeners can rely on this order.
        Assert.Equal("down, enter first, over first, exit first, before first, in first, up", trace.Text);
        Assert.Same(thing, first.FirstChild);
        Assert.Equal(first.WorldPosition, thing.WorldPosition);

        trace.lines.Clear();
        location.finger.Drag(thing, second.WorldPosition);
        // The thing leaves its slot before "down" is told. The finger is then still above that
        // slot, so it is entered and left once more on the way to the second.
        Assert.Equal("out first, down, enter first, exit first, enter second, over second, exit second, before second, in second, up", trace.Text);
        Assert.Equal((0, 1), (first.Count, second.Count));
    }

    [Fact]
    public void LetGoInTheAirItFallsToTheFloorAndStaysThere()
    {
        var thing = Location.Thing("toy", middle);
        location.finger.Drag(thing, middle + new Vector2(2, 1));
        location.stage.Wait(3);
        Assert.InRange(thing.Physics.SupportCollider!.Bounds.Bottom, Location.Floor - 0.05f, Location.Floor + 0.05f);
        Assert.Equal("Floor", thing.Object.Parent!.Name);
        // A second look after another second catches a thing that creeps or trembles after
        // landing.
        var place = thing.WorldPosition;
        location.stage.Wait(1);
        Assert.True(Vector2.Distance(place, thing.WorldPosition) < 0.01f);
    }

    [Fact]
    public void AShelfCatchesWhatIsDroppedAboveIt()
    {
        var shelf = Location.Surface("Shelf", null, middle + new Vector2(4, 0), 3, "L_SHELF");
        var thing = Location.Thing("toy", middle);
        location.stage.Wait(1);
        // It is let go 1.5 above the shelf, so it has to fall onto it rather than being laid
        // there.
        location.finger.Drag(thing, shelf.WorldPosition + new Vector2(0, 1.5f));
        location.stage.Wait(3);
        Assert.Same(shelf.Object, thing.Object.Parent);
    }

    [Fact]
    public void ATapIsNoPickUpAndALongPressIsOne()
    {
        var thing = Location.Thing("toy", middle);
        var trace = new Trace(thing, taps: true);
        location.stage.Wait(1);
        // Drops whatever was told while the thing settled.
        trace.lines.Clear();

        location.finger.Tap(thing);
        Assert.Equal("tap", trace.Text);
        // Half a second is too long for a tap, so this press adds "down, up" to the earlier "tap"
        // and no second tap.
        location.finger.Down(thing).Rest(0.5f).Up();
        Assert.Equal("tap, down, up", trace.Text);
    }

    [Fact]
    public void APressThatWasNoTapLeavesNothingForTheNextOne()
    {
        // The tap time is so short that the coming press and release is no tap, although it is
        // quick.
        var thing = Location.Thing("toy", middle, draggable => draggable.TapDelay = 0.01f);
        var trace = new Trace(thing, taps: true);
        location.stage.Wait(1);
        var place = thing.WorldPosition;
        trace.lines.Clear();
        location.finger.Down(place).Up();
        // The second press lies 0.3 beside the first. If the grip of the first press were still
        // remembered, the thing would jump by that distance; it may move by less than 0.01.
        location.finger.Down(place + new Vector2(0.3f, 0)).Rest(0.3f);
        Assert.True(Vector2.Distance(place, thing.WorldPosition) < 0.01f, $"jumped to {thing.WorldPosition}");
        location.finger.Up();
    }

    [Fact]
    public void AThingTakenAwayWhileHeldGoesIntoNoSlot()
    {
        var slot = Location.Socket("slot", middle + new Vector2(3, 0));
        var thing = Location.Thing("toy", middle);
        location.stage.Wait(1);
        location.finger.Down(thing).Move(slot.WorldPosition).Rest(0.2f);
        // The finger is still down and above the slot here. Both counts are checked before it is
        // lifted, so it is the removal itself that must free the hand and pass the slot by.
        thing.DestroyMe();
        Assert.Equal(0, slot.Count);
        Assert.Equal(0, location.cameras.GetNumberOfInputs());
        location.finger.Up();
    }

    [Fact]
    public void RestingOnADoorLeadsIntoTheNextRoom()
    {
        var door = Location.Clickable<WFRoomNavigator>("door", middle + new Vector2(4, 0), door =>
            (door.goToRoom, door.startLocation) = (new() { RoomName = "Second" }, 0.5f));
        var thing = Location.Thing("toy", middle);
        location.stage.Wait(1);

        // A rest of 0.8 seconds is not enough for the door, but the further 0.5 below, 1.3 in all,
        // is.
        location.finger.Down(thing).Move(door.WorldPosition).Rest(0.8f);
        Assert.Equal("First", location.cameras.currentRoom!.RoomName);
        location.finger.Rest(0.5f);
        Assert.Equal("Second", location.cameras.currentRoom!.RoomName);
        // The rooms lie a hundred units apart: the first begins at x = 100, the second at 200. The
        // held thing has to come along into the second.
        Assert.InRange(thing.WorldPositionX, 200, 200 + Location.RoomWidth);
        location.finger.Up();
    }

    [Fact]
    public void AFingerBesideANarrowRoomIsAtTheDoorOnItsEdge()
    {
        // The wide screen makes the picture broader than the room, so that a finger can be beside
        // the room and still on the screen.
        Screen.Width = 3600;
        // The door lies half a unit inside the left edge of the room, which is at 100.
        var door = Location.Clickable<WFRoomNavigator>("door", new(100.5f, middle.Y), static door => door.goToRoom = new() { RoomName = "Second" });
        var thing = Location.Thing("toy", middle);
        location.stage.Wait(1);
        // The finger rests at 97.5, outside the room. It counts as being at the door because the
        // place is brought back to the room's edge.
        location.finger.Down(thing).Move(door.WorldPosition - new Vector2(3, 0)).Rest(1.5f);
        Assert.Equal("Second", location.cameras.currentRoom!.RoomName);
        location.finger.Up();
    }

    [Fact]
    public void ADoorThatLiesWhereTheLastOneWasWaitsForTheFingerToLeaveIt()
    {
        var door = Location.Clickable<WFRoomNavigator>("door", middle + new Vector2(4, 0), door => (door.goToRoom, door.startLocation) = (new() { RoomName = "Second" }, 0.5f));
        var thing = Location.Thing("toy", middle);
        location.stage.Wait(1);
        // The door's distance from the middle of the view is kept. The door back is set at the
        // same distance from the middle of the second room, where the view stands after the
        // change, so it appears right under the resting finger.
        var inView = door.WorldPositionX - WFCameraBounds.Instance!.WorldPositionX;
        var back = Location.Clickable<WFRoomNavigator>("back", new(200 + Location.RoomWidth / 2 + inView, door.WorldPositionY), back => back.goToRoom = new() { RoomName = "First" });
        // Three seconds are more than twice what a door needs. Without the rule that a finger must
        // first leave, the thing would have gone back to the first room by now.
        location.finger.Down(thing).Move(door.WorldPosition).Rest(3);
        Assert.Equal("Second", location.cameras.currentRoom!.RoomName);
        Assert.True(Vector2.Distance(thing.WorldPosition, back.WorldPosition) < 0.2f);
        // Stepping three units aside and returning makes the door back count as newly reached, and
        // a rest of 1.3 seconds then opens it.
        location.finger.Move(back.WorldPosition - new Vector2(3, 0)).Rest(0.2f).Move(back.WorldPosition).Rest(1.3f);
        Assert.Equal("First", location.cameras.currentRoom!.RoomName);
        location.finger.Up();
    }

    [Theory]
    [InlineData(1, "First")]
    [InlineData(0, "Second")]
    public void OnlyAPlaceThatWouldTakeAThingKeepsItFromTheDoorBehind(int most, string room)
    {
        var door = Location.Clickable<WFRoomNavigator>("door", middle + new Vector2(4, 0), door => door.goToRoom = new() { RoomName = "Second" });
        // The mat lies in front of the door. With room for one thing it takes the toy and the door
        // stays shut; with room for none it is passed over and the door opens.
        Location.Socket("mat", door.WorldPosition, mat => (mat.maxAcceptedItems, mat.SortingOrder) = (most, 1));
        var thing = Location.Thing("toy", middle);
        location.stage.Wait(1);
        location.finger.Down(thing).Move(door.WorldPosition).Rest(1.5f);
        Assert.Equal(room, location.cameras.currentRoom!.RoomName);
        location.finger.Up();
    }

    [Fact]
    public void ADoorToTheMenuLeavesTheThingBehind()
    {
        var door = Location.Clickable<WFRoomNavigator>("door", middle + new Vector2(4, 0), door => door.goToRoom = location.rooms.rooms[0]);
        var thing = Location.Thing("toy", middle);
        location.stage.Wait(1);

        location.finger.Down(thing).Move(door.WorldPosition).Rest(1.5f);
        Assert.Equal("MainMenu", location.cameras.currentRoom!.RoomName);
        // The view goes to the menu but the thing is let go and stays in the first room, between
        // 100 and 100 plus the room's width.
        Assert.InRange(thing.WorldPositionX, 100, 100 + Location.RoomWidth);
        Assert.False(thing.IsMoving);
        location.finger.Up();
    }

    [Theory]
    [InlineData("drag", "Floor")]
    [InlineData("enter", "Floor")]
    [InlineData("hold", "slot")]
    public void WhoeverHearsOfAHeldThingMayTakeItFromTheFinger(string moment, string restsOn)
    {
        var slot = Location.Socket("slot", middle + new Vector2(3, 0));
        var thing = Location.Thing("toy", middle);
        var trace = new Trace(thing);
        location.stage.Wait(1);
        location.finger.Down(thing).Rest(0.3f).Move(middle + new Vector2(1, 0));
        // The listeners are added only after the thing has been picked up and moved by one unit,
        // so they act on the way to the slot and not at the press.
        if (moment == "drag") thing.OnPointerDrag += (_, _) => location.cameras.DropDraggable(thing);
        if (moment == "enter") thing.OnOverSocketEnter += (_, _) => location.cameras.DropDraggable(thing);
        if (moment == "hold") slot.OnDraggableHoldOverMe += (_, _, _) => location.cameras.DropDraggable(thing);
        // Dropped on the first drag or on entering, the thing falls to the floor; dropped while it
        // is held over the slot, it goes into it. The rest of two seconds leaves time for the
        // fall.
        location.finger.Move(slot.WorldPosition).Rest(2);
        Assert.Equal((false, 0), (thing.IsMoving, location.cameras.GetNumberOfInputs()));
        Assert.Equal(restsOn, thing.Object.Parent!.Name);
        // Each entry needs its exit, even if the thing is taken away inside the entering event. In
        // the "drag" case both counts may be zero.
        Assert.Equal(trace.lines.Count(line => line == "enter slot"), trace.lines.Count(line => line == "exit slot"));
        location.finger.Up();
    }

    [Theory]
    [InlineData("exit", "basket")]
    [InlineData("drop", "basket")]
    [InlineData("exit", "away")]
    [InlineData("drop", "away")]
    public void WhoeverHearsOfAReleaseMayTakeTheThing(string moment, string where)
    {
        // With room for one the release takes the path into the socket, which raises the exit
        // event just before receiving. With room for none the thing is refused and the drop event
        // is raised instead. So each case interrupts a release at its own point.
        var over = Location.Socket("over", middle + new Vector2(3, 0), socket => socket.maxAcceptedItems = moment == "exit" ? 1 : 0);
        var basket = Location.Socket("basket", middle + new Vector2(-3, 1));
        var thing = Location.Thing("toy", middle + new Vector2(0, 1));
        location.stage.Wait(1);
        var home = thing.WorldPosition;
        (thing.startXPos, thing.startYPos) = (home.X, home.Y);
        void Take()
        {
            if (where == "basket") basket.Receive(thing);
            else thing.DestroyMe();
        }
        if (moment == "exit") thing.OnOverSocketExit += (_, _) => Take();
        else over.OnDraggableDropOverMe += (_, _, _) => Take();

        // The last short movement comes right before the release and stays over the socket.
        // Neither the release nor any swing left from it may move the thing from where the
        // listener has put it.
        location.finger.Down(thing).Rest(0.3f).Move(over.WorldPosition).Rest(0.2f).Move(over.WorldPosition + new Vector2(0, 0.4f), 0.1f).Up();
        location.stage.Wait(2);
        // The socket under the finger must not finish receiving a thing that a listener has
        // meanwhile given away.
        Assert.Equal(0, over.Count);
        Assert.Equal(where == "basket" ? 1 : 0, basket.Count);
        Assert.True(Vector2.Distance(where == "basket" ? basket.WorldPosition : home, thing.WorldPosition) < 0.1f, $"It lies at {thing.WorldPosition}.");
        Assert.Equal(where == "basket" ? "basket" : "Floor", thing.Object.Parent!.Name);
    }

    [Theory]
    [InlineData("hidden")]
    [InlineData("taken out of play")]
    public void AThingThatVanishesFromTheHandLeavesItsRegionAndCanBeTakenAgain(string how)
    {
        var mouth = new SceneObject("mouth") { Layer = Layers.Number("L_INTERACTIVE") };
        mouth.Transform.Position = (middle + new Vector2(3, 0)).At(0);
        mouth.Add<BoxCollider>().IsTrigger = true;
        var region = mouth.Add<WFHovering>();
        region.hoverTag = new("Mouth");
        var thing = Location.Thing("toy", middle, thing => thing.hoverTags = [new() { hoverTag = region.hoverTag }]);
        var heard = new List<string>();
        thing.OnOverHoverEnter += (_, _) => heard.Add("enter");
        thing.OnOverHoverExit += (_, _) => heard.Add("exit");
        thing.OnOverHoverUp += (_, _) => heard.Add("up");
        region.OnDraggableDropOverRegion += (_, _, _) => heard.Add("dropped");
        location.stage.Wait(1);

        location.finger.Down(thing).Rest(0.3f).Move(region.WorldPosition).Rest(0.2f);
        if (how == "hidden") thing.Active = false;
        else thing.DestroyMe();
        location.stage.Frames(2);
        // The exit is heard within two frames and while the finger is still down. Neither "up" nor
        // "dropped" may be told, for nothing was let go.
        Assert.Equal(["enter", "exit"], heard);
        Assert.Empty(region.GetSensedObjects());

        location.finger.Up();
        // Lifting the finger first and showing the thing afterwards proves that the old press has
        // no hold on it any more.
        thing.Active = true;
        location.stage.Wait(2);
        Assert.Equal("Floor", thing.Object.Parent!.Name);
        location.finger.Drag(thing, middle);
        Assert.InRange(thing.WorldPositionX, middle.X - 0.1f, middle.X + 0.1f);
    }

    [Fact]
    public void ASecondFingerOnAThingDoesNotPullAtIt()
    {
        // One that can be tapped is picked up a moment after the press, and until then another finger finds it too.
        var thing = Location.Thing("toy", middle, draggable => draggable.OnTapped += (_, _) => { });
        location.stage.Wait(1);
        var second = location.stage.Finger(1);
        var place = thing.WorldPosition;
        location.finger.Down(place);
        // The second finger presses the same thing 0.3 beside the first, before either has picked
        // it up, and then pulls three units the other way.
        second.Down(place + new Vector2(0.3f, 0)).Rest(0.3f).Move(place + new Vector2(-3, 0));
        location.finger.Move(place + new Vector2(2, 0));
        // The whole number at the end means two decimals, not a tolerance of 2. The thing is
        // exactly with the first finger, two units to the right.
        Assert.Equal(place.X + 2, thing.WorldPositionX, 2);
        second.Move(place + new Vector2(-4, 0), 0.1f);
        Assert.Equal(place.X + 2, thing.WorldPositionX, 2);
        second.Up();
        // Lifting the second finger must not end the hold of the first.
        Assert.True(thing.IsMoving);
        location.finger.Up();
    }

    [Fact]
    public void AFailureInOneHandLeavesTheOtherFree()
    {
        location.stage.Expect("broken toy");
        var broken = Location.Thing("broken", middle);
        var whole = Location.Thing("whole", middle + new Vector2(-3, 0));
        location.stage.Wait(1);
        // The failure comes while the thing is held, in the midst of handling the fingers, so the
        // second hand is served only if each is handled apart from the other.
        broken.OnPointerHold += (_, _) => throw new InvalidOperationException("broken toy");
        var trace = new Trace(whole);
        location.finger.Down(broken).Rest(0.3f);
        location.stage.Finger(1).Drag(whole, whole.WorldPosition + new Vector2(0, 2));
        Assert.Equal("down, up", trace.Text);
        location.finger.Up();
        // The failing hand must be emptied as well when its finger is lifted.
        Assert.Equal(0, location.cameras.GetNumberOfInputs());
    }
}
