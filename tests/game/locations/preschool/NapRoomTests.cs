/*
 * Puts friends to bed in the nap room and wakes them with the radio and the clock. Lying in bed
 * and being asleep are two things here: charState tells the first, and Sleeps looks at the eyes
 * alone. A song keeps the eyes open for as long as it plays, while the clock wakes sleepers only
 * for some seconds. The tests mix both with changes of room and day, and with the tray that holds
 * whoever is out of view.
 */
namespace Wrenfold.Tests;

public sealed class NapRoomTests() : InPlace("preschool")
{
    /// <summary>
    /// Says nothing about the bed: a girl in the state Sleeping whose eyes are open counts as
    /// awake.
    /// </summary>
    static bool Sleeps(WFECharacterController one) => !one.visualData.AreEyesOpen();

    [Fact]
    public void FriendsSleepUntilASongWakesThem()
    {
        for (var day = 1; day <= 2; day++)
        {
            Open("NapRoom", 0.9f);
            stage.Wait(1);
            var girl = Person("girl-with-beads");
            Assert.True(Sleeps(girl));
            var radio = The<WFCPreschoolClickRadio>("nap-radio");
            finger.Tap(radio).Rest(0.3f);
            Assert.False(Sleeps(girl));
            var bed = girl.WorldPosition;

            // Up, and to bed again while the song plays.
            Carry(girl, new(At("nap-clock").X - 1, 0.5f));
            Carry(girl, bed);
            Assert.Equal(CharState.Sleeping, girl.charState);
            Assert.False(Sleeps(girl));
            // One tap began the music, and three more lead through the radio's remaining steps to
            // silence, where she falls asleep again.
            for (var i = 0; i < 3; i++) finger.Tap(radio).Rest(0.3f);
            Assert.True(Sleeps(girl));

            finger.Tap(The<WFCPreschoolBedroomClock>("nap-clock")).Rest(0.8f);
            Assert.False(Sleeps(girl));
            stage.Wait(9);
            Assert.True(Sleeps(girl));
            // She is left awake by the clock at the end of the day, and must be found asleep in
            // the morning.
            finger.Tap(The<WFCPreschoolBedroomClock>("nap-clock")).Rest(0.8f);
        }

        Open("NapRoom", 0.9f);
        finger.Tap(The<WFCPreschoolClickRadio>("nap-radio")).Rest(0.3f);
        Open("NapRoom", 0.9f);
        stage.Wait(1);
        // Unlike the clock, a radio left on plays into the next day, so she is awake there.
        Assert.False(Sleeps(Person("girl-with-beads")));
    }

    [Fact]
    public void WhoeverIsBackFromTheTrayIsAwakeAsLongAsASongPlays()
    {
        Open("NapRoom", 0.9f);
        finger.Tap(The<WFCPreschoolClickRadio>("nap-radio")).Rest(0.3f);
        Go("Classroom");
        Assert.True(Person("girl-with-beads").IsInMenu());
        Go("NapRoom", 0.9f);
        Assert.Equal((CharState.Sleeping, false), (Person("girl-with-beads").charState, Sleeps(Person("girl-with-beads"))));
    }

    [Theory, InlineData(0), InlineData(3)]
    public void TheClockLullsNobodyWhileASongPlays(float comesAfter)
    {
        Open("NapRoom", 0.9f);
        // The song begins at once or three seconds after the clock. Nine seconds are enough for
        // the clock to lull her, as the first test shows, so only the song can keep her awake.
        finger.Tap(The<WFCPreschoolBedroomClock>("nap-clock")).Rest(comesAfter);
        finger.Tap(The<WFCPreschoolClickRadio>("nap-radio")).Rest(9);
        Assert.Equal((false, false), (Sleeps(Person("girl-with-beads")), Person("girl-with-beads").SleepAudioController!.IsPlaying));
    }

    [Fact]
    public void AToyLiesInBedAndNotInTheWater()
    {
        Open("NapRoom", 1);
        var (toy, bed) = (The<WFDraggableObject>("teddy-bear"), At("boat-bed-mint"));
        Carry(toy, bed + new Vector2(0, 1.6f));
        // Let go 1.6 above the bed, the toy must stay more than 0.6 above the bed's own position.
        // Lower down it would have fallen through.
        Assert.True(toy.Physics.SupportBottom > bed.Y + 0.6f, $"It lies at {toy.WorldPosition}.");
    }

    [Fact]
    public void WhoseLegsAreInViewLiesInBedAlsoAfterAWalkThroughOtherRooms()
    {
        Open("NapRoom");
        var girl = Person("girl-with-beads");
        Carry(girl, At("boat-bed-honey/sleeper"));
        for (var walk = 1; walk <= 2; walk++)
        {
            Go("NapRoom", 1);
            Assert.Equal((false, CharState.Sleeping), (girl.IsInMenu(), girl.charState));
            // At least half a unit of her reaches past the left edge of the view, which is enough
            // to keep her in bed and out of the tray.
            Assert.True(WFUtilities.CalculateBoundsFromRenderers(girl.Object).xMax > WFCameraBounds.Instance!.Rect.xMin + 0.5f);
            Go("Classroom");
            Assert.True(girl.IsInMenu());
        }
    }

    [Fact]
    public void NobodyNodsOffInTheTray()
    {
        Open("NapRoom", 0.9f);
        finger.Tap(The<WFCPreschoolBedroomClock>("nap-clock")).Rest(0.8f);
        Go("Classroom");
        stage.Wait(8);
        var girl = Person("girl-with-beads");
        // She was awake on leaving, and eight seconds in the tray must neither close her eyes nor
        // start the sounds of sleep. Back in the room she sleeps at once.
        Assert.Equal((true, false, false), (girl.IsInMenu(), Sleeps(girl), girl.SleepAudioController!.IsPlaying));
        Go("NapRoom", 0.9f);
        Assert.True(Sleeps(girl));
    }

    [Fact]
    public void NobodyWearsAHatInBed()
    {
        Open("NapRoom", 0.5f);
        var cook = Person("preschool-cook");
        var hat = cook.socketData.hat!.FirstChild!;
        BringIn(cook, At("boat-bed-mint/sleeper"));
        Assert.Equal(CharState.Sleeping, cook.charState);
        Assert.True(Sleeps(cook));
        Assert.Equal(0, cook.socketData.hat.Count);
        // The hat leaves the head but must not vanish with it.
        Assert.True(hat.Object.IsShown);
    }

    [Theory]
    [InlineData(0.2f, 0.9f)]
    [InlineData(0.2f, 1.25f)]
    [InlineData(1.5f, 0.9f)]
    public void WhoeverIsLiftedOutOfABoatStandsBeforeIt(float grip, float height)
    {
        Open("NapRoom", 0.6f);
        var girl = Person("girl-with-beads");
        var bed = At("boat-bed-peach/sleeper");
        // The bed is gripped near its middle or 1.5 to the side. Either way she must stand within
        // 0.5 of where the finger let go, so the distance of the grip may not be added to her
        // place.
        finger.Drag(bed + new Vector2(grip, 0), new(bed.X + 1, height)).Rest(1);
        Assert.Equal(CharState.Standing, girl.charState);
        Assert.Equal(bed.X + 1, girl.WorldPositionX, 0.5f);
    }

    [Fact]
    public void TheEndOfTheBlanketLeadsToWhoeverSleepsJustOutOfView()
    {
        Open("NapRoom", 0.2f);
        var (girl, bed) = (Person("girl-with-pigtails"), At("boat-bed/sleeper"));
        BringIn(girl, bed);
        // Puts the left edge of the view at bed.X + 1.35. The sleeper's place is then out of view,
        // while the blanket at bed.X + 1.5 is still 0.15 inside it and can be gripped.
        Cameras.SetCameraXPosition(bed.X + 1.35f + WFCameraBounds.Instance!.Rect.width / 2);
        stage.Wait(1.5f);
        Assert.True(girl.IsInMenu());
        finger.Down(bed + new Vector2(1.5f, 0)).Rest(0.4f).Move(bed + new Vector2(4, 0)).Rest(0.3f);
        // A height near the bed shows that she came from there and was not left in the tray.
        Assert.InRange(girl.WorldPositionY, bed.Y - 2, bed.Y + 1);
    }
}
