/*
 * Taps, waits and looks are the whole method here: a test opens a room, touches things through the
 * simulated finger, lets stage time pass, and reads the state of the components it finds by name.
 * Opening the same room again stands for the next day, so what is asserted right after it is what
 * the place has kept. Variables that are used after such a reopening are looked up anew, since
 * they have to point into the room as it now stands. Waiting times matter, because most of the
 * checks look at movements halfway or just finished.
 */
namespace Wrenfold.Tests;

/// <summary>The rocket, and what blinks, turns and sells around it.</summary>
public sealed class SpaceTests() : InPlace("museum")
{
    void Tap(Component touched, int times = 1) => Tap(MiddleOf(touched), times);

    void Tap(Vector2 place, int times = 1)
    {
        // The rest after a tap is part of the timing: three taps take at least 1.05 before the
        // next check, and that adds to the waits in the tests.
        for (; times > 0; times--) finger.Tap(place).Rest(0.35f);
    }

    [Fact]
    public void TheCountdownLetsThePlanetsPassByAndEndsByItselfOrByAPress()
    {
        Open("SpaceRoom", 0.25f);
        var (button, planets) = (The<WFCMuseumLaunchButton>("launch-button"), The<WFEScrollableObjectList>("PlanetsScroll"));
        Tap(button);
        Assert.True(The<Transform>("three").Object.IsShown && button.isOn);
        // The page is kept as a number before the wait, so the check proves that the countdown
        // itself moved the planets on.
        var page = planets.currentPage;
        stage.Wait(2.2f);
        Assert.NotEqual(page, planets.currentPage);
        stage.Wait(2);
        Assert.False(button.isOn || The<Transform>("go").Object.IsShown);
        // The first tap starts a new countdown and the second breaks it off, so neither the button
        // nor a figure nor the bright panel may stay lit.
        Tap(button, 2);
        Assert.False(button.isOn || The<Transform>("three").Object.IsShown || The<Transform>("panel/bright").Object.IsShown);
        Tap(button);
        // Closed in the middle of it, it stands still the next day, and starts again.
        Open("SpaceRoom", 0.25f);
        button = The<WFCMuseumLaunchButton>("launch-button");
        Assert.False(button.isOn || The<Transform>("three").Object.IsShown);
        Tap(button);
        Assert.True(button.isOn && The<SpriteDisplay>("lit").Enabled);
    }

    [Theory]
    [InlineData("pets/hamster")]
    [InlineData("pets/bird")]
    [InlineData("pets/cat")]
    [InlineData("people/baby-girl")]
    [InlineData("people/child-boy")]
    [InlineData("people/adult-man")]
    public void EveryFaceLooksOutOfTheRocket(string who)
    {
        Open("SpaceRoom", 0);
        var seat = The<WFSocket>("rocket/seat");
        var guest = Resources.Get<Template>(who)!.Copy(seat.WorldPosition3).First<Creature>()!;
        Assert.True(seat.Receive(guest.DraggableObject));
        stage.Wait(1);
        // The head has to be within 0.4 of a point 2.7 above the foot of the rocket, whichever
        // size of guest sits there.
        var porthole = At("things/rocket") + new Vector2(0, 2.7f);
        Assert.InRange((guest.Head!.Bounds.Centre.Flat() - porthole).Length(), 0, 0.4f);
    }

    [Fact]
    public void TheWindowOpensWhileAllThreeButtonsAreOn()
    {
        Open("SpaceRoom", 1);
        var shut = At("shutter").Y;
        foreach (var name in (string[])["button-1", "button-2", "button-3"])
        {
            // Checked before the tap, so it sees the window with none, one and two buttons on; the
            // third press is left to the check after the reopening.
            Assert.Equal(shut, At("shutter").Y);
            Tap(The<WFClickableObject>(name));
        }
        stage.Wait(0.5f);
        Open("SpaceRoom", 1);
        // Read straight after opening, with no further wait: the window must stand open by then,
        // 2.02 above where it was shut.
        Assert.Equal(shut + 2.02f, At("shutter").Y, 0.01f);
        Tap(The<WFClickableObject>("button-2"));
        stage.Wait(2.2f);
        Assert.Equal(shut, At("shutter").Y, 0.01f);
    }

    [Fact]
    public void FlapsTurnAndScreensShowTheirPictures()
    {
        Open("SpaceRoom", 1);
        Tap(The<WFCMuseumFans>("roof-flaps"));
        stage.Wait(1);
        Open("SpaceRoom", 1);
        AllFlapsAreOpen();
        // Turned back while they shut.
        Tap(The<WFCMuseumFans>("roof-flaps"));
        stage.Wait(1);
        Tap(The<WFCMuseumFans>("roof-flaps"));
        stage.Wait(2.5f);
        AllFlapsAreOpen();

        var telly = The<WFCMuseumMonitor>("space-telly");
        var seen = new List<int>();
        for (var press = 1; press <= 11; press++)
        {
            Tap(telly);
            // A dark screen is noted as 0. Presses 1 to 3 show picture 1, 4 to 6 picture 2, 7 to 9
            // picture 3, press 10 turns it off and press 11 begins again at 1.
            seen.Add(telly.monitor!.Enabled ? telly.startIndex : 0);
        }
        Assert.Equal([1, 1, 1, 2, 2, 2, 3, 3, 3, 0, 1], seen);

        Tap(The<WFCMuseumProjector>("slide-screen"));
        stage.Wait(2);
        Assert.True(The<Transform>("slide-2").Object.IsShown);
        Tap(The<WFCMuseumProjector>("slide-screen"));
        Assert.True(The<Transform>("idle").Object.IsShown);

        // Looks the flaps up at each call, so it works before and after a reopening, and compares
        // each flap with its own end position.
        static void AllFlapsAreOpen() => Assert.All(The<WFCMuseumFans>("roof-flaps").fanList, static fan => Assert.Equal(fan.endTransform!.LocalAngles.X, fan.fanTransform!.LocalAngles.X, 0.01f));
    }

    [Fact]
    public void TillAndMachineHandOutAndBannersDiffer()
    {
        static int Out(string name) => Scenes.All<WFDraggableObject>().Count(thing => thing.Name.StartsWith(name));
        Open("MuseumSteps", 0.2f);
        // Two presses give nothing and the third gives the ticket, so both sides of that border
        // are checked.
        Tap(The<WFCMuseumTicketMachine>("ticket-machine"), 2);
        Assert.Equal(0, Out("ticket"));
        Tap(The<WFCMuseumTicketMachine>("ticket-machine"));
        Assert.Equal(1, Out("ticket"));
        // Goods stand before its middle.
        Tap(At("sale-stand/sign"), 10);
        Assert.Equal("10%", The<WFCMuseumSaleStand>("sale-stand").salePercentage3D!.Text);
        for (var press = 0; press < 5; press++)
        {
            Tap(The<WFCMuseumChangeBanner>("banner-left"));
            // Index 1 takes the second sprite below each banner. Two different pictures have to
            // remain after every press, so the tapped banner may not land on the picture of the
            // other.
            var pictures = Scenes.All<WFCMuseumChangeBanner>().ConvertAll(static banner => banner.Object.AllBelow<SpriteDisplay>()[1].Sprite);
            Assert.Equal(2, pictures.Distinct().Count());
        }
        Tap(The<WFCMuseumTaxi>("taxi-sign"));
        Assert.Equal("art/museum/cabsign/sign-on", The<SpriteDisplay>("taxi-sign/sign").Sprite!.Name);

        Open("MuseumSteps", 1);
        // The drawer opens, shuts and opens again, yet one coin lies there: the second opening
        // must not give another.
        Tap(The<WFCMuseumCashRegister>("till"), 3);
        Assert.Equal((1, true), (Out("coin"), The<WFCMuseumCashRegister>("till").isOpen));
        Open("MuseumSteps", 1);
        Assert.Equal(1, The<Transform>("drawn").LocalScale.Y, 0.01f);
        Tap(The<WFCMuseumCashRegister>("till"));
        Assert.Equal((1, false), (Out("coin"), The<WFCMuseumCashRegister>("till").isOpen));
        // What it gave does not go back in with the drawer.
        stage.Wait(1);
        Assert.InRange(Thing("coin").Physics.DraggableCollider!.Bounds.Size.Y, 0.2f, 1);
    }

    [Fact]
    public void AFingerOnTheMoonWakesItAndLeavesTheSkyBehindItAlone()
    {
        Open("SpaceRoom", 0.5f);
        var skies = 0;
        // Counts the touches that reach the backdrop; a finger on the moon may not fall through to
        // it.
        The<WFClickableObject>("space-backdrop").OnPointerDown += (_, _) => skies++;
        Tap(The<WFClickableObject>("moon-swing"));
        Assert.NotNull(Heard("yawn"));
        Assert.Equal(0, skies);
    }

    [Fact]
    public void WhoeverSeesTheMachineSeesItsTicket()
    {
        Open("MuseumSteps");
        var machine = The<WFCMuseumTicketMachine>("ticket-machine");
        // Puts the left edge of the view on the left edge of the machine: with that edge at 10 and
        // half a width of 5, the centre goes to 15.
        Cameras.SetCameraXPosition(machine.Object.First<BoxCollider>()!.Bounds.Min.X + Cameras.HalfCameraWidth);
        Tap(machine, 3);
        Assert.InRange(Thing("ticket").Physics.DraggableCollider!.Bounds.Min.X, WFCameraBounds.Instance!.Rect.xMin, WFCameraBounds.Instance.Rect.xMax);
    }

    [Fact]
    public void TheTaxiTakesPassengersThroughItsOpenDoor()
    {
        Open("MuseumSteps", 1);
        var seat = The<WFCMuseumCar>("taxi").socket!;
        // The seat takes nobody through a shut door, which shows in its collider being off until
        // the door is tapped.
        Assert.False(seat.Collider!.Works);
        Tap(The<WFCMuseumCar>("taxi").taxiDoor!);
        Assert.True(seat.Collider.Works);
        Open("MuseumSteps", 1);
        seat = The<WFCMuseumCar>("taxi").socket!;
        Assert.True(seat.Collider!.Works);

        // Below the window the doorway shows the body: a finger there means the passenger.
        Assert.True(seat.Receive(Person("guard").DraggableObject));
        finger.Rest(0.5f).Drag(The<WFCMuseumCar>("taxi").taxiDoor!.WorldPosition + new Vector2(0.5f, 0.1f), seat.WorldPosition + new Vector2(-4, -1)).Rest(1);
        Assert.Equal(0, seat.Count);
    }

    [Fact]
    public void TheTaxiKnowsItsDoorAlsoAfterAHastyFinger()
    {
        Open("MuseumSteps", 1);
        var taxi = The<WFCMuseumCar>("taxi");
        var door = MiddleOf(taxi.taxiDoor!);
        // No rest between the taps, so the second comes while the door is still moving; it must
        // end open, with door and seat agreeing.
        finger.Tap(door).Tap(door).Rest(1);
        Assert.True(The<Transform>("taxi/door/open").Object.Active);
        Assert.True(taxi.socket!.Collider!.Works);

        // Its open leaf hangs left of the doorway.
        finger.Tap(taxi.taxiDoor!.WorldPosition - new Vector2(0.5f, 0)).Rest(1);
        Assert.False(taxi.socket.Collider.Works);
    }
}
