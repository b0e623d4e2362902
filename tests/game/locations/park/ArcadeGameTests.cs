/*
 * Plays the booths of the park as a visitor would, with a simulated finger and stage time, and
 * then checks points, tickets, prizes and where things come to rest. A turn starts through a play
 * button and ends by its clock, by a direct stop or by leaving the room; its points become a
 * ticket, and the goat in the ticket hall takes tickets as credit for prizes. Opening a room a
 * second time plays the next day, so objects must be looked up again afterwards. The goat's
 * credit, its tray and the list of basketballs are static, so they are shared beyond a single room
 * object.
 */
namespace Wrenfold.Tests;

/// <summary>The games of the park, from the button to the prize, on each day.</summary>
public sealed class ArcadeGameTests() : InPlace("park")
{
    /// <summary>
    /// Finds sleeping objects too, and throws if the room holds none or more than one of the kind.
    /// </summary>
    static T Only<T>() where T : Component => Scenes.All<T>(inactiveToo: true).Single();

    /// <summary>The goats of an app share their tickets, and would sell for them in the next test.</summary>
    public override void Dispose()
    {
        base.Dispose();
        // The test framework makes and disposes one instance per test, but a static count outlives
        // them all, so it is cleared here.
        WFCFrimble1VendingMachine.ticketCount = 0;
    }

    /// <summary>The machines have put out their balls and tickets by then.</summary>
    protected override void Open(string room, float share = 0.5f)
    {
        base.Open(room, share);
        stage.Wait(3);
    }

    static WFCFrimble1Game Game(string name) => The<WFCFrimble1Game>(name);

    void Begin(WFCFrimble1Game game)
    {
        // Presses the first play button and expects the turn to run at once, without a rest, so a
        // test that goes on from here is surely playing.
        finger.Tap(game.playButtons[0]);
        Assert.True(game.IsPlaying);
    }

    [Fact]
    public void CaughtFruitBecomesATicketAndARecordThatLasts()
    {
        Open("FruitCatch");
        var game = Game("fruit-game");
        var bucket = Only<WFCFrimble1FruitGameBucket>();
        Begin(game);
        // The limit of 5000 frames keeps a turn that never ends from hanging the test; the check
        // after the loop then fails instead.
        for (var i = 0; i < 5000 && game.IsPlaying; i++)
        {
            // Follows the lowest fruit that gives points and is still above 3.1, where the bucket
            // can yet get under it. What costs points or gives none is left out, and with nothing
            // in the air the result is null and the bucket stays.
            var low = Scenes.All<WFCFrimble1FruitGameItem>().Where(static item => item.PointPrize > 0 && item.Transform.Position.Y > 3.1f).MinBy(static item => item.Transform.Position.Y);
            if (low != null) bucket.SetPosition(low.Transform.Position.X);
            stage.Frames(1);
        }
        stage.Wait(1);
        Assert.False(game.IsPlaying);
        var score = game.points!.CurrentPoints;
        Assert.InRange(score, 5, 60);
        // Nothing was played before in this test, so the first score is also the record.
        Assert.Equal(score, game.highScore!.highScore);

        // One ticket for a turn, and it says what it is worth.
        finger.Tap(game.ticketButtons[0]).Rest(1);
        var ticket = Assert.Single(The<WFSocket>("fruit-game/tally/out").DraggablesList);
        Assert.Equal(game.prize!.TicketCount, WFCFrimble1GameTicket.GetTicketValue(ticket));
        Assert.False(game.ticketButtons[0].Active);
        // The ticket first lies in the opening and then moves on to the holder by itself; the wait
        // covers that way.
        stage.Wait(2);
        Assert.Single(The<WFSocket>("fruit-game/tally/holder").DraggablesList);

        Open("FruitCatch");
        game = Game("fruit-game");
        Assert.Equal(score, game.highScore!.highScore);
        Begin(game);
        // Walking to another room in the middle of a turn has to end it, though nobody stopped the
        // game.
        Go("Moles");
        Assert.False(game.IsPlaying);
    }

    [Fact]
    public void NothingInvitesToPlayDuringATurn()
    {
        Open("FruitCatch");
        var game = Game("fruit-game");
        Assert.True(game.playScreen!.Active);
        Begin(game);
        // A change of room is announced during the turn, which must not bring the inviting screen
        // back over the game.
        Cameras.SendRoomChangedEvent();
        Assert.False(game.playScreen!.Active);
    }

    [Theory]
    [InlineData(-0.94f)]
    [InlineData(0.94f)]
    public void FruitOnTheEdgeOfTheBeakFallsPast(float edge)
    {
        Open("FruitCatch");
        var (game, bucket) = (Game("fruit-game"), Only<WFCFrimble1FruitGameBucket>());
        Begin(game);
        for (var i = 0; i < 600; i++)
        {
            foreach (var item in Scenes.All<WFCFrimble1FruitGameItem>())
                if (item.Transform.Position.Y > 3.3f) item.Transform.Position = item.Transform.Position with { X = bucket.WorldPositionX + edge };
            stage.Frames(1);
        }
        game.StopGame();
        stage.Wait(8);
        Assert.Empty(Scenes.All<WFCFrimble1FruitGameItem>());
    }

    [Fact]
    public void TheCalendarWaitsUntilATurnIsOver()
    {
        Open("FruitCatch");
        var calendar = Only<WFDayReward>();
        var game = Game("fruit-game");
        // The gift is asked for before the turn begins, and has to hold back for as long as the
        // turn runs.
        calendar.BeginDailyGift();
        Begin(game);
        stage.Wait(10);
        Assert.True(game.IsPlaying);
        Assert.False(IsOpen());
        stage.Wait(60);
        Assert.False(game.IsPlaying);
        Assert.True(IsOpen());
        // The calendar grows as it opens, so a width above 0.9 counts as open and anything less as
        // still shut.
        bool IsOpen() => calendar.Transform.LocalScale.X > 0.9f;
    }

    [Fact]
    public void NoTicketIsLostByWalkingOnOrGoingToBed()
    {
        Open("FruitCatch");
        // This turn is broken off by leaving the room, and its ticket must still be there on
        // coming back.
        Begin(Game("fruit-game"));
        Go("Moles");
        Go("FruitCatch");
        // It still looks out of the machine; whoever plays on finds it below.
        Assert.True(Game("fruit-game").ticketButtons[0].Active);
        Assert.Equal(0, Hanging());
        Begin(Game("fruit-game"));
        stage.Wait(1);
        Assert.Equal(1, Hanging());
        // Twelve points are given directly, to get a ticket of a known worth of 3 without catching
        // anything.
        Game("fruit-game").AddPoint(12);
        Game("fruit-game").StopGame();
        stage.Wait(1);
        // The first one makes room for the next.
        Assert.Empty(The<WFSocket>("fruit-game/tally/out").DraggablesList);
        Open("FruitCatch");
        // On the next day too it looks like what it is worth.
        Assert.True(WFCFrimble1GameTicket.TryGetSprite(3, out var look, out _));
        Assert.Same(look, Game("fruit-game").ticketButtons[0].Object.First<SpriteDisplay>()!.Sprite);
        finger.Tap(Game("fruit-game").ticketButtons[0]).Rest(1);
        Assert.Equal(2, Hanging());
        // Counts tickets by name in the strip where they hang below the machine: between 240 and
        // 254 across, and lower than 2.3. One that still looks out of the machine is not among
        // them.
        static int Hanging() => Scenes.All<WFDraggableObject>().Count(static one => one.Name.StartsWith("ticket", StringComparison.Ordinal) && one.WorldPositionX is > 240 and < 254 && one.WorldPositionY < 2.3f);
    }

    [Fact]
    public void TheGoatRemembersItsTicketsAndWhatIsSpentStaysSpent()
    {
        Open("TicketHall", 0.3f);
        // Set while the hall is open, so that the opening after it has to bring the 3 back.
        WFCFrimble1VendingMachine.ticketCount = 3;
        Open("TicketHall", 0.3f);
        Assert.Equal(3, WFCFrimble1VendingMachine.ticketCount);
        // The kite costs all 3 tickets. Another opening must neither give them back nor lose the
        // kite from the tray.
        finger.Tap(The<WFCFrimble1VendingMachineItem>("goat/kite").buttonClickable!).Rest(1);
        Assert.Equal(0, WFCFrimble1VendingMachine.ticketCount);
        Open("TicketHall", 0.3f);
        Assert.Equal(0, WFCFrimble1VendingMachine.ticketCount);
        Assert.Single(WFCFrimble1VendingMachine.ItemOutput!.DraggablesList);
    }

    static WFDraggableObject LooseTicket() =>
        Scenes.All<WFDraggableObject>().First(static one => one.Name.StartsWith("ticket", StringComparison.Ordinal) && one.Object.IsShown && one.WorldPositionY < 1.5f);

    /// <param name="worth">Of the tickets that the goat gets, one after another.</param>
    [Theory]
    [InlineData(new[] { 3 }, 3, 0)]
    [InlineData(new[] { 3, 3 }, 5, 1)]
    [InlineData(new[] { 5, 5 }, 5, 5)]
    public void TheGoatGivesChangeAndSellsPrizes(int[] worth, int credit, int change)
    {
        // Must come before the room is opened, as the goat would otherwise start with what is left
        // in the static count.
        WFCFrimble1VendingMachine.ticketCount = 0;
        Open("TicketHall", 0.3f);
        WFDraggableObject ticket = null!;
        foreach (var value in worth)
        {
            ticket = LooseTicket();
            // The worth is written onto the ticket before it is dragged, because the goat credits
            // what the ticket says when it arrives.
            Assert.True(WFCFrimble1GameTicket.TrySetTicketValue(ticket, value));
            finger.Drag(ticket, The<WFSocket>("head/mouth").WorldPosition).Rest(3);
        }
        Assert.Equal(credit, WFCFrimble1VendingMachine.ticketCount);
        // The change is written onto the last ticket given, so the same variable is read again.
        if (change > 0) Assert.Equal(change, WFCFrimble1GameTicket.GetTicketValue(ticket));

        // A second press waits until the tray is empty.
        var sunglasses = The<WFCFrimble1VendingMachineItem>("goat/sunglasses");
        finger.Tap(sunglasses.buttonClickable!).Rest(0.5f).Tap(sunglasses.buttonClickable!).Rest(0.5f);
        // The glasses cost 2, and of two presses one is paid: a credit of 3 goes to 1 and not
        // below zero.
        Assert.Equal(credit - 2, WFCFrimble1VendingMachine.ticketCount);
        var prize = Assert.Single(WFCFrimble1VendingMachine.ItemOutput!.DraggablesList);
        Carry(prize, new(WFCFrimble1VendingMachine.ItemOutput.WorldPositionX, 0.8f));
        Assert.Empty(WFCFrimble1VendingMachine.ItemOutput.DraggablesList);
        stage.Wait(3);
        // The shelf has to fill up again once the prize is gone, so the place of the glasses holds
        // a new pair.
        Assert.NotNull(sunglasses.spawner!.spawnTargets[0].Object.FirstBelow<WFDraggableObject>());
    }

    [Fact]
    public void SunglassesFromTheGoatAreWorn()
    {
        WFCFrimble1VendingMachine.ticketCount = 2;
        Open("TicketHall", 0.3f);
        finger.Tap(The<WFCFrimble1VendingMachineItem>("goat/sunglasses").buttonClickable!).Rest(1);
        // The prize is taken straight from the tray, and the nose is a socket of the seller that
        // should accept it.
        var (prize, nose) = (WFCFrimble1VendingMachine.ItemOutput!.FirstChild!, Person("ticket-seller").socketData.glasses!);
        Carry(prize, nose.WorldPosition);
        Assert.Same(nose, prize.CurrentSocketParent);
    }

    [Fact]
    public void APrizeThatIsPutBackLiesInAnOpenTray()
    {
        WFCFrimble1VendingMachine.ticketCount = 2;
        Open("TicketHall", 0.3f);
        finger.Tap(The<WFCFrimble1VendingMachineItem>("goat/sunglasses").buttonClickable!).Rest(1);
        var (tray, flap) = (WFCFrimble1VendingMachine.ItemOutput!, WFCFrimble1VendingMachine.Door!);
        // Lifts the prize and lets go of it over the same tray, so it leaves and comes back in one
        // movement.
        Carry(tray.FirstChild!, tray.WorldPosition);
        Assert.Equal(1, tray.Count);
        // The last picture of the flap is the open one and the first is the shut one; the flap
        // follows whether something lies in the tray.
        Assert.Same(flap.sprites[^1], flap.spriteRenderer!.Sprite);
        Carry(tray.FirstChild!, new(tray.WorldPositionX, 0.8f));
        Assert.Equal(0, tray.Count);
        Assert.Same(flap.sprites[0], flap.spriteRenderer.Sprite);
    }

    [Fact]
    public void ATicketIsFoldedOnTheGroundAndNotInAHand()
    {
        Open("TicketHall", 0.1f);
        var (ticket, hand) = (Thing("ticket"), Person("ticket-seller").socketData.rightHand!);
        Carry(ticket, hand.WorldPosition);
        Assert.Same(hand, ticket.CurrentSocketParent);
        var look = ticket.Object.First<WFESpriteManager>()!;
        Assert.Same(look.onDrag, ticket.Sprites!.MainSprite!.Sprite);
        // Let go 2 beside the hand and near the ground, out of reach of the hand, so that the
        // ticket falls and changes its look.
        Carry(ticket, new(hand.WorldPositionX + 2, 0.7f));
        Assert.Same(look.onGround, ticket.Sprites.MainSprite.Sprite);
    }

    [Fact]
    public void ATicketThatIsTakenOutOfTheMouthStaysWhereItIsPut()
    {
        // With 5 the credit is full, so the goat has no room for this ticket and would hand it
        // back.
        WFCFrimble1VendingMachine.ticketCount = 5;
        Open("TicketHall", 0.3f);
        var (ticket, mouth) = (LooseTicket(), The<WFSocket>("head/mouth").WorldPosition);
        // After 1.7 the goat is still busy with the ticket. The second drag takes it away, and the
        // long rest gives any leftover movement of the goat time to pull it back, which it must
        // not do.
        finger.Drag(ticket, mouth).Rest(1.7f).Drag(ticket, new Vector2(mouth.X - 3, 0.7f), 0.2f).Rest(3);
        Assert.InRange(ticket.WorldPositionX, mouth.X - 3.5f, mouth.X - 2.5f);
    }

    [Fact]
    public void BallsComeBackHoweverFastTheyAreThrown()
    {
        Open("Basketball");
        for (var day = 1; day <= 2; day++)
        {
            var game = Game("basketball-game");
            Begin(game);
            var cup = WFCFrimble1Basketball.basketballs[0].defaultPosition;
            // Nine quick throws from the same cup, more than there are balls, so the cup must be
            // refilled between them and balls must return in time.
            for (var i = 0; i < 9; i++) finger.Down(cup).Rest(0.1f).Move(cup + new Vector2(-1.2f, 2.6f), 0.1f).Up().Rest(0.6f);
            Assert.Contains(WFCFrimble1Basketball.basketballs, static ball => ball.IsFlying);
            // Reopened while balls are in the air; the static list has to hold 6 again afterwards,
            // not 12.
            if (day == 1) Open("Basketball");
        }
        stage.Wait(5);
        Assert.Equal(6, WFCFrimble1Basketball.basketballs.Count);
        Assert.All(WFCFrimble1Basketball.basketballs, static ball => Assert.InRange(ball.WorldPositionY, 1.2f, 1.5f));
        // The balls share one place in the cup, so one of them lies exactly there and the others
        // wait in the rack.
        Assert.Single(WFCFrimble1Basketball.basketballs, static ball => Vector2.Distance(ball.WorldPosition, ball.defaultPosition) < 0.01f);
    }

    [Fact]
    public void ABallIsFlickedOutOfTheRackTooAndTheOneInTheCupWaits()
    {
        Open("Basketball");
        Begin(Game("basketball-game"));
        var inCup = WFCFrimble1Basketball.basketballs.Find(static one => one.WorldPosition == one.defaultPosition);
        var inRack = Only<WFCFrimble1BasketballStack>().Object.FirstBelow<WFCFrimble1Basketball>()!;
        // Starts at a ball in the rack instead of the cup. Higher than 3 after half a unit of time
        // proves that it flew.
        finger.Down(inRack.WorldPosition).Rest(0.1f).Move(finger.Place + new Vector2(0, 2.6f), 0.1f).Up().Rest(0.5f);
        Assert.True(inRack.WorldPositionY > 3);
        stage.Wait(4);
        // The thrown ball has to join the rack again, without pushing out the one that waited in
        // the cup.
        Assert.Same(inCup, Assert.Single(WFCFrimble1Basketball.basketballs, static ball => Vector2.Distance(ball.WorldPosition, ball.defaultPosition) < 0.01f));
    }

    [Theory, InlineData(0), InlineData(1)]
    public void ABallComesDownAboutWhereTheFingerLetItGo(int which)
    {
        Open("Basketball");
        var game = (WFCFrimble1BasketballGame)Game("basketball-game");
        Begin(game);
        // The nets move during a turn; they are stopped so that the aim taken below still holds
        // when the ball arrives.
        foreach (var each in game.nets) each.StopMove();
        var net = game.nets[which].WorldPosition;
        var ball = WFCFrimble1Basketball.basketballs.Find(static one => one.WorldPosition == one.defaultPosition)!;
        finger.Down(ball.WorldPosition).Rest(0.1f).Move(net, 0.1f).Up();
        // The first wait lets the ball climb 0.5 over the net and the second catches it coming
        // down, so its way up is not mistaken for the landing.
        stage.WaitUntil(() => ball.WorldPositionY > net.Y + 0.5f);
        stage.WaitUntil(() => ball.WorldPositionY < net.Y + 0.4f);
        Assert.InRange(ball.WorldPositionX, net.X - 0.8f, net.X + 0.8f);
    }

    /// <summary>It would stay there when the giraffe takes the basket away.</summary>
    [Fact]
    public void ATeddyFallsPastTheRimOfABasket()
    {
        Open("Basketball");
        var teddy = Thing("teddy-bear");
        finger.Drag(teddy, At("small-giraffe/rim-left") + new Vector2(0, 1)).Rest(2);
        Assert.InRange(teddy.WorldPositionY, 0, 2);
    }

    [Fact]
    public void AClockWaitsForAThrownBallAndIsGoneWhenTheNextTurnBegins()
    {
        Open("Basketball");
        var (game, clock) = (Game("basketball-game"), Only<WFCFrimble1BasketballClock>().Transform);
        Begin(game);
        // The clock is hidden at scale 0 and grows to 1. The wait ends as soon as it begins to
        // show, with 60 as the limit.
        stage.WaitUntil(() => clock.LocalScale.X > 0, 60);
        stage.Wait(1);
        Assert.Equal(1, clock.LocalScale.X, 0.01f);

        game.StopGame();
        // The second play button is used here, so Begin does not fit. The clock must be gone
        // although no ball has hit it.
        finger.Tap(game.playButtons[1]).Rest(0.5f);
        Assert.True(game.IsPlaying);
        Assert.Equal(0, clock.LocalScale.X, 0.01f);
    }

    [Fact]
    public void ABallThroughTheNetScoresAndOneFromBelowDoesNot()
    {
        Open("Basketball");
        var game = (WFCFrimble1BasketballGame)Game("basketball-game");
        Begin(game);
        foreach (var each in game.nets) each.StopMove();
        var net = The<SpriteDisplay>("giraffe/basket/net");
        var ball = WFCFrimble1Basketball.basketballs.Find(static one => one.WorldPosition == one.defaultPosition)!;
        // Right under the net it flies up before it, and falls through it from above.
        ball.WorldPosition = new(net.Bounds.Centre.X, 1.3f);
        finger.Down(ball.WorldPosition).Rest(0.1f).Move(ball.WorldPosition + new Vector2(0, 3), 0.1f).Up().Rest(0.5f);
        // The ball has passed the net from below by now without a point; the single point comes
        // when it falls back through.
        Assert.Equal(0, game.points!.CurrentPoints);
        stage.Wait(4);
        Assert.Equal(1, game.points.CurrentPoints);
    }

    [Fact]
    public void MolesAreHitOnEachDay()
    {
        Open("Moles", 0.2f);
        // Until somebody plays, all sit below the edges of their holes.
        Assert.All(Scenes.All<WFCFrimble1Mole>(inactiveToo: true), static mole => Assert.InRange(mole.Transform.LocalPosition.Y, -2, -1));
        for (var day = 1; day <= 2; day++)
        {
            var game = Game("mole-game");
            Begin(game);
            var hits = 0;
            for (var i = 0; i < 12; i++)
            {
                stage.Wait(1);
                // There may be no mole up at this moment; the try is then skipped and not counted.
                if (Scenes.All<WFCFrimble1Mole>().Find(static mole => mole.isActive) is not { } mole) continue;
                // Others may stand before its feet.
                var shape = mole.Object.First<Collider>()!.Bounds;
                finger.Tap(new Vector2(shape.Centre.X, shape.Top - 0.2f));
                hits++;
            }
            // The count is of taps, not of sure hits, so it is the upper limit. Fewer points are
            // allowed, as a mole may duck in time, but not fewer than 4.
            Assert.InRange(game.points!.CurrentPoints, 4, hits);
            if (day == 1) Open("Moles", 0.2f);
        }
    }

    [Fact]
    public void AHammerOnTheToadstoolLightsTheWormAndHangsInItsPlaceTheNextDay()
    {
        Open("Moles", 0.9f);
        for (var day = 1; day <= 2; day++)
        {
            var hammer = Only<WFCFrimble1HammerGameHammer>();
            var machine = Only<WFCFrimble1HammerGameMachine>();
            // On the second day this is the real check: the hammer was left at the machine and
            // must hang in its place again.
            Assert.Equal(hammer.defaultPlace.GetTarget<WFSocket>(), hammer.Draggable!.CurrentSocketParent);
            var handle = MiddleOf(hammer.Draggable);
            // Lifts the hammer, swings it 1.2 to the right over the toadstool and lets go, so that
            // it falls on it.
            finger.Down(handle).Rest(0.3f).Move(handle + new Vector2(1.2f, 0.6f), 0.3f).Rest(0.3f).Up().Rest(1.4f);
            Assert.True(machine.score!.IsHit);
            Assert.InRange(Scenes.All<WFCFrimble1HammerGameLight>().Count(static light => light.Object.First<SpriteDisplay>()!.Enabled), 1, 8);
            if (day == 1) Open("Moles", 0.9f);
        }
        stage.Wait(5);
        Assert.False(Only<WFCFrimble1HammerGameMachine>().score!.IsHit);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.1f, 0.3f)]
    [InlineData(0, 0.7f)]
    [InlineData(0.6f, 0.6f)]
    [InlineData(0.8f, -0.6f)]
    public void FromWhereItLiesAfterAHitAHammerStrikesAgain(float right, float up)
    {
        Open("Moles", 0.9f);
        var (hammer, hits) = (Only<WFCFrimble1HammerGameHammer>(), 0);
        hammer.onHitHammer += () => hits++;
        // The first stroke leads from the hook to the toadstool; the other two start where the
        // hammer came to lie, with the offset of the test row. For 0, 0 it is lifted and let go on
        // the spot.
        foreach (var way in (ReadOnlySpan<Vector2>)[new(1.2f, 0.6f), new(right, up), new(right, up)])
        {
            var grip = MiddleOf(hammer.Draggable!);
            finger.Down(grip).Rest(0.5f).Move(grip + way, 0.3f).Rest(0.3f).Up().Rest(2);
        }
        // Exactly one event for each stroke: a bounce may not count twice.
        Assert.Equal(3, hits);
    }

    [Fact]
    public void AHammerThatIsCaughtOnItsWayHomeStillGetsThere()
    {
        Open("Moles", 0.9f);
        var hammer = Only<WFCFrimble1HammerGameHammer>();
        for (var i = 0; i < 2; i++)
        {
            var handle = MiddleOf(hammer.Draggable!);
            // The rest of 0.03 is so short that the second round grips the hammer while it is on
            // its way back, at a handle position measured anew.
            finger.Down(handle).Rest(0.3f).Move(handle + new Vector2(-0.6f, 0.8f), 0.3f).Up().Rest(0.03f);
        }
        stage.Wait(2);
        Assert.Equal(hammer.defaultPlace.GetTarget<WFSocket>(), hammer.Draggable!.CurrentSocketParent);
    }

    [Fact]
    public void TheSnakeRisesWithEachRing()
    {
        Open("RainbowLawn", 0.9f);
        var basket = Only<WFCFrimble1BasketHolder>();
        var lowest = basket.moveTarget!.Position.Y;
        foreach (var ring in new[] { Thing("ring"), Thing("orange-ring") }) Carry(ring, basket.WorldPosition + new Vector2(0, 2.2f), 3);
        // The levels are indexed by the number of rings, so two rings mean level 2.
        Assert.Equal(basket.targetLevels[2].Y, basket.moveTarget.Position.Y, 0.001f);
        Carry(basket.sockets[0].FirstChild!, basket.WorldPosition + new Vector2(-3, -0.6f), 2);
        // The lowest ring is taken, and the upper one must slide down into the first socket while
        // the snake stays above its starting height.
        Assert.True(basket.moveTarget.Position.Y > lowest && basket.sockets[0].Count == 1);
    }

    [Fact]
    public void ARingLetGoBeforeTheFaceOfTheSnakeFallsToItsNeck()
    {
        Open("RainbowLawn", 0.9f);
        var basket = Only<WFCFrimble1BasketHolder>();
        // At 1.86 the ring is let go lower than the 2.2 of the other tests, before the face, and
        // must still end in the lowest socket.
        Carry(Thing("ring"), basket.WorldPosition + new Vector2(0, 1.86f), 3);
        Assert.Equal([1, 0, 0, 0], basket.sockets.Select(static place => place.Count));
    }

    [Fact]
    public void ACrownOnTheRimOfTheBasketShowsBeforeTheRings()
    {
        Open("RainbowLawn", 0.9f);
        var basket = Only<WFCFrimble1BasketHolder>();
        Carry(Thing("ring"), basket.WorldPosition + new Vector2(0, 2.2f), 3);
        Carry(Thing("crown"), basket.WorldPosition + new Vector2(0, 1.8f), 2);
        // The crown has to be held by the place on the rim and not by a ring socket, and be drawn
        // before the ring.
        Assert.Equal(basket.placement!.Transform, Thing("crown").Transform.Parent);
        Assert.True(WFUtilities.IsAInFront(Thing("crown").SortingGroup, Thing("ring").SortingGroup));
    }

    [Fact]
    public void NoRingIsLostWhenTheLowestOfFourIsTaken()
    {
        Open("RainbowLawn", 0.9f);
        var basket = Only<WFCFrimble1BasketHolder>();
        // Fills the sockets directly with copies of one ring, without the finger, to have all four
        // taken.
        foreach (var place in basket.sockets) Assert.True(place.Receive(Thing("ring").Object.Copy().First<WFDraggableObject>()!));
        stage.Wait(2);
        basket.sockets[0].Remove(basket.sockets[0].FirstChild);
        // Checked without a wait, so the three others must move down in the same call that removes
        // the lowest: 1, 1, 1, 1 becomes 1, 1, 1, 0.
        Assert.Equal([1, 1, 1, 0], basket.sockets.Select(static place => place.Count));
        Assert.Equal(basket.targetLevels[3].Y, basket.moveTarget!.Position.Y, 0.001f);
    }
}
