/*
 * Works on cars with tools, fuel, paint, stickers and the wash, and checks the result in sprites,
 * colours, sockets and flags. Rub takes a tool and keeps the finger down, so a test that goes on
 * afterwards has to lift it itself. Waits are matched to how long a job runs, and some stop it
 * halfway on purpose. Tests about what lasts open the room a second time and look their objects up
 * again before they compare.
 */
using Wrenfold.Custom;

namespace Wrenfold.Tests;

public sealed class GarageWorkshopTests() : InPlace("garage")
{
    /// <summary>
    /// The beginning of a path to the car on the lift, ending in a slash, so that the name of a
    /// part can be put right behind it.
    /// </summary>
    const string Car = "lift/spot/car/frame/";

    /// <summary>Takes a tool and moves it to and fro over a place.</summary>
    void Rub(string tool, Vector2 place, int times)
    {
        var thing = The<WFDraggableObject>(tool);
        finger.Down(MiddleOf(thing)).Rest(0.2f).Move(place);
        // The moves go 0.1 to the right and 0.1 to the left in turn and take 0.1 each, so the
        // count sets how long the tool works: 40 moves last about 4. The finger is still down at
        // the end.
        for (var i = 0; i < times; i++) finger.Move(place + new Vector2(i % 2 == 0 ? 0.1f : -0.1f, 0), 0.1f);
    }

    [Fact]
    public void AToolThatIsLetGoAtACarLiesBeforeTheCanOnTheFloorToo()
    {
        Open("Garage");
        var polisher = The<WFDraggableObject>("polisher");
        Rub("polisher", At("oil-can") + new Vector2(0, 1.2f), 1);
        finger.Up().Rest(1.5f);
        // Asks what a finger would take at the polisher's middle. The can stands there too, so the
        // polisher has to come first.
        Assert.Equal(polisher, Finger.TakenAt!(MiddleOf(polisher)));
    }

    [Fact]
    public void ATesterTellsWhatACarMisses()
    {
        Open("Garage");
        var tester = The<WFCGarageTester>("tester");
        // Each place on the car goes with the picture that the tester's screen has to show there.
        // The finger is lifted after each, so the next Rub can take the tester again.
        foreach (var (spot, finding) in new[] { ("oil/OilTestCol", tester.screenOil), ("ChargerTestCol", tester.screenCharge), ("body/ScrechPolygon", tester.screenScrach) })
        {
            Rub("tester", At(Car + spot), 2);
            Assert.Equal(finding, tester.screen!.Sprite);
            finger.Up().Rest(1);
        }
        // The tester also marks the places themselves, which is checked once the tool is gone.
        Assert.Equal(tester.oilSprite, The<SpriteDisplay>(Car + "oil/OilTestCol").Sprite);
        Assert.Equal(tester.RedChargerSprite, The<SpriteDisplay>(Car + "ChargerTestCol/red").Sprite);
        // Its tank is full.
        Rub("tester", At(Car + "fuel/GasTestCol"), 2);
        Assert.Null(tester.screen!.Sprite);
    }

    [Fact]
    public void AWheelGoesBackOntoTheRackAboveTheMechanicsHead()
    {
        Open("Garage", 0);
        var wheel = The<WFDraggableObject>("wheel-rack/place-3/wheel");
        var place = wheel.WorldPosition;
        // Takes the wheel off the rack and lets it go elsewhere first, so that the second carry
        // has to find its way into the socket.
        Carry(wheel, place + new Vector2(3, -3));
        Carry(wheel, place);
        Assert.Equal("place-3", wheel.CurrentSocketParent?.Name);
    }

    [Fact]
    public void OilPowerAndWaxMendACar()
    {
        Open("Garage");
        Carry("oil-funnel", At(Car + "oil"));
        Carry("oil-can", new(320, 0.4f));
        var can = The<WFDraggableObject>("oil-can");
        var mouth = At(Car + "oil/oil-funnel/look/mouth") + new Vector2(-0.5f, -0.1f);
        // The first pouring is cut off after 2. The can tips to 90 at the mouth and stands upright
        // again away from it, and the oil must not become full by waiting alone; only the longer
        // second pouring of 5.2 completes it.
        finger.Down(MiddleOf(can)).Rest(0.2f).Move(mouth, 0.6f).Rest(2);
        Assert.Equal(90, can.LocalRotation, 1f);
        finger.Move(new(319, 0.4f), 0.6f);
        Assert.Equal(0, can.LocalRotation, 1f);
        stage.Wait(4);
        Assert.False(The<WFCGarageOilFunellSocket>(Car + "oil").oil);
        finger.Move(mouth, 0.6f).Rest(5.2f).Up().Rest(1);
        Assert.True(The<WFCGarageOilFunellSocket>(Car + "oil").oil);

        var battery = The<WFCGarageCharged>(Car + "ChargerTestCol");
        // The room scrolls on the way, so it takes two goes.
        Carry("red-clip", At(Car + "ChargerTestCol/red"));
        Carry("red-clip", At(Car + "ChargerTestCol/red"));
        Assert.False(battery.charged);
        // Charging takes time and is not done when the clip is put on. The room is opened again in
        // between, so the charging has to go on from there, and the battery is looked up anew.
        Open("Garage");
        stage.Wait(5.5f);
        battery = The<WFCGarageCharged>(Car + "ChargerTestCol");
        Assert.True(battery.charged);

        Rub("wax-cloth", At(Car + "body/ScrechPolygon"), 24);
        finger.Up().Rest(1);
        Assert.False(The<WFCGarageScrech>(Car + "body/ScrechPolygon").scrached);
        Assert.Equal(0, The<SpriteDisplay>(Car + "body/ScrechPolygon").Color.A);
    }

    [Fact]
    public void ACarIsGladAsSoonAsItsScratchIsGone()
    {
        Open("Garage");
        var (mood, scratch) = (The<CarMood>("lift/spot/car"), The<WFCGarageScrech>(Car + "body/ScrechPolygon"));
        (The<WFCGarageOilFunellSocket>(Car + "oil").oil, The<WFCGarageCharged>(Car + "ChargerTestCol").charged) = (true, true);
        stage.Wait(0.5f);
        Assert.Equal(mood.sad, mood.face!.Sprite);
        while (scratch.scrach1!.Color.A > 0.01f) scratch.Fade();
        stage.Wait(0.5f);
        Assert.Equal(mood.glad, mood.face.Sprite);
    }

    [Fact]
    public void ANozzleFillsACarAndGoesBack()
    {
        Open("Exterior", 0.1f);
        // As if it had been driven there.
        The<WFCGarageCarTire>("things/roadster").WorldPositionX = 67;
        var car = The<WFCGarageGasFillUp>("things/roadster/frame/fuel");
        // Nearly empty at the start, so the 4 of rest has to be enough to fill the tank up to 100.
        car.gasLvl = 3;
        var nozzle = The<WFDraggableObject>("nozzle");
        finger.Down(MiddleOf(nozzle)).Rest(0.2f).Move(car.WorldPosition, 0.6f).Rest(0.3f).Up().Rest(4);
        Assert.Equal(100, car.gasLvl);
        // The price is shown digit by digit; put together they have to read 00500, with the zeros
        // in front.
        Assert.Equal("00500", string.Concat(The<WFCGarageGiveGas>("nozzle").costText.Select(static digit => digit.Text)));
        // Let go away from a car, the nozzle does not stay where it was dropped but goes back to
        // its holder.
        Carry(nozzle, new(64, 1));
        Assert.Equal("holder", nozzle.CurrentSocketParent!.Name);
    }

    [Fact]
    public void ACarBeyondTheHoseIsNotFilled()
    {
        Open("Exterior", 0.1f);
        // At 82 the tank is too far for the hose, while the test above fills a car at 67. The
        // nozzle has to end up in its holder although it was carried to the tank.
        The<WFCGarageCarTire>("things/roadster").WorldPositionX = 82;
        var (nozzle, tank) = (The<WFDraggableObject>("nozzle"), The<WFSocket>("things/roadster/frame/fuel"));
        Carry(nozzle, tank.WorldPosition);
        Assert.Equal("holder", nozzle.CurrentSocketParent!.Name);
    }

    [Fact]
    public void NoCarDrivesOffWithTheNozzle()
    {
        Open("Exterior", 0.1f);
        var car = The<WFCGarageCarTire>("things/roadster");
        car.WorldPositionX = 67;
        var (nozzle, tank) = (The<WFDraggableObject>("nozzle"), The<WFSocket>("things/roadster/frame/fuel"));
        Carry(nozzle, tank.WorldPosition);
        Assert.Equal(tank, nozzle.CurrentSocketParent);
        // The lid has changed to its second picture while the nozzle is in the tank.
        Assert.Equal(1, The<WFEClickObjectAnimation>("things/roadster/frame/fuel/lid").index);
        var door = The<BoxCollider>("things/roadster/frame/front-door/shut").Bounds.Centre.Flat();
        // Pulls at the door, where a child would grip the car. With the nozzle in the tank it must
        // not move at all.
        finger.Drag(door, door + new Vector2(2, 0));
        Assert.Equal(67, car.WorldPositionX);

        // The tow truck asks nobody.
        car.WorldPositionX = 82;
        // Setting the position gets round the hold that stops a finger. The nozzle then has to let
        // go by itself and return to its holder.
        stage.Wait(2);
        Assert.Equal("holder", nozzle.CurrentSocketParent!.Name);
    }

    [Fact]
    public void TheElephantSpraysForAsLongAsItsWaterIsOn()
    {
        Open("Exterior", 0.1f);
        var gun = The<WFCGarageGasGun>("nozzle");
        var jet = gun.Object.FirstBelow<ParticleEffect>()!;
        TapOn("elephant-pump/water", 0.5f);
        // The water is already on when the nozzle is taken. The jet has to run while it is held
        // and after it is let go, and stop only at the second tap on the switch.
        finger.Down(MiddleOf(gun.Object.First<WFDraggableObject>()!)).Rest(0.2f).Move(new(65, 1)).Rest(1);
        Assert.True(jet.IsEmitting);
        finger.Up().Rest(1);
        Assert.True(jet.IsEmitting);
        TapOn("elephant-pump/water", 0.5f);
        Assert.False(jet.IsEmitting);
    }

    [Fact]
    public void TheTrunkComesBeforeCarsOnlyWhileItIsPulled()
    {
        Open("Exterior", 0.1f);
        var (nozzle, hose) = (The<WFDraggableObject>("nozzle"), The<WFEHose>("trunk-hose"));
        Assert.Equal(SortingLayer.S_INTERACTIVE, hose.frontLine!.SortingLayer);
        finger.Down(MiddleOf(nozzle)).Rest(0.2f).Move(new(65, 1)).Rest(0.3f);
        Assert.Equal(SortingLayer.S_DRAGGABLE, hose.frontLine.SortingLayer);
        // The hose returns to its lower layer only when the nozzle is home again, hence the wait
        // of 3.
        finger.Up().Rest(3);
        Assert.Equal(SortingLayer.S_INTERACTIVE, hose.frontLine.SortingLayer);
    }

    [Fact]
    public void ABrushPaintsACarToo()
    {
        Open("Showroom", 0.2f);
        var car = The<WFCGarageCarColor>("podium-2/spot/car");
        Rub("paintbrush", car.WorldPosition + new Vector2(0.6f, 1), 40);
        Assert.InRange(car.color.R, 0.95f, 1);
    }

    [Fact]
    public void PaintAndStickersStayOnACar()
    {
        Open("Showroom", 0.2f);
        TapOn("podium/arrow-right", 0.5f);
        var car = The<WFCGarageCarColor>("podium/spot/car");
        // This yellow has a blue share of 0x57, about 0.34, so the value above 0.8 further down
        // can only come from the spray.
        Assert.Equal(Color.Parse("#FFC857"), car.color);
        Rub("violet-spray", car.WorldPosition + new Vector2(0.6f, 1), 40);
        finger.Up().Rest(1);
        var painted = The<SpriteDisplay>("podium/spot/car/frame/body").Color;
        Assert.True(painted.B > 0.8f, painted.ToString());

        // Scrolls on so that both the sticker strip and the car's door can be reached for the next
        // carry.
        Cameras.GoToRoom("Showroom", 0.45f, 0);
        stage.Wait(1.2f);
        var place = The<WFCGarageStickerSocket>("podium/spot/car/frame/front-door/StickerSocket");
        Carry("strip/sunflower", place.WorldPosition);
        Assert.Equal("set/sunflower", place.stickerClosed!.Sprite!.Name);
        // The sticker becomes a picture on the door and is not kept in the socket as a thing, so
        // the socket is free again.
        Assert.Empty(place.Object.First<WFSocket>()!.DraggablesList);
        Open("Showroom", 0.45f);
        Assert.Equal("set/sunflower", The<WFCGarageStickerSocket>("podium/spot/car/frame/front-door/StickerSocket").stickerClosed!.Sprite!.Name);
        Assert.Equal(painted, The<SpriteDisplay>("podium/spot/car/frame/body").Color);
        // The chameleon wears the colour of the car on the podium, and has to do so after a new
        // opening too.
        Assert.Equal(painted, The<SpriteDisplay>("podium/chameleon").Color);
        // A used sticker is back on the strip after a while, so it can be taken again.
        stage.Wait(40);
        Assert.True(The<WFDraggableObject>("strip/sunflower").Object.IsShown);

        // Seven taps, but the page stops at 5: pressing on at the end must not run past the last
        // page.
        for (var page = 1; page <= 7; page++) TapOn("sticker-strip/arrow-right", 0.7f);
        Assert.Equal(5, The<WFCGarageStickerScroller>("sticker-strip").scrollPos);
        Carry("strip/strawberry", new(184, 0.5f));
        // Once taken off, the sticker is no longer found under "strip". Dropped on the strip it
        // has to return to its own place, number 16, and not to where it was let go.
        Carry("strawberry", At("sticker-strip") + new Vector2(0, 0.4f));
        Assert.Equal(The<WFCGarageStickerScroller>("sticker-strip").pos[16], The<Transform>("strip/strawberry").LocalPosition);
    }

    [Fact]
    public void TheStickersTurnOnAfterBothArrowsWerePressedAtOnce()
    {
        Open("Showroom", 0.45f);
        TapOn("sticker-strip/arrow-right", 0.1f);
        // Comes 0.1 after the other arrow, while the strip is still turning. When both have
        // settled, one more tap has to turn exactly one page, so the strip must not be stuck.
        TapOn("sticker-strip/arrow-left", 1);
        var page = The<WFCGarageStickerScroller>("sticker-strip").scrollPos;
        TapOn("sticker-strip/arrow-right", 1);
        Assert.Equal(page + 1, The<WFCGarageStickerScroller>("sticker-strip").scrollPos);
    }

    [Fact]
    public void AStickerThatComesBackBesideTheWindowIsOutOfReach()
    {
        Open("Showroom", 0.45f);
        Carry("strip/sunflower", At("sticker-strip") + new Vector2(1, -1.5f));
        // The strip is turned on while the sticker is away. It then returns to a page that is not
        // in the window and must not be takeable there until that page is turned back.
        TapOn("sticker-strip/arrow-right", 0.8f);
        Carry("sunflower", At("sticker-strip") + new Vector2(0, 0.4f));
        var sunflower = The<WFDraggableObject>("strip/sunflower");
        Assert.False(sunflower.Works);
        TapOn("sticker-strip/arrow-left", 0.8f);
        Assert.True(sunflower.Works);
    }

    [Fact]
    public void AWonStickerShowsItsPage()
    {
        Open("Showroom");
        var gift = The<WFGiftItem>("strip/wrapped-gift");
        Assert.False(gift.Object.IsShown);
        gift.Active = true;
        // The strip stands on another page at first and has to turn to page 5 by itself, where the
        // gift takes place 17. Afterwards it can be carried off like other stickers.
        gift.AllocateGift(0, gift.Object.Parent);
        stage.Wait(6);
        var shelf = The<WFCGarageStickerScroller>("sticker-strip");
        Assert.Equal(5, shelf.scrollPos);
        Assert.InRange(Vector2.Distance(shelf.pos[17].Flat(), The<Transform>("strip/wrapped-gift").LocalPosition.Flat()), 0, 0.02f);
        Carry("strip/wrapped-gift", new(184, 0.5f));
        Assert.NotEqual("strip", The<Transform>("wrapped-gift").Object.Parent!.Name);
    }

    [Fact]
    public void AWashEndsInOrderHoweverItIsInterrupted()
    {
        Open("CarWash", 0.4f);
        var washer = The<WFCGarageCarWasher>("wash-board");
        var whale = The<WFCGarageCarWasherWater>("water-whale");
        var rest = whale.WorldPosition;
        TapOn("wash-board/water", 3.5f);
        Assert.True(washer.washOn!.Active && whale.WorldPositionY > rest.Y + 4);
        // Another tool comes when this one has left.
        TapOn("wash-board/soap", 8);
        Assert.True(whale.WorldPosition == rest && The<WFCGarageCarWasherSoap>("soap-sheep").WorldPositionY < 6);
        // Opens the room in the middle of the soaping. Nothing may be running then, and the sheep
        // has to be back up between 10 and 11.
        Open("CarWash", 0.4f);
        washer = The<WFCGarageCarWasher>("wash-board");
        Assert.Equal(WFCGarageCarWasher.Modules.none, washer.currentModule);
        Assert.InRange(The<WFCGarageCarWasherSoap>("soap-sheep").WorldPositionY, 10, 11);
        // Each programme is started alone: it has to be running after 1 and over 16 later, and the
        // exit must be open again, or the car would be shut in.
        foreach (var button in new[] { "water", "soap", "brush", "rinse", "wind" })
        {
            TapOn("wash-board/" + button, 1);
            Assert.NotEqual(WFCGarageCarWasher.Modules.none, washer.currentModule);
            stage.Wait(16);
            Assert.Equal(WFCGarageCarWasher.Modules.none, washer.currentModule);
            Assert.True(The<WFCGarageEntranceButton>("CarWash/things/exit-post/button").buttonIsActive);
        }
    }

    [Fact]
    public void ACarIsSeenToDriveOutOfTheWashAndTheNextOneComesIn()
    {
        Open("CarWash", 0.4f);
        var (van, next) = (The<Transform>("CarWash/things/spot/van"), The<Transform>("Exterior/things/roadster"));
        // Tells the gate about the roadster directly, so it counts as waiting without being driven
        // there.
        The<WFCGarageEntranceButton>("wash-post/button").CarDetected(next.Object);
        var bay = van.Position.X;
        TapOn("CarWash/things/exit-post/button", 0.3f);
        // Only 0.3 after the press the van has to be seen on its way, 2 to 10 left of the bay, and
        // not already gone. By about 1 it belongs to the street and the next car has taken the
        // bay.
        Assert.InRange(van.Position.X, bay - 10, bay - 2);
        stage.Wait(0.7f);
        Assert.Equal("Exterior", van.Object.FirstAbove<WFRoom>()!.Name);
        Assert.Equal("spot", next.Parent!.Name);
    }

    [Fact]
    public void ABrushThatIsCalledOffOnARoofIsOutOfSightAtHome()
    {
        Open("CarWash", 0.4f);
        TapOn("wash-board/brush", 4);
        var head = The<Transform>("hedgehog-brush/head");
        // After 4 the brush is up at the roof, the farthest point from which it can be called back
        // here. It has to end below the floor at its own resting height, not at the roof's.
        Assert.InRange(head.Position.Y, 3.5f, 5);
        TapOn("wash-board/stop", 8);
        Assert.InRange(head.Position.Y, -2, -1.5f);
    }

    [Fact]
    public void ASpongeWashesTheRearWindowOfAVanWhicheverWayThatFaces()
    {
        Open("CarWash", 0.4f);
        var van = The<WFEPolygonCar>("CarWash/things/spot/van");
        var foot = van.Transform.Position.Flat();
        // Two points at the same height, 2.3 to either side of the van's foot. Just one of them
        // lies in the window, and it has to change when the scale is set to one and the van faces
        // the other way.
        var (left, right) = (foot + new Vector2(-2.3f, 2.5f), foot + new Vector2(2.3f, 2.5f));
        Assert.Equal((true, false), (van.IsInArea(left), van.IsInArea(right)));
        van.Transform.LocalScale = Vector3.One;
        Assert.Equal((false, true), (van.IsInArea(left), van.IsInArea(right)));
    }

    [Fact]
    public void ACarThatLeavesTheWashSoonStopsDripping()
    {
        Open("CarWash", 0.4f);
        // Long enough for the water to fall, so the car is wet when the wash is stopped. It drives
        // out dripping, and the dripping has to end although the car has left the wash.
        TapOn("wash-board/water", 4.5f);
        var water = The<WFEInstantiateParticleSystem>("CarWash/things/spot/van/wet").particleSys!;
        Assert.True(water.IsEmitting);
        TapOn("wash-board/stop", 8);
        TapOn("CarWash/things/exit-post/button", 0.5f);
        stage.Wait(25);
        Assert.False(water.IsEmitting);
    }

    [Fact]
    public void AWashThatIsCalledOffBeforeItsWaterFallsLeavesTheCarDry()
    {
        Open("CarWash", 0.4f);
        // Stopped at 2.3, before the water falls; after 4.5, in the test above, the car is already
        // wet.
        TapOn("wash-board/water", 2.3f);
        TapOn("wash-board/stop", 8);
        Assert.False(The<WFEInstantiateParticleSystem>("CarWash/things/spot/van/wet").particleSys!.IsEmitting);
    }

    [Fact]
    public void FoamStaysUntilItIsRinsedOffAndAnEmptyTankAsksForWater()
    {
        Open("CarWash", 0.4f);
        TapOn("wash-board/soap", 16);
        // The foam has to be at full strength after a new opening, and only the rinse may take it
        // down to 0.
        Open("CarWash", 0.4f);
        var foam = The<CarFoam>("CarWash/things/spot/van/frame/body/foam");
        Assert.Equal(1, foam.Object.First<SpriteDisplay>()!.Color.A);
        Assert.EndsWith("laughing", The<SpriteDisplay>("CarWash/things/spot/van/frame/face").Sprite!.Name);
        TapOn("wash-board/rinse", 16);
        Assert.Equal(0, foam.Object.First<SpriteDisplay>()!.Color.A);

        TapOn("wash-board/water", 16);
        Open("CarWash", 0.1f);
        var lit = 0;
        // Looks at the lamp eight times within 2 seconds. Lit in 3 to 5 of them means that it
        // blinks; a steady lamp would give 8 and a dark one 0.
        for (var i = 0; i < 8; i++)
        {
            stage.Wait(0.25f);
            if (The<Transform>("water-tank/lamp").Object.Active) lit++;
        }
        Assert.InRange(lit, 3, 5);
        TapOn("water-tank/valve", 2);
        Assert.False(The<Transform>("water-tank/lamp").Object.Active);
    }

    [Fact]
    public void TheLastSoapColoursTheFoamOfEachCarAlsoOnTheNextDay()
    {
        Open("CarWash", 0.8f);
        Carry("green-soap", At("soap-holder"));
        // The soap moves on from the holder to the board, which uses it up: the holder has to be
        // empty afterwards.
        Carry("soap-holder/green-soap", At("soap-board") + new Vector2(0, 0.2f));
        Assert.Equal(0, The<WFSocket>("soap-holder").Count);
        Open("CarWash", 0.4f);
        TapOn("wash-board/soap", 4);
        // Both the sheep and the car have to foam in the soap's green. The colour is compared with
        // an alpha of 0.6, since the foam is see-through.
        foreach (var foam in new[] { "soap-sheep/foam", "CarWash/things/spot/van/bubble" })
            Assert.Equal(Color.Parse("#86D72F") with { A = 0.6f }, The<WFEInstantiateParticleSystem>(foam).particleSys!.StartColor);
    }

    [Fact]
    public void ASpongeGetsTheMudOff()
    {
        Open("CarWash", 0.6f);
        var mud = The<WFCGarageCarMud>("CarWash/things/spot/van/frame/body/mud");
        mud.mudy = 1;
        // Setting the value alone does not show the mud, so the picture is brought up to date
        // before the rubbing starts.
        mud.UpdateMud();
        Rub("sponge", The<Transform>("CarWash/things/spot/van").Position.Flat() + new Vector2(1, 1), 30);
        // The sprite has to be fully clear at the end, so the fading gets 2.5 after the sponge is
        // let go.
        finger.Up().Rest(2.5f);
        Assert.Equal(0, mud.mudSprites[0].Color.A);
    }
}
