/*
 * Plays the garage's cars through simulated presses and drags, then checks which parent a car
 * hangs under, where it stands and which lamps or buttons are on. A test opens a room, brings a
 * car into a starting state with Park, DriveOverNails or ClearTheWay, acts, and waits for the
 * movement to end before it asserts. The helpers share carName, and Car is looked up anew at each
 * use, so a test can go on using it after opening the room again. A car in a bay has the parent
 * "spot", one that stands free in a room has "things".
 */
namespace Wrenfold.Tests;

/// <summary>Cars between the street, the gate, the lift and the showroom, and what happens when one breaks down.</summary>
public sealed class GarageCarTests() : InPlace("garage")
{
    static readonly Vector2 beforeTheGate = new(101.5f, 0.73f);

    /// <summary>
    /// Car, FlatWheel, Drive, ClearTheWay and Mend all follow this name, so a test for another car
    /// has to set it before it calls any of them.
    /// </summary>
    string carName = "roadster";

    WFCGarageCarTire Car => The<WFCGarageCarTire>(carName);

    /// <summary>
    /// The first flat wheel below the car, or null when there is none. Once that one is mended the
    /// next call finds the other, which is how Mend, called twice, gets through two flat wheels.
    /// </summary>
    WFCGarageCarWheel? FlatWheel => Car.Object.AllBelow<WFCGarageCarWheel>().Find(static wheel => wheel.isDeflated);

    void LookAt(Component thing)
    {
        // The first part of a path is the room's name: "Exterior/things/roadster" gives
        // "Exterior". ShareOf then turns the world X of the thing into the place in that room that
        // Go scrolls to.
        var room = thing.Object.Path.Split('/')[0];
        Go(room, WFGeneralGameManager.Instance!.ReturnReferencedRoom(room)!.ShareOf(thing.Transform.Position.X));
    }

    /// <summary>
    /// Scrolls to the button before tapping, so it works from whichever room is in view, and
    /// changes that room on the way. The rest of 1 covers short reactions only; a tow takes longer,
    /// which is why callers add a wait after it.
    /// </summary>
    void Press(string path)
    {
        var button = The<WFClickableObject>(path);
        LookAt(button);
        finger.Tap(button).Rest(1);
    }

    /// <summary>As if it had been driven there.</summary>
    static void Park(WFCGarageCarTire car, Vector2 place)
    {
        // The place is set first, so that the gate's detector is told about the new place and not
        // the one the car has left.
        car.WorldPosition = place;
        car.Object.First<WFCGarageCarDetectGate>()!.Tell();
    }

    /// <summary>Street and red button answer to the car that was taken last.</summary>
    void Touch(WFCGarageCarTire car)
    {
        LookAt(car);
        // Down and up with no move between them: the car is taken, which makes it the last one,
        // but it is not driven anywhere.
        finger.Down(car.WorldPosition + new Vector2(0, 0.3f)).Rest(0.2f).Up();
    }

    /// <summary>By its bonnet, along the street.</summary>
    void Drive(float to)
    {
        // One press pulls the car by 4 at most, so a way of 12 needs at least three. The loop ends
        // within 0.3 of the goal, when the car can no longer drive, as with a flat wheel, or after
        // 20 presses, so a blocked car cannot hang the test. Arrival is not checked here; callers
        // that need it assert it themselves.
        for (var press = 0; press < 20 && MathF.Abs(Car.WorldPositionX - to) > 0.3f && Car.CanDrive; press++)
        {
            // Each press moves the car, so the view has to follow before the next grip is worked
            // out.
            LookAt(Car);
            var from = Car.WorldPosition + new Vector2(0, 0.3f);
            finger.Down(from).Move(from + new Vector2(Math.Clamp(to - Car.WorldPositionX, -4, 4), 0), 1).Rest(0.5f).Up().Rest(0.3f);
        }
    }

    /// <summary>No other car stands on the lift or on the street.</summary>
    void ClearTheWay()
    {
        // Spares only the car that carName stands for at this moment. A car in the bay goes as
        // well, so the bay is free afterwards.
        foreach (var other in Scenes.All<WFCGarageCarTire>())
            if (other != Car) other.Object.Remove();
    }

    /// <summary>
    /// Leaves Car on the road with a flat wheel and proves that it cannot be pulled on. Tow tests
    /// start from here.
    /// </summary>
    void DriveOverNails()
    {
        // Whoever takes the car in another room than before finds something else on the road.
        Touch(Car);
        // Has to come after Touch, which may choose the obstacle anew. Only the nail is left, so
        // the outcome does not depend on that choice.
        foreach (var (obstacle, isThere) in ((RObject, bool)[])[(Car.podHole, false), (Car.mud, false), (Car.nail, true)]) obstacle.Target!.Active = isThere;
        var feeler = Car.Object.First<WFCGarageObsticleDetection>()!;
        foreach (var further in (RObject[])[feeler.potHole, feeler.nails, feeler.mud]) further.Target!.Active = false;
        // The car crosses the stretch around 80 from either side: one at 76 heads for 83, one at
        // 95 heads for 77. Drive gives up early once the wheel is flat.
        Drive(Car.WorldPositionX < 80 ? 83 : 77);
        Assert.NotNull(FlatWheel);
        var place = Car.WorldPosition;
        // A pull of 3 must not move the car at all, hence the exact comparison without a
        // tolerance.
        finger.Drag(place + new Vector2(0, 0.3f), place + new Vector2(3, 0.3f));
        Assert.Equal(place, Car.WorldPosition);
    }

    /// <summary>Another wheel, or the same one filled again.</summary>
    void Mend(bool withPump, bool byHandle)
    {
        // Needs a flat wheel to be there, otherwise reading its position throws. The position is
        // kept as the hub's place before the wheel is carried off, because the spare has to go
        // there later.
        var flat = FlatWheel!;
        LookAt(Car);
        var hub = flat.WorldPosition;
        if (withPump)
        {
            var pump = The<WFDraggableObject>("air-pump");
            var body = pump.Physics.DraggableCollider!.Bounds;
            // The handle is gripped 0.15 below the top of the pump's collider, the body at its
            // centre. The pump is then held at the hub for 6, which is the time the filling gets.
            finger.Down(byHandle ? new(body.Centre.X, body.Top - 0.15f) : body.Centre.Flat()).Rest(0.3f).Move(hub).Rest(6).Up().Rest(1);
            return;
        }
        // The flat wheel is laid on the floor 1.7 beside the hub first, since the spare needs the
        // hub to be free.
        Carry(flat.Object.First<WFDraggableObject>()!, new(hub.X + 1.7f, 0.5f));
        // Carrying can scroll the room, so the lift is brought back into view before the spare is
        // taken from the rack.
        LookAt(The<Transform>("lift/lever"));
        var spare = The<WFDraggableObject>("wheel-rack/place-2/wheel");
        Carry(spare, hub);
    }

    [Fact]
    public void ACarWithAFlatWheelIsTowedMendedAndDrivenOutAgain()
    {
        // Three rounds for three ways to mend: day 1 changes the wheel, day 2 pumps with the pump
        // held by its body, day 3 with the pump held by its handle. Each round ends near 95, so
        // the next one meets the nails from the right.
        for (var day = 1; day <= 3; day++)
        {
            Open("Exterior");
            if (day == 1) ClearTheWay();
            DriveOverNails();
            Press("tow-post/lamp");
            stage.Wait(8);
            Assert.Equal("spot", Car.Object.Parent!.Name);
            Assert.Equal(0, Car.LocalRotation);

            Press("lift/lever");
            Mend(withPump: day > 1, byHandle: day == 3);
            Assert.Null(FlatWheel);
            // After a change of wheels this shows that the spare has joined the car and the flat
            // one no longer belongs to it.
            Assert.Equal(2, Car.Object.AllBelow<WFCGarageCarWheel>().Count);
            // The lift has to come down again before the exit is pressed, because a raised car is
            // not let out.
            Press("lift/lever");
            Press("Garage/things/exit-post/button");
            Assert.True(Car.CanDrive);
            Assert.False(Car.tireBlock1!.Active);
            Drive(95);
            Assert.InRange(Car.WorldPositionX, 94, 96);
        }
    }

    /// <summary>
    /// The rows cover both directions: from 66 to 76 the car is pulled right, from 76 to 65 left,
    /// and a second car takes the same way as the first row.
    /// </summary>
    [Theory]
    [InlineData("roadster", "pot-hole-2", 66, 76)]
    [InlineData("roadster", "nails-2", 76, 65)]
    [InlineData("pink-bug", "nails-2", 66, 76)]
    public void WhatLiesFurtherLeftStopsACarWithOneFlatWheelToo(string name, string obstacle, float from, float to)
    {
        carName = name;
        for (var day = 1; day <= 3; day++)
        {
            Open("Exterior");
            if (day == 1) ClearTheWay();
            Park(Car, new(from, 0.8f));
            LookAt(The<Transform>($"road/{obstacle}"));
            // Sets all six obstacles each day, so that just the named one lies on the road.
            foreach (var one in (ReadOnlySpan<string>)["pot-hole", "nails", "puddle", "pot-hole-2", "nails-2", "puddle-2"]) The<Transform>($"road/{one}").Object.Active = one == obstacle;
            var grip = Car.WorldPosition + new Vector2(0, 0.3f);
            finger.Drag(grip, grip with { X = to }, 3).Rest(0.5f);
            // Fails for two flat wheels as well as for none: the car has to be halted after the
            // first, although the pull goes on.
            Assert.Single(Car.Object.AllBelow<WFCGarageCarWheel>(), static wheel => wheel.isDeflated);
            Assert.True(The<WFCGarageCallTruck>("tow-post/lamp").buttonOn);
            // On the second day a night passes between the breakdown and the tow, so the truck has
            // to be callable after the room was opened anew.
            if (day == 2)
            {
                Open("Exterior");
                stage.Wait(2);
            }
            Press("tow-post/lamp");
            stage.Wait(8);
            Assert.Equal("spot", Car.Object.Parent!.Name);
            Press("lift/lever");
            Mend(withPump: true, byHandle: true);
            Press("lift/lever");
            Press("Garage/things/exit-post/button");
            Drive(95);
            Assert.InRange(Car.WorldPositionX, 94, 96);
        }
    }

    [Fact]
    public void ACarThatStandsOnTheRoadWithTwoFlatWheelsInTheMorningIsTowedAndMended()
    {
        Open("Exterior");
        ClearTheWay();
        Park(Car, new(76, 0.8f));
        // Only the flag is set, without Deflate, and the room is then opened again. The tow has to
        // come about from what is found on opening.
        foreach (var wheel in Car.Object.AllBelow<WFCGarageCarWheel>()) wheel.isDeflated = true;
        Open("Exterior");
        stage.Wait(2);
        Press("tow-post/lamp");
        stage.Wait(8);
        Press("lift/lever");
        for (var wheel = 0; wheel < 2; wheel++) Mend(withPump: true, byHandle: true);
        Press("lift/lever");
        Press("Garage/things/exit-post/button");
        Drive(95);
        Assert.InRange(Car.WorldPositionX, 94, 96);
    }

    /// <summary>
    /// The hub is turned by 130 before the flat wheel is put on it. A wheel that merely took over
    /// its hub's turn would fail, since its angle in the world has to be 0 within 0.1.
    /// </summary>
    [Fact]
    public void AFlatWheelLiesOnItsFlatSideOnAnyHub()
    {
        Open("Garage");
        var (hub, flat) = (The<WFCGarageCarTire>("lift/spot/car").wheelSocket1!, The<WFCGarageCarWheel>("wheel-rack/place-2/wheel"));
        flat.Deflate();
        hub.LocalRotation = 130;
        Press("lift/lever");
        Carry(hub.FirstChild!, new(hub.WorldPositionX - 2, 0.5f));
        Carry(flat.Object.First<WFDraggableObject>()!, hub.WorldPosition);
        Assert.Equal(hub.Object, flat.Object.Parent);
        Assert.Equal(0, flat.Transform.Angles.Z, 0.1f);
    }

    /// <summary>
    /// ClearTheWay is left out on purpose of the set-up: with a car in the bay the towed one ends
    /// up under "things". Either button, inside or on the street, has to let it in.
    /// </summary>
    [Theory]
    [InlineData("Garage/things/exit-post/button")]
    [InlineData("Exterior/things/lift-post/button")]
    public void ATowedCarWaitsUntilTheBayIsFree(string gate)
    {
        Open("Exterior");
        DriveOverNails();
        Press("tow-post/lamp");
        stage.Wait(10);
        Assert.Equal("things", Car.Object.Parent!.Name);
        Press(gate);
        Assert.Equal("spot", Car.Object.Parent!.Name);
        Press("lift/lever");
        // A lift without a car does not rise, so this also shows that the lift knows the car that
        // has just come in.
        Assert.True(The<WFCGaragePullUpMachineNew>("lift/lever").isUp);
    }

    [Fact]
    public void TheTowPostIsLitForACarThatCameWhileTheTruckWasAway()
    {
        Open("Exterior");
        var other = The<WFCGarageCarTire>("things/pink-bug");
        var post = new Vector2(78.5f, 0.7f);
        Park(Car, post);
        Press("tow-post/button");
        stage.Wait(4);
        // The second car takes the same place while the truck is still out. The post must stay
        // dark now and light up only after the further wait of 6.
        Park(other, post);
        Assert.False(IsLit());
        stage.Wait(6);
        Assert.True(IsLit());

        // Lit means that the child named "off" is active.
        static bool IsLit() => The<Transform>("tow-post/button/off").Object.Active;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheTruckIsNotWaitedForAnyMoreOnceACarIsInTheBayOrMended(bool isMended)
    {
        Open("Exterior");
        ClearTheWay();
        DriveOverNails();
        var lamp = The<WFCGarageCallTruck>("tow-post/lamp");
        Assert.True(lamp.buttonOn);
        // Two ways to settle the breakdown without the truck: the wheel is pumped up right on the
        // road, or the car is put into the bay directly. Both have to switch the lamp off and
        // empty its list of cars.
        if (isMended)
        {
            The<WFDraggableObject>("air-pump").WorldPosition = Car.WorldPosition + new Vector2(4, 0);
            Mend(withPump: true, byHandle: false);
            Assert.Null(FlatWheel);
        }
        else The<WFCGarageEntranceButton>("lift-post/button").MoveCarAndSetPreview(Car.Object);
        Assert.False(lamp.buttonOn);
        Assert.Empty(lamp.cars);
    }

    /// <summary>
    /// The seconds set how far the drive has come when the gate is pressed: 3 into a tow, but only
    /// 0.2 after the red button. The last value is the parent the car must end up with in spite of
    /// the gate.
    /// </summary>
    [Theory]
    [InlineData("tow-post/lamp", 3, "spot")]
    [InlineData("call-post/button", 0.2f, "things")]
    public void TheGateLeavesACarToWhoeverDrivesIt(string driver, float seconds, string arrives)
    {
        Open("Exterior");
        ClearTheWay();
        Park(Car, beforeTheGate);
        if (arrives == "spot")
        {
            // Only the towed car needs a flat wheel. It is made by hand here, so the truck has to
            // be told by hand too.
            Car.wheelSocket1!.FirstChild!.Object.First<WFCGarageCarWheel>()!.Deflate();
            Car.TellTruck();
        }
        LookAt(The<Transform>(driver));
        finger.Tap(The<WFClickableObject>(driver)).Rest(seconds);
        // In a wide window both are in view.
        The<WFClickableObject>("lift-post/button").PointerDown(default);
        stage.Wait(8);
        Assert.Equal((arrives, arrives == "spot"), (Car.Object.Parent!.Name, Car.inGarage));
        // A gate pressed in the middle must not leave the truck waiting for a car it no longer
        // has.
        Assert.False(Scenes.All<WFCGarageTowTruck>()[0].IsBusy);
    }

    [Fact]
    public void ATowedCarDoesNotStopBehindTheOneAtTheGate()
    {
        Open("Exterior");
        DriveOverNails();
        var other = The<WFCGarageCarTire>("things/pink-bug");
        Park(other, beforeTheGate);
        Press("tow-post/lamp");
        stage.Wait(8);
        // With the other car at 101.5 the towed one has to stand between 107.5 and 109.5, beyond
        // it and not behind it. The exit button then lets in the towed one, although the other
        // waits at the gate.
        Assert.InRange(Car.WorldPositionX - other.WorldPositionX, 6, 8);
        Press("exit-post/button");
        Assert.Equal("spot", Car.Object.Parent!.Name);
        Assert.Equal("things", other.Object.Parent!.Name);
    }

    [Theory]
    [InlineData("lift")]
    [InlineData("ramp")]
    public void ACarThatIsLiftedLeavesItsShadowOnTheGround(string lift)
    {
        Open("Garage");
        var (car, shadow) = (The<Transform>($"{lift}/spot/car"), The<Transform>($"{lift}/spot/car/frame/shadow"));
        // The shadow is a child of the car's frame and would rise with it, so its own height in
        // the world is compared before, during and after the lift.
        var (height, ground) = (car.Position.Y, shadow.Position.Y);
        Press($"{lift}/lever");
        Assert.True(car.Position.Y > height + 0.4f);
        Assert.Equal(ground, shadow.Position.Y, 0.1f);
        Press($"{lift}/lever");
        Assert.Equal(height, car.Position.Y, 0.1f);
        Assert.Equal(ground, shadow.Position.Y, 0.1f);
    }

    /// <summary>
    /// After a night the ramp is down, but the lift with a car on it is still up. The lamp has to
    /// tell the truth in both cases, not just after a press of the lever.
    /// </summary>
    [Fact]
    public void TheLampsOfALiftTellWhereItIs()
    {
        Open("Garage");
        Press("ramp/lever");
        Tells("ramp", isUp: true);
        // Each morning it is down.
        Open("Garage");
        stage.Wait(2);
        Tells("ramp", isUp: false);
        Press("ramp/lever");
        Tells("ramp", isUp: true);

        // Without a car the other one stays below.
        The<WFCGarageCarTire>("lift/spot/car").Object.Remove();
        Press("lift/lever");
        Tells("lift", isUp: false);
        The<WFCGarageEntranceButton>("lift-post/button").MoveCarAndSetPreview(Car.Object);
        Press("lift/lever");
        Tells("lift", isUp: true);
        // Overnight nobody opens the gate to what hangs up there.
        Open("Garage");
        Tells("lift", isUp: true);
        Press("exit-post/button");
        Assert.Equal("spot", Car.Object.Parent!.Name);

        static void Tells(string lift, bool isUp) => Assert.Equal(isUp, The<Transform>($"{lift}/lamps/up").Object.Active);
    }

    [Fact]
    public void ANightInTheMiddleOfATowLeavesTheCarOnTheRoadAndTheLampOn()
    {
        Open("Exterior");
        ClearTheWay();
        // Cuts the tow short at three different moments. Whichever it is, the car has to stand
        // level on the road the next morning, hanging under "things" and not on the truck.
        foreach (var seconds in (float[])[1, 3.2f, 5])
        {
            // The wheel stays flat through the night, so later rounds go straight on to the next
            // tow.
            if (FlatWheel == null) DriveOverNails();
            Press("tow-post/lamp");
            stage.Wait(seconds);
            Open("Exterior");
            Assert.Equal((0, "things"), (Car.LocalRotation, Car.Object.Parent!.Name));
            Assert.InRange(Car.WorldPositionX, 77, 84);
        }
        Press("tow-post/lamp");
        stage.Wait(8);
        Assert.Equal("spot", Car.Object.Parent!.Name);
    }

    [Fact]
    public void TheRedButtonCallsACarThatIsDrivenByItsRoof()
    {
        Open("Exterior");
        Assert.False(The<Transform>("call-post/button/off").Object.Active);
        // The first press sends a car away and the second calls it back. No car was touched
        // before, and the pink bug is the one that answers.
        for (var press = 0; press < 2; press++) Press("call-post/button");
        stage.Wait(1);
        var car = The<WFCGarageCarTire>("things/pink-bug");
        Assert.Equal(94.36f, car.WorldPositionX, 0.1f);
        LookAt(car);
        // Gripped 2.9 above its foot, where the other helpers take 0.3. Pulled 3 to the left from
        // 94.36 it comes to about 91.4, within the range below.
        var roof = car.WorldPosition + new Vector2(0, 2.9f);
        finger.Down(roof).Move(roof - new Vector2(3, 0), 1).Rest(1).Up();
        Assert.InRange(car.WorldPositionX, 85, 93);
    }

    [Fact]
    public void TheRedButtonLeavesACarWithAFlatWheelToTheTowTruck()
    {
        Open("Exterior");
        DriveOverNails();
        var place = Car.WorldPosition;
        Press("call-post/button");
        stage.Wait(1);
        Assert.Equal(place, Car.WorldPosition);
    }

    [Fact]
    public void ATapOnAnotherCarDoesNotSendThatAway()
    {
        Open("Exterior");
        Car.WorldPositionX = 87;
        var (place, leaving) = (Car.WorldPosition, The<WFCGarageCarTire>("things/pink-bug"));
        LookAt(leaving);
        // No rest after this tap, so the next one falls on the roadster while the pink bug is
        // still leaving. The tapped car must not be taken for the one to send off; a car that is
        // gone has a Y below 0.
        finger.Tap(The<WFClickableObject>("call-post/button"));
        finger.Tap(place + new Vector2(0, 0.3f)).Rest(2);
        Assert.Equal(place, Car.WorldPosition);
        Assert.True(leaving.WorldPositionY < 0);
    }

    [Fact]
    public void TheRedButtonBringsBackAllCarsThatItSentAway()
    {
        Open("Exterior");
        WFCGarageCarTire[] cars = [The<WFCGarageCarTire>("things/pink-bug"), Car];
        foreach (var car in cars)
        {
            Touch(car);
            Ring();
            Assert.True(car.WorldPositionY < 0);
        }
        // The cars have to come back in the order in which they were sent off. The second ring of
        // a pass sends the car just seen away again, so the next pass starts with a press that
        // calls one.
        foreach (var car in cars)
        {
            Ring();
            Assert.True(car.WorldPositionY > 0);
            Ring();
        }

        void Ring()
        {
            Press("call-post/button");
            stage.Wait(1);
        }
    }

    [Fact]
    public void WhoeverSitsInACarThatIsSentAwayWaitsInTheTrayAtBothEndsOfTheStreet()
    {
        Open("Exterior");
        Touch(Car);
        Press("call-post/button");
        stage.Wait(1);
        // The view goes to the right end and then to the left one, and the person has to be in the
        // tray at both.
        foreach (var end in (float[])[1, 0])
        {
            Go("Exterior", end);
            Assert.True(Person("mother-in-the-car").IsInMenu());
        }
    }

    [Fact]
    public void TheChosenCarWaitsOnTheStreetAlsoWhenTheGameWasClosedMeanwhile()
    {
        Open("Showroom");
        // The van comes twice, so a car that is already in the garage is chosen once more. For the
        // van the room is opened again right after the press, before the car has arrived.
        foreach (var car in (string[])["new-roadster", "new-van", "new-bug", "new-pickup", "new-van"])
        {
            Press("car-screen/choose");
            if (car == "new-van") Open("Showroom");
            stage.Wait(3);
            var chosen = The<WFCGarageCarTire>(car);
            Assert.Equal("things", chosen.Object.Parent!.Name);
            Assert.True(chosen.Object.IsShown);
            Assert.InRange(chosen.WorldPositionY, 0.4f, 1.3f);
            Assert.DoesNotContain(Scenes.All<WFCGarageCarTire>(), other => other != chosen && Vector2.Distance(other.WorldPosition, chosen.WorldPosition) < 5);
            // The view follows the chosen car to the street, except for the van, where the
            // showroom was opened anew in between.
            if (car != "new-van") Assert.Equal(chosen.WorldPositionX, Cameras.CameraTransform!.Position.X, 3f);
        }
    }

    [Theory]
    [InlineData("car-screen/choose")]
    [InlineData("trial-drive/go")]
    public void WhoeverHasLeftTheShowroomMeanwhileStaysWhereTheyAre(string button)
    {
        Open("Showroom");
        Press(button);
        Go("Garage");
        stage.Wait(1);
        // The drive to the street was still pending when the room changed and must not pull the
        // view along. The second press shows that it is dropped for that time only.
        Assert.Equal("Garage", Cameras.currentRoom!.RoomName);
        // The next one drives out before the child again.
        Press(button);
        stage.Wait(2);
        Assert.Equal("Exterior", Cameras.currentRoom.RoomName);
    }

    [Fact]
    public void ACarBeforeAFullBayChangesPlacesWithTheOneInside()
    {
        Open("Exterior");
        Park(Car, beforeTheGate);
        var inside = The<WFCGarageCarTire>("lift/spot/car");
        // The second pass undoes the first, so the car that was inside at the start is inside
        // again for the part with the raised lift.
        foreach (var (comes, goes) in ((WFCGarageCarTire, WFCGarageCarTire)[])[(Car, inside), (inside, Car)])
        {
            Press("lift-post/button");
            Assert.Equal("spot", comes.Object.Parent!.Name);
            Assert.Equal("things", goes.Object.Parent!.Name);
        }
        // The lift is up: the one inside stays there, and the other one waits.
        Press("lift/lever");
        Press("lift-post/button");
        Assert.Equal("spot", inside.Object.Parent!.Name);
        Assert.True(The<WFCGarageEntranceButton>("lift-post/button").buttonIsActive);
    }

    [Fact]
    public void ACarThatWaitsBeforeTheGateDrivesInWhenTheOneInsideLeaves()
    {
        Open("Exterior");
        Park(Car, new(101.81f, 0.8f));
        var inside = The<WFCGarageCarTire>("lift/spot/car");
        // One press does both: it lets the inner car out and the waiting one in, with no press on
        // the street.
        Press("exit-post/button");
        Assert.Equal("things", inside.Object.Parent!.Name);
        Assert.Equal("spot", Car.Object.Parent!.Name);
    }

    [Fact]
    public void ACarThatIsChosenAgainLeavesTheLiftReadyForTheNextOne()
    {
        Open("Garage");
        for (var i = 0; i < 4; i++) Buy();
        Press("exit-post/button");
        var car = The<WFCGarageCarTire>("new-roadster");
        The<WFCGarageEntranceButton>("lift-post/button").MoveCarAndSetPreview(car.Object);
        var lift = The<WFCGaragePullUpMachineNew>("lift/lever");
        Press("lift/lever");
        Assert.True(lift.isUp);
        car.wheelSocket1!.Discard(car.wheelSocket1.FirstChild!);

        // Chooses on until it is this car's turn and it has left the bay, at most four times. It
        // goes from a raised lift and with a wheel missing, and still the empty lift has to be
        // down after the next press and the exit has to be off.
        for (var i = 0; i < 4 && car.inGarage; i++) Buy();
        Assert.Equal("things", car.Object.Parent!.Name);
        Press("lift/lever");
        Assert.False(lift.isUp);
        Assert.False(The<WFCGarageEntranceButton>("exit-post/button").buttonIsActive);
    }

    [Fact]
    public void ACarThatIsTowedOntoARaisedLiftStandsOnItsArms()
    {
        Open("Garage");
        var car = The<WFCGarageCarTire>("lift/spot/car");
        Press("lift/lever");
        var height = car.WorldPositionY;
        // As when it is chosen again in the showroom.
        The<WFCGarageEntranceButton>("exit-post/button").Forget(car.Object);
        // The bay is now empty while the lift is still up. The car is set on the street with a
        // flat wheel, and the tow has to bring it to exactly the height it had on the raised lift.
        RoomHop.To(car.Object, new(88, 0.6f));
        car.wheelSocket1!.FirstChild!.Object.First<WFCGarageCarWheel>()!.Deflate();
        car.ShowBays();
        Press("tow-post/lamp");
        stage.Wait(8);
        Assert.Equal(("spot", height), (car.Object.Parent!.Name, car.WorldPositionY));
    }

    /// <summary>
    /// The wait comes on top of the rest in Press and lets the chosen car reach the street before
    /// the next one is bought.
    /// </summary>
    void Buy()
    {
        Press("car-screen/choose");
        stage.Wait(3);
    }
}
