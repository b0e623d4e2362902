/*
 * Plays the claw machine with stick and button and follows the toy from the hall to the chute in
 * another room. A win shows itself by the change of room, so most tests grab and then wait until
 * the ticket hall is the current one. To play again they must first go back to the crane. The
 * others leave, close the game or grab twice, and check that the claw is ready again.
 */
namespace Wrenfold.Tests;

/// <summary>A child steers the crane of the park.</summary>
public sealed class CraneTests() : InPlace("park")
{
    /// <summary>
    /// Seconds that a grab may take at most. Loops that watch the room wait one second at a time
    /// and leave early; tests that expect no change of room wait for all of it.
    /// </summary>
    const float TimeToWin = 14;

    static WFCFrimble1ClawMachine Crane => The<WFCFrimble1ClawMachine>("claw-machine");

    static float ClawX => Crane.claw.claw!.Position.X;

    /// <summary>Holds the stick until the claw hangs above there.</summary>
    void Steer(float x)
    {
        // The sign gives the direction and also ends the loop below: with the claw at 3 and the
        // goal at 2, way is -0.6 and (2 - 3) * -0.6 is above 0, so the stick is held. At 1.95 the
        // product turns negative and the finger goes up.
        var way = x > ClawX ? 0.6f : -0.6f;
        finger.Down(MiddleOf(Crane.joystick.clickable!));
        finger.Move(finger.Place + new Vector2(way, 0), 0.1f);
        // The 200 frames keep a claw that is stuck from holding the test forever; the range check
        // below then fails instead.
        for (var i = 0; i < 200 && (x - ClawX) * way > 0; i++) stage.Frames(1);
        finger.Up();
        Assert.InRange(ClawX, x - 0.1f, x + 0.1f);
    }

    void Grab() => finger.Tap(Crane.takeButton.clickable!);

    [Fact]
    public void AToyThatIsGrabbedComesOutInTheTicketHallOnEachDay()
    {
        for (var day = 1; day <= 2; day++)
        {
            Open("CraneHall");
            stage.Wait(1);
            foreach (var number in new[] { 4, 8 })
            {
                var toy = Crane.clawMachineItems[number];
                // Taken before the grab, because the prize in the chute is recognised by its
                // picture alone, as the last thing in the list.
                var look = toy.GetSprite;
                Steer(toy.WorldPositionX + 0.1f);
                Grab();
                for (var i = 0; i < TimeToWin && Cameras.currentRoom!.RoomName == "CraneHall"; i++) stage.Wait(1);
                Assert.Equal("TicketHall", Cameras.currentRoom!.RoomName);
                stage.Wait(1);
                Assert.Equal(look, The<WFSocket>("chute/mouth").DraggablesList[^1].Sprites!.MainSprite!.Sprite);
                Go("CraneHall");
                // The press must be used up by the time the child is back, or the next toy could
                // not be grabbed.
                Assert.False(Crane.claw.isPushed);
            }
        }
    }

    /// <param name="fromRight">Where the stick leads when it is held until nothing moves any more.</param>
    [Theory, InlineData(false), InlineData(true)]
    public void TheOutermostToyIsWonAtEachEndOfTheRail(bool fromRight)
    {
        Open("CraneHall");
        stage.Wait(1);
        // The minus turns the greatest into the least: of toys at 2, 5 and 9 the greatest of -2,
        // -5 and -9 is -2, so the one at 2 is the leftmost.
        var toy = Crane.clawMachineItems.MaxBy(toy => fromRight ? toy.WorldPositionX : -toy.WorldPositionX)!;
        finger.Down(MiddleOf(Crane.joystick.clickable!));
        // Five seconds against the end of the rail, without aiming at the toy, so the place where
        // the claw stops must itself be good enough to win.
        finger.Move(finger.Place + new Vector2(fromRight ? 0.6f : -0.6f, 0), 0.1f).Rest(5).Up();
        Grab();
        for (var i = 0; i < TimeToWin && Cameras.currentRoom!.RoomName == "CraneHall"; i++) stage.Wait(1);
        Assert.Equal("TicketHall", Cameras.currentRoom!.RoomName);
        Assert.False(toy.IsActive);
    }

    /// <summary>
    /// Each number begins a run of four, so 0, 4 and 8 cover the toys 0 to 11. The list must hold
    /// at least twelve.
    /// </summary>
    [Theory, InlineData(0), InlineData(4), InlineData(8)]
    public void EachToyIsWonFromRightAboveIt(int first)
    {
        Open("CraneHall");
        stage.Wait(1);
        foreach (var toy in Crane.clawMachineItems[first..(first + 4)])
        {
            Steer(toy.WorldPositionX);
            Grab();
            for (var i = 0; i < TimeToWin && Cameras.currentRoom!.RoomName == "CraneHall"; i++) stage.Wait(1);
            // The name stands on both sides and cannot differ. It is there so that a failure tells
            // which toy was not won.
            Assert.Equal((toy.Name, "TicketHall", false), (toy.Name, Cameras.currentRoom!.RoomName, toy.IsActive));
            Go("CraneHall");
            stage.Wait(3);
        }
    }

    [Fact]
    public void WhoeverOnlyPressesTheButtonWinsToo()
    {
        Open("CraneHall");
        stage.Wait(1);
        Grab();
        for (var i = 0; i < TimeToWin && Cameras.currentRoom!.RoomName == "CraneHall"; i++) stage.Wait(1);
        Assert.Equal("TicketHall", Cameras.currentRoom!.RoomName);
    }

    [Fact]
    public void WhoeverHasGoneElsewhereIsNotFetchedToThePrize()
    {
        Open("CraneHall");
        stage.Wait(1);
        Grab();
        // After one second the grab is still going on, so its end falls into the time when the
        // child is at the rides. The prize must arrive all the same.
        stage.Wait(1);
        Go("Rides");
        stage.Wait(TimeToWin);
        Assert.Equal("Rides", Cameras.currentRoom!.RoomName);
        Assert.NotEmpty(The<WFSocket>("chute/mouth").DraggablesList);
    }

    [Fact]
    public void TheButtonWorksAtTheEndOfTheRailToo()
    {
        Open("CraneHall");
        stage.Wait(1);
        // A little push is a short step, and so the last one to the end would lead beyond it.
        finger.Down(MiddleOf(Crane.joystick.clickable!));
        finger.Move(finger.Place + new Vector2(0.06f, 0), 0.1f).Rest(0.5f).Up();
        Steer(Crane.claw.leftLimitX);
        Grab();
        // Looked at right after the tap, while the claw has had no time to finish.
        Assert.True(Crane.claw.isPushed);
    }

    [Fact]
    public void WhereAToyWasWonTheClawComesUpAgain()
    {
        Open("CraneHall");
        stage.Wait(1);
        Grab();
        stage.Wait(TimeToWin);
        Go("CraneHall");
        // Nobody steers in between, so the second grab goes down where the first one has already
        // taken the toy. Only the claw's return is checked here, not a prize.
        Grab();
        stage.Wait(TimeToWin);
        Assert.False(Crane.claw.isPushed);
        Assert.Equal(Crane.claw.scaleFrom, Crane.claw.scaleTarget!.LocalScale);
    }

    /// <param name="moment">Seconds after the press, when the game is closed.</param>
    [Theory]
    [InlineData(1)] [InlineData(3)] [InlineData(5)] [InlineData(7)]
    public void ClosedWhileItWorksItWaitsForTheNextPress(float moment)
    {
        Open("CraneHall");
        stage.Wait(1);
        Steer(Crane.clawMachineItems[5].WorldPositionX);
        Grab();
        stage.Wait(moment);
        // Opened again in the middle of the work. The height is measured after that, so a claw
        // that still hung low, or did not answer the new press, would not get 0.5 lower within a
        // second.
        Open("CraneHall");
        stage.Wait(1);
        var high = Crane.claw.hooks[0].Transform.Position.Y;
        Steer(Crane.clawMachineItems[2].WorldPositionX);
        Grab();
        stage.Wait(1);
        Assert.True(Crane.claw.hooks[0].Transform.Position.Y < high - 0.5f);
    }
}
