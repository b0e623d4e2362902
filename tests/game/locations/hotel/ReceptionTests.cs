using Wrenfold.Custom.Hotel;

namespace Wrenfold.Tests;

/// <summary>Keys, money and the car of the hotel: nothing and nobody is ever locked in.</summary>
public sealed class ReceptionTests() : InPlace("hotel")
{
    static WFEClickObjectAnimation Leaf(string door) => The<WFEClickObjectAnimation>(door + "/leaf");

    void TapDoor(string door) => finger.Tap(At(door) + new Vector2(0.4f, 0.8f)).Rest(0.8f);

    [Fact]
    public void ADoorOpensForItsKeyAndForItsCardAndStaysUnlocked()
    {
        Open("UpperHall", 0);
        TapDoor("fish-door");
        Assert.Equal(0, Leaf("fish-door").index);
        var card = Thing("room-card");
        var sunLock = The<WFSocket>("sun-door/lock-side/slot");
        Carry(card, sunLock.WorldPosition);
        Assert.Equal(0, sunLock.Count);
        var slot = The<WFSocket>("fish-door/lock-side/slot");
        Carry(card, slot.WorldPosition);
        Assert.Equal(1, slot.Count);
        Assert.True(The<Transform>("fish-door/leaf/shut/card").Object.Active);
        TapDoor("fish-door");
        Assert.Equal(1, Leaf("fish-door").index);

        Open("UpperHall", 0);
        slot = The<WFSocket>("fish-door/lock-side/slot");
        Assert.True(The<Transform>("fish-door/leaf/open/card").Object.Active);
        card = Thing("room-card");
        Carry(card, new(188.2f, 0.9f));
        Assert.Equal(0, slot.Count);
        TapDoor("fish-door");
        Assert.Equal(0, Leaf("fish-door").index);
        TapDoor("fish-door");
        Assert.Equal(1, Leaf("fish-door").index);
        // The open leaf shuts it too, and no candle behind that answers.
        finger.Tap(The<Transform>("fish-door").Position.Flat() + new Vector2(-1.6f, 2.4f)).Rest(0.8f);
        Assert.Equal(0, Leaf("fish-door").index);
    }

    [Fact]
    public void TheReceptionistComesBackBehindTheDesk()
    {
        Open("Lobby", 0.05f);
        var (receptionist, behind) = (Thing("receptionist"), The<WFSocket>("reception/behind"));
        Assert.Same(receptionist, behind.FirstChild);
        finger.Drag(receptionist, new(behind.WorldPositionX + 1, 0.9f)).Rest(1);
        Assert.Equal(0, behind.Count);
        finger.Drag(receptionist, behind.WorldPosition + new Vector2(0, 2)).Rest(1);
        Assert.Same(receptionist, behind.FirstChild);
    }

    [Fact]
    public void TheTillPrintsOneBillAfterTheOtherAlsoOnTheNextDay()
    {
        for (var day = 0; day < 2; day++)
        {
            Open("Lobby", 0);
            for (var sale = 0; sale < 6; sale++)
            {
                var till = The<WFCHotelRegister>("reception/till");
                finger.Tap(till.WorldPosition + new Vector2(0, 0.4f)).Rest(0.5f);
                Assert.True(till.isOpen);
                // Nothing of the shut drawer looks out behind the open one.
                Box open = The<SpriteDisplay>("till/slide/drawn").Bounds, shut = The<SpriteDisplay>("till/drawer").Bounds;
                Assert.True(open.Contains(shut.Min.Flat()) && open.Contains(shut.Max.Flat()));
                finger.Tap(till.WorldPosition + new Vector2(0, 0.4f)).Rest(1);
                Assert.False(till.isOpen);
                var tray = The<WFSocket>("till/printer/tray");
                Assert.Equal(1, tray.Count);
                finger.Tap(till.WorldPosition + new Vector2(0, 0.4f)).Rest(0.5f);
                Assert.False(till.isOpen);
                Carry(tray.FirstChild!, new(127.5f, 0.9f));
                Assert.Equal(0, tray.Count);
            }
        }
    }

    /// <summary>It knows money by its name.</summary>
    [Theory]
    [InlineData("hotel/lobby/money")]
    [InlineData("airport/shop-hall/money")]
    [InlineData("cinema/lamps/cinema-money")]
    public void TheSafeTakesTheMoneyOfEveryPlace(string template)
    {
        Open("GuestRoom", 0.5f);
        var safe = The<WFSocket>("safe/front/money-place");
        var note = Resources.Get<Template>(template)!.Copy(safe.WorldPosition.At(0)).First<WFDraggableObject>()!;
        Assert.NotNull(note.ContainsSocketTag(safe.socketTag));
        Assert.False(safe.draggableIgnoreInterogations.Invoke(note, note.WorldPosition));
    }

    [Fact]
    public void TheSafeShutsInAToyToo()
    {
        Open("GuestRoom", 0.65f);
        stage.Wait(1);
        void TapSafe() => finger.Tap(MiddleOf(The<WFEDoor>("safe/front/door"))).Rest(1);
        TapSafe();
        var toy = Thing("remote");
        Carry(toy, The<Transform>("safe/front/money-place").Position.Flat() + new Vector2(0, 0.4f));
        TapSafe();
        var place = toy.WorldPosition;
        Carry(toy, new(place.X, 0.8f));
        Assert.Equal(0, Vector2.Distance(place, toy.WorldPosition), 0.05f);
    }

    [Fact]
    public void TheCarComesWithItsDriverAndBringsBackWhoDroveOff()
    {
        Open("Driveway", 0);
        var call = The<WFCCallCar>("call-post");
        void Ring() => finger.Tap(At("call-post") + new Vector2(0, 1.3f)).Rest(4);
        Ring();
        Assert.True(call.carcalled);
        Assert.Equal("bellboy", call.car!.frontSeat[0].FirstChild?.Name);
        Assert.Equal(call.WorldPositionX + call.stopoffset, call.car.WorldPositionX, 0.01f);
        var guest = WFECharacterController.characters.Find(person => person.Name == "hotel-cook")!;
        BringIn(guest, call.car.backSeat[0].WorldPosition);
        Assert.Equal("guest", guest.Object.Parent?.Name);
        Ring();
        Assert.False(call.carcalled);
        Open("Driveway", 0);
        stage.Wait(5);
        Assert.Equal("hotel-cook", The<WFCCallCar>("call-post").car!.backSeat[0].FirstChild?.Name);
        Assert.True(The<WFCCallCar>("call-post").carcalled);
    }

    [Fact]
    public void LuggageStaysOnThePavementWhileTheCarDrivesPast()
    {
        Open("Driveway", 0);
        stage.Wait(2);
        var (call, suitcase) = (The<WFCCallCar>("call-post"), Thing("Suitcase"));
        var height = suitcase.WorldPosition.Y;
        for (var ride = 0; ride < 10; ride++)
        {
            call.Call(false);
            stage.Wait(4.1f);
        }
        Assert.Equal(height, suitcase.WorldPosition.Y, 0.05f);
    }

    [Fact]
    public void TheDriverGetsOutThroughTheOpenDoorOnly()
    {
        Open("Driveway", 0);
        finger.Tap(The<WFClickableObject>("call-post/button")).Rest(5);
        var (seat, door) = (The<WFSocket>("shuttle/driver"), The<WFCHotelCar>("shuttle").door!);
        var driver = seat.FirstChild!;
        var pavement = seat.WorldPosition + new Vector2(4.5f, -0.5f);
        Carry(driver, pavement);
        Assert.Same(driver, seat.FirstChild);
        finger.Tap(At("shuttle/front/door")).Rest(1);
        Assert.True(door.isOpen);
        Carry(driver, pavement);
        Assert.Null(seat.FirstChild);
        // He takes the wheel again before the car leaves, and its door shuts.
        finger.Tap(The<WFClickableObject>("call-post/button")).Rest(5);
        Assert.Equal((driver, false), (seat.FirstChild, door.isOpen));
    }

    [Fact]
    public void ASwingingBagIsHeldAsHighInTheShuttleAtEachMoment()
    {
        Open("Driveway");
        var seat = The<WFSocket>("shuttle/last-guest");
        var guest = Resources.Get<Template>("people/adult-man")!.Copy(seat.Transform.Position).First<WFECharacterController>()!;
        guest.addToMenu = false;
        stage.Wait(0.5f);
        Assert.True(seat.Receive(guest.DraggableObject));
        var bag = Resources.Get<Template>("bags/shopping-bag")!.Copy(seat.Transform.Position).First<WFDraggableObject>()!;
        stage.Wait(1);
        Assert.True(guest.socketData.rightHand!.Receive(bag));
        var (heights, turns) = (new List<float>(), new List<float>());
        for (var i = 0; i < 12; i++)
        {
            stage.Wait(0.1f);
            guest.HoldInSight();
            heights.Add(bag.LocalPositionY);
            turns.Add(bag.LocalRotation);
        }
        Assert.True(turns.Max() - turns.Min() > 5);
        Assert.Equal(heights.Min(), heights.Max(), 0.01f);
    }

    [Fact]
    public void TwoBagsStandSideBySideOnTheShuttle()
    {
        Open("Driveway");
        var roof = The<WFSocket>("guests-luggage");
        WFDraggableObject[] bags = [Bag(), Bag()];
        stage.Frames(1);
        Assert.All(bags, one => Assert.True(roof.Receive(one)));
        stage.Wait(0.5f);
        Assert.InRange(MathF.Abs(bags[0].WorldPositionX - bags[1].WorldPositionX), 0.6f, 1);

        WFDraggableObject Bag() => Resources.Get<Template>("bags/shopping-bag")!.Copy(roof.Transform.Position).First<WFDraggableObject>()!;
    }
}
