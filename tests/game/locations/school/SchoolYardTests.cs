/*
 * Sets a pupil and a teacher playing in the school yard and checks that their ball really travels,
 * that the lever picks the game and that play goes on after the room is opened anew. People are
 * put in place first, then balls, rackets or glove and bat go into their hands, and after some
 * stage time the tests look at the result. Whether a ball travels is measured by Flies, which
 * samples it frame by frame. It takes a function instead of a ball, because a ball may appear,
 * vanish or be another one after a new day.
 */
namespace Wrenfold.Tests;

/// <summary>Who plays ball in the yard goes on the next day.</summary>
public sealed class SchoolYardTests() : InPlace("school")
{
    /// <summary>Whether something moves from side to side.</summary>
    bool Flies(Func<Transform?> ball)
    {
        // The extremes start the wrong way round, so the first sample sets both. If no ball is
        // found in any frame, the difference stays hugely negative and the answer is false.
        var (least, most) = (float.MaxValue, float.MinValue);
        for (var i = 0; i < 60; i++)
        {
            stage.Frames(1);
            if (ball() is not { } flying) continue;
            (least, most) = (MathF.Min(least, flying.Position.X), MathF.Max(most, flying.Position.X));
        }
        // A ball seen between -1.5 and 1.5 spans 3 and flies; one that only bobs between 0 and 1.2
        // does not.
        return most - least > 2;
    }

    /// <summary>
    /// Searches the scenes at each call and gives null if nothing bears the name, so Flies can
    /// follow a ball that is created while it watches.
    /// </summary>
    static Transform? Named(string name) => Scenes.All<Transform>().Find(one => one.Object.Name == name);

    [Fact]
    public void TwoPlayWhatTheLeverSays()
    {
        Open("SchoolYard", 0);
        var (left, right) = (Person("pupil-with-glasses"), Person("teacher"));
        BringIn(right, At("right-player"));
        Carry(left, At("left-player"));
        // Takes a ball that sits in no socket, so that none is pulled out of another holder.
        var ball = Scenes.All<WFDraggableObject>().Find(static one => one.Name == "volleyball" && one.CurrentSocketParent == null)!;
        left.socketData.rightHand!.Receive(ball);
        var manager = The<WFCSchoolGamesManager>("net");
        Assert.Equal((left, right), (manager.leftSocket!.character, manager.rightSocket!.character));
        Assert.True(Flies(() => ball.Transform));
        // The second ball goes to the other player, which shows that play can start from either
        // side.
        var second = Resources.Get<Template>("home/things/volleyball")!.Copy(new Vector3(right.WorldPositionX, 1, 0)).First<WFDraggableObject>()!;
        right.socketData.leftHand!.Receive(second);
        Assert.True(Flies(() => second.Transform));

        finger.Tap(At("ball-cupboard") + new Vector2(0, 1.3f));
        stage.Wait(0.6f);
        finger.Tap(At("game-lever/badminton"));
        stage.Wait(1.5f);
        Assert.True(manager.lockerDoorIsOpen);
        // The lever is set and the cupboard open, but nobody holds a racket yet, so no ball may
        // fly. Handing out both rackets is what starts the game.
        Assert.False(Flies(() => Named("BADMINTONBALL")));
        left.socketData.leftHand!.Receive(The<WFDraggableObject>("badminton-rackets/left/badminton-racket"));
        right.socketData.leftHand!.Receive(The<WFDraggableObject>("badminton-rackets/right/badminton-racket"));
        Assert.True(Flies(() => Named("BADMINTONBALL")));
        // On its way to the hand that is further from the net, the ball would cross a face.
        Assert.Equal(1, left.socketData.Hands.MaxBy(static hand => hand.WorldPosition.X)!.Count);
        // Mirrored for the player on the right, whose hand nearest the net is the one with the
        // smallest X.
        Assert.Equal(1, right.socketData.Hands.MinBy(static hand => hand.WorldPosition.X)!.Count);

        Open("SchoolYard", 0);
        stage.Wait(1);
        Assert.True(Flies(() => Named("BADMINTONBALL")));
        // Another tap on the lever leaves badminton, and then the ball must be gone from the
        // scenes and not merely lie still.
        finger.Tap(At("game-lever/badminton"));
        stage.Wait(1.5f);
        Assert.Null(Named("BADMINTONBALL"));
    }

    /// <summary>Taken out of a hand by its head, a racket hangs beside the finger and touches the open door.</summary>
    [Fact]
    public void ARacketGoesFromEitherHandBackToItsHook()
    {
        Open("SchoolYard", 0);
        finger.Tap(At("game-lever/badminton")).Rest(1.5f);
        finger.Tap(At("ball-cupboard") + new Vector2(0, 1.3f)).Rest(0.8f);
        var (hook, boy) = (The<WFSocket>("badminton-rackets/left"), Person("pupil-with-glasses"));
        var racket = hook.FirstChild!;
        Carry(boy, new(At("net").X + 3.5f, 0.5f));
        // Each round starts and ends with the racket on its hook, so the second hand is tried
        // under the same conditions as the first.
        foreach (var hand in boy.socketData.Hands)
        {
            Carry(racket, hand.WorldPosition);
            // Confirms that this very hand took the racket. Without it, a racket that had never
            // left the hook would pass the last check.
            Assert.Same(racket, hand.FirstChild);
            finger.Down(MiddleOf(racket)).Rest(0.3f).Move(hook.Collider!.Bounds.Centre.Flat(), 0.6f).Rest(0.2f).Up().Rest(1.5f);
            Assert.Same(racket, hook.FirstChild);
        }
    }

    [Fact]
    public void ThePulledLeverPointsAtItsGame()
    {
        Open("SchoolYard", 0);
        // Remembered before the pull, since it serves twice: as the place to grasp, and later to
        // put the lever back where it stood for the first game.
        var knob = At("game-lever/steps/lever");
        finger.Down(knob).Move(knob - new Vector2(0, 1), 0.2f).Up().Rest(1.5f);
        Assert.Equal(WFCSchoolGamesManager.SchoolGames.Badminton, The<WFCSchoolGamesManager>("net").currentGame);
        AssertPointsAt("badminton");

        // As in a room whose lever was built anew.
        The<Transform>("game-lever/steps/lever").Position = knob.At(0);
        // The game is still badminton while the lever has been moved away by hand, so opening the
        // yard has to set the lever by the game.
        Open("SchoolYard", 0);
        AssertPointsAt("badminton");

        void AssertPointsAt(string game) => Assert.Equal(At($"game-lever/{game}").Y, At("game-lever/steps/lever").Y, 0.05f);
    }

    [Fact]
    public void ThreeQuickTapsComeBackToTheFirstGame()
    {
        Open("SchoolYard", 0);
        // The taps follow after 0.2 seconds, not the 1.5 given elsewhere, so each must count from
        // the game just chosen even if the lever has not come to rest. The third leads back to
        // volleyball.
        for (var tap = 0; tap < 3; tap++) finger.Tap(At("game-lever/badminton")).Rest(0.2f);
        Assert.Equal(WFCSchoolGamesManager.SchoolGames.VolleyBall, The<WFCSchoolGamesManager>("net").currentGame);
    }

    [Fact]
    public void AVolleyballFliesOnTheNextDay()
    {
        Open("SchoolYard", 0);
        var (left, right) = (Person("pupil-with-glasses"), Person("teacher"));
        BringIn(right, At("right-player"));
        Carry(left, At("left-player"));
        // Somebody has brought one along.
        var own = Resources.Get<Template>("home/things/volleyball")!.Copy(new Vector3(left.WorldPositionX, 1, 0)).First<WFDraggableObject>()!;
        left.socketData.rightHand!.Receive(own);
        for (var day = 1; day <= 3; day++)
        {
            stage.Wait(1);
            // Pupil and ball are looked up again each day. Assert.Single also fails if the night
            // has lost the ball or doubled it.
            var hand = Person("pupil-with-glasses").socketData.rightHand!;
            var ball = Assert.Single(hand.DraggablesList);
            Assert.True(Flies(() => ball.Transform));
            // The next day begins elsewhere.
            Open("Corridor");
            // Go enters the yard within the day that Open has just begun in the corridor. A second
            // Open would begin yet another day, in the yard.
            Go("SchoolYard", 0);
        }
    }

    /// <summary>Gives one of them the glove, and the other, who is returned, the bat.</summary>
    WFECharacterController BeginBaseball()
    {
        // Only the batter is moved, to 1.8 right of the glove, and this must happen while the
        // glove still lies in its place. The catcher plays from where he stands.
        var (batter, catcher) = (Person("teacher"), Person("pupil-with-glasses"));
        BringIn(batter, At("baseball-glove") + new Vector2(1.8f, 0));
        batter.socketData.leftHand!.Receive(The<WFDraggableObject>("baseball-bat"));
        catcher.socketData.rightHand!.Receive(The<WFDraggableObject>("baseball-glove"));
        return batter;
    }

    [Fact]
    public void EveryThirdHitBreaksTheWindow()
    {
        Open("SchoolYard", 0.5f);
        BeginBaseball();
        for (var day = 1; day <= 2; day++)
        {
            var (window, within) = (The<SpriteDisplay>("schoolhouse/window"), The<SpriteDisplay>("broken-window"));
            Assert.False(window.Enabled);
            // Both displays stand for the damage: hidden at first, shown after 13 seconds of play,
            // and hidden again another 59 later, 72 in all. Day 2 does not call BeginBaseball, so
            // the new break proves that the two played on.
            stage.Wait(13);
            Assert.True(window.Enabled && within.Enabled);
            if (day == 2) break;
            stage.Wait(59);
            Assert.False(window.Enabled || within.Enabled);
            Open("SchoolYard", 0.5f);
        }
    }

    [Fact]
    public void NobodyThrowsABallIntoTheTray()
    {
        Open("SchoolYard", 0.5f);
        var batter = BeginBaseball();
        stage.Wait(0.5f);
        var ball = SportsThing.Part(The<Transform>("baseball-glove").Object, "ball")!.Object.First<SpriteDisplay>()!;
        Assert.True(ball.Enabled);
        ShowTray(batter.GetGroupString());
        // Lift leaves the finger pressed with the batter on it, which is why the next line moves
        // and lets go without a Down.
        Lift(batter);
        finger.Move(new(batter.WorldPositionX, -1)).Rest(0.2f).Up().Rest(1);
        // Checked as a pair: the batter has to have landed in the tray, or a hidden ball would say
        // nothing about it.
        Assert.Equal((true, false), (batter.IsInMenu(), ball.Enabled));
    }
}
