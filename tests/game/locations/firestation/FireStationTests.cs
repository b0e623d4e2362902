/*
 * Plays through the rooms of the fire station and checks pole, ladder, fire engine, gate, kitchen,
 * bath and bunks the way a player meets them. A test opens a room at some share of its width, acts
 * with one or two simulated fingers and lets game time pass before it asserts. Opening a room
 * again, which some tests call the next day, shows whether a state was kept. Objects are then
 * looked up anew by name or path, and local helper functions repeat a gesture or check a whole
 * state at once.
 */
using Wrenfold.Custom.FireStation;

namespace Wrenfold.Tests;

public sealed class FireStationTests() : InPlace("firestation")
{
    /// <summary>
    /// Where the watch room, the roof and the hall begin on the shared horizontal axis. Watch + 3.1
    /// is 423.1, and an X between 182 and 187 lies in the hall.
    /// </summary>
    const float Watch = 420, Roof = 480, Hall = 180;

    /// <summary>
    /// Looked up at each use, so it also holds after a change of room.
    /// </summary>
    static WFECharacterController Captain => Person("fire-captain");

    /// <summary>
    /// Takes the nearest room above in the hierarchy, so it tells where somebody belongs and not
    /// what the camera shows. Outside of any room it fails.
    /// </summary>
    static string RoomOf(Creature one) => one.Object.FirstAbove<WFRoom>()!.RoomTag.RoomName;

    [Fact]
    public void AJacketThatIsOnlyTappedStaysBeforeTheBin()
    {
        Open("Hallway", 1);
        var bin = The<WFStandsAtHeight>("station-bin");
        var jacket = Thing("firefighter");
        Carry(jacket, bin.WorldPosition + new Vector2(0.1f, 0.1f));
        // Remembered before the tap. A touch of 0.08 seconds may shift the jacket by at most 50 in
        // the drawing order.
        var order = jacket.SortingOrder;
        // Unfolded, it hung from the finger.
        finger.Down(jacket.Physics.SeenBounds.Centre.Flat() + new Vector2(0, 0.1f)).Rest(0.08f).Up().Rest(1);
        Assert.InRange(jacket.SortingOrder, order - 50, order + 50);
        Assert.True(order > bin.SortingGroup!.SortingOrder);
    }

    [Fact]
    public void ATorchThatStandsOnTheBoardCanBeTakenAtBothEnds()
    {
        Open("Hallway", 1);
        stage.Wait(1);
        var torch = Thing("torch");
        var picture = torch.Object.FirstBelow<SpriteDisplay>()!.Bounds;
        // Both points lie 0.1 inside the picture, at its lower and upper edge. The torch itself
        // must be hit there, not the board behind it.
        foreach (var end in (ReadOnlySpan<Vector2>)[new(picture.Centre.X, picture.Bottom + 0.1f), new(picture.Centre.X, picture.Top - 0.1f)])
            Assert.Same(torch, Cameras.GetObjectAtPosition(end));
        Carry(torch, new(Hall + 14, 0.8f));
        // Wider than high: on the floor the torch lies down.
        Assert.True(torch.Physics.SeenBounds.Size.X > torch.Physics.SeenBounds.Size.Y);
    }

    /// <summary>
    /// The captain is let go at the pole, and two seconds later both the captain and the camera
    /// must be in the hall.
    /// </summary>
    [Fact]
    public void ThePoleLeadsDown()
    {
        Open("ControlRoom", 0.2f);
        Carry(Captain, new(Watch + 3.1f, 3));
        stage.Wait(2);
        Assert.Equal("Hallway", RoomOf(Captain));
        Assert.Equal("Hallway", Cameras.currentRoom!.RoomName);
        Assert.InRange(Captain.WorldPositionX, Hall + 2, Hall + 7);
    }

    [Fact]
    public void TheTankFillsUpAlsoWhenItsWheelIsTurnedWhileAHandTakesTheHose()
    {
        Open("Garage", 1);
        var tank = The<WFCFireStationTruckWaterLevel>("fire-engine/tank");
        Cameras.SetCameraXPosition(tank.WorldPositionX);
        stage.Wait(0.5f);
        var nozzle = At("fire-engine/hose/rest/nozzle");
        // Pulls the nozzle 2 to the left and sprays for the given time. Its place was measured
        // once at rest, where it has to be again for the next call.
        void Spray(float seconds) => finger.Down(nozzle).Rest(0.2f).Move(nozzle + new Vector2(-2, 0)).Rest(seconds).Up().Rest(0.5f);
        Spray(5);
        stage.Finger(1).Tap(At("fire-engine/inlet"));
        Spray(1);
        stage.Wait(6);
        // After five seconds of spraying the tank is not full; it must be, to the brim, although
        // the hose was taken while it filled. Two more seconds may then use between 0.05 and 0.15
        // of it.
        Assert.Equal(1, tank.Level);
        Assert.True(tank.isThereWater);
        Spray(2);
        Assert.InRange(tank.Level, 0.85f, 0.95f);
    }

    [Fact]
    public void WhoeverHoldsTheHoseWhileTheTankFillsSpraysAsSoonAsItIsFull()
    {
        Open("Garage", 1);
        var tank = The<WFCFireStationTruckWaterLevel>("fire-engine/tank");
        Cameras.SetCameraXPosition(tank.WorldPositionX);
        stage.Wait(0.5f);
        var nozzle = At("fire-engine/hose/rest/nozzle");
        finger.Down(nozzle).Rest(5).Up().Rest(0.5f).Tap(At("fire-engine/inlet")).Rest(0.5f);
        // The nozzle is held from half a second after the inlet was tapped. A level between 0.8
        // and 0.97 means that the tank filled and is already being used again under the same grip.
        finger.Down(nozzle).Rest(6);
        Assert.True(tank.water2);
        Assert.InRange(tank.Level, 0.8f, 0.97f);
        finger.Up().Rest(0.5f);
        Assert.False(tank.water2);
    }

    [Fact]
    public void TheHoseWashesOffAPaintedCoatAndNotTheSpotsBelow()
    {
        Open("Garage", 1);
        // Sits the dog down and up again before it reads the sprite, so the answer is the coat
        // that a change of pose puts on, not one that was merely left on the renderer.
        Sprite? Coat()
        {
            Pet("dog").ChangeToSit();
            Pet("dog").ChangeToStanding();
            return Pet("dog").visualData.bodyRenderers[1].Sprite;
        }
        // The dog is set 3.6 to the left of the nozzle, in the line of the spray. The dirt must be
        // gone each time, whatever happens to the coat.
        void Wash()
        {
            var nozzle = At("fire-engine/hose/rest/nozzle");
            Cameras.SetCameraXPosition(nozzle.X);
            BringIn(Pet("dog"), nozzle + new Vector2(-3.6f, -1));
            finger.Down(nozzle).Rest(0.2f).Move(nozzle + new Vector2(-2, -0.8f)).Rest(1).Up().Rest(0.5f);
            Assert.Null(Pet("dog").dirtPatterns);
        }

        var own = Coat();
        // First only dirt on the dog's own coat: washing must leave that coat as it is.
        Pet("dog").SetDirtPatterns();
        Wash();
        Assert.Equal(own?.Name, Coat()?.Name);

        var looks = Pet("dog").visualData;
        // Now a painted coat, made from the dog's own first sitting and standing sprites. The room
        // is opened again before washing, so the original coat has to be found even after a
        // reload.
        Pet("dog").ApplyPatterns(looks.sitSprites[0], looks.standSprites[0]);
        Assert.NotEqual(own?.Name, Coat()?.Name);
        Open("Garage", 1);
        Pet("dog").SetDirtPatterns();
        Wash();
        Assert.Equal(own?.Name, Coat()?.Name);
    }

    [Fact]
    public void TheLadderLeadsUpForAsLongAsItIsDown()
    {
        Open("ControlRoom", 0.7f);
        finger.Tap(The<WFClickableObject>("roof-ladder/cord")).Rest(2);
        // Nobody slides down meanwhile, also tomorrow.
        for (var day = 1; day <= 2; day++)
        {
            // Pole and ladder exclude each other: while the steps can be used, the slide cannot.
            // The second round checks the same after reopening.
            Assert.False(((IHoldable)The<WFSocket>("pole-hole/slide")).Works);
            Assert.True(((IHoldable)The<WFSocket>("roof-ladder/steps")).Works);
            Open("ControlRoom", 0.7f);
        }
        Carry(Captain, new(Watch + 16.85f, 2.4f));
        stage.Wait(1.5f);
        Assert.Equal("Helipad", RoomOf(Captain));
        Assert.Equal("Helipad", Cameras.currentRoom!.RoomName);
        // From 436.85 in the watch room the captain must arrive between 484 and 488 on the roof.
        Assert.InRange(Captain.WorldPositionX, Roof + 4, Roof + 8);
    }

    [Fact]
    public void WhoeverStandsAtThePoleThatTheLadderHasClosedCanBeFetchedAfterwards()
    {
        Open("ControlRoom", 0.2f);
        var ladder = The<WFCFireStationOpenLadder>("roof-ladder");
        // The first call lets the ladder down, which closes the pole; the second one, below, takes
        // it up again with the captain already standing there.
        ladder.Lace();
        stage.Wait(2);
        Carry(Captain, new(Watch + 2.87f, 1.8f));
        ladder.Lace();
        stage.Wait(3);
        // The captain is still at the pole, between 422.5 and 423.6, and did not slide when it
        // opened again.
        Assert.InRange(Captain.WorldPositionX, Watch + 2.5f, Watch + 3.6f);
        Assert.True(CanBeTaken(Captain.DraggableObject));
    }

    /// <summary>
    /// The room is left a tenth of a second after the captain was let go. The camera must stay in
    /// the dormitory, while the captain still arrives at the goal alone.
    /// </summary>
    [Theory]
    [InlineData(0.2f, 3.1f, 3, "Hallway")]
    [InlineData(0.7f, 16.85f, 2.4f, "Helipad")]
    public void WhoeverHasLeftTheWatchRoomFollowsNobodyDownOrUp(float share, float x, float y, string goal)
    {
        Open("ControlRoom", share);
        // Without the ladder let down first there is no way up to the roof.
        if (goal == "Helipad") finger.Tap(The<WFClickableObject>("roof-ladder/cord")).Rest(2);
        Lift(Captain);
        // Adds the distance between finger and captain, so that the captain and not the finger
        // reaches the point. Held 1 above their position, they need the finger to stop 1 above the
        // goal.
        finger.Move(new Vector2(Watch + x, y) + finger.Place - Captain.WorldPosition).Rest(0.2f).Up().Rest(0.1f);
        Go("Dormitory");
        stage.Wait(2);
        Assert.Equal("Dormitory", Cameras.currentRoom!.RoomName);
        Go(goal, 0.2f);
        Assert.Equal(goal, RoomOf(Captain));
    }

    /// <summary>
    /// The room is not scrolled between the tap and the check, so the glow has to be in view from
    /// where the switch is pressed.
    /// </summary>
    [Theory]
    [InlineData("wall-switch", "ceiling-lamp")]
    [InlineData("wall-switch-2", "ceiling-lamp-2")]
    public void ALampLightsUpInViewOfItsSwitch(string wall, string lamp)
    {
        Open("ControlRoom");
        Assert.False(The<SpriteDisplay>($"{lamp}/glow").IsSeen);
        finger.Tap(At($"{wall}/button") + new Vector2(0, 0.3f)).Rest(0.3f);
        Assert.True(The<SpriteDisplay>($"{lamp}/glow").IsSeen);
    }

    [Fact]
    public void ACordAndABlindArePulledAsWellAsTapped()
    {
        Open("ControlRoom", 0.7f);
        Pull("roof-ladder/cord");
        Assert.True(((IHoldable)The<WFSocket>("roof-ladder/steps")).Works);
        Open("Dormitory");
        Pull("roll-blind");
        Assert.Equal(1, The<Transform>("roll-blind").LocalScale.Y, 0.01f);

        // Starts 0.3 below the given point and draws 1.5 downwards in 0.2 seconds, too far to
        // count as a mere tap.
        void Pull(string path)
        {
            var handle = At(path) - new Vector2(0, 0.3f);
            finger.Down(handle).Move(handle - new Vector2(0, 1.5f), 0.2f).Up().Rest(2);
        }
    }

    [Fact]
    public void TheCoverRisesOverWhoeverSleepsInABunkThatAnUpdateMadeNew()
    {
        Open("Hallway", 0.2f);
        CarryTo("Dormitory", 0, Person("fire-fighter-with-red-hair"), At("station-bunk/lower") + new Vector2(0, 0.2f));
        // Renewed between the two openings, so the bunk is a new one, while the sleeper must still
        // lie in it and have the cover raised.
        Days.Renew();
        Open("Dormitory", 0);
        Assert.Equal("lower", Person("fire-fighter-with-red-hair").DraggableObject.CurrentSocketParent?.Name);
        Assert.True(The<Transform>("station-bunk/lower-raised").Object.Active);
    }

    [Fact]
    public void NobodySleepsWhileTheAlarmRings()
    {
        Open("Hallway", 0.2f);
        CarryTo("Dormitory", 0, Person("fire-fighter-with-red-hair"), At("station-bunk/lower") + new Vector2(0, 0.2f));
        IsQuiet(true);
        finger.Tap(The<WFClickableObject>("sleepy-alarm/button")).Rest(1);
        IsQuiet(false);
        Open("Dormitory", 0);
        // Checked again a second later, since the eyes must not fall shut once the room has
        // settled.
        stage.Wait(1);
        IsQuiet(false);
        finger.Tap(The<WFClickableObject>("sleepy-alarm/button")).Rest(1);
        IsQuiet(true);

        // Ties eyes, mission board and siren together: they change as one. The sleeper's state
        // stays Sleeping even during the alarm; only the open eyes tell that nobody sleeps.
        static void IsQuiet(bool quiet)
        {
            var sleeper = Person("fire-fighter-with-red-hair");
            Assert.Equal(CharState.Sleeping, sleeper.charState);
            Assert.Equal(!quiet, sleeper.visualData.AreEyesOpen());
            Assert.Equal(!quiet, The<WFCFireStationAllAlarmButton>("mission-board").isOn);
            Assert.Equal(!quiet, The<WFEClickObjectAnimation>("sleepy-alarm/siren").isPlaying);
        }
    }

    [Fact]
    public void LeverAndButtonRaiseBothSidesOfTheGate()
    {
        Open("Garage", 1);
        Raised(false);
        finger.Tap(The<WFClickableObject>("gate-lever/handle")).Rest(1.5f);
        Raised(true);
        Open("Exterior", 0.8f);
        Raised(true);
        finger.Tap(The<WFClickableObject>("fire-post/button")).Rest(1.5f);
        Raised(false);

        // Checks the gate from inside and outside together, whichever room is open. The street
        // panel rises from 0 to 5.5, the one at the station from 3.62 to 7.72, and passages and
        // lever must agree with them.
        static void Raised(bool up)
        {
            Assert.Equal(up ? 5.5f : 0, The<Transform>("street-gate/panel").LocalPosition.Y, 0.01f);
            Assert.Equal(up ? 7.72f : 3.62f, The<Transform>("station/gate/panel").LocalPosition.Y, 0.01f);
            Assert.Equal(up, The<Transform>("street-gate/way-out").Object.Active);
            Assert.Equal(up, The<Transform>("station/way-in").Object.Active);
            Assert.Equal(up ? 1 : 0, The<WFEClickObjectAnimation>("gate-lever/handle").index);
        }
    }

    [Fact]
    public void TheShutGateRisesForATouchAndThenLeadsIn()
    {
        Open("Exterior", 0.48f);
        // Measured while the gate is shut, and both taps go to this point. The first only raises
        // the gate, the second walks through it.
        var gate = MiddleOf(The<WFClickableObject>("station/shut-gate"));
        finger.Tap(gate).Rest(1.5f);
        Assert.Equal("Exterior", Cameras.currentRoom!.RoomName);
        finger.Tap(gate).Rest(1.5f);
        Assert.Equal("Garage", Cameras.currentRoom!.RoomName);
    }

    [Fact]
    public void WhoeverPressesTheButtonOfTheGateSeesItMove()
    {
        Open("Exterior", 1);
        var (button, gate) = (The<WFClickableObject>("fire-post/button"), The<Transform>("station/gate/panel"));
        Assert.False(Shows(gate.Position.X));
        finger.Tap(button).Rest(1.5f);
        // The gate was out of view at first, so the camera must have moved, but only so far that
        // the button stays in view too.
        Assert.True(Shows(gate.Position.X));
        Assert.True(Shows(button.WorldPositionX));

        // In view means less than half a camera width from its middle. With the middle at 10 and a
        // half width of 8, 17 is seen and 18 is not.
        static bool Shows(float x) => MathF.Abs(x - Cameras.CameraTransform!.Position.X) < Cameras.HalfCameraWidth;
    }

    [Theory, InlineData("Garage", 1, "fire-engine"), InlineData("Exterior", 0, "red-ambulance")]
    public void AShutVehicleDoorOpensForWhoeverIsLetGoBeforeIt(string room, float share, string vehicle)
    {
        Open(room, share);
        var seat = Place(vehicle, "passenger");
        // The girl starts 1 to the left of the seat and is let go right at it, without any tap on
        // the door.
        var girl = Resources.Get<Template>("people/child-girl")!.Copy(new Vector3(seat.WorldPositionX - 1, 0.6f, 0)).First<WFECharacterController>()!;
        stage.Wait(0.5f);
        Carry(girl, seat.WorldPosition + new Vector2(0, 0.2f));
        Assert.Same(seat, girl.DraggableObject.CurrentSocketParent);
        // A working collider on the seat shows that the door opened and did not just let her
        // through.
        Assert.True(seat.Collider!.Works);
    }

    [Fact]
    public void WhatIsPutIntoALockerOfTheEngineStandsInIt()
    {
        Open("Garage", 0.75f);
        finger.Tap(At("locker-1/shutter") - new Vector2(0, 0.7f)).Rest(1.5f);
        var (locker, boots) = (At("locker-1/inside"), Thing("rubber-boots"));
        // Moved by code to below or beside the locker at height 1, so that the finger only has the
        // short way into it.
        boots.WorldPosition = locker with { Y = 1 };
        Carry(boots, locker + new Vector2(0, 0.5f));
        Assert.Equal("inside", boots.CurrentSocketParent?.Name);
        Assert.Equal(locker.Y, boots.Physics.SeenBounds.Bottom, 0.1f);
    }

    /// <summary>Its shadow lay beside it, as wide as the sound that was not to be seen.</summary>
    [Fact]
    public void ASilentHornIsAsWideAsItLooks()
    {
        Open("Hallway", 1);
        var horn = Thing("air-horn");
        // A hidden part counted into the bounds would pull their centre away from that of the
        // visible picture.
        Assert.Equal(horn.Sprites!.MainSprite!.Bounds.Centre.X, horn.Physics.SeenBounds.Centre.X, 0.05f);
    }

    [Fact]
    public void ADogRunsOnTheTreadmillAfterTheBone()
    {
        Open("StationBath", 0.7f);
        var dog = Pet("dog");
        Assert.False(The<SpriteDisplay>("treadmill/panel/pulse").Enabled);
        BringIn(dog, At("treadmill") - new Vector2(0, 0.6f));
        Carry(dog, At("treadmill/running"));
        Assert.Equal("runner", dog.DraggableObject.CurrentSocketParent?.Name);
        // The pulse was dark on the empty treadmill, so it is the dog that starts it.
        Assert.True(The<SpriteDisplay>("treadmill/panel/pulse").Enabled);
    }

    /// <summary>
    /// A plate may only go on outside of larger ones. With the small one on the bar, the medium one
    /// is refused, and so is a second small one, which must not push out the first.
    /// </summary>
    [Fact]
    public void PlatesGoOntoABarFromTheLargestOn()
    {
        Open("StationBath", 1);
        Vector2 Side(float x) => At("weight-rack/high/barbell-2/plates") + new Vector2(x, 0);
        foreach (var (name, x) in (ReadOnlySpan<(string, float)>)[("small", 0.804f), ("medium", 0.59f)]) Carry($"barbell-2/plates/{name}-plate", new(360 + 20 + x, 0.6f));
        // Called only after both plates are off the bar: the other barbells have plates of the
        // same names, and just these two are in no socket.
        var (small, medium) = (Free("small-plate"), Free("medium-plate"));
        // Neither hovers over the floor.
        foreach (var plate in (WFDraggableObject[])[small, medium]) Assert.Equal(plate.Physics.SupportBottom, plate.Sprites!.MainSprite!.Bounds.Bottom, 0.06f);
        Carry(small, Side(0.5f));
        Assert.Equal("plates", small.CurrentSocketParent?.Name);
        Carry(medium, Side(0.5f));
        Assert.NotEqual("plates", medium.CurrentSocketParent?.Name);
        var other = The<WFDraggableObject>("low/barbell/plates/small-plate");
        Carry(other, Side(0.5f));
        Assert.Equal((null, "plates"), (other.CurrentSocketParent?.Name, small.CurrentSocketParent?.Name));
        // Pulled off and pushed back in one grip, a plate must find its place on the bar again.
        finger.Down(small).Rest(0.3f).Move(Side(1.2f)).Rest(0.3f).Move(Side(0.5f)).Up().Rest(1);
        Assert.Equal("plates", small.CurrentSocketParent?.Name);

        static WFDraggableObject Free(string name) => Scenes.All<WFDraggableObject>().Find(one => one.Name == name && one.CurrentSocketParent == null)!;
    }

    [Fact]
    public void ABarbellLiesOnTheFloorWithAnyPlates()
    {
        Open("StationBath", 1);
        var bar = The<WFDraggableObject>("high/barbell-2");
        Carry(bar, At("StationBath") + new Vector2(21, 0.9f));
        // Measured with all plates on. As they come off, the bar has to sink, or it would hover
        // where the largest plate held it up.
        var floor = bar.Physics.SupportBottom;
        foreach (var name in (ReadOnlySpan<string>)["small", "medium", "large"])
        {
            var plate = The<WFDraggableObject>($"barbell-2/plates/{name}-plate");
            Carry(plate, plate.WorldPosition + new Vector2(-3, 0));
            // Hidden pictures are left out, since a plate that is gone could otherwise still count
            // as the lowest part.
            var lowest = bar.Sprites!.Object.AllBelow<SpriteDisplay>().Where(part => part.Enabled).Min(part => part.Bounds.Bottom);
            Assert.Equal(floor, lowest, 0.06f);
        }
        Carry(The<WFDraggableObject>("large-plate"), bar.WorldPosition);
        Assert.Equal(floor, The<SpriteDisplay>("barbell-2/look/picture/large-left").Bounds.Bottom, 0.06f);
    }

    [Fact]
    public void ADumbBellThatLayThereAllNightIsLiftedAsItIsEveryDay()
    {
        Vector2 upright = default;
        for (var day = 1; day <= 2; day++)
        {
            Open("StationBath", 1);
            var bell = The<WFDraggableObject>("dumb-bell");
            finger.Down(MiddleOf(bell)).Rest(0.3f).Move(At("dumb-bell") + new Vector2(0.2f, 0.6f));
            // The size is read while the finger holds the bell. The first day's value is the
            // measure for the second, when the bell was lying down as the room opened.
            var touched = bell.Object.First<BoxCollider>()!.Size;
            if (day == 1) upright = touched;
            Assert.Equal(upright, touched);
            finger.Move(At("StationBath") + new Vector2(21.5f, 0.9f), 0.5f).Up().Rest(2);
            // Laid down, its collider must have another size; otherwise the comparison on the next
            // day would prove nothing.
            Assert.NotEqual(upright, bell.Object.First<BoxCollider>()!.Size);
        }
    }

    [Fact]
    public void ASecondTapOnTheShowerOpensNoDoor()
    {
        Open("StationBath", 0);
        var star = The<WFClickableObject>("glass-shower/button");
        // The second tap follows after a tenth of a second. It must neither turn the shower off
        // nor pass through to the doors.
        finger.Tap(star).Rest(0.1f).Tap(star).Rest(2);
        Assert.True(The<WFCFireStationShower>("glass-shower/button").isOn);
        Assert.False(The<WFCFireStationBathroomSlideDoor>("glass-shower/doors").doorisopened);
    }

    [Fact]
    public void TheGrillBurnsOnOverNight()
    {
        Open("StationKitchen", 0);
        finger.Tap(The<WFClickableObject>("big-grill/button")).Rest(1);
        Open("StationKitchen", 0);
        Assert.True(The<WFCFireStationBBQ>("big-grill").isOn);
        Assert.True(The<Transform>("big-grill/button/lit").Object.Active);
        stage.Wait(8);
        foreach (var food in The<WFSocket>("big-grill/grate").DraggablesList) Assert.True(food.Object.First<WFEFoodItem>()!.isCooked, food.Name);
        // The loop above would also pass on an empty grate, so the count makes sure that three
        // pieces were looked at.
        Assert.Equal(3, The<WFSocket>("big-grill/grate").Count);
    }

    [Fact]
    public void OnlyFoodComesOntoTheGrillAndSweepsNothingDown()
    {
        Open("StationKitchen", 0.3f);
        var (grate, plate) = (The<WFSocket>("big-grill/grate"), Thing("plate-rose"));
        // A lid that covers dishes lies wherever they do.
        plate.socketTags = [.. plate.socketTags, grate.FirstChild!.ContainsTagType(grate.socketTag.name)!];
        Carry(plate, grate.WorldPosition + new Vector2(1.2f, 0.2f));
        Assert.False(plate.HaveASocketParent());
        Assert.Equal(3, grate.Count);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void WhatWasInTheMicrowaveIsDoneAlsoWhenTheGameWasLeftMeanwhile(bool left)
    {
        Open("StationKitchen", 0.3f);
        var food = The<WFSocket>("station-microwave/place").FirstChild!.Object.First<WFEFoodItem>()!;
        finger.Tap(The<WFClickableObject>("station-microwave/button")).Rest(1);
        Assert.True(The<Transform>("station-microwave/oven-on").Object.Active);
        Assert.False(food.isCooked);
        // Reopening has to finish the cooking at once, where staying takes up to four seconds.
        if (left) Open("StationKitchen", 0.3f);
        else stage.Wait(4);
        var place = The<WFSocket>("station-microwave/place");
        // The food is fetched again through the socket, as the one from before may belong to the
        // room that was closed.
        Assert.True(place.FirstChild!.Object.First<WFEFoodItem>()!.isCooked);
        Assert.True(((IHoldable)place).Works);
        Assert.False(The<Transform>("station-microwave/oven-on").Object.Active);
        finger.Tap(place.WorldPosition + new Vector2(-0.85f, 0.4f)).Rest(0.5f);
        // When it is done the door stands open and the place can be used; the tap shuts it, and
        // the place stops working.
        Assert.False(((IHoldable)place).Works);
    }

    [Fact]
    public void WhatIsSmallerInTheMicrowaveStandsOnItsFloor()
    {
        Open("StationKitchen", 0.3f);
        var place = The<WFSocket>("station-microwave/place");
        var food = place.FirstChild!;
        Assert.Equal(place.WorldPositionY, food.Physics.DraggableCollider!.Bounds.Bottom, 0.02f);
        // Taken out and put in again by code, the food must rest on the floor a second time and
        // not only as the room was set up.
        place.Remove(food);
        place.Receive(food);
        stage.Wait(0.5f);
        Assert.Equal(place.WorldPositionY, food.Physics.DraggableCollider!.Bounds.Bottom, 0.02f);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void ASnackComesIntoTheTrayAlsoWhenTheGameWasLeftMeanwhile(bool left)
    {
        Open("StationKitchen", 1);
        // Seven rounds without emptying the tray. Each must leave a banana at the front of the
        // tray and exactly one in the machine for the next buyer.
        for (var round = 0; round < 7; round++)
        {
            finger.Tap(The<WFClickableObject>("snack-machine/banana")).Rest(0.3f);
            if (left) Open("StationKitchen", 1);
            else stage.Wait(2);
            stage.Wait(0.5f);
            Assert.StartsWith("banana", The<WFSocket>("snack-machine/tray").FirstChild?.Name);
            Assert.Equal(1, The<WFSocket>("snack-machine/banana/place").Count);
        }
    }

    /// <summary>
    /// Either part starts the same water, so both cases look at the animation of the spout.
    /// </summary>
    [Theory, InlineData("tap"), InlineData("spout")]
    public void TheTubsWaterRunsFromItsButtonAndFromItsSpout(string pressed)
    {
        Open("StationBath", 0);
        Assert.False(The<WFEObjectAnimation>("bubble-tub/spout").isPlaying);
        finger.Tap(The<WFClickableObject>("bubble-tub/" + pressed)).Rest(0.1f);
        Assert.True(The<WFEObjectAnimation>("bubble-tub/spout").isPlaying);
    }

    /// <summary>
    /// Food leaves the plate in two ways, destroyed as if eaten or carried off. Four seconds later
    /// there must be new food, eight times over.
    /// </summary>
    [Theory, InlineData(true), InlineData(false)]
    public void ThePlateIsNeverEmptyForLong(bool isEaten)
    {
        Open("StationKitchen", 0.5f);
        stage.Wait(2);
        for (var meal = 0; meal < 8; meal++)
        {
            var food = The<WFSocket>("on-top/plate/look/food").FirstChild;
            Assert.NotNull(food);
            // Each piece is put down 0.6 further right, from -3 to 1.2, so they do not pile up on
            // one spot.
            if (isEaten) food.DestroyMe();
            else Carry(food, At("plate-box") + new Vector2(0.6f * meal - 3, -1.3f));
            stage.Wait(4);
        }
    }

    [Fact]
    public void TheFridgeFillsAGlass()
    {
        Open("StationKitchen", 1);
        finger.Tap(The<WFClickableObject>("station-fridge/water-tap/button")).Rest(1);
        // The glass has to stand there after one second, still empty, and be full 2.5 seconds
        // later.
        var glass = The<WFSocket>("station-fridge/water-tap/place").FirstChild!.Object.First<WFECup>()!;
        Assert.False(glass.IsFilled);
        stage.Wait(2.5f);
        Assert.True(glass.IsFilled);
    }

    [Fact]
    public void WhatIsLetGoBeforeTheClosedFridgeStaysInSight()
    {
        Open("StationKitchen", 1);
        var berry = Thing("strawberry");
        foreach (var isOpen in new[] { false, true })
        {
            if (isOpen) finger.Tap(At("station-fridge") + new Vector2(0, 0.5f)).Rest(1);
            Carry(berry, At("station-fridge/board 2") + new Vector2(0, 0.45f));
            // The same spot is tried twice: before the shut door the berry must stay outside, with
            // the door open it goes in.
            Assert.Equal(isOpen, berry.Object.Path.Contains("station-fridge"));
        }
        finger.Tap(At("station-fridge/door") + new Vector2(0.4f, 0)).Rest(1);
        Assert.Equal(0, The<WFEClickObjectAnimation>("station-fridge/door").index);
        Open("StationKitchen", 1);
        stage.Wait(1);
        // Searches all things for a berry inside the fridge, so it has to have survived behind the
        // shut door.
        Assert.Contains(Scenes.All<WFDraggableObject>(), static each => each.Name == "strawberry" && each.Object.Path.Contains("station-fridge"));
    }

    [Fact]
    public void TheFilmEndsWithWhoeverLeavesTheRoom()
    {
        Open("Dormitory", 0.5f);
        var play = The<WFClickableObject>("station-tv/play");
        // The second round shows that leaving has reset everything: the play button, hidden during
        // the film, must be there to be tapped again.
        for (var time = 0; time < 2; time++)
        {
            finger.Tap(play).Rest(0.5f);
            Assert.True(The<FilmPlayer>("station-tv").IsPlaying);
            Assert.False(play.Object.Active);
            finger.Tap(The<WFClickableObject>("station-tv/large")).Rest(0.3f);
            Assert.True(The<WFCFirestationVideoScreen>("station-tv").FullScreen);
            Cameras.GoToRoom("Hallway", 0, 0);
            stage.Wait(0.5f);
            Assert.False(The<FilmPlayer>("station-tv").IsPlaying);
            Assert.False(The<WFCFirestationVideoScreen>("station-tv").FullScreen);
            Cameras.GoToRoom("Dormitory", 0.5f, 0);
            stage.Wait(0.5f);
        }
    }

    /// <summary>
    /// The cat looks right while standing and has to turn round in the bunk, where the pillow is on
    /// the left. Reopening must keep that, and taking it out must undo it.
    /// </summary>
    [Fact]
    public void APetLiesInABunkWithItsHeadOnThePillow()
    {
        Open("Dormitory", 0);
        var cat = Pet("cat");
        Assert.True(HeadSide() > 0);
        Carry(cat, At("station-bunk/upper") + new Vector2(0, 0.2f));
        for (var day = 1; day <= 2; day++)
        {
            Assert.Equal(CharState.Sleeping, cat.charState);
            Assert.True(HeadSide() < 0);
            Open("Dormitory", 0);
            cat = Pet("cat");
        }
        Carry(cat, At("station-bunk") + new Vector2(4, -1));
        Assert.Equal(CharState.Standing, cat.charState);
        Assert.True(HeadSide() > 0);

        // Positive when the head is to the right of the cat's middle. It reads the variable at
        // each call, so after the reload it measures the newly found cat.
        float HeadSide() => cat.visualData.headRenderers[0].Bounds.Centre.X - cat.WorldPositionX;
    }
}
