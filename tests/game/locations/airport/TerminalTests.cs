using Wrenfold.Custom.Airport;

namespace Wrenfold.Tests;

/// <summary>The halls of the airport: doors, signs, toilets and what passes behind the windows.</summary>
public sealed class TerminalTests() : InPlace("airport")
{
    static float DoorGap => At("doors/door-right").X - At("doors/door-left").X;

    [Fact]
    public void TheDoorsOpenForATapAndShutAgainAlsoWhenTheDayEndsMeanwhile()
    {
        Open("Entrance");
        var shut = DoorGap;
        for (var day = 1; day <= 2; day++)
        {
            finger.Tap(At("doors/door-left"));
            stage.Wait(1);
            Assert.Equal(shut + 2.3f, DoorGap, 0.01f);
            Open("Entrance");
            Assert.Equal(shut, DoorGap, 0.01f);
        }
        finger.Tap(At("doors/door-right"));
        stage.Wait(6);
        Assert.Equal(shut, DoorGap, 0.01f);
    }

    [Fact]
    public void TheDoorsOpenForWhoeverIsCarriedThereEachTime()
    {
        Open("Entrance", 0.3f);
        var shut = DoorGap;
        var traveller = Scenes.All<WFECharacterController>().Find(person => person.Object.Path.Contains("Entrance/"))!;
        for (var time = 1; time <= 2; time++)
        {
            Lift(traveller);
            finger.Move(At("terminal/stand") + new Vector2(0, 1.2f)).Rest(1);
            Assert.True(DoorGap > shut + 2);
            finger.Rest(6);
            Assert.True(DoorGap > shut + 2);
            finger.Move(At("terminal/stand") + new Vector2(-3, -0.2f)).Rest(0.2f).Up();
            stage.Wait(6);
            Assert.Equal(shut, DoorGap, 0.01f);
        }
    }

    [Fact]
    public void TheOpenDoorsLeadInWithWhoeverStandsBeforeThem()
    {
        Open("Entrance", 0.3f);
        var traveller = Person("traveller");
        Carry(traveller, At("terminal/stand"));
        finger.Tap(At("terminal/way-in") + new Vector2(-0.95f, 2)).Rest(2);
        Assert.Equal("CheckIn", Cameras.currentRoom?.RoomName);
        Assert.InRange(traveller.WorldPositionX, 80, 90);
    }

    [Fact]
    public void TheTrolleyRollsIntoTheHallWithItsSuitcases()
    {
        static WFEDrivable Trolley() => The<WFEDrivable>("trolley");
        Open("Entrance", 1);
        var door = The<WFRoomNavigator>("Entrance/things/way-right").WorldPosition;
        Trolley().WorldPosition = new(door.X - 3, 1.2f);
        finger.Down(Trolley().WorldPosition + new Vector2(-0.95f, 1)).Rest(0.1f).Move(door + new Vector2(0, 1.5f)).Rest(2.5f).Up().Rest(1);
        Assert.Equal("CheckIn", Cameras.currentRoom?.RoomName);
        Open("CheckIn");
        Assert.Equal("CheckIn", Trolley().Object.FirstAbove<WFRoom>()?.Name);
        Assert.Equal(2, Trolley().Object.AllBelow<WFDraggableObject>().Count);
    }

    [Fact]
    public void TheBoardShowsOtherFlightsToDifferentPlaces()
    {
        Open("Entrance", 0.3f);
        var board = The<WFCAirportDepartureBoard>("departures");
        stage.Wait(1.5f);
        for (var press = 0; press < 10; press++)
        {
            var before = board.namesText[0].Text + board.namesText[1].Text;
            finger.Tap(At("departures/board"));
            stage.Wait(1.1f);
            Assert.NotEqual(before, board.namesText[0].Text + board.namesText[1].Text);
            Assert.All(board.timesText, text => Assert.Matches("^(0[1-9]|1[0-9]|2[0-2]):[0-5][0-9]$", text.Text));
            Assert.All(board.namesText, text => Assert.Matches("^[A-Z]{1,2} [0-9]{2,3}$", text.Text));
            Assert.Equal(board.flagRenderers.Length, board.flagRenderers.Select(place => place.Sprite).Distinct().Count());
            Assert.All(board.objectsToRoll, flap => Assert.Equal(0, flap.Transform.LocalAngles.X, 0.1f));
        }
    }

    /// <summary>It blinks meanwhile, and the second tap may come while it is lit.</summary>
    [Fact]
    public void TheSwitchOfTheDiscoBallIsDarkAgainWhenThatIsOff()
    {
        Open("ShopHall");
        var light = The<SpriteDisplay>("souvenirs/switch-1/lit").Object;
        foreach (var seconds in (float[])[2, 2.2f])
        {
            finger.Tap(At("souvenirs/switch-1")).Rest(seconds);
            Assert.NotNull(Heard("music-runway"));
            finger.Tap(At("souvenirs/switch-1")).Rest(2);
            Assert.Null(Heard("music-runway"));
            Assert.False(light.Active);
        }
    }

    [Fact]
    public void AnotherPosterComesWithEachTapAlsoAfterADayThatEndedBetweenTwo()
    {
        Open("Entrance", 1);
        SceneObject? last = null;
        for (var tap = 0; tap < 6; tap++)
        {
            finger.Tap(At("billboard"));
            if (tap == 3) Open("Entrance", 1);
            else stage.Wait(1.7f);
            var shown = Assert.Single(The<WFCAirportBillboardImageChange>("billboard").ads, ad => MathF.Abs(ad.Transform.Position.Y - 3.826f) < 0.01f);
            if (tap != 3) Assert.NotSame(last, shown);
            last = shown;
        }
    }

    [Fact]
    public void AToiletDoorLocksBehindWhoeverSitsThere()
    {
        Open("ShopHall", 1);
        var lockOfIt = The<WFCAirportToiletOccupied>("cubicle/lock");
        var door = The<WFClickableObject>("cubicle/door");
        TapDoor();
        Assert.False(lockOfIt.locked);
        finger.Tap(lockOfIt.WorldPosition);
        Assert.True(lockOfIt.locked);
        TapDoor();
        Assert.False(lockOfIt.locked);
        var guest = Scenes.All<WFECharacterController>()[0];
        guest.DraggableObject.CurrentSocketParent?.Remove(guest.DraggableObject);
        Assert.True(lockOfIt.toiletSeatOpen!.Receive(guest.DraggableObject));
        stage.Wait(1);
        TapDoor();
        Assert.True(lockOfIt.locked);
        Open("ShopHall", 1);
        (lockOfIt, door) = (The<WFCAirportToiletOccupied>("cubicle/lock"), The<WFClickableObject>("cubicle/door"));
        Assert.True(lockOfIt.locked);
        TapDoor();
        Assert.False(lockOfIt.locked);
        Assert.True(lockOfIt.isOpen);

        void TapDoor()
        {
            // The leaf stands before the toilet, and beside it when open.
            finger.Tap(door.WorldPosition + (lockOfIt.isOpen ? new Vector2(1.4f, 2) : new(-0.3f, 2.6f)));
            stage.Wait(0.3f);
        }
    }

    /// <summary>The open door of the first toilet ends behind the second one.</summary>
    [Fact]
    public void AFingerOnAToiletDoorMovesThatDoorAndNotTheOneBehindIt()
    {
        Open("ShopHall", 1);
        var (behind, lockOfIt, door) = (The<WFCAirportToiletOccupied>("cubicle/lock"), The<WFCAirportToiletOccupied>("cubicle 2/lock"), The<WFClickableObject>("cubicle 2/door"));
        finger.Tap(door.WorldPosition + new Vector2(1.4f, 2));
        stage.Wait(0.3f);
        Assert.Equal((true, false), (behind.isOpen, lockOfIt.isOpen));
        finger.Tap(door.WorldPosition + new Vector2(-0.7f, 2.6f));
        Assert.Equal((true, true), (behind.isOpen, lockOfIt.isOpen));
    }

    [Fact]
    public void WhoeverTakesTheBinocularsFromTheWindowCanLookThroughThem()
    {
        Open("WaitingRoom", 0.7f);
        var guest = Person("mother-with-a-suitcase");
        BringIn(guest, At("window-hook") + new Vector2(-2, -4));
        Carry(Thing("binoculars"), guest.socketData.glasses!.WorldPosition);
        Assert.Equal("binoculars", guest.socketData.glasses.FirstChild?.Name);
    }

    [Fact]
    public void TheBinTakesThingsOnlyWhileItsLidIsOpenAndShutsByItself()
    {
        Open("ShopHall", 1);
        var lid = The<WFCAirportTrashLid>("lid-bin/lid");
        var place = The<WFSocket>("lid-bin/inside");
        Assert.False(place.Collider!.Works);
        finger.Tap(At("lid-bin") + new Vector2(0, 0.4f));
        stage.Wait(1);
        Assert.True(lid.open);
        Assert.True(place.Collider.Works);
        stage.Wait(20);
        Assert.False(lid.open);
        Assert.False(place.Collider.Works);
    }

    [Fact]
    public void OneTruckAtATimeDrivesAndAllAreHomeWhenNobodyLooks()
    {
        Open("WaitingRoom");
        var road = The<WFCAirportTrucksInBG>("service-trucks");
        var seen = new HashSet<SceneObject>();
        var honks = 0;
        foreach (var truck in road.trucks) truck.FirstBelow<WFClickableObject>()!.OnPointerDown += (_, _) => honks++;
        for (var second = 0; second < 120; second++)
        {
            stage.Wait(1);
            var under = road.trucks.Where(truck => truck.Transform.Position.X > road.leftPos + 0.1f && truck.Transform.Position.X < road.rightPos - 0.1f).ToList();
            Assert.True(under.Count <= 1);
            seen.UnionWith(under);
            if (under is not [var passing]) continue;
            var body = passing.FirstBelow<WFClickableObject>()!;
            var middle = MiddleOf(body);
            if (Cameras.GetObjectAtPosition(middle) == (object)body) finger.Tap(middle);
        }
        Assert.True(seen.Count > 1);
        Assert.True(honks > 1, $"A passing truck answers {honks} taps.");
        // Parked behind the plane's face they would answer there in its place.
        Assert.True(road.leftPos < The<BoxCollider>("WaitingRoom/nose").Bounds.Left - 1);
        Go("Security");
        Assert.All(road.trucks, truck => Assert.Equal(road.rightPos, truck.Transform.Position.X));
    }

    [Fact]
    public void TheAnnouncerNeverInterruptsItself()
    {
        Open("WaitingRoom");
        var wren = The<WFClickableObject>("announcer");
        Cameras.SetCameraXPosition(wren.WorldPositionX);
        finger.Tap(wren).Rest(0.2f).Tap(wren).Rest(0.2f);
        Assert.Single(Scenes.All<SoundSource>(), static source => source.IsPlaying && source.Clip?.Name is "announcement" or "phone-voice");
    }

    [Fact]
    public void ABrushIsHeardInAToiletUntilItIsLetGo()
    {
        Open("ShopHall", 0.8f);
        var brush = The<WFDraggableObject>("pot/toiletbrush");
        var toilet = The<Transform>("cubicle/toilet");
        finger.Down(MiddleOf(brush)).Rest(0.3f).Move(At("cubicle/toilet/brushing") + new Vector2(0, 0.3f), 0.5f).Rest(0.5f);
        Assert.Equal((toilet, true), (brush.Transform.Parent, Heard("sponge") != null));
        finger.Up().Rest(1);
        Assert.Equal((false, false), (brush.Transform.Parent == toilet, Heard("sponge") != null));
    }

    [Fact]
    public void ABrushIsNotLostBehindAShutToiletDoor()
    {
        Open("ShopHall", 0.8f);
        var brush = The<WFDraggableObject>("pot/toiletbrush");
        finger.Tap(At("cubicle/door/leaf-open") + new Vector2(0.45f, 0)).Rest(1);
        Assert.False(The<WFCAirportToiletOccupied>("cubicle/lock").isOpen);
        finger.Down(MiddleOf(brush)).Rest(0.3f);
        foreach (var height in new[] { 0, 0.3f, 0.6f })
        {
            finger.Move(At("cubicle/toilet/brushing") + new Vector2(0, height), 0.5f).Rest(0.5f);
            Assert.NotSame(The<Transform>("cubicle/toilet"), brush.Transform.Parent);
        }
    }
}
