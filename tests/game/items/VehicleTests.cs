namespace Wrenfold.Tests;

/// <summary>What drives, rolls and flies, with whoever sits in it, on this day and on the next.</summary>
public sealed class VehicleTests : AtHome
{
    static readonly Vector2 wheel = new(-1.2f, 0.4f);

    static WFEDrivable Car => The<WFEDrivable>("pedal-car");

    static string Riders(WFBehaviour vehicle) =>
        string.Join(' ', vehicle.Object.AllBelow<WFECharacterController>().Select(static one => $"{one.Name}:{one.charState}").Order());

    static string RoomOf(Component thing) => thing.Object.FirstAbove<WFRoom>()?.Name ?? "";

    [Fact]
    public void APedalCarTakesItsPassengersThroughTheGateAndBackAgain()
    {
        Open("Workshop", 0.7f);
        TakeOut(Person("little-sister"), Place("pedal-car", "driver").WorldPosition);
        BringIn(Person("big-brother"), Place("pedal-car", "passenger").WorldPosition);
        const string Both = "big-brother:Sitting little-sister:Sitting";
        Assert.Equal(Both, Riders(Car));

        // It stays in the room, and faces the way that it goes.
        var gate = The<WFRoomNavigator>("workshop-gate");
        finger.Down(Car.WorldPosition + wheel).Rest(0.1f).Move(Car.WorldPosition + new Vector2(-3, 4)).Rest(1);
        Assert.True(Car.Transform.LocalScale.X > 0 && Car.WorldPositionY is > 1.4f and <= 1.6f, $"{Car.WorldPosition}");
        // Closed on the way: the finger is gone, the car stands where it was, and drives on.
        Open("Workshop", 0.7f);
        Assert.Equal(Both, Riders(Car));
        gate = The<WFRoomNavigator>("workshop-gate");
        finger.Down(Car.WorldPosition + wheel).Rest(0.1f).Move(gate.WorldPosition - new Vector2(0.5f, 2)).Rest(0.8f);
        Assert.Equal("Workshop", Cameras.currentRoom!.RoomName);
        finger.Rest(1.5f);
        Assert.Equal("FrontYard FrontYard", $"{Cameras.currentRoom!.RoomName} {RoomOf(Car)}");
        Assert.Equal(Both, Riders(Car));
        finger.Up().Rest(0.5f);

        Open("FrontYard", 1);
        Assert.Equal("FrontYard", RoomOf(Car));
        Assert.Equal(Both, Riders(Car));
        Assert.Single(Scenes.All<WFEDrivable>());
        finger.Down(Car.WorldPosition + wheel).Rest(0.1f).Move(The<WFRoomNavigator>("workshop-sign").WorldPosition + new Vector2(0, 1.2f)).Rest(2.5f).Up().Rest(0.5f);
        Assert.Equal("Workshop Workshop", $"{Cameras.currentRoom!.RoomName} {RoomOf(Car)}");
        Assert.Equal(Both, Riders(Car));
        Open("Workshop", 0.7f);
        Assert.Equal(Both, Riders(Car));
    }

    [Fact]
    public void ATractorIsCarriedUntilSomebodySitsAtItsWheel()
    {
        Open("Workshop", 1);
        WFEDrivableDraggable Tractor() => The<WFEDrivableDraggable>("toy-tractor");
        Thing("toy-tractor");
        void Press(Vector2 to) => finger.Down(Tractor().WorldPosition + new Vector2(-0.5f, 0.5f)).Rest(0.5f).Move(finger.Place + to).Rest(0.6f).Up();
        Press(new(-1.5f, 2));
        stage.Wait(1);
        Assert.InRange(Tractor().WorldPositionX, 675.9f, 676.3f);

        BringIn(Person("little-sister"), Place("toy-tractor", "driver").WorldPosition);
        Assert.Equal("little-sister:Sitting", Riders(Tractor()));
        // It drives on the floor now, and coasts.
        Press(new(-2, 3));
        var place = Tractor().WorldPosition;
        Assert.InRange(place.Y, 0.3f, 1.61f);
        stage.Wait(0.6f);
        Assert.InRange(place.X - Tractor().WorldPositionX, 0.5f, 1.6f);

        // A touch on her legs drives as well, also on the next day.
        Open("Workshop", 0.7f);
        Assert.Equal("little-sister:Sitting", Riders(Tractor()));
        place = Tractor().WorldPosition;
        finger.Down(Person("little-sister").WorldPosition + new Vector2(0, 0.2f)).Rest(0.3f);
        finger.Move(finger.Place + new Vector2(-2, 0)).Rest(1).Up().Rest(1);
        Assert.True(place.X - Tractor().WorldPositionX > 1.5f && Tractor().Transform.LocalScale.X > 0, $"{place} {Tractor().WorldPosition}");
        Assert.Equal("little-sister:Sitting", Riders(Tractor()));
        finger.Down(MiddleOf(Person("little-sister")) + new Vector2(0, 0.7f)).Rest(0.3f).Move(finger.Place + new Vector2(3, 0)).Up().Rest(1);
        Assert.Equal("", Riders(Tractor()));
    }

    [Fact]
    public void NobodyTakesABoardAwayFromUnderItsRider()
    {
        Open("Workshop", 0.45f);
        Thing("skateboard").WorldPosition = new(668.5f, 1);
        BringIn(Person("father"), Place("skateboard", "rider").WorldPosition);
        var board = The<RideOn>("skateboard");
        Assert.Equal("father:Standing", Riders(board));
        // Grandpa stands there.
        finger.Down(board.WorldPosition + new Vector2(0.45f, 0.12f)).Rest(0.3f).Move(finger.Place + new Vector2(-1, 0.3f), 0.4f).Up().Rest(1);
        Assert.Equal("father:Standing", Riders(board));
    }

    [Theory]
    [InlineData("skateboard")]
    [InlineData("scooter")]
    [InlineData("balance-scooter")]
    public void WhoeverStandsOnAThingWithWheelsRollsOnWithIt(string name)
    {
        Open("Workshop", 0.45f);
        RideOn Ride() => The<RideOn>(name);
        Thing(name).WorldPosition = new(668.5f, 1);
        // By its front, beside the rider.
        void Push(float way) => finger.Down(Ride().WorldPosition + new Vector2(-0.42f * Ride().Transform.LocalScale.X, 0.2f)).Rest(0.3f).Move(finger.Place + new Vector2(way, 0)).Rest(0.1f).Up();
        BringIn(Person("big-brother"), Place(name, "rider").WorldPosition);
        Assert.Equal("big-brother:Standing", Riders(Ride()));
        Push(1);
        var place = Ride().WorldPositionX;
        stage.Wait(0.4f);
        Assert.InRange(Ride().WorldPositionX - place, 1.5f, 3);
        // A touch on his legs stops it.
        finger.Tap(Person("big-brother").WorldPosition + new Vector2(0, 0.4f));
        place = Ride().WorldPositionX;
        stage.Wait(0.5f);
        Assert.Equal(place, Ride().WorldPositionX, 2);
        // Held there, the whole is taken along.
        finger.Down(Person("big-brother").WorldPosition + new Vector2(0, 0.4f)).Rest(0.3f).Move(finger.Place + new Vector2(1, 0)).Rest(0.2f);
        Assert.Equal(place + 1, Ride().WorldPositionX, 0.3f);
        finger.Up().Rest(0.1f);
        finger.Tap(Person("big-brother").WorldPosition + new Vector2(0, 0.4f));
        Assert.Equal("big-brother:Standing", Riders(Ride()));

        Push(-0.5f);
        stage.Wait(0.2f);
        Open("Workshop", 0.45f);
        Assert.Equal("big-brother:Standing", Riders(Ride()));
        place = Ride().WorldPositionX;
        Push(-0.5f);
        stage.Wait(0.4f);
        Assert.True(place - Ride().WorldPositionX > 1, $"{place} {Ride().WorldPositionX}");
        stage.Wait(3);
        // Not out of the view, whoever stands on it.
        Assert.True(Person("big-brother").WorldPositionX > WFCameraBounds.Instance!.Rect.xMin, "out of view");
    }

    [Fact]
    public void AToyTruckDrivesAsFarAsTheFloorGoes()
    {
        Open("Workshop", 0);
        WFEToyCar Truck() => The<WFEToyCar>("toy-truck");
        Thing("toy-truck");
        void Put(Vector2 place) => finger.Down(MiddleOf(Thing("toy-truck"))).Rest(0.3f).Move(place).Rest(0.2f).Up();
        Put(new(663, 1));
        stage.Wait(1.5f);
        Assert.InRange(Truck().WorldPositionX, 665, 667);
        Assert.True(Truck().anim!.isPlaying);
        finger.Down(MiddleOf(Thing("toy-truck"))).Rest(0.2f);
        Assert.False(Truck().anim!.isPlaying);
        finger.Up().Rest(0.5f);
        Open("Workshop", 0.2f);
        var place = Truck().WorldPositionX;
        stage.Wait(1);
        Assert.Equal((place, false), (Truck().WorldPositionX, Truck().anim!.isPlaying));
        Put(new(667, 1));
        stage.Wait(8);
        Assert.InRange(Truck().WorldPositionX, 678.5f, 680.5f);
        Assert.False(Truck().anim!.isPlaying);
    }

    [Fact]
    public void AToyTruckThatFallsFromHighUpStaysWhereItLands()
    {
        Open("Workshop", 0);
        var truck = Thing("toy-truck");
        finger.Down(MiddleOf(truck)).Rest(0.3f).Move(new(661.3f, 6)).Rest(0.3f).Up();
        var place = truck.WorldPositionX;
        stage.Wait(2);
        Assert.Equal(place, truck.WorldPositionX, 0.5f);
    }

    [Fact]
    public void AToyAirplaneFliesALoopAndComesDownLevelWhenTheDayEndsInTheAir()
    {
        Open("ChildrenRoom", 0.8f);
        WFDraggableObject Plane() => Thing("toy-airplane");
        void Tap() => finger.Tap(MiddleOf(Plane()));
        var start = Plane().WorldPosition;
        Tap();
        stage.Wait(3);
        Assert.InRange(Plane().WorldPositionY - start.Y, 2, 3.1f);
        stage.Wait(5);
        Assert.InRange(Plane().WorldPositionX - start.X, 0, 0.3f);
        Assert.Equal(start.Y, Plane().WorldPositionY, 1);

        Tap();
        stage.Wait(2);
        finger.Down(MiddleOf(Plane())).Rest(0.6f);
        Assert.True(Plane() is { IsMoving: true, LocalRotation: 0 });
        // Far enough from little sister, who would take it into her hand.
        finger.Move(new Vector2(start.X + 1.5f, 1)).Rest(0.2f).Up().Rest(1);
        Tap();
        stage.Wait(1.5f);

        Open("ChildrenRoom", 0.8f);
        Assert.True(Plane() is { LocalRotation: 0, WorldPositionY: < 5 }, $"{Plane().WorldPosition}");
        start = Plane().WorldPosition;
        Tap();
        stage.Wait(2);
        Assert.NotEqual(start.Y, Plane().WorldPositionY);
    }

    [Fact]
    public void AHelicopterFliesByItsPadAndATouchElsewhereLetsItDown()
    {
        Open("ChildrenRoom", 0.2f);
        WFDraggableObject Toy() => Thing("toy-helicopter");
        WFEHelicopter Helicopter() => Toy().Object.First<WFEHelicopter>()!;
        WFEToyController Pad() => Scenes.All<WFEToyController>().Single();
        void Hold(WFClickableObject button, float seconds) => finger.Down(MiddleOf(button)).Rest(seconds).Up().Rest(0.1f);
        void PutDown() => finger.Down(MiddleOf(Toy())).Rest(0.3f).Move(finger.Place + new Vector2(0.3f, 0)).Rest(0.2f).Up().Rest(0.5f);
        PutDown();
        Assert.Equal("Camera", Pad().Object.Parent?.Name);
        var start = Toy().WorldPosition;
        Hold(Pad().up!, 1);
        Assert.True(Helicopter().flying && Toy().WorldPositionY - start.Y > 0.8f, $"{start} {Toy().WorldPosition}");
        Hold(Pad().right!, 1);
        Assert.InRange(Toy().WorldPositionX - start.X, 1.2f, 1.8f);
        Hold(Pad().down!, 0.5f);
        Assert.True(Helicopter().flying);
        finger.Tap(Toy().WorldPosition + new Vector2(-3, 0)).Rest(1.5f);
        Assert.False(Helicopter().flying);
        Assert.Empty(Scenes.All<WFEToyController>());

        // However deep it flies, it rests well inside the view.
        PutDown();
        Hold(Pad().up!, 0.2f);
        Hold(Pad().down!, 5);
        finger.Tap(Toy().WorldPosition + new Vector2(-3, 0)).Rest(1.5f);
        Assert.Equal(0.75f, Toy().WorldPositionY, 0.05f);

        // Closed in the air.
        PutDown();
        Hold(Pad().up!, 1);
        Open("ChildrenRoom", 0.2f);
        Assert.Equal((false, 0f), (Helicopter().flying, Toy().LocalRotation));
        Assert.NotNull(Toy().Object.Parent);
        stage.Wait(1);
        PutDown();
        start = Toy().WorldPosition;
        Hold(Pad().up!, 1);
        Assert.True(Toy().WorldPositionY - start.Y > 0.8f);
    }

    [Fact]
    public void AStuntHelicopterTiltsFliesWhereItPointsAndLandsSlowly()
    {
        Open("Workshop", 0.1f);
        var toy = Thing("stunt-helicopter");
        WFEToyController Pad() => Scenes.All<WFEToyController>().Single();
        void Hold(WFClickableObject button, float seconds) => finger.Down(MiddleOf(button)).Rest(seconds).Up().Rest(0.1f);
        finger.Down(MiddleOf(toy)).Rest(0.3f).Move(finger.Place + new Vector2(0.3f, 0)).Rest(0.2f).Up().Rest(0.5f);
        var start = toy.WorldPosition;
        Hold(Pad().up!, 0.5f);
        Assert.InRange(toy.WorldPositionY - start.Y, 0.5f, 1);
        Hold(Pad().right!, 0.5f);
        Assert.InRange(toy.Transform.LocalAngles.Z is > 180 and var turn ? turn - 360 : toy.Transform.LocalAngles.Z, -60, -40);
        start = toy.WorldPosition;
        Hold(Pad().up!, 0.6f);
        Assert.True(toy.WorldPositionX - start.X > 0.4f && toy.WorldPositionY > start.Y, $"{start} {toy.WorldPosition}");
        start = toy.WorldPosition;
        Hold(Pad().down!, 0.1f);
        stage.Wait(0.5f);
        Assert.InRange(start.Y - toy.WorldPositionY, 0.2f, 1.2f);
        stage.Wait(3);
        Assert.True(toy is { LocalRotation: 0, CurrentPlacementParent: not null }, $"{toy.WorldPosition} {toy.LocalRotation}");
    }

    [Fact]
    public void TwoToolsMakeSomethingOfALogAndWhichTwoDecidesWhat()
    {
        Open("Workshop", 0.1f);
        WFECarpentryLog Log() => The<WFECarpentryLog>("bench-log");
        string Look() => Log().Object.FirstBelow<SpriteDisplay>()!.Sprite!.Name;
        WFSocket Vice() => Place("work-bench", "vice-place");
        void Work(string tool, float seconds) =>
            finger.Down(MiddleOf(Thing(tool))).Rest(0.3f).Move(Vice().WorldPosition + new Vector2(0.2f, 0.7f)).Rest(seconds).Move(new Vector2(667.6f, 4)).Rest(0.2f).Up().Rest(0.5f);
        Assert.Equal("bench-log", Vice().FirstChild?.Name);
        finger.Down(MiddleOf(Thing("bench-log"))).Rest(0.3f).Move(new Vector2(667.6f, 1)).Rest(0.2f).Up().Rest(0.5f);
        Assert.Equal(0, Vice().Count);
        finger.Down(MiddleOf(Thing("bench-log"))).Rest(0.3f).Move(Vice().WorldPosition + new Vector2(0, 0.4f)).Rest(0.3f).Up().Rest(0.8f);
        Assert.Equal("bench-log", Vice().FirstChild?.Name);
        var fresh = Look();
        Work("saw", 2);
        Assert.Equal(fresh, Look());
        Work("saw", 3.4f);
        Assert.Contains("carving", Look());

        Open("Workshop", 0.1f);
        Assert.Contains("carving", Look());
        Work("hammer", 3.4f);
        Assert.Contains("bird-house", Look());
        Work("axe", 3.4f);
        Assert.Contains("bird-house", Look());
        // Another hand was at work on it, too, and ends a little later.
        Log().WorkingOnTheLog(WFECarpentry.Tools.planer);
        Assert.Contains("bird-house", Look());
        Open("Workshop", 0.1f);
        Assert.False(Log().canBeWorked);
    }

    [Theory]
    [InlineData("hammer")]
    [InlineData("saw")]
    [InlineData("screwdriver")]
    [InlineData("plane")]
    [InlineData("axe")]
    [InlineData("fretsaw")]
    public void AToolMeetsTheLogAtTheEndOfItsStroke(string name)
    {
        Open("Workshop", 0.1f);
        var tool = Thing(name);
        var vice = Place("work-bench", "vice-place");
        finger.Down(MiddleOf(tool)).Rest(0.3f).Move(vice.WorldPosition + new Vector2(0.2f, 0.7f)).Rest(1.25f);
        Assert.True(tool.Object.FirstBelow<SpriteDisplay>()!.Bounds.Overlaps2D(vice.Object.FirstBelow<SpriteDisplay>()!.Bounds));
        finger.Up().Rest(0.5f);
        Assert.Equal(("top-board", 0), (tool.CurrentPlacementParent?.Name, tool.LocalRotation));
    }

    [Fact]
    public void AFingerFindsWhatIsInTheViceAndNotTheToolsLeftBehindIt()
    {
        Open("Workshop", 0.1f);
        var vice = Place("work-bench", "vice-place");
        foreach (var tool in (string[])["hammer", "saw"])
        {
            finger.Down(MiddleOf(Thing(tool))).Rest(0.3f).Move(vice.WorldPosition + new Vector2(0, 0.5f)).Rest(0.2f).Up().Rest(0.8f);
            Assert.Equal("top-board", Thing(tool).CurrentPlacementParent?.Name);
        }
        Assert.Equal(vice.FirstChild, Cameras.GetObjectAtPosition(vice.WorldPosition + new Vector2(0, 0.4f)));
    }
}
