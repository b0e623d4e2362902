namespace Wrenfold.Tests;

/// <summary>The machines of the arcade, at each moment in which a day can end.</summary>
public sealed class ArcadeTests() : InPlace("mall")
{
    void Open(float share) => Open("Arcade", share);

    static WFCMallClawMachine Machine => The<WFCMallClawMachine>("claw-machine");

    static List<WFDraggableObject> Prizes => Machine.output!.Object.AllBelow<WFDraggableObject>();

    static Sprite? Toy(WFDraggableObject ball) => ball.Object.First<WFEBallWithToy>()!.toySprite!.Sprite;

    void Press() => finger.Tap(The<WFClickableObject>("claw-machine/button"));

    [Fact]
    public void EachPressBringsAnotherToy()
    {
        Open(0.5f);
        stage.Wait(1);
        var toys = new HashSet<Sprite?>();
        for (var press = 1; press <= 9; press++)
        {
            var highest = Machine.items.Max(static ball => ball.WorldPositionY);
            var last = Prizes.SingleOrDefault();
            Press();
            // One that is pressed while it works plays on.
            stage.Wait(2);
            Press();
            stage.Wait(6);
            var prize = Assert.Single(Prizes);
            Assert.NotSame(last, prize);
            Assert.True(toys.Add(Toy(prize)));
            Assert.DoesNotContain(prize, Machine.items);
            if (last != null) Assert.InRange(last.WorldPositionY, 0, 1.8f);
        }
    }

    [Fact]
    public void WhatWasWonStaysUntilTheMachineRunsDry()
    {
        Open(0.5f);
        stage.Wait(1);
        Press();
        stage.Wait(7);
        var first = Prizes.Single();
        finger.Tap(first);
        var presses = 1;
        for (; presses < 30 && !Machine.items.Contains(first); presses++)
        {
            Machine.clickable!.SimulatePointerDown(default);
            stage.Wait(10);
        }
        Assert.InRange(presses, 18, 20);
        Assert.Equal(7, Machine.items.Count);
    }

    [Fact]
    public void APrizeThatWentToAnotherPlaceDoesNotLeaveTheMachineDry()
    {
        Open(0.5f);
        stage.Wait(1);
        Press();
        stage.Wait(7);
        Prizes.Single().Object.RemoveNow();
        // Nor does it take the next one out of a friend's hand.
        Press();
        stage.Wait(7);
        var (kept, hand) = (Prizes.Single(), Person("gamer").socketData.rightHand!);
        Assert.True(hand.Receive(kept));
        for (var presses = 0; presses < 25; presses++)
        {
            Machine.clickable!.SimulatePointerDown(default);
            stage.Wait(10);
        }
        Assert.Equal(7, Machine.items.Count);
        Assert.Same(kept, hand.FirstChild);
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.8f)]
    [InlineData(1.7f)]
    [InlineData(2.2f)]
    [InlineData(3.2f)]
    [InlineData(4.2f)]
    [InlineData(4.7f)]
    [InlineData(5.8f)]
    public void WhoeverPressedHasWonWhenTheDayEndsMeanwhile(float seconds)
    {
        Open(0.5f);
        stage.Wait(1);
        var rest = Claw();
        Press();
        stage.Wait(seconds);
        // A tap squeezes the whole machine for a moment, in which the game is closed.
        finger.Tap(Machine.WorldPosition + new Vector2(-1.3f, 0.5f)).Rest(0.1f);
        Assert.NotEqual(Vector3.One, Machine.Transform.LocalScale);
        for (var day = 2; day <= 3; day++)
        {
            Open(0.5f);
            stage.Wait(1);
            Assert.Equal(rest, Claw());
            var won = Assert.Single(Scenes.All<WFEBallWithToy>().FindAll(static ball => !Machine.items.Contains(ball.Object.First<WFDraggableObject>()!)));
            Assert.All(Machine.items, static ball => Assert.False(ball.Physics.DraggableCollider!.Enabled));
            if (day == 2) continue;

            // It can be carried off and opened, and the next one comes.
            var ball = won.Object.First<WFDraggableObject>()!;
            Carry(ball, Machine.WorldPosition + new Vector2(3, -0.9f));
            Assert.InRange(ball.WorldPositionX, Machine.WorldPositionX + 2.9f, Machine.WorldPositionX + 3.1f);
            finger.Tap(ball).Rest(0.5f);
            Assert.True(won.isToy);
            Press();
            stage.Wait(7);
            Assert.Single(Prizes);
        }

        static (Vector2, Vector2, float, Vector3) Claw() => (Machine.claw.body!.Position.Flat(), Machine.claw.head!.Position.Flat(), Machine.claw.rightHook!.Angles.Z, Machine.claw.rod!.LocalScale);
    }

    static WFCMallPhotoBooth Booth => The<WFCMallPhotoBooth>("photo-booth");

    static List<WFDraggableObject> Photos => Scenes.All<WFDraggableObject>().FindAll(static one => one.Object.Has<WFETextureSaver>());

    /// <summary>Pulls the curtain to one side, by its edge.</summary>
    void Pull(bool shut)
    {
        var curtain = The<WFECurtainSliding>("photo-booth/curtain");
        var edge = curtain.WorldPosition + new Vector2(0.3f, 0);
        finger.Down(edge).Rest(0.1f).Move(edge + new Vector2(shut ? 2.4f : -2.4f, 0), 0.8f).Up();
    }

    /// <summary>How much of a photograph somebody covers.</summary>
    static float Seen(WFDraggableObject photo)
    {
        var pixels = photo.Sprites!.MainSprite!.Sprite!.Texture.Pixels.ToArray();
        return (float)pixels.Count(static pixel => pixel.R < 128) / pixels.Length;
    }

    [Theory]
    [InlineData(1.3f)]
    [InlineData(2.5f)]
    [InlineData(5)]
    public void WhoeverSitsBehindTheCurtainIsOnThePhotographAlsoTomorrow(float seconds)
    {
        Open(1);
        var seat = The<WFSocket>("photo-booth/cabin/seat");
        var clown = seat.FirstChild!;
        Carry(clown, Booth.WorldPosition + new Vector2(-4, -0.9f));
        Assert.Null(seat.FirstChild);
        // A little beside the middle, as children do.
        Carry(clown, seat.WorldPosition + new Vector2(-0.4f, 0.2f));
        Assert.Same(clown, seat.FirstChild);
        // With an open curtain nothing happens.
        Pull(shut: false);
        stage.Wait(2);
        Assert.Empty(Photos);
        // Without a window all pictures are dark, and so would be the wall behind them.
        The<SpriteDisplay>("photo-booth/cabin").Enabled = false;
        Pull(shut: true);
        stage.Wait(seconds);
        var seen = Seen(Assert.Single(Photos));
        Assert.InRange(seen, 0.1f, 0.9f);

        Open(1);
        var photo = Assert.Single(Photos);
        Assert.Equal(0, Vector2.Distance(Booth.moveTo, photo.WorldPosition), 0.001f);
        Assert.Equal(seen, Seen(photo), 0.05f);
        var place = Booth.moveTo + new Vector2(1.4f, 1);
        Carry(photo, place);

        Open(1);
        photo = Assert.Single(Photos);
        Assert.Equal(0, Vector2.Distance(place, photo.WorldPosition), 0.02f);
        Assert.Equal(seen, Seen(photo), 0.05f);

        // Nobody, no photograph.
        Pull(shut: false);
        Carry(The<WFSocket>("photo-booth/cabin/seat").FirstChild!, Booth.WorldPosition + new Vector2(-4, -0.9f));
        Pull(shut: true);
        stage.Wait(3);
        Assert.Single(Photos);
    }

    [Fact]
    public void FriendsMoveTogetherForTheCamera()
    {
        Open(1);
        var seat = The<WFSocket>("photo-booth/cabin/seat");
        Carry(The<WFDraggableObject>("gamer"), seat.WorldPosition + new Vector2(0.2f, 0.3f));
        for (var day = 1; day <= 2; day++)
        {
            seat = The<WFSocket>("photo-booth/cabin/seat");
            var (clown, gamer) = (The<WFDraggableObject>("blue-clown"), The<WFDraggableObject>("gamer"));
            Assert.Equal([clown, gamer], seat.DraggablesList);
            Assert.Equal((-0.45f, 0.45f), (clown.LocalPositionX, gamer.LocalPositionX));
            Open(1);
        }
        seat = The<WFSocket>("photo-booth/cabin/seat");
        Carry(The<WFDraggableObject>("blue-clown"), seat.WorldPosition + new Vector2(-4, -1.6f));
        Assert.Equal(0, Assert.Single(seat.DraggablesList).LocalPositionX, 0.01f);
    }

    [Fact]
    public void ThreeFriendsAllShowTheirFacesToTheCamera()
    {
        Open(1);
        Resources.Get<Template>("people/child-girl")!.Copy((Booth.WorldPosition + new Vector2(-3.5f, -1)).At(0));
        stage.Wait(1.5f);
        foreach (var name in new[] { "gamer", "child-girl(Clone)" }) Carry(name, The<WFSocket>("photo-booth/cabin/seat").WorldPosition + new Vector2(0.2f, 0.3f));
        for (var day = 1; day <= 2; day++)
        {
            var lens = The<Camera>("photo-booth/lens");
            var friends = The<WFSocket>("photo-booth/cabin/seat").DraggablesList.OrderBy(static one => one.WorldPositionX).ToList();
            Assert.Equal(3, friends.Count);
            Assert.True(friends[1].SortingOrder < Math.Min(friends[0].SortingOrder, friends[2].SortingOrder));
            var mouths = friends.ConvertAll(static one => one.Object.First<WFECharacterController>()!.socketData.mouth!.WorldPosition);
            Assert.All(mouths, mouth => Assert.InRange(MathF.Abs(mouth.X - lens.Transform.Position.X), 0, 0.8f));
            Assert.All([mouths[0], mouths[2]], mouth => Assert.InRange(Vector2.Distance(mouth, mouths[1]), 0.7f, 1.6f));
            Open(1);
        }
    }

    /// <summary>A couch answers where it stands, and not where its first guest had the head.</summary>
    [Fact]
    public void NobodyTouchesTheCouchOnTheWallAboveIt()
    {
        Open(1);
        Assert.NotSame(The<WFClickableObject>("arcade-couch"), Cameras.GetObjectAtPosition(At("arcade-couch") + new Vector2(1.2f, 2.6f)));
    }

    [Fact]
    public void TheShutterDrawsTheCurtainAndOpensItAgain()
    {
        Open(1);
        for (var count = 1; count <= 2; count++)
        {
            finger.Tap(The<WFClickableObject>("photo-booth/shutter")).Rest(4);
            Assert.Equal(count, Photos.Count);
            Assert.True(The<WFECurtainSliding>("photo-booth/curtain").Scale.X < 0.3f);
        }
    }

    [Fact]
    public void TheStickSteersTheRocketToAStarAndLeavesTheRoomWhereItIs()
    {
        Open(1);
        var flight = The<StarFlight>("sky-bear");
        var (star, view) = (flight.stars[0].Transform, Cameras.CameraTransform!.Position);
        var place = star.LocalPosition;
        var stick = flight.stick!.Transform.Position.Flat();
        finger.Down(stick).Move(stick + new Vector2(1, 0)).Rest(2).Up().Rest(1);
        Assert.Equal(flight.reach.X, flight.rocket!.LocalPosition.X, 0.01f);
        Assert.NotEqual(place, star.LocalPosition);
        Assert.Equal(1, star.LocalScale.X, 0.01f);
        Assert.Equal(view, Cameras.CameraTransform.Position);

        // Whoever stands before the stick is picked up alone.
        var (gamer, course) = (The<Creature>("gamer"), flight.rocket.LocalPosition);
        finger.Drag(gamer.GetObject<WFDraggableObject>()!, stick).Rest(1);
        finger.Drag(stick, stick - new Vector2(3, 0)).Rest(1);
        Assert.Equal(stick.X - 3, gamer.WorldPositionX, 1f);
        Assert.Equal(course, flight.rocket.LocalPosition);

        finger.Tap(flight.button!).Rest(0.8f);
        Assert.Equal(0, flight.picture!.LocalAngles.Z, 0.01f);
        finger.Down(flight.button!).Rest(1);
        Assert.NotEqual(0, flight.picture.LocalAngles.Z, 1f);
    }

    [Fact]
    public void AFriendFromThePhotoBoothStaysInTheTrayWhenAnotherIsTakenOut()
    {
        Open("Arcade");
        var seat = The<WFSocket>("photo-booth/cabin/seat");
        Go("Arcade", Cameras.currentRoom!.ShareOf(seat.WorldPositionX));
        foreach (var name in (string[])["mother", "granny"]) BringIn(Person(name), seat.WorldPosition + new Vector2(0, 0.2f));
        Assert.Equal(2, seat.DraggablesList.Count(one => one.Name is "mother" or "granny"));
        Go("Plaza");
        ShowTray(Person("mother").GetGroupString());
        var height = Person("granny").WorldPositionY;
        Lift(Person("mother"));
        finger.Move(finger.Place with { Y = 3 }).Rest(0.1f);
        Assert.False(Person("mother").IsInMenu());
        Assert.Equal(height, Person("granny").WorldPositionY, 0.01f);
        finger.Up();
    }
}
