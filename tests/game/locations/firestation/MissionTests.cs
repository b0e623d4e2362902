/*
 * Plays the fire station's missions from the outside: taps, drags and waits, then checks on rooms,
 * sockets, positions and sizes. A typical test calls Choose to pick a mission on the garage board,
 * taps GoButton, rests until the drive to the street is over, acts there and ends with GoHome.
 * Mission 0 concerns a patient on a stretcher, 1 a burning house and 2 a pet in a tree; Help and
 * IsHelpNeeded translate these numbers into actions and checks. Rest times matter, because the
 * drive runs in stage time and several tests cut it short on purpose. The last tests cover washing
 * the engine and the helicopter.
 */
using Wrenfold.Custom.FireStation;

namespace Wrenfold.Tests;

public sealed class MissionTests() : InPlace("firestation")
{
    /// <summary>
    /// World X offsets of the two rooms. The engine's stopping places are checked relative to them:
    /// about 120 + 32 = 152 at home, and between 540 + 35 = 575 and 576 in the street.
    /// </summary>
    const float Garage = 120, Street = 540;

    /// <summary>
    /// These four look their object up at each access, so they can be used again after Open or
    /// Visit without keeping an old reference.
    /// </summary>
    static WFCFireStationMissionButton Board => The<WFCFireStationMissionButton>("mission-board");
    static WFCFireStationFireAmbulanceTruck Engine => The<WFCFireStationFireAmbulanceTruck>("fire-engine");
    static WFCFireStationFireAmbulanceTruck Ambulance => The<WFCFireStationFireAmbulanceTruck>("red-ambulance");
    static WFClickableObject GoButton => The<WFClickableObject>("go-button");

    /// <summary>
    /// Reopens the garage, pages the board to the right until its numerator matches, then taps the
    /// page to select it. The limit of three turns keeps a stuck board from looping forever; the
    /// assertion then reports the wrong page. Since it calls Open, it also acts as a new day for
    /// whatever happened before.
    /// </summary>
    void Choose(int mission)
    {
        Open("Garage", 0);
        var board = The<WFCFireStationMissionChange>("mission-board");
        for (var turns = 0; turns < 3 && board.numerator != mission; turns++) finger.Tap(The<WFClickableObject>("mission-board/right")).Rest(0.3f);
        Assert.Equal(mission, board.numerator);
        finger.Tap(The<Transform>("mission-board/page").Position.Flat()).Rest(1);
    }

    /// <summary>
    /// Needs the street's back post within reach of the finger. The rest of 6 covers the whole
    /// drive, after which the camera must be in the garage and the mission over.
    /// </summary>
    void GoHome()
    {
        finger.Tap(The<WFClickableObject>("back-post/button")).Rest(6);
        Assert.Equal("Garage", Cameras.currentRoom!.RoomName);
        Assert.False(Board.inMission);
    }

    [Fact]
    public void AnUpdateMakesNoSecondEngineWhileTheFirstOneStandsOutside()
    {
        // Mission 0 leaves the ambulance in the garage and the engine in "Exterior", so the
        // parking place is renewed while its engine is elsewhere. Inactive trucks are counted too,
        // otherwise a hidden duplicate would slip through.
        Choose(0);
        Days.Renew(["Garage"], "parking-place");
        Open("Garage", 1);
        Assert.Equal(2, Scenes.All<WFCFireStationFireAmbulanceTruck>(inactiveToo: true).Count);
        Assert.Equal("Garage", Ambulance.Object.FirstAbove<WFRoom>()!.Name);
        Assert.Equal("Exterior", Engine.Object.FirstAbove<WFRoom>()!.Name);
    }

    [Fact]
    public void WhoeverCameToTheStreetOnFootRidesHomeAllTheSame()
    {
        // The street is opened directly, with no mission chosen and no drive made, yet the back
        // post must still bring the engine to its garage position.
        Open("Mision", 1);
        GoHome();
        Assert.InRange(Engine.WorldPositionX, Garage + 31.9f, Garage + 32.1f);
    }

    [Fact]
    public void ItBurnsAgainAndAgainAlsoWhenTheGameWasLeftInTheStreet()
    {
        // Three days in a row show that fire, water and alarm start afresh each time. Only day 2
        // reopens the game in the middle of the mission, so the checks after it must hold with and
        // without that interruption.
        for (var day = 1; day <= 3; day++)
        {
            Choose(1);
            Assert.True(The<WFCFireStationAllAlarmButton>("mission-board").isOn);
            Assert.Equal("Garage", Cameras.currentRoom!.RoomName);
            finger.Tap(GoButton).Rest(8);
            Assert.Equal("Mision", Cameras.currentRoom!.RoomName);
            Assert.True(The<Transform>("house-2").Object.Active);
            if (day == 2) Open("Mision", 0.85f);
            Assert.InRange(Engine.WorldPositionX, Street + 35, Street + 36);
            Assert.Equal(1, The<WFCMissionFire>("fires/fire 2").fireSize);
            // The nozzle in front of the right window.
            finger.Down(At("fire-engine/hose/rest/nozzle")).Rest(0.2f).Move(At("fires/fire 2") + new Vector2(1.7f, 0.3f)).Rest(6).Up().Rest(1);
            Assert.Equal(0, The<WFCMissionFire>("fires/fire 2").fireSize);
            // Putting the fire out has used up part of the water but not all of it. The duck later
            // fills the tank to exactly 1, so the next day starts full.
            Assert.InRange(The<WFCFireStationTruckWaterLevel>("fire-engine/tank").Level, 0.6f, 0.9f);
            // The finger let go in front of the house, so the nozzle has to find its way back to
            // its rest by itself.
            Assert.Equal("rest", The<WFDraggableObject>("nozzle").CurrentSocketParent?.Name);
            finger.Tap(The<WFClickableObject>("tank/rubber-duck")).Rest(6);
            Assert.Equal(1, The<WFCFireStationTruckWaterLevel>("fire-engine/tank").Level);
            GoHome();
            Assert.InRange(Engine.WorldPositionX, Garage + 31.9f, Garage + 32.1f);
            // It rings until somebody turns it off.
            Assert.True(The<WFCFireStationAllAlarmButton>("mission-board").isOn);
        }
    }

    [Fact]
    public void SomebodyWeakLiesOnTheStretcher()
    {
        // Choosing mission 0 already places the ambulance at the garage position that the engine
        // has in the other missions.
        Choose(0);
        Assert.InRange(Ambulance.WorldPositionX, Garage + 31.9f, Garage + 32.1f);
        finger.Tap(GoButton).Rest(8);
        var bed = The<WFSocket>("stretcher/place");
        var patient = bed.FirstChild!.Object.First<WFECharacterController>()!;
        Assert.Equal(CharState.Sleeping, patient.charState);
        Assert.True(The<Transform>("stretcher/raised").Object.Active);
        GoHome();
        // Nobody disappears with the stretcher.
        Choose(1);
        finger.Tap(GoButton).Rest(8);
        Assert.Null(patient.DraggableObject.CurrentSocketParent);
        Assert.Equal("Mision", patient.Object.FirstAbove<WFRoom>()?.RoomTag.RoomName);
    }

    [Fact]
    public void WhoeverLiesThereLooksWeakTheNextMorningTooAndWellAfterGettingUp()
    {
        Choose(0);
        finger.Tap(GoButton).Rest(8);
        Open("Mision", 0.85f);
        var patient = The<WFSocket>("stretcher/place").FirstChild!.Object.First<WFECharacterController>()!;
        // The name of the sprite inside the face tells a weak look from a well one. It is read
        // after a reopening, so the look must be restored along with the patient's place on the
        // stretcher.
        Assert.Contains("sad", patient.Face!.interior!.Sprite!.Name);
        Help(0);
        Assert.DoesNotContain("sad", patient.Face.interior.Sprite.Name);
    }

    [Fact]
    public void WhoeverLiesThereIsWellInOtherPlaces()
    {
        Choose(0);
        finger.Tap(GoButton).Rest(8);
        // The name is kept instead of the object, because the patient is looked up anew among the
        // characters of the other place.
        var name = The<WFSocket>("stretcher/place").FirstChild!.Object.Name;
        Visit("hospital", Places.RoomsOf("hospital").First());
        var patient = WFECharacterController.characters.Find(one => one.Object.Name == name)!;
        Assert.DoesNotContain("sad", patient.Face!.interior!.Sprite!.Name);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void NobodyFromAnotherPlaceOrUnderASpellIsFetched(bool isFrog)
    {
        Choose(0);
        // Picks one character who is not a baby as the only one left to fetch. The loop rules out
        // everybody else, either by HideCharacter or by giving them another game's name, so the
        // stretcher must hold exactly this one.
        var here = WFECharacterController.characters.FindLast(static one => one.bodyType != CharacterBodyType.Baby);
        foreach (var other in WFECharacterController.characters)
        {
            if (other == here) continue;
            if (isFrog) other.HideCharacter();
            else other.Object.First<WFShareItem>()!.shareInformations.currentGame = "WfBakery";
        }
        finger.Tap(GoButton).Rest(8);
        Assert.Equal(here!.DraggableObject, The<WFSocket>("stretcher/place").FirstChild);
    }

    [Fact]
    public void TheMonitorBeatsOnlyForWhoeverLiesThere()
    {
        Choose(0);
        finger.Tap(GoButton).Rest(8);
        finger.Tap(At("monitor") + new Vector2(0, 1.3f)).Rest(0.4f);
        Assert.True(The<WFEObjectAnimation>("stretcher/monitor").isPlaying);
        var patient = The<WFSocket>("stretcher/place").FirstChild!;
        // Grips the patient a little left of the middle and drops them 3 units left of the
        // stretcher. With the socket empty, the monitor must show its still picture again.
        finger.Down(patient.WorldPosition + new Vector2(-0.9f, 0)).Rest(0.2f).Move(At("stretcher") + new Vector2(-3, 0)).Up().Rest(1);
        Assert.Null(patient.CurrentSocketParent);
        Assert.True(The<Transform>("monitor/still").Object.Active);
    }

    [Fact]
    public void TheKittenWaitsInTheTreeUntilTheFireIsOut()
    {
        // Mission 1 is the fire, yet the kitten has to be in the tree then as well. The check goes
        // two parents up, as the kitten hangs on something that is itself a child of the tree.
        foreach (var mission in (int[])[1, 2])
        {
            Choose(mission);
            finger.Tap(GoButton).Rest(8);
            Assert.Equal("kitten-tree", Scenes.All<WFEPetController>(inactiveToo: true).Find(static pet => pet.Name == "kitten")?.Object.Parent?.Parent?.Name);
            GoHome();
        }
    }

    [Fact]
    public void AllPetsAreCleanInTheMorningAndWhenOneOfThemNeedsHelp()
    {
        static List<WFEPetController> Pets() => Scenes.All<WFEPetController>(inactiveToo: true);
        static void AreClean() => Assert.All(Pets(), static pet => Assert.Null(pet.dirtPatterns));
        Open("Garage", 0);
        // Pets are dirtied twice, because there are two moments that must clean them: the
        // reopening inside Choose, and the drive to the street after the tap on GoButton.
        foreach (var pet in Pets()) pet.SetDirtPatterns();
        Choose(2);
        AreClean();
        foreach (var pet in Pets()) pet.SetDirtPatterns();
        finger.Tap(GoButton).Rest(8);
        AreClean();
    }

    [Fact]
    public void WhoClimbedAfterThePetAndWhatLiesOnABranchIsNotGoneWithTheTree()
    {
        Choose(2);
        finger.Tap(GoButton).Rest(8);
        // The camera has to show the tree before the finger can reach the soap and the medic
        // there.
        Cameras.SetCameraXPosition(At("kitten-tree").X);
        stage.Wait(1.2f);
        var (branch, soap) = (The<Transform>("kitten-tree/fork 2"), The<WFDraggableObject>("washing-soap"));
        soap.WorldPosition = branch.Position.Flat() + new Vector2(0.3f, 1);
        finger.Tap(soap.WorldPosition).Rest(1);
        Carry(Person("medic"), branch.Position.Flat() + new Vector2(-0.3f, 0.1f));
        // Both must really be children of the branch; otherwise the later check would pass without
        // showing anything about the tree's removal.
        Assert.Equal((branch, branch), (soap.Transform.Parent, Person("medic").Transform.Parent));
        GoHome();
        Choose(1);
        finger.Tap(GoButton).Rest(8);
        Open("Mision", 0.6f);
        // After mission 1 has replaced the pet's mission, both must still be found, and at a
        // height between 0 and 2 instead of up on a branch.
        Assert.InRange(Person("medic").WorldPositionY, 0, 2);
        Assert.InRange(The<WFDraggableObject>("washing-soap").WorldPositionY, 0, 2);
    }

    [Fact]
    public void TheKittenRidesHomeInTheBasketAsLargeAsItIs()
    {
        Choose(2);
        finger.Tap(GoButton).Rest(8);
        var kitten = The<Transform>("kitten-tree").Object.FirstBelow<WFEPetController>()!;
        Carry(kitten, At("basket/place"));
        Assert.Equal("place", kitten.DraggableObject.CurrentSocketParent?.Name);
        GoHome();
        // The kitten sat in a socket of the basket during the drive, so its world scale could have
        // kept a factor from there. At home it must be 1 again.
        Assert.Equal(1, kitten.Transform.WorldScale.X, 0.01f);
    }

    [Fact]
    public void ADriveThatWasCutShortLeavesNothingLocked()
    {
        // Each moment interrupts the drive at a different stage, from just after the tap to well
        // before the 8 that other tests allow for arrival.
        foreach (var moment in (float[])[0.3f, 2.2f, 3.2f, 4.6f])
        {
            Choose(1);
            finger.Tap(GoButton).Rest(moment);
            Open("Garage", 1);
            // It is in the street, and the same button brings it home for the next mission.
            Assert.Equal("Mision", Engine.Object.FirstAbove<WFRoom>()!.Name);
            finger.Tap(GoButton).Rest(9);
            Assert.Equal("Mision", Cameras.currentRoom!.RoomName);
            GoHome();
            // A second, undisturbed round trip shows that the button still works after the
            // recovery.
            finger.Tap(GoButton).Rest(8);
            GoHome();
        }
    }

    [Theory, InlineData(0), InlineData(1), InlineData(2)]
    public void AStreetThatHasBeenHelpedNeedsHelpAgainAfterEachPressOfGo(int mission)
    {
        Choose(mission);
        finger.Tap(GoButton).Rest(8);
        // Even rounds return on foot and odd ones by reopening, so four rounds cover each way
        // twice.
        for (var round = 0; round < 4; round++)
        {
            Assert.True(IsHelpNeeded(mission));
            Help(mission);
            Assert.False(IsHelpNeeded(mission));
            // Home on foot, or the next day. The engine waits in the street.
            if (round % 2 == 0) Go("Garage", 1);
            else Open("Garage", 1);
            // Half of the wait ends while the camera is still in the garage, where the old mission
            // must not yet count as needing help. The other half, 9 in all, brings the arrival and
            // a fresh emergency.
            finger.Tap(GoButton).Rest(4.5f);
            // Nobody is missed yet who stands beside the engine.
            Assert.Equal(("Garage", false), (Cameras.currentRoom!.RoomName, IsHelpNeeded(mission)));
            stage.Wait(4.5f);
            Assert.Equal("Mision", Cameras.currentRoom!.RoomName);
        }
    }

    [Theory, InlineData(0), InlineData(1), InlineData(2)]
    public void WhoeverRidesAlongStillSitsThereWhenTheGameIsClosedOnTheWay(int mission)
    {
        Choose(mission);
        // Mission 0 is driven with the ambulance, the others with the engine. Only the engine's
        // missions get a dog in the basket as second rider.
        var seat = mission == 0 ? "red-ambulance/driver" : "fire-engine/driver";
        var driver = Person("fire-captain");
        TakeOut(driver, WFCameraBounds.Instance!.WorldPosition with { Y = 0.8f });
        Assert.True(The<WFSocket>(seat).Receive(driver.DraggableObject));
        var riders = new Dictionary<string, string> { [seat] = driver.Name };
        if (mission != 0)
        {
            var dog = Make<WFEPetController>("pets/dog", WFCameraBounds.Instance!.WorldPosition);
            // Gives the newly made dog a few frames before a socket receives it.
            stage.Frames(5);
            Assert.True(The<WFSocket>("basket/place").Receive(dog.DraggableObject));
            riders["basket/place"] = dog.Name;
        }
        Tray.HideMenu(true);
        stage.Wait(1);
        // A sorted list of all creature names, inactive ones included. Comparing it after each
        // interruption reveals both a creature that vanished and one that was doubled.
        var everybody = Names();
        // The last moment, 9, lies after the arrival, so reopening is tested during the drive as
        // well as after it.
        foreach (var moment in (float[])[1, 3.4f, 4.7f, 5.6f, 9])
        {
            finger.Tap(GoButton).Rest(moment);
            Open("Garage", 1);
            Assert.Equal(everybody, Names());
            Assert.True(IsHelpNeeded(mission));
            Assert.All(riders, static one => Assert.Equal(one.Value, The<WFSocket>(one.Key).FirstChild?.Name));
        }
        finger.Tap(GoButton).Rest(9);
        Assert.True(IsHelpNeeded(mission));
        GoHome();
        // Scale is compared rounded to two decimals, so riders must come home at size 1 in the
        // same seats.
        Assert.All(riders, static one => Assert.Equal((one.Value, 1), (The<WFSocket>(one.Key).FirstChild?.Name, MathF.Round(The<WFSocket>(one.Key).FirstChild!.Transform.WorldScale.Y, 2))));

        static string[] Names() => [.. Scenes.All<Creature>(inactiveToo: true).Select(static one => one.Name).Order()];
    }

    /// <summary>
    /// Tells by the scene itself whether a mission is still open. For the fire only full size
    /// counts: one that has shrunk to 0.9 already gives false, and just "fires/fire" is looked at.
    /// </summary>
    static bool IsHelpNeeded(int mission) => mission switch
    {
        0 => The<WFSocket>("stretcher/place").Count > 0,
        1 => The<WFCMissionFire>("fires/fire").fireSize == 1,
        _ => PetInTree != null,
    };

    /// <summary>Out of view it waits in the tray, and its place is kept.</summary>
    static WFEPetController? PetInTree =>
        Scenes.All<WFEPetController>(inactiveToo: true).Find(static pet => pet.Transform.IsWithin(The<Transform>("kitten-tree")) || pet.Visibility.Transform.IsWithin(The<Transform>("kitten-tree")));

    /// <summary>
    /// Solves a mission without playing it through. For 1 it shrinks each active fire by its own
    /// speed until it is at 0.1 or less; for 0 and 2 it carries the patient or the pet clear of the
    /// stretcher or tree. Those two need somebody to be there, so call it only while IsHelpNeeded
    /// is true.
    /// </summary>
    void Help(int mission)
    {
        if (mission == 1)
            foreach (var fire in Scenes.All<WFCMissionFire>())
                while (fire.fireSize > 0.1f) fire.fireSize -= fire.speed;
        else if (mission == 0) Carry(The<WFSocket>("stretcher/place").FirstChild!.Object.First<WFECharacterController>()!, At("stretcher") + new Vector2(-4, -0.8f));
        else Carry(PetInTree!, At("kitten-tree") + new Vector2(-3, -1));
    }

    [Theory, InlineData("Hallway", true), InlineData("MainMenu", false)]
    public void OnlyTheMenuCallsAMissionOff(string room, bool goesOn)
    {
        Choose(1);
        // Leaves after 1, while the drive is still under way. The wait of 8 that follows would be
        // enough to arrive, so a camera that was pulled along would show up in the room check.
        finger.Tap(GoButton).Rest(1);
        Go(room);
        stage.Wait(8);
        // Nobody is fetched from where they have gone.
        Assert.Equal((room, goesOn), (Cameras.currentRoom!.RoomName, Board.inMission));
        // Whether the mission went on or was called off, GoButton must lead to the street from
        // here.
        Go("Garage", 1);
        finger.Tap(GoButton).Rest(9);
        Assert.Equal("Mision", Cameras.currentRoom!.RoomName);
    }

    [Fact]
    public void AGateThatIsComingDownRisesForTheEngineWhichComesHomeForAnotherMission()
    {
        Choose(1);
        var lever = The<WFClickableObject>("gate-lever/handle");
        // The first tap sends the gate up and the second, 1.5 later, sends it down again. Go
        // follows after only 0.1, so the engine's departure meets a gate in motion and must turn
        // it back to its raised height of 5.5.
        finger.Tap(lever).Rest(1.5f);
        finger.Tap(lever).Rest(0.1f);
        finger.Tap(GoButton).Rest(2.2f);
        Assert.Equal(5.5f, The<Transform>("street-gate/panel").LocalPosition.Y, 0.01f);
        stage.Wait(6);
        // The click count stands for the lights: 1 while the engine is out, and 0 once another
        // mission has been chosen.
        Assert.Equal(1, Engine.Object.FirstBelow<WFCFireStationCarLights>()!.clickCount);
        Choose(2);
        Assert.False(Board.inMission);
        Assert.Equal(0, Engine.Object.FirstBelow<WFCFireStationCarLights>()!.clickCount);
    }

    [Fact]
    public void WhatFlowedInByTheEveningIsThereInTheMorning()
    {
        Open("Garage", 1);
        WFCFireStationTruckWaterLevel Tank() => The<WFCFireStationTruckWaterLevel>("fire-engine/tank");
        // Leaves only 3 percent of the water, so that holding the nozzle for 1 empties the tank.
        Tank().waterSprite!.Transform.LocalScale = new(1, 0.03f, 1);
        finger.Down(At("fire-engine/hose/rest/nozzle")).Rest(1).Up().Rest(0.5f);
        Assert.False(Tank().isThereWater);
        finger.Tap(The<WFClickableObject>("tank/rubber-duck")).Rest(4);
        Open("Garage", 1);
        // The range excludes both an empty and a full tank, so the level must be the one reached
        // before reopening and not a default.
        Assert.InRange(Tank().Level, 0.2f, 0.9f);
        Assert.True(Tank().isThereWater);
    }

    [Fact]
    public void TheLoudspeakerCallsTheNextMorningToo()
    {
        Choose(1);
        // No mission is chosen this time; the call must come from the one chosen before the
        // reopening.
        Open("Garage", 0);
        stage.Wait(1);
        Assert.NotNull(Heard("siren-help"));
    }

    [Fact]
    public void NothingIsHeardOfTheTankWhenTheEngineDrivesOffHalfFull()
    {
        Choose(2);
        // Starts at half so that filling is still going on when the engine leaves. The sound must
        // therefore be stopped by the departure and not by a full tank.
        The<WFCFireStationTruckWaterLevel>("fire-engine/tank").waterSprite!.Transform.LocalScale = new(1, 0.5f, 1);
        finger.Tap(The<WFClickableObject>("tank/rubber-duck")).Rest(1);
        Assert.NotNull(Heard("pour"));
        finger.Tap(GoButton).Rest(1);
        Assert.Null(Heard("pour"));
    }

    [Fact]
    public void TheCannonIsTurnedOffBeforeTheEngineDrivesHome()
    {
        // The cannon is left on deliberately, and nothing but the drive home may switch it off.
        Choose(2);
        finger.Tap(GoButton).Rest(8);
        var cannon = The<WFCFireStationWaterCannonLever>("fire-engine/cannon-lever");
        finger.Tap(The<WFClickableObject>("cannon-lever/handle")).Rest(0.5f);
        Assert.True(cannon.isOn);
        GoHome();
        Assert.False(cannon.isOn);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void AMuddyEngineIsRubbedClean(bool withSpongeOfAFriend)
    {
        if (withSpongeOfAFriend)
        {
            // The friend gets the sponge in her own place first and carries it over in her hand,
            // so this case rubs with a sponge that does not belong to the fire station.
            Visit("garage", "CarWash");
            Assert.True(Person("girl-in-the-car-wash").socketData.rightHand!.Receive(The<WFDraggableObject>("sponge")));
        }
        Visit("firestation", "Garage", 1);
        Engine.ShowMud();
        if (withSpongeOfAFriend) BringIn(Person("girl-in-the-car-wash"), Engine.WorldPosition - new Vector2(5, 0));
        var sponge = withSpongeOfAFriend ? Person("girl-in-the-car-wash").socketData.rightHand!.FirstChild! : The<WFDraggableObject>("washing-sponge");
        finger.Down(MiddleOf(sponge)).Rest(0.3f);
        // The strokes alternate between 3 and 1 units left of the engine's position: stroke 0
        // gives 0 * 2 - 3 = -3, stroke 1 gives 1 * 2 - 3 = -1. They end early once the mud is
        // gone, and after eight the assertion decides.
        for (var stroke = 0; stroke < 8 && Engine.HasMud(); stroke++) finger.Move(Engine.WorldPosition + new Vector2(stroke % 2 * 2 - 3, 1.3f), 0.5f);
        finger.Up().Rest(0.5f);
        Assert.False(Engine.HasMud());
    }

    [Fact]
    public void SoapCleansAnEngineAlsoWhenItSlipsOffForAMoment()
    {
        Open("Garage", 1);
        Engine.ShowMud();
        var side = Engine.WorldPosition + new Vector2(0, 1.5f);
        // Rubs for 1.5, slides 6 units off the engine, returns and rubs for another 0.8. The mud
        // is checked before the finger lifts, so it must go while the soap is still held.
        finger.Down(At("washing-soap") + new Vector2(0, 0.1f)).Rest(0.2f).Move(side).Rest(1.5f).Move(side - new Vector2(6, 0)).Move(side).Rest(0.8f);
        Assert.False(Engine.HasMud());
        finger.Up();
    }

    [Fact]
    public void AFireFighterFitsIntoTheEngineAtHomeAndInTheStreet()
    {
        Choose(1);
        TakeOut(Person("girl-who-slides-the-pole"), WFCameraBounds.Instance!.WorldPosition with { Y = 0.8f });
        Assert.True(The<WFSocket>("fire-engine/driver").Receive(Person("girl-who-slides-the-pole").DraggableObject));
        stage.Wait(1);
        finger.Tap(GoButton).Rest(8);
        Open("Mision", 0.85f);
        // In the street the rider must take on the engine's world scale, also after a reopening;
        // back home it must return to 1.
        Assert.Equal(Engine.Transform.WorldScale.X, Person("girl-who-slides-the-pole").Transform.WorldScale.X, 0.01f);
        GoHome();
        Assert.Equal(1, Person("girl-who-slides-the-pole").Transform.WorldScale.X, 0.01f);
    }

    [Fact]
    public void NobodyIsPulledOutOfTheHelicopterInTheAir()
    {
        Open("Helipad", 0.55f);
        var boy = Person("boy-with-toy-engine");
        Carry(boy, At("rescue-helicopter/pilot") + new Vector2(0, 0.4f));
        The<WFCFireStationHelicopterMovement>("rescue-helicopter").StartFlying();
        stage.Wait(0.5f);
        // Tries to drag the boy out during the flight, which must not even start a movement. After
        // the rest of 9 the helicopter is down and the same boy can be carried away.
        finger.Down(MiddleOf(boy)).Rest(0.3f);
        Assert.False(boy.DraggableObject.IsMoving);
        finger.Up().Rest(9);
        Carry(boy, At("rescue-helicopter") + new Vector2(4, 0));
        Assert.Null(boy.DraggableObject.CurrentSocketParent);
    }

    [Fact]
    public void ThePilotCanBeCalledFromTheTrayBeforeTheHelicopterIsBack()
    {
        Open("Helipad", 0.55f);
        var boy = Person("boy-with-toy-engine");
        Carry(boy, At("rescue-helicopter/pilot") + new Vector2(0, 0.4f));
        The<WFCFireStationHelicopterMovement>("rescue-helicopter").StartFlying();
        // Leaves the helipad right after take-off, so the boy is taken from the tray while his
        // helicopter is still in the air. His seat must be given up without ending the flight.
        Go("Garage");
        TakeOut(boy, WFCameraBounds.Instance!.WorldPosition with { Y = 0.8f });
        Assert.True(The<WFCFireStationHelicopterMovement>("rescue-helicopter").IsFlying);
        Assert.Null(boy.DraggableObject.CurrentSocketParent);
    }

    [Fact]
    public void TheHelicopterComesBackWithItsPilot()
    {
        Open("Helipad", 0.55f);
        Carry(Person("boy-with-toy-engine"), At("rescue-helicopter/pilot") + new Vector2(0, 0.4f));
        Assert.Equal("pilot", Person("boy-with-toy-engine").DraggableObject.CurrentSocketParent?.Name);
        for (var day = 1; day <= 2; day++)
        {
            Go("Helipad", 1);
            finger.Tap(The<WFClickableObject>("flight-post/button")).Rest(4);
            Assert.True(The<WFCFireStationHelicopterMovement>("rescue-helicopter").IsFlying);
            // Day 1 reopens the game in mid-flight, which must put the helicopter straight back on
            // its pad; day 2 waits for the normal landing. Position and pilot are checked the same
            // way for both.
            if (day == 2) stage.Wait(9);
            else Open("Helipad", 0.4f);
            Assert.False(The<WFCFireStationHelicopterMovement>("rescue-helicopter").IsFlying);
            Assert.Equal(At("Helipad/things/pad").X, At("rescue-helicopter").X, 0.01f);
            Cameras.GoToRoom("Helipad", 0.4f, 0);
            stage.Wait(1.2f);
            Assert.Equal("pilot", Person("boy-with-toy-engine").DraggableObject.CurrentSocketParent?.Name);
        }
    }
}
