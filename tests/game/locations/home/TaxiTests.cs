/*
 * Calls the taxi to the front yard, seats people in it, rides to the scene "RoadTown" and back,
 * and checks who sits where on both sides. SeatTwoAndLeave makes the whole way out and ends in the
 * town; AssertAllAreBack is its counterpart and expects the same two in the same seats at home.
 * The tests with the bus compare the drawn bounds of both vehicles along x. Stop, Door and Bus are
 * looked up at each use, because the scene changes in the middle of a test.
 */
using Wrenfold.Custom.Home;

namespace Wrenfold.Tests;

/// <summary>The taxi takes two along to the toy town, and brings them back, whatever happens there.</summary>
public sealed class TaxiTests : AtHome
{
    static WFCHomeTaxiCall Stop => Scenes.First<WFCHomeTaxiCall>()!;

    /// <summary>
    /// The wait lets the car arrive, so callers can use its seats and its driver straight away.
    /// </summary>
    void PressButton()
    {
        finger.Tap(Stop.button!);
        stage.Wait(4);
    }

    static WFEClickObjectAnimation Door => ((WFCHomeTaxiCar)Stop.car!).door!;

    void SeatTwoAndLeave()
    {
        Open("FrontYard", 0.2f);
        PressButton();
        Assert.True(Stop.carcalled);
        Assert.Equal("taxi-driver", Stop.car!.frontSeat[0].FirstChild?.Name);
        finger.Tap(MiddleOf(Door)).Rest(0.5f);
        Assert.Equal(1, Door.index);
        // Zip pairs names and seats by position: grandma gets backSeat[0], little-brother
        // backSeat[1]. AssertAllAreBack relies on this order.
        foreach (var (name, seat) in new[] { "grandma", "little-brother" }.Zip(Stop.car.backSeat))
        {
            TakeOut(Person(name), seat.WorldPosition);
            Assert.Equal(name, seat.FirstChild?.Name);
        }
        // The tray is put away, with time to go, before the finger reaches for the button.
        Tray.HideMenu(false);
        stage.Wait(1);
        // The button that called the taxi also sends it off once somebody sits in the back.
        finger.Tap(Stop.button!);
        stage.WaitUntil(static () => Scenes.Active.Name == "RoadTown");
        stage.Wait(1);
        // More than five sprites, hidden ones included, tell a figure that was built up from a
        // seat that stayed empty.
        Assert.All(Scenes.First<WFCHomeTaxiRiders>()!.seats, static seat => Assert.True(seat.AllBelow<SpriteDisplay>(inactiveToo: true).Count > 5));
    }

    void AssertAllAreBack()
    {
        Assert.Equal(16, WFECharacterController.characters.Count);
        // The count alone would miss one person lost and another doubled: 16 people with only 15
        // names. Both checks together rule that out.
        Assert.Equal(16, WFECharacterController.characters.Select(static person => person.Name).Distinct().Count());
        Assert.True(Stop.carcalled && Stop.button!.Object.First<WFCHomeTaxiButton>()!.isOn);
        Assert.Equal(["grandma", "little-brother"], Stop.car!.backSeat.Select(static seat => seat.FirstChild?.Name));
        foreach (var name in new[] { "grandma", "little-brother" })
        {
            Assert.False(Person(name).IsInMenu());
            // Being shown in the seat is not enough; each must also come out by hand and stay
            // within 1 of where they were put down.
            Carry(Person(name), new(62, 1.2f));
            Assert.Null(Person(name).DraggableObject.CurrentSocketParent);
            Assert.InRange(Person(name).WorldPosition.X, 61, 63);
        }
    }

    [Fact]
    public void AHatFromAnotherPlaceIsWornInTheToyTownToo()
    {
        Open("FrontYard", 0.2f);
        PressButton();
        var grandma = Person("grandma");
        grandma.socketData.hat!.Receive(Resources.Get<Template>("trilby")!.Copy(grandma.WorldPosition3).First<WFDraggableObject>()!);
        TakeOut(grandma, Stop.car!.backSeat[0].WorldPosition);
        Tray.HideMenu(false);
        stage.Wait(1);
        finger.Tap(Stop.button!);
        stage.WaitUntil(static () => Scenes.Active.Name == "RoadTown");
        stage.Wait(1);
        // Grandma sat in backSeat[0] at home but is looked for in seats[1] here: the riders' seats
        // don't follow the order of the car's.
        Assert.Contains(Scenes.First<WFCHomeTaxiRiders>()!.seats[1].AllBelow<SpriteDisplay>(), static part => part.Sprite?.Name == "people/hat/trilby");
    }

    [Fact]
    public void NobodyWearsMakeUpInTheToyTownWhoHadNone()
    {
        SeatTwoAndLeave();
        var makeups = Scenes.First<WFCHomeTaxiRiders>()!.seats.SelectMany(static seat => seat.AllBelow<SpriteDisplay>()).Where(static part => part.Object.Name == "makeup").ToList();
        // Assert.All passes on an empty list, so the parts must be shown to exist before their
        // alpha means anything.
        Assert.NotEmpty(makeups);
        Assert.All(makeups, static part => Assert.Equal(0, part.Color.A));
    }

    [Fact]
    public void TheDriverWhoWasLiftedOutTakesTheWheelAgain()
    {
        Open("FrontYard", 0.2f);
        PressButton();
        var driver = Person("taxi-driver");
        Carry(driver, new(driver.WorldPositionX + 3, 0.8f));
        // Proves that he really left the wheel; otherwise the check after the button would pass
        // without his return.
        Assert.Equal(0, Stop.car!.frontSeat[0].Count);
        finger.Tap(Stop.button!).Rest(0.5f);
        // The same object has to sit there again, and only one character may bear the name, so a
        // newly made second driver would fail.
        Assert.Same(driver.DraggableObject, Stop.car.frontSeat[0].FirstChild);
        Assert.Single(WFECharacterController.characters, static one => one.Name == "taxi-driver");
    }

    /// <summary>At the wheel he would be in the way there, among the family.</summary>
    [Fact]
    public void TheDriverWaitsInTheTrayOnlyWhenHeWasLiftedOut()
    {
        Open("FrontYard", 0.2f);
        PressButton();
        Go("Hall");
        Assert.False(Person("taxi-driver").IsInMenu());
        Go("FrontYard", 0.2f);
        // The first visit to the hall left him at the wheel; this step is the only difference
        // before the second visit.
        Carry(Person("taxi-driver"), new(Person("taxi-driver").WorldPositionX + 3, 0.8f));
        Go("Hall");
        Assert.True(Person("taxi-driver").IsInMenu());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ABusThatWaitsMakesRoomForTheTaxi(bool comesFromTown)
    {
        // Riding to the town first means that the yard opens with a taxi that has guests to bring
        // home.
        if (comesFromTown) SeatTwoAndLeave();
        Open("FrontYard", 0.2f);
        stage.Wait(5);
        Bus.ShowCar(null);
        stage.WaitUntil(static () => Bus.IsVisible && !Bus.IsDriving, 30);
        Stop.CallTaxi(false);
        // With guests in the back the call drives off to the town again, so the yard has to be
        // opened once more before the vehicles are compared.
        if (comesFromTown)
        {
            stage.WaitUntil(static () => Scenes.Active.Name == "RoadTown");
            Open("FrontYard", 0.2f);
        }
        stage.Wait(8);
        Assert.True(Stop.carcalled);
        // The left edge of the bus lies beyond the right edge of the taxi, so the two don't
        // overlap anywhere along x.
        Assert.True(WFUtilities.CalculateBoundsFromRenderers(Bus.Object).xMin > WFUtilities.CalculateBoundsFromRenderers(Stop.car!.Object).xMax);
    }

    /// <summary>
    /// Three cases: an empty taxi that stands there, one with a guest, and one that was called only
    /// 0.5 before and is still arriving.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    [InlineData(false, true)]
    public void ABusHidesNoTaxi(bool hasGuest, bool comesOnlyNow = false)
    {
        Open("FrontYard", 0.2f);
        if (comesOnlyNow) finger.Tap(Stop.button!).Rest(0.5f);
        else PressButton();
        if (hasGuest) TakeOut(Person("grandma"), Stop.car!.backSeat[0].WorldPosition);
        Tray.HideMenu(false);
        stage.Wait(1);
        Bus.ShowCar(null);
        stage.WaitUntil(static () => Bus.IsVisible && !Bus.IsDriving, 30);
        // A taxi with a guest keeps its place. An empty one is no longer called by the time the
        // bus stands.
        Assert.Equal(hasGuest, Stop.carcalled);
        var (bus, taxi) = (WFUtilities.CalculateBoundsFromRenderers(Bus.Object), WFUtilities.CalculateBoundsFromRenderers(Stop.car!.Object));
        // Either side will do, with up to 0.2 of overlap: a taxi that ends at 5.1 is clear of a
        // bus that starts at 5, one that ends at 5.3 is not.
        Assert.True(bus.xMin >= taxi.xMax - 0.2f || bus.xMax <= taxi.xMin + 0.2f);
        Assert.Equal("FrontYard", WFCameraManager.Instance!.CurrentRoom!.RoomName);
    }

    [Fact]
    public void ABusHidesNoButton()
    {
        Open("FrontYard", 0);
        Bus.ShowCar(null);
        stage.WaitUntil(static () => Bus.IsVisible && !Bus.IsDriving, 30);
        var (bus, button) = (WFUtilities.CalculateBoundsFromRenderers(Bus.Object), WFUtilities.CalculateBoundsFromRenderers(Stop.button!.Object));
        Assert.True(bus.xMin >= button.xMax - 0.2f || bus.xMax <= button.xMin + 0.2f);
    }

    static GPSMapCar Bus => Scenes.All<GPSMapCar>().Find(static car => car.Name.Contains("bus"))!;

    [Fact]
    public void TwoGoToTheTownAndComeBack()
    {
        SeatTwoAndLeave();
        Scenes.First<SideSceneExit>()!.Clicked(default);
        // Instance may be null while the scenes change; the conditional access then just makes the
        // condition false for that frame.
        stage.WaitUntil(static () => WFCameraManager.Instance?.currentRoom?.RoomName == "FrontYard");
        stage.Wait(5);
        AssertAllAreBack();
    }

    [Fact]
    public void WhoeverWasInTheTownWhenTheGameWasClosedIsHomeTheNextDay()
    {
        SeatTwoAndLeave();
        Open("FrontYard", 0.2f);
        // The town was open when the game was closed, yet the save must name the yard, or the next
        // day would begin in the wrong place.
        Assert.Equal("FrontYard", WFSaveManager.Instance!.roomInformations.lastRoom);
        stage.Wait(5);
        AssertAllAreBack();
    }
}
