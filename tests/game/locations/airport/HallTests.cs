/*
 * Follows things and people through the airport's halls: notes that buy phones, a tray and a hippo
 * that handle belongings, an arch that takes hats off, and cars that pass from one room to another
 * through gates. Each test opens a room at a share of its width, carries or taps, waits, and then
 * reads sockets, colliders, parents and the current room. Several load the game again halfway, to
 * show that a purchase or a drive outlasts it. The car tests seat a driver first, since it is the
 * gate's press with someone at the wheel that sends a car off.
 */
using Wrenfold.Custom.Airport;

namespace Wrenfold.Tests;

/// <summary>Money, trays, and the cars that drive through the gates.</summary>
public sealed class HallTests() : InPlace("airport")
{
    /// <summary>
    /// Searched anew on each use, so a note that has been spent or has come back is counted as it
    /// is now.
    /// </summary>
    static WFDraggableObject[] Notes => [.. Scenes.All<WFDraggableObject>().Where(static thing => thing.Name.Contains("money"))];

    static int Phones => Scenes.All<WFDraggableObject>().Count(static thing => thing.Name.StartsWith("mobile-phone"));

    void Pay()
    {
        TapOn("exchange/button", 2);
        // The note nearest to this point is taken, as others may lie about. One must have come out
        // of the exchange by then, or there is nothing to carry.
        Carry(Notes.MinBy(static note => Vector2.Distance(note.WorldPosition, new(122.9f, 2.62f)))!, At("exchange/mouth"), wait: 0.5f);
    }

    [Fact]
    public void AToiletBrushThatIsThrownAwayIsBackInItsPotAsLargeAsBefore()
    {
        Open("ShopHall", 0.9f);
        var pot = Scenes.All<WFCAirportBindToSocket>()[0];
        var brush = pot.bindedItem!;
        // Measured in the world, because the brush changes its parent on the way to the bin and
        // back.
        var size = brush.Transform.WorldScale;
        var bin = Scenes.All<WFETrash>().MinBy(one => Vector2.Distance(one.WorldPosition, pot.WorldPosition))!;
        // The lid has to be up before the brush can be dropped in.
        TapOn("lid-bin/lid", 1);
        Carry(brush, bin.socket!.Collider!.Bounds.Centre.Flat());
        stage.Wait(3);
        Assert.Same(pot.Object, brush.CurrentSocketParent?.Object);
        Assert.Equal(size.X, brush.Transform.WorldScale.X, 0.01f);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void APhoneCostsAsManyNotesAsItsCaseSays(int price)
    {
        Open("ShopHall", 0);
        var phonesBefore = Phones;
        // The second day buys from the same case in the loaded game, so the case must have a phone
        // again.
        for (var day = 1; day <= 2; day++)
        {
            // Only the case whose price equals the sum paid can be touched. For a price of 3 that
            // is case 1 after the first note, case 2 after the second and case 3 after the third.
            for (var paid = 1; paid <= price; paid++)
            {
                Pay();
                for (var one = 1; one <= 3; one++) Assert.Equal(one == paid, The<BoxCollider>($"case-{one}/glass").Enabled);
            }
            TapOn($"case-{price}/glass");
            stage.Wait(1);
            var phones = At($"case-{price}/phones");
            // Put down at x 127 on the first day and 128 on the second, so that the phones do not
            // lie on each other.
            finger.Down(phones).Rest(0.2f).Move(new(126 + day, 0.7f)).Rest(0.2f).Up().Rest(1);
            // Yesterday's phone must still be there: one more than at the start on day 1, two more
            // on day 2.
            Assert.Equal(phonesBefore + day, Phones);
            Assert.Empty(Notes);
            Open("ShopHall", 0);
        }
    }

    [Fact]
    public void ARaisedGlassTakesNoMoreMoney()
    {
        Open("ShopHall", 0);
        Pay();
        TapOn("case-1/glass", 1);
        // This note is offered while the glass is up. If it counted, the sum would be two and case
        // 2 would answer instead of case 1.
        Pay();
        TapOn("case-1/glass", 1);
        Assert.True(The<BoxCollider>("case-1/glass").Enabled);
    }

    [Fact]
    public void AFourthNoteComesBackAndAnythingElseStaysInTheHand()
    {
        Open("ShopHall", 0);
        // Three notes are the highest price, so the fourth must be left over.
        for (var paid = 0; paid < 4; paid++) Pay();
        stage.Wait(2);
        Assert.Single(Notes);
        Assert.True(The<BoxCollider>("case-3/glass").Enabled);
        var suitcase = Thing("luggage");
        Carry(suitcase, At("exchange/mouth"));
        Assert.True(suitcase.Object.IsShown);
        // Ten more, and it still has some.
        for (var press = 0; press < 10; press++)
        {
            TapOn("exchange/button", 2);
        }
        Assert.True(Notes.Length > 4);
    }

    [Fact]
    public void TraysShowTheirTickAndTheHippoSendsThingsHome()
    {
        Open("Security", 0.65f);
        var shoes = Thing("trainers");
        Assert.True(The<Transform>("tray-table/tray/tick").Object.IsShown);
        Carry(shoes, new(394, 0.6f));
        Assert.False(The<Transform>("tray-table/tray/tick").Object.IsShown);
        Carry(shoes, At("tray-table/tray"));
        Assert.True(The<Transform>("tray-table/tray/tick").Object.IsShown);
        Go("Security", 0.2f);
        // Brings the shoes near the hippo without moving the camera, which Go has already placed.
        RoomHop.To(shoes.Object, new(385, 0.8f), withCamera: false);
        stage.Wait(1);
        // The short wait catches the shoes in the mouth before they are swallowed; a second later
        // the mouth is empty.
        Carry(shoes, At("Security/things/hippo/mouth"), wait: 0.2f);
        Assert.Equal(1, The<WFSocket>("Security/things/hippo/mouth").Count);
        stage.Wait(1);
        Assert.Equal(0, The<WFSocket>("Security/things/hippo/mouth").Count);
        // Nobody touches the shoes now; they have to get back into their tray by themselves.
        stage.Wait(40);
        Assert.Equal([shoes], The<WFSocket>("tray-table/tray").DraggablesList);
    }

    [Fact]
    public void HatsComeOffInTheArch()
    {
        Open("Security", 0);
        var (boy, cap) = (Person("boy-with-wings"), The<WFDraggableObject>("tray-table/tray-powder/cap"));
        RoomHop.To(cap.Object, new(386, 0.8f), withCamera: false);
        stage.Wait(1);
        PutOn();
        Assert.Equal(1, boy.socketData.hat!.Count);
        // Standing in the arch empties the hat socket.
        Carry(boy, At("archway/stand"));
        Assert.Equal(0, boy.socketData.hat!.Count);
        stage.Wait(7);
        // As long as he stands there the cap is refused; once he has left, the same move works
        // again.
        PutOn();
        Assert.Equal(0, boy.socketData.hat!.Count);
        Carry(boy, new(386, 0.6f));
        PutOn();
        Assert.Equal(1, boy.socketData.hat!.Count);

        void PutOn() => Carry(cap, boy.socketData.hat!.WorldPosition);
    }

    /// <summary>
    /// With closed set, the game is shut 1.2 seconds after the press, in the middle of the drive.
    /// Loaded again, the car must stand on the apron with its driver, just as if it had driven
    /// there undisturbed.
    /// </summary>
    [Theory]
    [InlineData("WaitingRoom", "airport-car", 0.85f, false)]
    [InlineData("WaitingRoom", "airport-car", 0.85f, true)]
    [InlineData("Security", "luggage-car", 0.85f, false)]
    [InlineData("Security", "luggage-car", 0.85f, true)]
    public void ACarDrivesOutAndInAgain(string room, string car, float share, bool closed)
    {
        Open("Apron", 0.3f);
        Assert.False(The<Transform>("Gatefindthisplease/gate-5").Object.IsShown);
        Open(room, share);
        BringIn(Person("small-traveller"), At(car + "/driver"));
        Assert.Equal(1, The<WFSocket>(car + "/driver").Count);
        finger.Tap(At(room + "/things/roll-gate") + new Vector2(-1.3f, 3.2f));
        stage.Wait(closed ? 1.2f : 6);
        if (closed) Open("Apron", 0.3f);
        Assert.Equal("Apron", Cameras.currentRoom!.RoomName);
        // The stretch of the apron in which a car that has come out stands; its path shows that it
        // belongs to that room now.
        Assert.InRange(At(car).X, 500, 527);
        Assert.Contains("Apron/things", The<Transform>(car).Object.Path);
        Assert.Equal(1, The<WFSocket>(car + "/driver").Count);
        // The car may be mirrored to face the other way, so only the size counts.
        Assert.Equal(1, MathF.Abs(The<Transform>(car).LocalScale.X), 0.01f);
        Go("Apron", 0.1f);
        // The gate may have opened for it; it has to be pressed once more.
        for (var press = 0; press < 2 && At(car).X > 500; press++)
        {
            finger.Tap(At("Gatefindthisplease") + new Vector2(-1.3f, 3.2f));
            stage.Wait(7);
        }
        Assert.Equal(room, Cameras.currentRoom!.RoomName);
        Assert.Contains(room + "/things", The<Transform>(car).Object.Path);
    }

    [Fact]
    public void ACarDoesNotFetchAChildWhoHasLeftWhileItDrives()
    {
        Open("WaitingRoom", 0.85f);
        BringIn(Person("small-traveller"), At("airport-car/driver"));
        finger.Tap(At("WaitingRoom/things/roll-gate") + new Vector2(-1.3f, 3.2f));
        // The camera leaves while the car is under way. The car still arrives, but must not pull
        // the camera after it.
        stage.Wait(1.5f);
        Go("Entrance", 0.5f);
        stage.Wait(5);
        Assert.InRange(At("airport-car").X, 500, 527);
        Assert.Equal("Entrance", Cameras.currentRoom!.RoomName);
    }

    [Fact]
    public void TheGateOnTheApronOpensTheOneOfTheLuggageCarToo()
    {
        Open("Security", 0.85f);
        BringIn(Person("small-traveller"), At("luggage-car/driver"));
        // The car waits in the other room with its driver seated, and the press on this side has
        // to fetch it.
        Open("Apron", 0.1f);
        finger.Tap(At("Gatefindthisplease") + new Vector2(-1.3f, 3.2f));
        stage.Wait(7);
        Assert.InRange(At("luggage-car").X, 500, 527);
        Assert.Equal(1, The<WFSocket>("luggage-car/driver").Count);
    }

    [Fact]
    public void SuitcasesStillStandOnTheTrailerWhenItHasComeOutOfTheGate()
    {
        Open("Security", 0.85f);
        var board = The<WFPlacementCollider>("trailer/top");
        // Kept as an array, so the same two cases are checked after the drive.
        var cases = board.Object.AllBelow<WFDraggableObject>().ToArray();
        Assert.Equal(2, cases.Length);
        BringIn(Person("small-traveller"), At("luggage-car/driver"));
        finger.Tap(At("Security/things/roll-gate") + new Vector2(-1.3f, 3.2f));
        stage.Wait(6);
        Assert.Equal("Apron", Cameras.currentRoom!.RoomName);
        // Each case's foot must be within 0.03 of the board's top, neither sunk in nor floating.
        foreach (var one in cases) Assert.Equal(board.Collider.Bounds.Top, one.Physics.SupportBottom, 0.03f);

        // One that is taken down lies behind it, as on the next day.
        finger.Drag(MiddleOf(cases[0]), MiddleOf(cases[0]) + new Vector2(0.1f, -1)).Rest(1);
        Assert.NotEqual(board.Object, cases[0].Object.Parent);
        var order = The<SortGroup>("luggage-car").SortingOrder;
        // Works the drawing order out again; if it stays the same, the order after the drop was
        // already the one a new start would give.
        The<WFStandsAtHeight>("luggage-car").Stand();
        Assert.Equal(The<SortGroup>("luggage-car").SortingOrder, order);

        // Let go with its foot a little below the board it stands on that again.
        var up = board.Collider.Bounds.Top - 0.1f - cases[0].Physics.SupportBottom;
        finger.Drag(MiddleOf(cases[0]), MiddleOf(cases[0]) + new Vector2(0, up)).Rest(1);
        Assert.Equal(board.Object, cases[0].Object.Parent);
    }

    [Fact]
    public void TheLuggageCarIsSeenAsItComesOutOfAGate()
    {
        Open("Security", 0.85f);
        BringIn(Person("small-traveller"), At("luggage-car/driver"));
        finger.Tap(At("Security/things/roll-gate") + new Vector2(-1.3f, 3.2f));
        SeeItCome("Apron", "Gatefindthisplease");
        stage.Wait(3);
        Go("Apron", 0.1f);
        // The gate stands open: a press shuts it, and the next one starts the car.
        for (var press = 0; press < 2; press++) finger.Tap(At("Gatefindthisplease") + new Vector2(-1.3f, 3.2f)).Rest(1);
        SeeItCome("Security", "Security/things/roll-gate");

        void SeeItCome(string room, string gate)
        {
            // Looks every 0.05 seconds, for five seconds at most, so the check falls just after
            // the car has changed rooms and is still near the gate.
            for (var waited = 0; waited < 100 && !The<Transform>("luggage-car").Object.Path.Contains(room + "/things"); waited++) stage.Wait(0.05f);
            stage.Wait(0.3f);
            Assert.Equal(room, Cameras.currentRoom!.RoomName);
            // The higher order is drawn in front, so the gate must not hide the car.
            Assert.True(The<SortGroup>("luggage-car").SortingOrder > The<SortGroup>(gate).SortingOrder);
        }
    }

    [Fact]
    public void WhoSitsDownAfterTheGateHasOpenedDrivesOffAtAPressOnTheCar()
    {
        Open("WaitingRoom", 0.85f);
        finger.Tap(At("WaitingRoom/things/roll-gate") + new Vector2(-1.3f, 3.2f));
        stage.Wait(1.2f);
        // The gate was opened with nobody at the wheel, so the car has not left; now the press on
        // the car itself must start it.
        BringIn(Person("small-traveller"), At("airport-car/driver"));
        finger.Tap(At("airport-car") + new Vector2(1, 0.9f));
        stage.Wait(6);
        Assert.Equal("Apron", Cameras.currentRoom!.RoomName);
    }

    [Fact]
    public void ACarDoorOpensAtItsFarEdgeAndShutsAtItsOpenLeaf()
    {
        Open("Security", 0.85f);
        var door = The<WFEClickObjectAnimation>("luggage-car/door");
        // The order counts: the tap at the far edge opens the door to picture 2, and only then is
        // there an open leaf at -0.4 to shut it by.
        foreach (var (edge, picture) in new[] { (0.7f, 2), (-0.4f, 0) })
        {
            finger.Tap(At("luggage-car/door") + new Vector2(edge, 0)).Rest(0.8f);
            Assert.Equal(picture, door.index);
        }
    }
}
