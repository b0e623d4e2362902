/*
 * Tests how hands, meaning fingers with what they hold, stay apart when there are two of them or
 * when a thing is changed, removed or carried to another room in the middle of a press. Each test
 * builds its things in a fresh location, steps one or both fingers through simulated time, and
 * then looks at who holds what, where it lies and how often an event came. The last tests fix
 * which of several overlapping things a finger finds.
 */
namespace Wrenfold.Tests;

/// <summary>Several fingers, and fingers whose things are changed, taken or carried off.</summary>
public sealed class FingerTests : IDisposable
{
    readonly Location location = new();
    readonly Finger second;

    /// <summary>
    /// Needs the location's stage, so it is made in the constructor, after the fields have been
    /// set.
    /// </summary>
    public FingerTests() => second = location.stage.Finger(1);

    Vector2 Middle => location.Middle();

    public void Dispose() => location.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TwoFingersPressASwitchOnce(bool isBackground)
    {
        var heard = new List<string>();
        var pressed = Location.Clickable<WFClickableObject>("switch", Middle, pressed => pressed.actAsBackground = isBackground);
        pressed.OnPointerDown += (_, _) => heard.Add("down");
        pressed.OnPointerUp += (_, _) => heard.Add("up");
        location.finger.Down(pressed).Rest(0.4f);
        second.Down(Middle + new Vector2(0.3f, 0)).Rest(0.4f);
        // The first finger leaves while the second is still on the switch. However the presses
        // overlap, only one "down" and one "up" may be told.
        location.finger.Up();
        second.Up();
        Assert.Equal(["down", "up"], heard);
    }

    /// <summary>In content either may stand first.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void APlaceForThingsCanBeAButtonToo(bool placeFirst)
    {
        var presses = 0;
        var button = Location.Clickable<WFClickableObject>("button", Middle, button => button.actAsBackground = false);
        // The button already exists on the object, so to put the place before it, it is removed
        // and added again behind the new socket.
        if (placeFirst)
        {
            var place = button.Object;
            button.Remove();
            place.Add<WFSocket>();
            button = place.Add<WFClickableObject>();
        }
        else button.Object.Add<WFSocket>();
        button.OnPointerDown += (_, _) => presses++;
        location.stage.Wait(0.1f);
        // The rest after the tap leaves time for a second, late press to show itself.
        location.finger.Tap(Middle).Rest(0.4f);
        Assert.Equal(1, presses);
    }

    [Fact]
    public void APressEndsWhenItsDoorVanishesUnderTheFinger()
    {
        var heard = new List<string>();
        var door = Location.Clickable<WFClickableObject>("door", Middle, door => door.actAsBackground = false);
        door.OnPointerDown += (_, _) => heard.Add("down");
        door.OnPointerUp += (_, _) => heard.Add("up");
        location.finger.Down(door);
        // The door goes while the finger is still on it. Its "up" must come all the same, and not
        // a second time when the finger is lifted.
        door.Object.Active = false;
        location.finger.Rest(0.2f).Up();
        Assert.Equal(["down", "up"], heard);
    }

    [Fact]
    public void AThingGivenToAnotherFingerLeavesTheFirst()
    {
        var (toy, other) = (Location.Thing("toy", Middle), Location.Thing("other", Middle + new Vector2(3, 0)));
        location.stage.Wait(1);
        location.finger.Down(toy).Rest(0.1f);
        second.Down(other).Rest(0.1f);
        // The hand that held the other thing now holds the toy. One input remains, because the
        // first finger has lost what it held.
        location.cameras.SetDraggable(other, toy, second.Place);
        Assert.Equal(1, location.cameras.GetNumberOfInputs());
        // The first finger moves on and is lifted without anything in it; the toy may neither
        // follow nor be dropped by that.
        location.finger.Move(Middle + new Vector2(-3, 0)).Up();
        Assert.True(toy.IsMoving);
        Assert.Equal(second.Place.X, toy.WorldPositionX, 2);
        second.Up();
        Assert.False(toy.IsMoving);
    }

    [Fact]
    public void WhatASocketTakesOutOfAHandStaysThereUntilItIsTakenAgain()
    {
        var (toy, place) = (Location.Thing("toy", Middle), Location.Socket("place", Middle + new Vector2(5, 0)));
        location.stage.Wait(1);
        location.finger.Down(toy).Rest(0.3f);
        // The socket takes the toy while the finger is still pressed on it, three steps before
        // that finger is done.
        Assert.True(place.Receive(toy));
        // The rest of the old press must not pull the toy out again. Only the new press below may
        // do so.
        location.finger.Move(Middle + new Vector2(-3, 0)).Up().Rest(0.5f);
        Assert.Same(place, toy.CurrentSocketParent);
        location.finger.Drag(toy, Middle).Rest(0.5f);
        Assert.Equal(0, place.Count);
    }

    [Fact]
    public void AFailureInOneHandEmptiesTheOthersToo()
    {
        location.stage.Expect("broken toy");
        var (broken, whole) = (Location.Thing("broken", Middle), Location.Thing("whole", Middle + new Vector2(-3, 0)));
        location.stage.Wait(1);
        // The failure comes at the release, so it strikes while all hands are being emptied. The
        // other thing must be let go regardless.
        broken.OnPointerUp += (_, _) => throw new InvalidOperationException("broken toy");
        location.finger.Down(broken);
        second.Down(whole).Rest(0.3f);
        location.cameras.DropAllObjects();
        Assert.False(whole.IsMoving);
    }

    [Fact]
    public void WhatIsTakenUpBeforeTheMenuOpensStaysInItsRoom()
    {
        var thing = Location.Thing("toy", Middle);
        location.stage.Wait(1);
        location.cameras.GoToRoom("MainMenu", 0.5f, 0.5f);
        // The change of room has been asked for but not yet made when the thing is picked up, and
        // it happens during this rest. The thing is then let go in the first room instead of going
        // to the menu.
        location.finger.Down(thing).Rest(1);
        Assert.Equal("MainMenu", location.cameras.currentRoom!.RoomName);
        Assert.False(thing.IsMoving);
        Assert.InRange(thing.WorldPositionX, 100, 100 + Location.RoomWidth);
        location.finger.Up();
    }

    [Fact]
    public void AChangeOfRoomThrowsNothing()
    {
        var thing = Location.Thing("toy", Middle);
        location.stage.Wait(1);
        location.finger.Down(thing).Rest(0.3f);
        location.cameras.GoToRoom("Second", 0.5f, 0);
        // The target is 0.1 above the middle of the second room, so the finger hardly moves on the
        // screen while its place in the world jumps by about a hundred units.
        var there = location.Middle("Second") + new Vector2(0, 0.1f);
        location.finger.Move(there, 0.03f).Up();
        location.stage.Wait(1);
        // If that jump were taken for the speed of a throw, the thing would fly far off; it has to
        // come down within 0.2 of the finger.
        Assert.InRange(thing.WorldPositionX, there.X - 0.2f, there.X + 0.2f);
    }

    [Fact]
    public void ARoomThatAnotherFingerMovesThrowsNothing()
    {
        var thing = Location.Thing("toy", Middle);
        location.stage.Wait(1);
        location.finger.Down(thing).Rest(0.3f);
        // The second finger drags empty space two units to the left, which moves the view. The
        // first finger rests on the screen, so its thing is carried along in the world.
        second.Down(Middle + new Vector2(4, 3)).Move(Middle + new Vector2(2, 3), 0.1f);
        var before = thing.WorldPositionX;
        Assert.True(before > Middle.X + 0.5f);
        location.cameras.DropDraggable(thing);
        // The thing has moved, but its finger has not, so it is dropped with no speed.
        Assert.Equal(0, thing.mouseDelta.Length(), 2);
        second.Up();
    }

    [Fact]
    public void ADoorWaitsAnewForEachHand()
    {
        var door = Location.Clickable<WFRoomNavigator>("door", Middle, door =>
        {
            door.goToRoom = new() { RoomName = "Second" };
            // The door is tall enough to reach the thing wherever it has settled, and lies behind
            // it, so the press finds the thing and the rest counts for the door.
            door.Object.First<BoxCollider>()!.Size = new(2, 8);
            door.SortingOrder = -1;
        });
        var thing = Location.Thing("toy", Middle);
        location.stage.Wait(1);
        // Each rest of 0.8 seconds is too short for a door. Added up they make 1.6, which would
        // open it if the time were not set back between two hands.
        for (var i = 0; i < 2; i++) location.finger.Down(thing).Rest(0.8f).Up();
        Assert.Equal("First", location.cameras.currentRoom!.RoomName);
    }

    [Fact]
    public void AThingMadeForAHandPushesNothing()
    {
        var box = Location.Thing("box", Middle);
        location.stage.Wait(1);
        WFDraggableObject? made = null;
        // The new thing is made and handed over inside the press on the box, so it is in the hand
        // before physics can let it push the box it appears in.
        box.OnPointerDown += (_, position) => location.cameras.SetDraggable(box, made = Location.Thing("made", position), position);
        location.finger.Down(box).Rest(0.2f);
        Assert.True(made!.IsMoving);
        Assert.False(made.Physics.Simulated);
        location.finger.Up();
    }

    [Theory]
    [InlineData("down")]
    [InlineData("up")]
    public void WhatIsRemovedInTheHandBeginsAnewAtItsPlace(string moment)
    {
        var taps = 0;
        var thing = Location.Thing("toy", Middle, thing => thing.OnTapped += (_, _) => taps++);
        location.stage.Wait(1);
        (thing.startXPos, thing.startYPos) = (Middle.X - 5, 2);
        // The removal happens inside the event, while the press is still being handled. The rest
        // of that handling must not move the thing or keep part of the press for later.
        if (moment == "down") thing.OnPointerDown += (_, _) => thing.DestroyMe();
        else thing.OnPointerUp += (_, _) => thing.DestroyMe();
        location.finger.Down(thing).Rest(0.4f).Up();
        // It stays away for half a minute.
        location.stage.Wait(33);
        Assert.Equal(Middle.X - 5, thing.WorldPositionX, 1);
        location.finger.Tap(thing);
        // Only the tap just made may count. A press left over from the removal would either add
        // one or swallow this one.
        Assert.Equal(1, taps);
    }

    [Fact]
    public void AThingWithoutAPictureStaysUnderItsFinger()
    {
        var thing = Location.Thing("toy", Middle);
        location.stage.Wait(1);
        location.finger.Down(thing).Rest(0.1f);
        // Where the thing hangs on the finger can no longer be taken from its picture, yet it must
        // still follow exactly.
        thing.Sprites!.Active = false;
        location.finger.Move(Middle);
        Assert.Equal(Middle.X, thing.WorldPositionX, 2);
        location.finger.Up();
    }

    [Theory]
    [InlineData("enter")]
    [InlineData("hold")]
    public void WhatARegionTakesFromTheHandHasLeftIt(string moment)
    {
        var mouth = new SceneObject("mouth") { Layer = Layers.Number("L_INTERACTIVE") };
        mouth.Transform.Position = (Middle + new Vector2(3, 0)).At(0);
        mouth.Add<BoxCollider>().IsTrigger = true;
        var region = mouth.Add<WFHovering>();
        region.hoverTag = new("Mouth");
        var heard = new List<string>();
        var thing = Location.Thing("food", Middle, thing => thing.hoverTags = [new() { hoverTag = region.hoverTag }]);
        thing.OnOverHoverEnter += (_, _) => heard.Add("enter");
        thing.OnOverHoverExit += (_, _) => heard.Add("exit");
        location.stage.Wait(1);
        // The thing is dropped inside the region's own event, in the middle of the step that tells
        // of entering or holding.
        if (moment == "enter") region.OnDraggableEnterRegion += (_, _, _) => location.cameras.DropDraggable(thing);
        else region.OnDraggableHoldHover += (_, _, _) => location.cameras.DropDraggable(thing);
        location.finger.Down(thing).Rest(0.1f).Move(region.WorldPosition).Rest(0.2f).Up();
        // The second press takes the thing from where it fell. If the first visit had not been
        // closed, the counts of entries and exits would now differ.
        location.finger.Down(thing).Rest(0.1f).Move(Middle).Up();
        Assert.Equal(heard.Count(one => one == "enter"), heard.Count(one => one == "exit"));
    }

    [Fact]
    public void WhatIsOnlyLiftedOutOfItsPlaceBeforeAMouthHasLeftThat()
    {
        var slot = Location.Socket("slot", Middle);
        var mouth = new SceneObject("mouth") { Layer = slot.Object.Layer };
        mouth.Transform.Position = slot.Transform.Position;
        mouth.Add<BoxCollider>().IsTrigger = true;
        mouth.Add<WFHovering>().hoverTag = new("Mouth");
        // The mouth lies on the same spot as the slot but in front of it, so it is what a lifted
        // thing meets first, without any movement of the finger.
        mouth.First<WFHovering>()!.SortingOrder = 10;
        var heard = new List<string>();
        var thing = Location.Thing("cake", Middle, thing => thing.hoverTags = [new() { hoverTag = new("Mouth") }]);
        thing.OnOverHoverEnter += (_, _) => heard.Add("enter");
        thing.OnOverHoverExit += (_, _) => heard.Add("exit");
        slot.Receive(thing);
        location.stage.Wait(1);
        location.finger.Down(thing).Rest(0.5f).Up();
        // The mouth is entered when the cake is lifted and left when it is let go. As nothing else
        // takes the cake, it goes back to the slot it came from.
        Assert.Equal(["enter", "exit"], heard);
        Assert.Same(slot, thing.CurrentSocketParent);
    }

    /// <summary>
    /// The .NET sort handles runs of up to sixteen by insertion, which happens to keep equals in
    /// order. Twenty are enough to show an order that is not kept on purpose.
    /// </summary>
    [Fact]
    public void OfEqualThingsTheFirstFoundIsTaken()
    {
        // More than a sort leaves in their order by chance.
        var equals = Enumerable.Range(0, 20).Select(i => Location.Clickable<WFClickableObject>($"{i}", Middle)).ToList();
        var held = Location.Thing("held", Middle);
        held.SortingOrder = -1;
        Assert.Same(equals[0], location.cameras.GetObjectAtPosition(Middle));
        // The order of all of them is compared, not just the first. The held thing lies at the
        // same spot and must not find itself.
        Assert.Equal(equals, held.Physics.IsOverIInputs(Middle));
    }

    [Fact]
    public void OfThingsThatOverlapEquallyFarInFrontTheSeenOneIsTaken()
    {
        var gowns = Enumerable.Range(0, 3).Select(i => Location.Thing($"gown {i}", Middle)).ToList();
        foreach (var gown in gowns) gown.SortingOrder = 5;
        // Unlike the buttons above, draggables with the same sorting order go by who is drawn
        // last: the third gown covers the others.
        Assert.Same(gowns[2], location.cameras.GetObjectAtPosition(Middle));
        // Makes the first gown the last among its siblings. It is now drawn over the rest, and the
        // choice has to follow.
        gowns[0].Transform.SiblingIndex = int.MaxValue;
        Assert.Same(gowns[0], location.cameras.GetObjectAtPosition(Middle));
    }
}
