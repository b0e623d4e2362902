/*
 * Sends boards and riders over the half-pipe and reads from the sockets what happens:
 * half-pipe/trick holds a board for as long as its trick lasts, and a socket below the board holds
 * its rider. Several tests begin with OpenWithRider, drag the board to the ramp and let stage time
 * run until the trick has begun or ended. Nearly every place is given as an offset from the ramp
 * or the board, so moving either in the scene moves the gestures with it. The rest is about places
 * where a board must lie still, carry nobody or fall silent.
 */
namespace Wrenfold.Tests;

/// <summary>Skateboards on the half-pipe, and where else they lie and roll.</summary>
public sealed class SkateboardTests() : InPlace("street")
{
    /// <summary>The skater stands on the board that lies before the ramp.</summary>
    WFDraggableObject OpenWithRider()
    {
        // The skater is let go 0.3 above the board, so that the drop lands on it. Only the board
        // is returned; tests find the rider by name.
        Open("SkateShop", 0.2f);
        var board = Thing("skateboard");
        Carry(Person("skater"), board.WorldPosition + new Vector2(0, 0.3f));
        return board;
    }

    /// <summary>
    /// With true the room is opened again about a second into the trick, and no time is given to it
    /// afterwards: opening alone must have ended it.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void ATrickEndsOnTheRamp(bool closed)
    {
        var board = OpenWithRider();
        // Measured before the trick, as the value that the crouching skater has to match within
        // 0.05.
        var feet = Soles();
        finger.Drag(board, At("half-pipe") + new Vector2(0.5f, 0.4f));
        // Crouching, they stay on the board.
        stage.WaitUntil(() => Person("skater").charState == CharState.Sitting);
        Assert.Equal(feet, Soles(), 0.05f);
        Assert.Equal(1, The<WFSocket>("half-pipe/trick").Count);
        stage.Wait(1);
        if (closed) Open("SkateShop", 0.2f);
        else stage.Wait(4);
        Assert.Equal(0, The<WFSocket>("half-pipe/trick").Count);
        Assert.Equal(CharState.Standing, Person("skater").charState);
        Assert.True(Person("skater").addToMenu);
        // Searched by its rider, so finding it also shows that the skater still stands on a board.
        // Without one the next lines fail.
        board = Scenes.All<WFDraggableObject>().Find(one => one.Name == "skateboard" && one.Object.FirstBelow<WFECharacterController>() != null)!;
        stage.Wait(1);
        // Whole turns count as upright: an angle of 720 leaves 0.
        Assert.Equal(0, board.Transform.Angles.Z % 360, 1f);
        Assert.InRange((board.WorldPosition - At("half-pipe")).Y, 0, 1);
        // It can be had again.
        Carry(board, At("half-pipe") + new Vector2(-0.5f, 0.4f));
        Assert.Equal(1, The<WFSocket>("half-pipe/trick").Count);

        // The lowest drawn edge of the skater, measured from the board, so the result does not
        // change when the two move together.
        float Soles() => WFUtilities.CalculateBoundsFromRenderers(Person("skater").Object).yMin - board.WorldPositionY;
    }

    /// <summary>Whoever stands before the ramp hides its middle, and a finger may meddle in the air.</summary>
    [Theory, InlineData(0), InlineData(1.1f), InlineData(2.1f)]
    public void NoTrickEndsOnTheFloor(float tapped)
    {
        var board = OpenWithRider();
        // She is set there directly, without a drop, exactly at the middle of the ramp where the
        // trick would end.
        Person("granny-on-wheels").DraggableObject.WorldPositionX = At("half-pipe").X;
        finger.Drag(board, At("half-pipe") + new Vector2(2.6f, 1.2f));
        stage.WaitUntil(() => The<WFSocket>("half-pipe/trick").Count == 1);
        // Zero is the case without a tap; the others wait 1.1 or 2.1 seconds from the start of the
        // trick.
        stage.Wait(tapped);
        // The offset follows the board's own upward direction, since it may be turned over in the
        // air at that moment.
        if (tapped > 0) finger.Tap(board.WorldPosition + board.Transform.Up * 0.15f);
        stage.Wait(8);
        // The underside of the board is compared with the bottom of the ramp, so lying on the
        // floor before it would fail.
        Assert.Equal(At("half-pipe/bottom").Y, board.Physics.SupportCollider!.Bounds.Bottom, 0.05f);
    }

    [Fact]
    public void ABoardThatLiesInTheRampCanBeRidden()
    {
        Open("SkateShop", 0.35f);
        var board = The<WFDraggableObject>("place-1/Deck");
        // The loose skateboard is moved 5 units away, which leaves the deck as the board at hand
        // when the skater is dropped.
        Thing("skateboard").WorldPositionX += 5;
        Carry(board, At("half-pipe") + new Vector2(0.1f, 0.9f));
        Carry(Person("skater"), board.WorldPosition + new Vector2(0, 0.3f));
        // Nobody drags the board after the skater got on: mounting it inside the ramp is enough to
        // start the trick.
        Assert.Equal(1, The<WFSocket>("half-pipe/trick").Count);
        Assert.Equal(board, Person("skater").Object.FirstAbove<WFESkateboard>()?.GetObject<WFDraggableObject>());
    }

    /// <summary>The awning would hide their head, and the wall whoever rolls on.</summary>
    [Fact]
    public void NobodyRidesABoardInAShopWindow()
    {
        Open("StreetFront", 0.6f);
        var (painter, board) = (Person("street-painter"), Thing("skateboard"));
        Carry(painter, board.WorldPosition + new Vector2(0, 0.3f));
        // The ride works on the open street, so the nulls below are owed to the window and not to
        // a missed drop.
        Assert.NotNull(painter.Object.FirstAbove<WFESkateboard>());
        Carry(board, At("book-house/window-sill") + new Vector2(0, 0.3f));
        Assert.Equal("window-sill", board.Object.Parent?.Name);
        Assert.Null(painter.Object.FirstAbove<WFESkateboard>());
        // The board shed its rider when it was put down; now the other order is tried, getting on
        // where it already lies.
        Carry(painter, board.WorldPosition + new Vector2(0, 0.3f));
        Assert.Null(painter.Object.FirstAbove<WFESkateboard>());
    }

    /// <summary>Beside it they would fly past the ramp, and come down on its wall.</summary>
    [Theory, InlineData(-2.3f), InlineData(2.3f)]
    public void ATrickBeginsAndEndsInTheMiddleOfTheRamp(float x)
    {
        var board = OpenWithRider();
        finger.Drag(board, At("half-pipe") + new Vector2(x, 0.4f));
        var trick = The<WFSocket>("half-pipe/trick");
        stage.WaitUntil(() => trick.Count == 1);
        stage.Wait(0.3f);
        // Let go 2.3 units to one side, the board must be in line with the trick socket 0.3
        // seconds after the start.
        Assert.Equal(trick.WorldPosition.X, board.WorldPositionX, 0.05f);
        stage.WaitUntil(() => trick.Count == 0);
        // Landing is allowed more play than the start, 0.3 instead of 0.05.
        Assert.Equal(At("half-pipe").X, board.WorldPositionX, 0.3f);
    }

    [Fact]
    public void WhoeverEndsATrickUnseenIsInTheTray()
    {
        var board = OpenWithRider();
        finger.Drag(board, At("half-pipe") + new Vector2(0.5f, 0.4f));
        // The view leaves right after the board is let go, so the trick runs and ends out of
        // sight.
        Go("SkateShop", 1);
        stage.Wait(6);
        Assert.True(Person("skater").IsInMenu());
    }

    /// <summary>Two who stand on the ramp do not take turns for ever.</summary>
    [Fact]
    public void EachRiderShowsOneTrick()
    {
        Open("SkateShop", 0.3f);
        var riders = new List<string>();
        // Writes down the rider's name whenever the ramp takes a board, so the list holds the
        // tricks in their order. A board without a rider would make this throw.
        The<WFSocket>("half-pipe/trick").OnReceivedObject += (_, ridden) => riders.Add(ridden.Object.FirstBelow<WFECharacterController>()!.Name);
        var (board, deck) = (Thing("skateboard"), The<WFDraggableObject>("place-1/Deck"));
        GetOn(board, "skater");
        // Six seconds let the first trick end before the second board reaches the ramp.
        finger.Drag(board, At("half-pipe") + new Vector2(1.5f, 0.4f)).Rest(6);
        // The deck must leave its socket before it is placed by hand; BeginDrop then lets it fall
        // as if a finger had released it.
        deck.CurrentSocketParent!.Remove(deck);
        deck.WorldPosition = At("half-pipe") + new Vector2(-1.5f, 0.6f);
        deck.BeginDrop();
        GetOn(deck, "restaurant-cook");
        // Long enough for further turns, had the two boards kept calling each other; the list must
        // still hold one each.
        stage.Wait(12);
        Assert.Equal(["skater", "restaurant-cook"], riders);

        // The next one on the same board has a turn, too.
        deck.Object.FirstBelow<WFSocket>()!.DiscardAll();
        // The same cook on the same deck counts anew, because the deck was emptied in between.
        GetOn(deck, "restaurant-cook");
        stage.Wait(12);
        Assert.Equal(["skater", "restaurant-cook", "restaurant-cook"], riders);
        // A tap on a board that waits with its rider starts one more trick, the fourth, and the
        // other board must not answer it.
        finger.Tap(board.WorldPosition + new Vector2(0, 0.15f)).Rest(12);
        Assert.Equal("skater", riders[^1]);
        Assert.Equal(4, riders.Count);

        void GetOn(WFDraggableObject wheels, string who)
        {
            stage.Wait(0.5f);
            Person(who).PullOutFromMenu();
            // The person has to be free of the tray and of any socket before the wheels take them;
            // whoever stands in no socket is passed over.
            Person(who).DraggableObject.CurrentSocketParent?.Remove(Person(who).DraggableObject);
            Assert.True(wheels.Object.FirstBelow<WFSocket>()!.Receive(Person(who).DraggableObject));
        }
    }

    /// <summary>
    /// Each row gives where the board is let go, from the ramp's position, and how high its
    /// underside comes to rest. Far out it stays at 2.2; at 3.3 to either side it ends at 0.256,
    /// the same left and right.
    /// </summary>
    [Theory]
    [InlineData(-4.8f, 3, 2.2f)]
    [InlineData(-3.3f, 1.2f, 0.256f)]
    [InlineData(3.3f, 1.2f, 0.256f)]
    [InlineData(3.8f, 1.5f, 2.2f)]
    [InlineData(-4, 2.3f, 2.2f)]
    public void ABoardThatIsLetGoOverTheRampLiesOnIt(float x, float y, float height)
    {
        Open("SkateShop", 0.2f);
        var board = Thing("skateboard");
        Carry(board, At("half-pipe") + new Vector2(x, y));
        Assert.Equal(At("half-pipe").Y + height, board.Physics.SupportCollider!.Bounds.Bottom, 0.05f);
    }

    /// <summary>Where its wall gets steeper.</summary>
    [Theory, InlineData(3.3f), InlineData(3.76f)]
    public void NobodyHangsOnTheWallOfTheRamp(float x)
    {
        var board = OpenWithRider();
        // The board comes from the inside, first to two units left of the target and then outward
        // and down, so for 3.3 it is moved from 1.3 to 3.3. Six seconds give it time to slide.
        finger.Down(board).Rest(0.3f).Move(At("half-pipe") + new Vector2(x - 2, 0.6f)).Move(At("half-pipe") + new Vector2(x, 0.25f)).Rest(0.2f).Up().Rest(6);
        // At most 0.3 above the ramp's position: a board still up on the wall would be higher.
        Assert.InRange(board.WorldPositionY - At("half-pipe").Y, -2, 0.3f);
    }

    [Fact]
    public void ABoardFromTheRailIsRidden()
    {
        Open("SkateShop", 0.7f);
        var board = The<WFDraggableObject>("place-1/Deck");
        Carry(board, At("board-rail") + new Vector2(0, -4.5f));
        Carry(Person("skater"), board.WorldPosition + new Vector2(0, 0.3f));
        // The skater must be in the socket named rider, not merely standing near the board.
        Assert.Equal("rider", Person("skater").DraggableObject.CurrentSocketParent?.Name);
    }

    [Fact]
    public void ABoardRollsAndHumsNoLongerThanItIsSeen()
    {
        var board = OpenWithRider();
        Cameras.GoToRoom("SkateShop", 1, 0);
        // Five units before the right end of the room, so that the board has only a short way to
        // roll.
        board.WorldPosition = new(Cameras.currentRoom!.rightLimit - 5, 1);
        stage.Wait(0.3f);
        var wheels = board.WorldPosition + new Vector2(0, 0.15f);
        finger.Drag(wheels, wheels + new Vector2(1.2f, 3)).Rest(0.1f);
        Cameras.GoToRoom("Dentist Waiting Room", 0, 0);
        stage.Wait(2);
        // Null means that no such sound is playing two seconds after the view went elsewhere.
        Assert.Null(Heard("skateboard"));
    }
}
