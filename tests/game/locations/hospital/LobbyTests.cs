/*
 * Plays through the hospital's lobby: the vending machine, balloons that are filled and rise to
 * the ceiling, the lift to the ward, and the television, radio, vase and fish tank. Tests steer
 * fingers or put things into sockets directly, wait for falls, fills and rides, and then check
 * sockets, rooms and heights. Balloon finds a balloon by name, also after the place was opened
 * again, and HangsUnderTheCeiling is the shared measure for one that is full and has come to rest.
 * Some tests open the lobby in the middle of a movement, which must still come to its end.
 */
using Wrenfold.Custom.Hospital;

namespace Wrenfold.Tests;

public sealed class LobbyTests() : InPlace("hospital")
{
    [Fact]
    public void TheVendingMachineAlwaysHasMoreOfWhatWasChosen()
    {
        Open("Lobby", 0.6f);
        TapOn("vending/button-up", 1.5f);
        for (var bought = 1; bought <= 5; bought++)
        {
            // The second one still falls when the game is closed.
            TapOn("vending/button-buy", bought == 2 ? 0.1f : 1.5f);
            if (bought == 2) Open("Lobby", 0.6f);
            var tray = The<WFSocket>("vending/tray");
            // Names are compared up to the first space, so "cookie 2" would count as a cookie as
            // well.
            Assert.Equal("cookie", tray.FirstChild?.Name.Split(' ')[0]);
            Assert.Equal(1, tray.Count);
            // The tray has to be empty again before the next purchase. The places run from 2 left
            // to 2 right of the machine, so the cookies don't pile up on one spot.
            Carry(tray.FirstChild!, new(At("vending").X - 3 + bought, 0.6f));
            Assert.Equal(0, tray.Count);
        }
    }

    [Fact]
    public void AFingerThatLeavesAnArrowChangesNothingAboutWhatFallsInTheVendingMachine()
    {
        Open("Lobby", 0.6f);
        finger.Down(The<WFClickableObject>("vending/button-up")).Rest(0.4f);
        // The second finger buys while the first still presses the arrow, and what falls has to be
        // the apple, the choice before any press.
        stage.Finger(1).Tap(The<WFClickableObject>("vending/button-buy")).Rest(0.1f);
        finger.Up().Rest(1.5f);
        Assert.Equal("red-apple", The<WFSocket>("vending/tray").FirstChild?.Name.Split(' ')[0]);
    }

    [Fact]
    public void WhatFindsTheTrayOfTheVendingMachineTakenFallsOut()
    {
        Open("Lobby", 0.6f);
        var (tray, microphone) = (The<WFSocket>("vending/tray"), Thing("play-microphone"));
        finger.Down(MiddleOf(microphone)).Rest(0.2f).Move(tray.WorldPosition);
        // Bought while the microphone is still held over the tray. It is let go right afterwards,
        // so it has the tray before the apple can take it.
        stage.Finger(1).Tap(The<WFClickableObject>("vending/button-buy"));
        finger.Up().Rest(2.5f);
        Assert.Equal(microphone, tray.FirstChild);
        var apple = Thing("red-apple");
        Assert.False(apple.Transform.IsWithin(tray.Transform));
        Assert.Equal(apple, Cameras.GetObjectAtPosition(MiddleOf(apple)));
    }

    [Fact]
    public void WhatWasCarriedOffStandsBehindTheGlassOfTheVendingMachineAgain()
    {
        Open("Lobby", 0.6f);
        TapOn("vending/button-buy", 1.5f);
        // The purchase takes the third apple of this place from behind the glass; after the next
        // opening it must stand there again.
        Assert.False(The<Transform>("vending/apples/place-3/third").Object.Active);
        CarryOff(The<WFSocket>("vending/tray").FirstChild!);
        Open("Lobby", 0.6f);
        stage.Wait(0.3f);
        Assert.True(The<Transform>("vending/apples/place-3/third").Object.IsShown);
    }

    static WFCHospitalBalloon Balloon(string name) => The<WFCHospitalBalloon>(name);

    /// <summary>
    /// Full, and between 6.40 and 6.50 high; a flat balloon never counts, wherever it is.
    /// </summary>
    static bool HangsUnderTheCeiling(WFCHospitalBalloon balloon) => !balloon.IsFlat && MathF.Abs(balloon.WorldPositionY - 6.45f) < 0.05f;

    [Fact]
    public void AFullBalloonRisesFromEveryHandAndHangsThereTheNextDay()
    {
        Open("Lobby", 0.9f);
        var balloon = The<WFSocket>("gas-bottle/nozzle").FirstChild!.Object.First<WFCHospitalBalloon>()!;
        var name = balloon.Name;
        Carry(balloon.Object.First<WFDraggableObject>()!, new(At("gas-bottle").X - 3, 1));
        Assert.NotNull(balloon.Object.FirstAbove<WFSocket>());

        TapOn("gas-bottle", 9);
        Assert.True(HangsUnderTheCeiling(balloon));
        Assert.Equal(1, The<WFSocket>("gas-bottle/nozzle").Count);
        Open("Lobby", 0.9f);
        Assert.True(HangsUnderTheCeiling(balloon = Balloon(name)));

        Carry(balloon.Object.First<WFDraggableObject>()!, new(At("gas-bottle").X - 1, 1), wait: 8);
        Assert.True(HangsUnderTheCeiling(balloon));
        // Closed on its way up, and while the next one fills.
        Carry(balloon.Object.First<WFDraggableObject>()!, new(At("gas-bottle").X - 1, 1), wait: 0.3f);
        TapOn("gas-bottle", 0.5f);
        Open("Lobby", 0.9f);
        stage.Wait(8);
        Assert.True(HangsUnderTheCeiling(Balloon(name)));
        TapOn("gas-bottle", 9);
        // The bottle was tapped three times, the second time cut short by closing, and three
        // balloons have to hang: the interrupted one is not lost.
        Assert.Equal(3, Scenes.All<WFCHospitalBalloon>().Count(HangsUnderTheCeiling));
    }

    [Fact]
    public void TheElephantBlowsUpWhatIsFlatWhileItsButtonShines()
    {
        Open("Lobby", 0.7f);
        var trunk = The<WFSocket>("balloon-elephant/trunk-end");
        TapOn("balloon-elephant/button", 8);
        Assert.True(HangsUnderTheCeiling(Balloon("first-balloon")));
        Carry(Balloon("first-balloon").Object.First<WFDraggableObject>()!, trunk.WorldPosition, wait: 0.2f);
        Assert.Equal(0, trunk.Count);

        // The full balloon was refused by the trunk. The button isn't pressed again, so it must
        // still shine for the new one from the box to be blown up, which makes two under the
        // ceiling.
        finger.Down(The<WFClickableObject>("balloon-box")).Rest(0.2f).Move(trunk.WorldPosition).Rest(0.2f).Up().Rest(8);
        Assert.Equal(2, Scenes.All<WFCHospitalBalloon>().Count(HangsUnderTheCeiling));
    }

    [Fact]
    public void TheLiftTakesRidersAlongButNoBalloonsFromAboveIt()
    {
        Open("Lobby", 1);
        var (girl, held, free) = (Person("girl-with-flowers"), Balloon("red"), Balloon("sky"));
        // The box has to hand out red before sky, since each pass sets free the balloon that is
        // taken to be in the finger. The first goes into the girl's hand after 0.1 seconds; the
        // second gets 6 seconds to rise above the lift.
        foreach (var balloon in (ReadOnlySpan<WFCHospitalBalloon>)[held, free])
        {
            finger.Down(The<WFClickableObject>("balloon-box")).Rest(0.2f).Move(new(At("Lobby/things/lift").X, 4)).Rest(0.2f);
            balloon.SetFree(0.1f);
            finger.Up().Rest(balloon == held ? 0.1f : 6);
            if (balloon == held) Assert.True(girl.socketData.leftHand!.Receive(held.Object.First<WFDraggableObject>()!));
        }
        Carry(girl, At("Lobby/things/lift/cabin"));
        Assert.Equal(The<WFSocket>("Lobby/things/lift/cabin"), girl.DraggableObject.CurrentSocketParent);
        finger.Tap(new Vector2(At("Lobby/things/lift").X - 0.8f, 4.9f)).Rest(2);
        Assert.Equal("Ward", Cameras.currentRoom!.RoomName);
        Assert.Equal(The<WFSocket>("Ward/things/lift/cabin"), girl.DraggableObject.CurrentSocketParent);
        Assert.Equal(girl.socketData.leftHand, held.Object.First<WFDraggableObject>()!.CurrentSocketParent);
        Assert.Equal("Lobby", free.Object.FirstAbove<WFRoom>()!.Name);

        // Through the tray it comes along as well.
        Go("Recovery");
        BringIn(girl, new(At("treadmill").X + 4, 0.8f));
        Assert.Equal(girl.socketData.leftHand, held.Object.First<WFDraggableObject>()!.CurrentSocketParent);
        Assert.Equal("Recovery", held.Object.FirstAbove<WFRoom>()!.Name);
    }

    [Fact]
    public void TheLiftStandsOpenWhenSomebodyCallsWhileItsDoorsClose()
    {
        Open("Lobby", 1);
        finger.Tap(new Vector2(At("Lobby/things/lift").X - 0.8f, 4.9f)).Rest(0.1f);
        // The pause and its end stand for the call, 0.1 seconds after the tap. A door scaled to
        // nearly no width is an open one.
        World.Pause(true);
        World.Pause(false);
        stage.Wait(1);
        Assert.InRange(The<Transform>("Lobby/things/lift/door-left").LocalScale.X, 0, 0.1f);
    }

    [Theory]
    [InlineData("pets/cat")]
    [InlineData("home/things/teddy-bear")]
    public void PetsAndToysRideInTheLift(string template)
    {
        Open("Lobby", 1);
        var (lift, upstairs) = (At("Lobby/things/lift"), At("Ward/things/lift"));
        var rider = Resources.Get<Template>(template)!.Copy(new Vector3(lift.X - 3, 0.5f, 0)).First<WFDraggableObject>()!;
        stage.Frames(2);
        Carry(rider, lift + new Vector2(0, 0.4f));
        finger.Tap(lift + new Vector2(-0.7f, 3)).Rest(3);
        Assert.Equal(("Ward", "Ward"), (Cameras.currentRoom!.RoomName, rider.Object.FirstAbove<WFRoom>()!.Name));
        Assert.InRange(rider.WorldPositionX, upstairs.X - 0.7f, upstairs.X + 0.7f);
        Assert.InRange(rider.WorldPositionY, upstairs.Y, upstairs.Y + 0.8f);
    }

    [Fact]
    public void WhoeverStandsOnTheFloorOfTheLiftLeavesABalloonBehind()
    {
        Open("Lobby", 1);
        var (girl, balloon) = (Person("girl-with-flowers"), Balloon("red"));
        finger.Down(The<WFClickableObject>("balloon-box")).Rest(0.2f).Move(new(At("Lobby/things/lift").X, 4)).Rest(0.2f);
        balloon.SetFree(0.1f);
        finger.Up().Rest(0.1f);
        Assert.True(girl.socketData.leftHand!.Receive(balloon.Object.First<WFDraggableObject>()!));
        // Hung under the floor and not received by the cabin's socket: that is the difference from
        // a rider in the cabin, and here the balloon has to stay in the lobby although it was in
        // her hand.
        WFUtilities.SetParent(girl.Object, The<WFPlacementCollider>("Lobby/things/lift/floor").Object);
        finger.Tap(new Vector2(At("Lobby/things/lift").X - 0.8f, 4.9f)).Rest(2);
        Assert.Empty(girl.socketData.leftHand.DraggablesList);
        Assert.Equal("Lobby", balloon.Object.FirstAbove<WFRoom>()!.Name);
    }

    [Fact]
    public void UnderTheOpenSkyABalloonFliesOffAndIsBackInItsBox()
    {
        Open("AmbulanceDrive");
        var (box, balloon) = (The<WFClickSpawner>("balloon-box"), Balloon("red"));
        Assert.True(box.GenerateNewItem());
        balloon.SetFree(0.1f);
        RoomHop.To(balloon.Object, new(At("clinic").X, 3), withCamera: false);
        stage.Wait(2);
        Assert.True(balloon.Object.IsShown);
        stage.Wait(8);
        Assert.False(balloon.Object.IsShown);
        // Out of sight after ten seconds in all, it has to be counted among the box's six again.
        Assert.Equal(6, box.AvailItemsCount);
        // Who takes it out again blows it up anew.
        Assert.True(box.GenerateNewItem());
        Assert.True(balloon.IsFlat);
    }

    [Fact]
    public void FortyBalloonsUnderTheCeilingCostNoMemory()
    {
        Open("Lobby", 0.7f);
        var one = Balloon("first-balloon");
        var ground = The<Transform>("Lobby/things/Ground/line").Object;
        for (var i = 0; i < 40; i++)
        {
            var copy = one.Object.Copy(ground);
            copy.Transform.Position = new(At("balloon-elephant").X - 8 + 0.3f * i, 3, 0);
            copy.First<WFCHospitalBalloon>()!.SetFree(0.1f);
        }
        stage.Wait(10);
        // Flat ones are left out. The strays are joined into a text rather than counted, so that a
        // failure names their paths and places.
        Assert.Equal("", string.Join(" ", Scenes.All<WFCHospitalBalloon>().Where(static one => !one.IsFlat && !HangsUnderTheCeiling(one)).Select(static one => $"{one.Object.Path} {one.WorldPosition}")));
        // Measured only after the balloons have come to rest, and only for this thread: 2000 bytes
        // in 25 frames leave 80 for a frame with forty balloons.
        var before = GC.GetAllocatedBytesForCurrentThread();
        stage.Frames(25);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 2000);
    }

    [Fact]
    public void WhoeverWaitsHasFilmMusicFishAndFlowers()
    {
        for (var day = 1; day <= 2; day++)
        {
            Open("Lobby", 0.3f);
            var (tv, radio) = (The<WFClickableObject>("hospital-television"), The<WFDraggableObject>("waiting-radio"));
            // The first tap must start the film on both days, although it was left playing at the
            // end of the first: unlike the radio, it is not expected to run on after an opening.
            finger.Tap(tv).Rest(2);
            Assert.True(The<FilmPlayer>("hospital-television/video(Clone)").IsPlaying);
            finger.Tap(tv).Rest(0.5f);
            Assert.Null(The<FilmPlayer>("hospital-television/video(Clone)"));
            // The second day begins while it plays.
            finger.Tap(tv).Rest(2);

            // Tapped on the first day only, the radio has to be on the second day as well.
            if (day == 1) finger.Tap(MiddleOf(radio)).Rest(0.5f);
            Assert.True(The<Transform>("waiting-radio/look/picture/on").Object.Active);

            // Putting the flowers beside the vase first makes it bare on the second day too, when
            // they may still stand in it from the first.
            Carry(The<WFDraggableObject>("bunch-of-flowers"), new(At("flower-vase").X, 0.8f));
            Assert.True(The<Transform>("flower-vase/bare").Object.Active);
            Carry(The<WFDraggableObject>("play-microphone"), At("flower-vase") + new Vector2(0, 1));
            Carry(The<WFDraggableObject>("bunch-of-flowers"), At("flower-vase") + new Vector2(0, 1.2f));
            Assert.True(The<Transform>("flower-vase/glad").Object.Active);

            var fish = The<Transform>("large-fish-tank/fish-1");
            var places = new HashSet<float>();
            for (var i = 0; i < 30; i++)
            {
                stage.Wait(0.5f);
                places.Add(fish.Position.X);
                Assert.InRange(fish.Position.X, At("lanes/lane-1/left").X, At("lanes/lane-1/right").X);
            }
            // Thirty looks in 15 seconds must find more than 20 different places, so a fish that
            // rests or jumps between a few spots fails.
            Assert.True(places.Count > 20);
        }
    }
}
