/*
 * Plays scenes in the cabin of the plane and in the sky over the airport: oxygen masks, seats,
 * lockers, a folding screen and jumps with a parachute. A test opens a room, acts with a finger or
 * by Carry, lets the stage run and then reads positions, sockets and states. A second Open stands
 * for a return to the game, and objects needed after it are looked up again. The jumps share one
 * path: Fly sets the plane in the air, Carry brings somebody to way-out, and after about 17
 * seconds they stand before the Entrance without the parachute.
 */
using Wrenfold.Custom.Airport;
using Wrenfold.Extensions;

namespace Wrenfold.Tests;

/// <summary>What passengers do on board, and above.</summary>
public sealed class CabinTests() : InPlace("airport")
{
    static WFECharacterController Granny => Person("grandmother-on-holiday");

    static WFECharacterController Boy => Person("bold-boy");

    /// <summary>The one of the grandmother's seat, once it hangs from the ceiling.</summary>
    WFCAirportOxygenDraggable CallMask()
    {
        Open("Cabin");
        stage.Wait(1);
        TapOn("oxygen 2/panel", 2.5f);
        // A mask is known by its ownerSocket, which stays the same while it hangs free or is worn.
        return Scenes.All<WFCAirportOxygenDraggable>().Find(static one => one.ownerSocket == The<WFSocket>("oxygen 2/set/holder"))!;
    }

    static void Fly() => The<WFCAirportSpeedLever>("throttle").inAir = true;

    [Fact]
    public void AMaskIsWornAlsoTomorrowAndGoesBackToTheCeiling()
    {
        var mask = CallMask();
        var hangsAt = mask.WorldPosition;
        Assert.True(hangsAt.Y > 2.5f, $"hangs at {hangsAt}");
        finger.Drag(hangsAt, Granny.socketData.mask!.WorldPosition);
        stage.Wait(1);
        Assert.Equal(Granny, mask.lastWearer);
        // Pausing and resuming must leave the mask on her face.
        World.Pause(true);
        World.Pause(false);
        stage.Wait(0.5f);
        Assert.Equal(Granny.socketData.mask, mask.Object.FirstAbove<WFSocket>());

        Open("Cabin");
        stage.Wait(2);
        // After the reopening the mask is found by its wearer, so lastWearer has to be restored
        // along with the place on the face.
        mask = Scenes.All<WFCAirportOxygenDraggable>().Find(static one => one.lastWearer.Live() != null)!;
        Assert.Equal(Granny.socketData.mask, mask.Object.FirstAbove<WFSocket>());
        finger.Drag(mask.WorldPosition, mask.ownerSocket!.WorldPosition + new Vector2(0, 0.6f));
        stage.Wait(3);
        Assert.Equal(mask.ownerSocket, mask.Object.FirstAbove<WFSocket>());
        // Back in its holder the mask can be called again, and then hangs free of any socket.
        TapOn("oxygen 2/panel", 2.5f);
        Assert.Null(mask.Object.FirstAbove<WFSocket>());
    }

    [Fact]
    public void AMaskThatIsLetGoBesideItsPanelHangsStraightBelowIt()
    {
        var mask = CallMask();
        var hangsAt = mask.WorldPosition;
        finger.Drag(hangsAt, hangsAt + new Vector2(1.5f, 0.5f));
        stage.Wait(2);
        Assert.True(Vector2.Distance(hangsAt, mask.WorldPosition) < 0.05f, $"{hangsAt}, {mask.WorldPosition}");
    }

    [Fact]
    public void AHangingMaskAndItsRopeStayBeforeTheSeatAlsoTomorrow()
    {
        Open("Cabin");
        stage.Wait(1);
        TapOn("oxygen/panel", 2.5f);
        TapOn("oxygen 2/panel", 2.5f);
        AssertBeforeTheSeat();
        Open("Cabin");
        // So short a wait demands that the order is right from the start and not only once things
        // have settled.
        stage.Wait(0.05f);
        AssertBeforeTheSeat();

        static void AssertBeforeTheSeat()
        {
            var (seat, home) = (The<SortGroup>("seat-1"), The<WFSocket>("oxygen/set/holder"));
            var mask = Scenes.All<WFCAirportOxygenDraggable>().Find(one => one.ownerSocket == home)!;
            Assert.True(WFUtilities.IsAInFront(mask.Object.First<SortGroup>()!, seat), $"the mask, {mask.Object.Path}");
            Assert.True(WFUtilities.IsAInFront(The<SortGroup>("oxygen/rope"), seat), "the rope");
        }
    }

    [Fact]
    public void AScreenThatIsTappedTwiceGoesUpAndIsOff()
    {
        Open("Cabin");
        stage.Wait(1);
        var (hatch, film) = (The<WFCAirportTVDoor>("folding-screen/hatch"), The<WFCAirportTV>("folding-screen/tv"));
        for (var time = 0; time < 2; time++)
        {
            TapOn("folding-screen/hatch", 1.5f);
            Assert.True(hatch.isOn && film.isOn);
            // Open it is in nobody's way.
            TapOn("folding-screen/hatch");
            Assert.Null(Heard("sliding-door"));
            TapOn("folding-screen/tv", 0.1f);
            // The second tap comes 0.1 seconds after the first, while the screen is still on its
            // way, and must not switch it on again.
            TapOn("folding-screen/tv", 1.5f);
            Assert.False(hatch.isOn || film.isOn);
        }
    }

    [Fact]
    public void TheStewardsButtonBlinksUntilItIsAnswered()
    {
        Open("Cabin");
        stage.Wait(1);
        TapOn("seat-2/call", 1);
        var blinking = The<WFEClickObjectAnimation>("answer-button");
        Assert.True(blinking.isPlaying);
        TapOn("answer-button", 1);
        Assert.False(blinking.isPlaying);
        // Blinking may stop in either phase; the first object has to be left showing.
        Assert.True(blinking.objects[0].Active);
        Assert.False(The<WFCAirportStuwardessCallBtn>("seat-2/call").isOn);
    }

    [Fact]
    public void WhoeverSitsInASeatLiesInItWhenThatGoesDown()
    {
        Open("Cabin");
        stage.Wait(1);
        TapOn("seat-2/recline", 1);
        Assert.Equal(CharState.Sleeping, Granny.charState);
        Open("Cabin");
        stage.Wait(1);
        Assert.Equal(CharState.Sleeping, Granny.charState);
        TapOn("seat-2/recline", 1);
        Assert.Equal(CharState.Sitting, Granny.charState);
    }

    /// <summary>Its button can still be in the picture when the guest is not any more.</summary>
    [Fact]
    public void WhoeverIsOutOfViewWhenTheirSeatGoesDownLiesThere()
    {
        Open("Cabin", 1);
        // The changed height alters how much of the room is in view, and Go applies it: Granny is
        // then put away while the button can still be tapped.
        Screen.Height = 760;
        Go("Cabin", 1);
        Assert.True(Granny.IsInMenu());
        TapOn("seat-2/recline");
        Go("Cockpit");
        // While she is away only the seat has changed; she takes up lying when the room comes into
        // view again.
        Assert.Equal((true, CharState.Standing), (Granny.IsInMenu(), Granny.charState));
        Go("Cabin", 0.3f);
        Assert.Equal((false, CharState.Sleeping), (Granny.IsInMenu(), Granny.charState));
        Assert.InRange(Granny.WorldPosition.X - At("seat-2").X, -1.5f, 1.5f);
        Assert.InRange(Granny.WorldPosition.Y, 1, 4);
    }

    [Fact]
    public void WhoeverLayInAChairThatContentHasRenewedStillLiesThere()
    {
        Open("Cabin");
        stage.Wait(1);
        TapOn("seat-2/recline", 1);
        var chair = The<WFCAirportReclinerChair>("seat-2");
        // The chair is made to claim that it is upright, with its sleeping place switched off,
        // although Granny lies in it. Opening must side with her.
        chair.isUp = chair.sit = true;
        chair.socketObjectSleep!.Active = false;
        Open("Cabin");
        stage.Wait(1);
        Assert.True(Granny.Object.IsShown);
        Assert.Equal(CharState.Sleeping, Granny.charState);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoeverIsHeldToTheDoorOfAFlyingPlaneLandsBeforeTheAirport(bool closesInTheSky)
    {
        Open("Cabin", 1);
        var door = The<WFCAirportParachuteSky>("way-out").WorldPosition;
        // On the ground the door lets nobody out, so he stays at cabin height.
        Carry(Boy, door);
        Assert.InRange(Boy.WorldPositionY, 0, 8);

        Fly();
        Carry(Boy, door);
        stage.Wait(3);
        Assert.InRange(Boy.WorldPositionY, 14, 24);
        if (closesInTheSky)
        {
            // Closing in mid-air must not leave him there: after a second he has to be on the
            // ground already.
            Open("Entrance");
            stage.Wait(1);
        }
        else
        {
            stage.Wait(14);
            Assert.Equal("Entrance", Cameras.currentRoom!.RoomName);
            Assert.InRange(Cameras.CameraTransform!.Position.Y, 3, 5);
        }
        // On the target.
        Assert.Equal(1.13f, Boy.WorldPositionY, 0.1f);
        Assert.InRange(Boy.WorldPositionX, 598, 612);
        Assert.InRange(Boy.WorldPositionY, 0, 2);
        // Landing takes the parachute off him and makes up the stock by the door to two again.
        Assert.Empty(Boy.socketData.accesory!.DraggablesList);
        Assert.Equal(2, The<WFSocket>("way-out/spare").Count);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoeverJumpsNextLandsBesideTheFirst(bool closesInTheSky)
    {
        Open("Cabin", 1);
        Fly();
        Carry(Boy, The<WFCAirportParachuteSky>("way-out").WorldPosition);
        // Long enough for the whole jump, the same 3 + 14 seconds as in the test above.
        stage.Wait(17);
        Go("Cabin", 1);
        BringIn(Person("traveller"), new(238, 0.7f));
        Carry(Person("traveller"), The<WFCAirportParachuteSky>("way-out").WorldPosition);
        stage.Wait(closesInTheSky ? 3 : 17);
        if (closesInTheSky) Open("Entrance", 0.25f);
        stage.Wait(2);
        Assert.InRange(Boy.WorldPositionX, 598, 612);
        Assert.InRange(Person("traveller").WorldPositionX, 598, 612);
        // Both land in the same stretch from 598 to 612, so the second has to come down more than
        // 1 to the side.
        Assert.True(MathF.Abs(Person("traveller").WorldPositionX - Boy.WorldPositionX) > 1, $"{Boy.WorldPosition}, {Person("traveller").WorldPosition}");
    }

    [Fact]
    public void ABinIsShutByItsRaisedLidAndHidesAllThatLiesInIt()
    {
        Open("Cabin", 1);
        var bin = The<WFEClickObjectAnimation>("Cabinet-2").WorldPosition;
        var hat = The<WFDraggableObject>("sun-hat");
        finger.Tap(bin + new Vector2(0, 0.5f)).Rest(1);
        finger.Drag(MiddleOf(hat), bin + new Vector2(0.9f, 0.5f)).Rest(1);
        Assert.True(hat.Object.IsShown);
        // The raised lid is tapped higher up, at 1.15, than the shut one at 0.5.
        finger.Tap(bin + new Vector2(0.3f, 1.15f)).Rest(1);
        Assert.False(hat.Object.IsShown);
    }

    /// <summary>The leaf of the open door is in the wall behind it.</summary>
    [Fact]
    public void AParachuteIsTakenOffItsHookBesideTheOpenDoor()
    {
        Open("Cabin", 1);
        TapOn("emergency-door/door", 3);
        var hook = The<WFSocket>("parachute-rail/hook-1");
        finger.Drag(MiddleOf(hook.FirstChild!), hook.WorldPosition - new Vector2(1, 4)).Rest(1);
        Assert.Equal(0, hook.Count);
    }

    /// <summary>Its costume covers whatever is worn on the back.</summary>
    [Fact]
    public void ADinosaurHangsFromAParachuteToo()
    {
        Open("Cabin", 1);
        Fly();
        var costume = Resources.Get<Template>("clothes/dinosaur")!.Copy(Boy.WorldPosition.At(0)).First<WFDraggableObject>()!;
        stage.Frames(2);
        Assert.True(Boy.socketData.outfit!.Receive(costume));
        stage.Wait(1);
        Carry(Boy, The<WFCAirportParachuteSky>("way-out").WorldPosition);
        stage.Wait(3);
        // Single fails unless exactly one parachute is on him, and its open shape must show in
        // spite of the costume.
        Assert.True(Boy.Object.AllBelow<WFEParachuteFixer>().Single().openState!.Target!.IsShown);
        stage.Wait(17);
        // The costume keeps this socket switched off after the landing, yet the parachute must
        // have gone back to the stock.
        Assert.False(Boy.socketData.accesory!.Active);
        Assert.Equal(2, The<WFSocket>("way-out/spare").Count);
    }

    [Fact]
    public void NobodyPullsTheCanopyOffWhoeverHangsFromIt()
    {
        Open("Cabin", 1);
        Fly();
        Carry(Boy, The<WFCAirportParachuteSky>("way-out").WorldPosition);
        stage.Wait(1);
        var parachute = Boy.socketData.accesory!.DraggablesList.Single();
        var space = parachute.Physics.DraggableCollider!.Bounds;
        // The whole collider is probed in steps of 0.05, since one tap could miss a spot where the
        // parachute can be grasped.
        for (var x = space.Left; x <= space.Right; x += 0.05f)
            for (var y = space.Bottom; y <= space.Top; y += 0.05f) Assert.NotSame(parachute, Cameras.GetObjectAtPosition(new(x, y)));
    }

    [Fact]
    public void ABirdIsASurprise()
    {
        Open("Cabin", 1);
        Fly();
        Carry(Boy, The<WFCAirportParachuteSky>("way-out").WorldPosition);
        stage.Wait(1);
        // The collision is reported directly, so the test does not depend on a bird crossing his
        // path.
        The<WFCAirportBirdTriggerer>("swallow-1").CollidedWithCharacter(Boy);
        Assert.Contains("surprised", Boy.Face!.interior!.Sprite!.Name);
    }

    [Fact]
    public void WhoeverSinksWhileNobodyLooksStandsOnTheGround()
    {
        Open("Cabin", 1);
        Fly();
        Carry(Boy, The<WFCAirportParachuteSky>("way-out").WorldPosition);
        stage.WaitUntil(static () => Cameras.currentRoom!.RoomName == "Entrance", atMost: 15);
        stage.Wait(0.3f);
        // The camera leaves while he is still sinking. The 4 seconds pass out of view, and
        // returning must find him at 1.13, the height of the landing.
        Go("Cabin");
        stage.Wait(4);
        Assert.True(Boy.IsInMenu());
        Go("Entrance", 0.25f);
        Assert.Equal((false, 1.13f), (Boy.IsInMenu(), MathF.Round(Boy.WorldPositionY, 2)));
    }

    [Fact]
    public void WhoeverIsTakenOutOfTheAirStaysWhereAFingerPutsThem()
    {
        Open("Cabin", 1);
        Fly();
        Carry(Boy, The<WFCAirportParachuteSky>("way-out").WorldPosition);
        stage.WaitUntil(static () => Cameras.currentRoom!.RoomName == "Entrance", atMost: 15);
        stage.Wait(0.5f);
        finger.Down(MiddleOf(Boy));
        // He is let go at 3.5 in the air and must drop straight down to the ground, not sail on to
        // the target.
        finger.Move(new(608, 3.5f));
        finger.Up();
        stage.Wait(4);
        Assert.InRange(Boy.WorldPositionX, 607, 609);
        Assert.InRange(Boy.WorldPositionY, 0, 2);
        Assert.Equal(2, The<WFSocket>("way-out/spare").Count);
    }

    [Fact]
    public void NothingFallsIntoALockerThroughItsShutFlap()
    {
        Open("Cabin");
        var (suitcase, locker) = (Thing("luggage"), At("Cabinet-2"));
        Carry(suitcase, locker + new Vector2(0, 0.3f));
        // The shut locker gives no hold: the suitcase must end up no higher than 2.3.
        Assert.InRange(suitcase.WorldPositionY, 0, 2.3f);
        finger.Tap(locker + new Vector2(0, 0.5f)).Rest(0.5f);
        // The board bears what no place has room for.
        foreach (var full in The<Transform>("Cabinet-2/inside").Object.AllBelow<WFSocket>()) full.maxAcceptedItems = 0;
        // With no socket accepting anything, the suitcase can only come to rest on the board
        // itself, up to 0.3 above the locker's origin.
        Carry(suitcase, locker + new Vector2(0, 0.3f));
        Assert.InRange(suitcase.WorldPositionY - locker.Y, 0, 0.3f);
        finger.Tap(locker + new Vector2(0, 1.6f)).Rest(0.5f);
        Open("Cabin");
        // The suitcase is found again as the highest luggage between 220 and 240 along X;
        // everything else counts as 0.
        Assert.InRange(Scenes.All<WFDraggableObject>().Max(static one => one.Name == "luggage" && one.WorldPositionX is > 220 and < 240 ? one.WorldPositionY : 0) - locker.Y, 0, 0.3f);
    }
}
