/*
 * Tries out the yard: the school bus and its signal, the spring dog, the slide, the plank bridge,
 * the car on its track and the front of the house. A tap on the signal sends the bus to its stop
 * or away again, and riders go with it into the tray and back. Objects are looked up again after
 * Open where a test goes on using them, while numbers noted earlier serve as the measure for later
 * days. Waits are long enough for a movement to end, except where the movement itself is watched.
 */
using Wrenfold.Custom;

namespace Wrenfold.Tests;

public sealed class PlayYardTests() : InPlace("preschool")
{
    static WFECharacterController Driver => Person("bus-driver");

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ABusFromAnotherPlaceDoesNotStandAtTheStop(bool comesLater)
    {
        Open("PlayYard", 0);
        // The guest arrives either after the school bus or before it, so each of the two has to
        // give way once.
        if (comesLater) Call();
        var guest = Scenes.All<GPSMapCar>().Find(static car => car.Name.Contains("bus"))!;
        guest.ShowCar(null);
        stage.WaitUntil(() => guest.IsVisible && !guest.IsDriving, 30);
        if (!comesLater) Call();
        var (its, own) = (WFUtilities.CalculateBoundsFromRenderers(guest.Object), WFUtilities.CalculateBoundsFromRenderers(The<WFCPreschoolBusController>("schoolbus").Object));
        // The two may overlap by no more than 0.2. If the school bus reaches from 10 to 16, the
        // other must begin at 15.8 or later, or end at 10.2 or earlier.
        Assert.True(its.xMin >= own.xMax - 0.2f || its.xMax <= own.xMin + 0.2f);

        void Call()
        {
            Go("PlayYard", 0);
            finger.Tap(The<WFClickableObject>("signal")).Rest(3);
        }
    }

    [Fact]
    public void TheLightCallsTheBusAndSendsItOffAlsoTheNextDay()
    {
        Open("PlayYard", 0);
        var bus = The<WFCPreschoolBusController>("schoolbus");
        var start = bus.WorldPositionX;
        var light = The<WFClickableObject>("signal");
        finger.Tap(light).Rest(0.3f);
        // It does not come twice.
        finger.Tap(light).Rest(3);
        Assert.Equal(start + 11.5f, bus.WorldPositionX, 0.01f);
        Assert.NotEqual(0, bus.doorAnim!.index);
        Carry(Driver, At("schoolbus/bench"));
        Assert.Single(Place("schoolbus", "bench").DraggablesList);

        Open("PlayYard", 0);
        bus = The<WFCPreschoolBusController>("schoolbus");
        // The bus spends the night at its stop. Its place is compared with the start noted on the
        // first day, since a start taken anew would already include the 11.5.
        Assert.Equal(start + 11.5f, bus.WorldPositionX, 0.01f);
        finger.Tap(The<WFClickableObject>("signal")).Rest(3);
        Assert.Equal((start, false), (bus.WorldPositionX, bus.isAtStop));
        // Index 0 is the shut door; at the stop it was another.
        Assert.Equal(0, bus.doorAnim!.index);
        // Who drove away is in the tray, and comes back with it.
        Assert.True(Driver.IsInMenu());
        finger.Tap(The<WFClickableObject>("signal")).Rest(3);
        Assert.False(Driver.IsInMenu());
    }

    [Fact]
    public void TheDriverSitsAtTheFrontWindowAndGetsInThroughTheDoorToo()
    {
        Open("PlayYard", 0);
        finger.Tap(The<WFClickableObject>("signal")).Rest(3);
        var height = At("schoolbus/window-1").Y;
        // Takes the sideways place from the wheel and the height from the window, so the driver is
        // let go in front of the windows.
        Carry(Driver, At("schoolbus/wheel-2") with { Y = height });
        Assert.True(Driver.DraggableObject.HaveASocketParent());
        // The head must be no further left than the right half of the door. The largest float
        // merely leaves the range open above.
        Assert.InRange(Driver.Head!.Bounds.Centre.X, At("schoolbus/door/open/right").X, float.MaxValue);
        Carry(Driver, ((At("schoolbus/door/open/left") + At("schoolbus/door/open/right")) / 2) with { Y = height });
        Assert.Single(Place("schoolbus", "bench").DraggablesList);
    }

    [Fact]
    public void AHatInTheBusEndsAtItsRoofAndNotOnTheCrayons()
    {
        Open("PlayYard", 0);
        // Riders show within the picture behind them.
        Assert.True(The<SpriteDisplay>("schoolbus").Bounds.Top < The<SpriteDisplay>("schoolbus/front").Bounds.Top - 0.2f);
    }

    [Fact]
    public void AHamsterLooksOutOfTheBus()
    {
        Open("PlayYard", 0);
        finger.Tap(The<WFClickableObject>("signal")).Rest(3);
        var hamster = Resources.Get<Template>("pets/hamster")!.Copy(At("schoolbus/bench").At(0)).First<Creature>()!;
        Assert.True(Place("schoolbus", "bench").Receive(hamster.DraggableObject));
        stage.Wait(1);
        var head = hamster.Head!.Bounds;
        // A quarter of the head's height below its centre must still clear the window's lower
        // edge, so three quarters of the head can be seen. A head 0.8 high with its centre at 2
        // needs that edge below 1.8.
        Assert.True(head.Centre.Y - head.Size.Y / 4 > The<SpriteDisplay>("schoolbus/window-1").Bounds.Bottom);
    }

    [Fact]
    public void NobodySeesTheBusVanishInAWideWindow()
    {
        Open("PlayYard", 0);
        // Multiplied before it is divided, because 7 / 3 in whole numbers is 2. A height of 900
        // gives a width of 2100.
        Screen.Width = Screen.Height * 7 / 3;
        stage.Wait(0.1f);
        var light = The<WFClickableObject>("signal");
        finger.Tap(light).Rest(3);
        var bus = The<WFCPreschoolBusController>("schoolbus");
        // The light is at the edge of the view.
        Cameras.SetCameraXPosition(light.WorldPositionX + WFCameraBounds.Instance!.Rect.width / 2 - 0.5f);
        stage.Wait(0.1f);
        finger.Tap(light);
        var tail = 0f;
        for (var step = 0; step < 200 && bus.isAtStop; step++)
        {
            // Noted before each short wait, so after the loop it holds the last place of the bus's
            // left edge before isAtStop turned false. The loop gives up after 200 steps, about
            // four seconds.
            tail = WFUtilities.CalculateBoundsFromRenderers(bus.Object).xMin;
            stage.Wait(0.02f);
        }
        // When the bus counts as gone, at most its last unit may still be in view.
        Assert.InRange(tail, WFCameraBounds.Instance.Rect.xMax - 1, float.MaxValue);
    }

    [Fact]
    public void TheFrontDoorLeadsIntoTheClassroom()
    {
        Open("PlayYard", 0.3f);
        finger.Tap(At("blockhouse/door") + new Vector2(0.6f, 1)).Rest(1);
        // Without a current room the comparison fails plainly instead of throwing.
        Assert.Equal("Classroom", Cameras.currentRoom?.RoomName);
    }

    [Fact]
    public void TheDogRocksWhileSomebodySitsOnIt()
    {
        Open("PlayYard", 0.72f);
        BringIn(Driver, At("springdog/seats/seat-1"));
        var height = 0f;
        for (var day = 1; day <= 2; day++)
        {
            // Only the second day opens the yard again. The driver must still be in the seat then,
            // and the rocking must go on by itself.
            if (day == 2) Open("PlayYard", 0.72f);
            var dog = The<WFCPreschoolSpringVehichle>("springdog");
            height = dog.yPos;
            Assert.Equal(1, dog.occupiedSeats);
            var (least, most) = (0f, 0f);
            for (var step = 0; step < 40; step++)
            {
                stage.Wait(0.1f);
                // Angles may come as 0 to 360. The remainder brings them to between -180 and 180,
                // so 350 counts as -10.
                least = MathF.Min(least, MathF.IEEERemainder(dog.body!.LocalAngles.Z, 360));
                most = MathF.Max(most, MathF.IEEERemainder(dog.body.LocalAngles.Z, 360));
            }
            Assert.InRange(least, -11.1f, -10);
            Assert.InRange(most, 10, 11.1f);
        }
        Carry(Driver, At("springdog") + new Vector2(-3, -1));
        stage.Wait(3);
        var still = The<WFCPreschoolSpringVehichle>("springdog");
        // With nobody on it the dog must come to rest at exactly zero and at its old height, not
        // stop in mid-swing.
        Assert.Equal((0, height), (still.body!.LocalAngles.Z, still.body.LocalPosition.Y));
    }

    [Fact]
    public void WhoCameDownTheElephantInTheEveningStandsAtItsFootInTheMorning()
    {
        Open("PlayYard", 0.5f);
        BringIn(Driver, At("elephant-slide/top") + new Vector2(0, 0.5f));
        stage.Wait(3);
        for (var day = 1; day <= 2; day++)
        {
            // The first pass looks in the evening, after the slide; the second looks in the
            // morning, after the Open at the end of the first.
            Assert.InRange(Vector2.Distance(At("elephant-slide/end"), Driver.WorldPosition), 0, 0.01f);
            Assert.Equal(CharState.Standing, Driver.charState);
            Open("PlayYard", 0.5f);
        }
    }

    [Fact]
    public void TheBridgeGivesWayAndIsAsHighAsBeforeAfterSomeDays()
    {
        Open("PlayYard", 0.8f);
        var ball = Thing("soccer-ball");
        var place = Place("plankbridge", "places");
        var height = place.LocalPositionY;
        place.Receive(ball, new WFSocketTag());
        stage.Wait(1);
        // The weight of the ball presses the planks down a little, by 0.03 to 0.06.
        Assert.InRange(height - place.LocalPositionY, 0.03f, 0.06f);
        // The ball lies there over three more days. If the lowered height were taken for the
        // resting one each morning, the bridge would sink further day by day, and the narrow
        // tolerance below would show it.
        for (var day = 0; day < 3; day++) Open("PlayYard", 0.8f);
        place = Place("plankbridge", "places");
        place.RemoveAll();
        stage.Wait(5);
        Assert.Equal(height, place.LocalPositionY, 0.0001f);
    }

    [Fact]
    public void TheCarFollowsTheFingerToTheEndOfItsTrackAndLooksWhereItGoes()
    {
        for (var day = 1; day <= 2; day++)
        {
            Open("PlayYard", 1);
            var car = The<WFCPreschoolPinkCar>("car-track/car");
            foreach (var way in new[] { -1, 1 })
            {
                // The finger goes 4 to either side, but the car must stop at the marker at the end
                // of its track.
                finger.Down(At("car-track/car") + new Vector2(0, 0.4f)).Move(At("car-track") + new Vector2(4 * way, 0.6f), 0.5f).Rest(1).Up();
                Assert.Equal(At(way < 0 ? "car-track/left" : "car-track/right").X, car.WorldPositionX, 0.02f);
                // The sign of the sideways scale tells where the car looks: -1 on the way left, 1
                // on the way right.
                Assert.Equal(way, MathF.Sign(car.Transform.LocalScale.X));
            }
        }
    }

    [Fact]
    public void ATapOnTheFlowersBelowAWindowDrawsItsCurtainsAndPicksNone()
    {
        Open("PlayYard", 0.3f);
        var flowers = The<WFClickSpawner>("blockhouse/window/box/flowers");
        var all = flowers.AvailItemsCount;
        foreach (var isOpen in (bool[])[false, true])
        {
            finger.Tap(flowers.WorldPosition).Rest(0.8f);
            // The first tap must leave the curtain hidden and the second must show it again. The
            // number of flowers stays the same, as the tap belongs to the window.
            Assert.Equal((isOpen, all), (The<Transform>("blockhouse/window/curtain-left").Object.IsShown, flowers.AvailItemsCount));
        }
    }
}
