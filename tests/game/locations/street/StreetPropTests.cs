using Wrenfold.Custom.Street;

namespace Wrenfold.Tests;

public sealed class StreetPropTests() : InPlace("street")
{
    static WFDraggableObject Mask => Scenes.All<WFCStreetMask>()[0].GetObject<WFDraggableObject>()!;

    void SeatAndMask()
    {
        Open("DentistOffice", 0.4f);
        Carry(Person("dentist"), At("rabbit-chair/lap"));
        var face = Person("dentist").socketData.mask!;
        Carry(Mask, face.WorldPosition);
        Assert.Equal(face, Mask.CurrentSocketParent);
    }

    [Fact]
    public void TheMaskWaitsForWhoeverSitsThere()
    {
        SeatAndMask();
        finger.Tap(Person("dentist").socketData.outfit!.Collider!.Bounds.Centre.Flat()).Rest(1);
        Assert.Equal(Person("dentist").socketData.mask, Mask.CurrentSocketParent);
        // Out of view, and back.
        Go("Library");
        Assert.Equal("hook", Mask.CurrentSocketParent!.Name);
        Assert.True(Scenes.All<WFCStreetMask>()[0].lastWearer.IsAssigned(), "forgot");
        Go("DentistOffice", 0.4f);
        Assert.True(Mask.CurrentSocketParent == Person("dentist").socketData.mask, $"{Scenes.All<WFCStreetMask>()[0].lastWearer.IsAssigned()} {Person("dentist").IsInMenu()} {Person("dentist").WorldPositionX} {Person("dentist").DraggableObject.HaveASocketParent()}");
        // And the next day.
        Open("DentistOffice", 0.4f);
        stage.Wait(1);
        Assert.Equal(Person("dentist").socketData.mask, Mask.CurrentSocketParent);
        // Whoever only looked away finds it as it was.
        World.Pause(true);
        World.Pause(false);
        stage.Wait(1);
        Assert.Equal(Person("dentist").socketData.mask, Mask.CurrentSocketParent);
        // The next day may begin in another room.
        Open("Library");
        stage.Wait(1);
        Go("DentistOffice", 0.4f);
        Assert.Equal(Person("dentist").socketData.mask, Mask.CurrentSocketParent);
        Carry(Person("dentist"), At("rabbit-chair") + new Vector2(3, -1));
        Assert.Equal("hook", Mask.CurrentSocketParent!.Name);
        // Nobody who stands gets it.
        Carry(Mask, Person("dentist").socketData.mask!.WorldPosition);
        Assert.Equal("hook", Mask.CurrentSocketParent!.Name);
    }

    [Fact]
    public void EachTicketHasItsNumber()
    {
        Open("Dentist Waiting Room", 0);
        for (var number = 1; number <= 9; number++)
        {
            finger.Tap(The<WFClickableObject>("number-snail/button")).Rest(0.8f);
            finger.Drag(The<WFCStreetTicketMachineSpawner>("number-snail/slot"), At("number-snail") + new Vector2(2 + number * 0.3f, -0.8f)).Rest(1);
            Assert.Contains(Scenes.All<WorldText>(), text => text.Object.Path.Contains("number-ticket") && text.Text == $"{number}");
        }
        // Without the button nothing comes.
        finger.Tap(At("number-snail/slot")).Rest(1);
        Assert.DoesNotContain(Scenes.All<WorldText>(), text => text.Object.Path.Contains("number-ticket") && text.Text == "10");
    }

    [Theory, InlineData(false), InlineData(true)]
    public void ATrickEndsOnTheRamp(bool closed)
    {
        Open("SkateShop", 0.2f);
        var board = Thing("skateboard");
        Carry(Person("skater"), board.WorldPosition + new Vector2(0, 0.3f));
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
        board = Scenes.All<WFDraggableObject>().Find(one => one.Name == "skateboard" && one.Object.FirstBelow<WFECharacterController>() != null)!;
        stage.Wait(1);
        Assert.Equal(0, board.Transform.Angles.Z % 360, 1f);
        Assert.InRange((board.WorldPosition - At("half-pipe")).Y, 0, 1);
        // It can be had again.
        Carry(board, At("half-pipe") + new Vector2(-0.5f, 0.4f));
        Assert.Equal(1, The<WFSocket>("half-pipe/trick").Count);

        float Soles() => WFUtilities.CalculateBoundsFromRenderers(Person("skater").Object).yMin - board.WorldPositionY;
    }

    /// <summary>Whoever stands before the ramp hides its middle, and a finger may meddle in the air.</summary>
    [Theory, InlineData(0), InlineData(1.1f), InlineData(2.1f)]
    public void NoTrickEndsOnTheFloor(float tapped)
    {
        Open("SkateShop", 0.2f);
        var board = Thing("skateboard");
        Carry(Person("skater"), board.WorldPosition + new Vector2(0, 0.3f));
        Person("granny-on-wheels").DraggableObject.WorldPositionX = At("half-pipe").X;
        finger.Drag(board, At("half-pipe") + new Vector2(2.6f, 1.2f));
        stage.WaitUntil(() => The<WFSocket>("half-pipe/trick").Count == 1);
        stage.Wait(tapped);
        if (tapped > 0) finger.Tap(board.WorldPosition + board.Transform.Up * 0.15f);
        stage.Wait(8);
        Assert.Equal(At("half-pipe/bottom").Y, board.Physics.SupportCollider!.Bounds.Bottom, 0.05f);
    }

    [Fact]
    public void ABoardThatLiesInTheRampCanBeRidden()
    {
        Open("SkateShop", 0.35f);
        var board = The<WFDraggableObject>("place-1/Deck");
        Thing("skateboard").WorldPositionX += 5;
        Carry(board, At("half-pipe") + new Vector2(0.1f, 0.9f));
        Carry(Person("skater"), board.WorldPosition + new Vector2(0, 0.3f));
        Assert.Equal(1, The<WFSocket>("half-pipe/trick").Count);
        Assert.Equal(board, Person("skater").Object.FirstAbove<WFESkateboard>()?.GetObject<WFDraggableObject>());
    }

    [Theory, InlineData("Restaurant", 1, "noodle-window"), InlineData("FlatBedroom", 0, "bedroom-pane")]
    public void CurtainsStayDrawnOvernight(string room, float share, string window)
    {
        Open(room, share);
        finger.Tap(At(window) + new Vector2(1.2f, 1.5f)).Rest(0.3f);
        Open(room, share);
        Assert.True(The<Transform>($"{window}/front/closed").Object.Active);
        // Now there is cloth in the middle as well.
        finger.Tap(At(window) + new Vector2(-0.3f, 1)).Rest(0.3f);
        Assert.False(The<Transform>($"{window}/front/closed").Object.Active);
    }

    /// <summary>The awning would hide their head, and the wall whoever rolls on.</summary>
    [Fact]
    public void NobodyRidesABoardInAShopWindow()
    {
        Open("StreetFront", 0.6f);
        var (painter, board) = (Person("street-painter"), Thing("skateboard"));
        Carry(painter, board.WorldPosition + new Vector2(0, 0.3f));
        Assert.NotNull(painter.Object.FirstAbove<WFESkateboard>());
        Carry(board, At("book-house/window-sill") + new Vector2(0, 0.3f));
        Assert.Equal("window-sill", board.Object.Parent?.Name);
        Assert.Null(painter.Object.FirstAbove<WFESkateboard>());
        Carry(painter, board.WorldPosition + new Vector2(0, 0.3f));
        Assert.Null(painter.Object.FirstAbove<WFESkateboard>());
    }

    /// <summary>Beside it they would fly past the ramp, and come down on its wall.</summary>
    [Theory, InlineData(-2.3f), InlineData(2.3f)]
    public void ATrickBeginsAndEndsInTheMiddleOfTheRamp(float x)
    {
        Open("SkateShop", 0.2f);
        var board = Thing("skateboard");
        Carry(Person("skater"), board.WorldPosition + new Vector2(0, 0.3f));
        finger.Drag(board, At("half-pipe") + new Vector2(x, 0.4f));
        var trick = The<WFSocket>("half-pipe/trick");
        stage.WaitUntil(() => trick.Count == 1);
        stage.Wait(0.3f);
        Assert.Equal(trick.WorldPosition.X, board.WorldPositionX, 0.05f);
        stage.WaitUntil(() => trick.Count == 0);
        Assert.Equal(At("half-pipe").X, board.WorldPositionX, 0.3f);
    }

    [Fact]
    public void WhoeverEndsATrickUnseenIsInTheTray()
    {
        Open("SkateShop", 0.2f);
        var board = Thing("skateboard");
        Carry(Person("skater"), board.WorldPosition + new Vector2(0, 0.3f));
        finger.Drag(board, At("half-pipe") + new Vector2(0.5f, 0.4f));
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
        The<WFSocket>("half-pipe/trick").OnReceivedObject += (_, ridden) => riders.Add(ridden.Object.FirstBelow<WFECharacterController>()!.Name);
        var (board, deck) = (Thing("skateboard"), The<WFDraggableObject>("place-1/Deck"));
        GetOn(board, "skater");
        finger.Drag(board, At("half-pipe") + new Vector2(1.5f, 0.4f)).Rest(6);
        deck.CurrentSocketParent!.Remove(deck);
        deck.WorldPosition = At("half-pipe") + new Vector2(-1.5f, 0.6f);
        deck.BeginDrop();
        GetOn(deck, "restaurant-cook");
        stage.Wait(12);
        Assert.Equal(["skater", "restaurant-cook"], riders);

        // The next one on the same board has a turn, too.
        deck.Object.FirstBelow<WFSocket>()!.DiscardAll();
        GetOn(deck, "restaurant-cook");
        stage.Wait(12);
        Assert.Equal(["skater", "restaurant-cook", "restaurant-cook"], riders);
        finger.Tap(board.WorldPosition + new Vector2(0, 0.15f)).Rest(12);
        Assert.Equal("skater", riders[^1]);
        Assert.Equal(4, riders.Count);

        void GetOn(WFDraggableObject wheels, string who)
        {
            stage.Wait(0.5f);
            Person(who).PullOutFromMenu();
            Person(who).DraggableObject.CurrentSocketParent?.Remove(Person(who).DraggableObject);
            Assert.True(wheels.Object.FirstBelow<WFSocket>()!.Receive(Person(who).DraggableObject));
        }
    }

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
        Open("SkateShop", 0.2f);
        var board = Thing("skateboard");
        Carry(Person("skater"), board.WorldPosition + new Vector2(0, 0.3f));
        finger.Down(board).Rest(0.3f).Move(At("half-pipe") + new Vector2(x - 2, 0.6f)).Move(At("half-pipe") + new Vector2(x, 0.25f)).Rest(0.2f).Up().Rest(6);
        Assert.InRange(board.WorldPositionY - At("half-pipe").Y, -2, 0.3f);
    }

    [Fact]
    public void ABoardFromTheRailIsRidden()
    {
        Open("SkateShop", 0.7f);
        var board = The<WFDraggableObject>("place-1/Deck");
        Carry(board, At("board-rail") + new Vector2(0, -4.5f));
        Carry(Person("skater"), board.WorldPosition + new Vector2(0, 0.3f));
        Assert.Equal("rider", Person("skater").DraggableObject.CurrentSocketParent?.Name);
    }

    [Fact]
    public void ABoardRollsAndHumsNoLongerThanItIsSeen()
    {
        Open("SkateShop", 0.2f);
        var board = Thing("skateboard");
        Carry(Person("skater"), board.WorldPosition + new Vector2(0, 0.3f));
        Cameras.GoToRoom("SkateShop", 1, 0);
        board.WorldPosition = new(Cameras.currentRoom!.rightLimit - 5, 1);
        stage.Wait(0.3f);
        var wheels = board.WorldPosition + new Vector2(0, 0.15f);
        finger.Drag(wheels, wheels + new Vector2(1.2f, 3)).Rest(0.1f);
        Cameras.GoToRoom("Dentist Waiting Room", 0, 0);
        stage.Wait(2);
        Assert.Null(Heard("skateboard"));
    }

    [Fact]
    public void WhoeverGrewInTheSeatStaysLarge()
    {
        Open("Dentist Waiting Room", 0.2f);
        BringIn(Person("skater"), At("growing-seat/seat"));
        var size = Person("skater").DraggableObject.Scale;
        Assert.True(size.X > 1, $"{size}");
        Open("Dentist Waiting Room", 0.2f);
        stage.Wait(1);
        Assert.Equal(size, Person("skater").DraggableObject.Scale);
    }

    [Fact]
    public void WhoeverComesBackOnTheScooterUnseenIsInTheTray()
    {
        Open("SkateShop", 1);
        finger.Tap(At("motor-scooter") + new Vector2(-0.5f, 0.35f)).Rest(0.5f);
        Cameras.GoToRoom("SkateShop", 0, 0);
        stage.Wait(12);
        Assert.True(Person("neighbour-in-slippers").IsInMenu());
    }

    [Theory, InlineData(false), InlineData(true)]
    public void TheScooterComesHomeWithItsRider(bool closed)
    {
        Open("SkateShop", 1);
        var home = At("motor-scooter");
        finger.Tap(At("motor-scooter") + new Vector2(-0.5f, 0.35f)).Rest(3);
        Assert.NotEqual(home, At("motor-scooter"));
        if (closed) Open("SkateShop", 1);
        else stage.Wait(12);
        Assert.Equal(home.X, At("motor-scooter").X, 0.01f);
        Assert.Equal(1, The<WFSocket>("motor-scooter/seat").Count);
        if (!closed) TurnOff();
        finger.Tap(At("motor-scooter") + new Vector2(-0.5f, 0.35f)).Rest(3);
        Assert.NotEqual(home, At("motor-scooter"));

        // Its motor runs until then.
        void TurnOff()
        {
            Assert.NotNull(Heard("scooter"));
            finger.Tap(At("motor-scooter") + new Vector2(-0.5f, 0.35f)).Rest(3);
            Assert.Null(Heard("scooter"));
            Assert.False(The<Transform>("motor-scooter/headlight").Object.Active);
            Assert.Equal(home.X, At("motor-scooter").X, 0.01f);
        }
    }
}
