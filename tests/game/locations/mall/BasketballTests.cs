namespace Wrenfold.Tests;

/// <summary>The frog of the arcade, which eats basketballs.</summary>
public sealed class BasketballTests() : InPlace("mall")
{
    void Open() => Open("Arcade", 0);

    static WFCMallBasketHoop Frog => Scenes.First<WFCMallBasketHoop>()!;
    static string Score => Frog.rscore!.GetTarget<WorldText>()!.Text;
    static string TimeLeft => Frog.rtime!.GetTarget<WorldText>()!.Text;
    static WFSocket BallTray => Frog.ballArea!;
    static SceneObject Keeper => Frog.cover.sortingGroup!.Object;
    static Vector2 Mouth => Frog.net.transform!.Position.Flat();

    static List<WFDraggableObject> Balls => Scenes.All<WFDraggableObject>().FindAll(static thing => thing.Name == "basketball");

    static WFClickableObject OwnBall => Frog.Object.AllBelow<WFClickableObject>().Find(static ball => ball.Name == "ball-1")!;

    static bool IsIn(SceneObject place, Component ball) => ball.Object.Parent == place;

    void PressButton() => finger.Tap(Frog.button!).Rest(0.6f);

    WFDraggableObject Feed(WFDraggableObject ball, float aside = 0)
    {
        finger.Drag(ball, Mouth + new Vector2(aside, 0.3f));
        return ball;
    }

    [Fact]
    public void BallsWaitInTheKeeperUntilAGameBegins()
    {
        for (var day = 1; day <= 2; day++)
        {
            Open();
            var ball = Feed(Balls[0]);
            stage.Wait(4);
            Assert.True(IsIn(Keeper, ball));

            PressButton();
            Assert.Equal(("0", "60"), (Score, TimeLeft));
            stage.Wait(2);
            Assert.Equal("58", TimeLeft);
            Assert.True(IsIn(BallTray.Object, ball) && IsIn(BallTray.Object, OwnBall));

            finger.Drag(ball, Mouth + new Vector2(0, 0.3f));
            Assert.Equal(1, ball.Scale.X, 0.01f);
            stage.Wait(4);
            Assert.Equal("1", Score);
            Assert.True(IsIn(BallTray.Object, ball));

            // Its time runs out, and what comes now is kept again.
            stage.Wait(56);
            Assert.False(Frog.isActive);
            Assert.Equal(("1", ""), (Score, TimeLeft));
            Feed(ball);
            stage.Wait(4);
            Assert.True(IsIn(Keeper, ball));
            finger.Drag(ball, new Vector2(Mouth.X - 2.6f, 1)).Rest(1);
        }
    }

    [Theory]
    [InlineData(0.5f, 0, "0")]   // too short
    [InlineData(1.7f, 0, "1")]
    [InlineData(1.7f, 3, "1")]
    [InlineData(-1.7f, 0, "1")]  // downwards it flies as high
    public void ASwipeThrowsItsOwnBalls(float up, float aside, string score)
    {
        Open();
        PressButton();
        stage.Wait(2);
        var ball = OwnBall;
        var start = ball.WorldPosition;
        finger.Down(ball).Move(start + new Vector2(aside, up), 0.2f).Up().Rest(4);
        Assert.Equal(score, Score);
        Assert.True(IsIn(BallTray.Object, ball));
        Assert.Equal(start.Y, ball.WorldPositionY, 0.01f);
    }

    [Fact]
    public void BallsLieSideBySide()
    {
        Open();
        var aside = -1.6f;
        foreach (var ball in Balls)
        {
            Feed(ball, aside);
            stage.Wait(1);
            Assert.InRange(ball.WorldPositionX, Keeper.First<Collider>()!.Bounds.Left, Keeper.First<Collider>()!.Bounds.Right);
            aside += 1.6f;
        }
        stage.Wait(4);
        AssertApart(Keeper, 5);

        // A tap lets them hop.
        finger.Tap(OwnBall).Rest(3);
        AssertApart(Keeper, 5);
        PressButton();
        stage.Wait(2);
        AssertApart(BallTray.Object, 5);
    }

    static void AssertApart(SceneObject place, int count)
    {
        var balls = place.AllBelow<Transform>().FindAll(one => IsIn(place, one) && one.Object.First<IInput>() != null);
        Assert.Equal(count, balls.Count);
        balls.Sort(static (a, b) => a.Position.X.CompareTo(b.Position.X));
        for (var i = 1; i < count; i++) Assert.InRange(balls[i].Position.X - balls[i - 1].Position.X, 0.4f * balls[i].LocalScale.X, 9);
    }

    /// <summary>At no moment of its way can a ball be lost over night.</summary>
    [Theory]
    [InlineData(false, 0.1f)]
    [InlineData(false, 0.6f)]
    [InlineData(false, 1.1f)]
    [InlineData(false, 1.9f)]
    [InlineData(true, 0.3f)]
    [InlineData(true, 1)]
    [InlineData(true, 2)]
    [InlineData(true, 2.3f)]
    public void ABallThatFliesWhenTheDayEndsLiesReadyInTheMorning(bool isGame, float moment)
    {
        Open();
        var count = Balls.Count;
        if (isGame) PressButton();
        stage.Wait(1);
        finger.Down(OwnBall).Move(OwnBall.WorldPosition + new Vector2(0.2f, 1.7f), 0.2f).Up();
        Feed(Balls[0], 0.4f);
        stage.Wait(moment);

        Open();
        stage.Wait(1);
        Assert.Equal(count, Balls.Count);
        Assert.False(Frog.isActive);
        Assert.Equal("", TimeLeft);
        var ball = Balls.Find(static one => IsIn(BallTray.Object, one) || IsIn(Keeper, one))!;
        Assert.True(ball.Physics.DraggableCollider!.Works && OwnBall.EventCollider!.Works);

        PressButton();
        stage.Wait(2);
        Feed(ball);
        stage.Wait(4);
        Assert.Equal("1", Score);
        finger.Down(OwnBall).Move(OwnBall.WorldPosition + new Vector2(0, 1.7f), 0.2f).Up().Rest(4);
        Assert.Equal("2", Score);
    }

    /// <summary>Open or shut, the keeper does again what it should on the next day.</summary>
    [Theory]
    [InlineData(0.05f)]
    [InlineData(0.2f)]
    [InlineData(0.5f)]
    [InlineData(3)]
    public void TheKeeperIsShutInTheMorning(float moment)
    {
        Open();
        var shut = Keeper.First<SpriteDisplay>()!.Sprite!.Name;
        finger.Tap(Frog.button!).Rest(moment);
        Open();
        stage.Wait(1);
        Assert.Equal(shut, Keeper.First<SpriteDisplay>()!.Sprite!.Name);
        PressButton();
        Assert.NotEqual(shut, Keeper.First<SpriteDisplay>()!.Sprite!.Name);
        Assert.True(Frog.isActive);
    }

    [Fact]
    public void AHastyFingerOpensTheKeeperOnce()
    {
        Open();
        finger.Tap(Frog.button!).Rest(0.1f).Tap(Frog.button!).Rest(0.6f);
        Assert.True(Frog.isActive);
        Assert.Equal(Frog.cover.openOrder, Frog.cover.sortingGroup!.SortingOrder);
    }
    [Fact]
    public void ABallFromAnotherPlaceIsEatenToo()
    {
        Open();
        var ball = Resources.Get<Template>("grandparents/old-garage/basketball")!.Copy((Mouth - new Vector2(3, 1.5f)).At(0)).First<WFDraggableObject>()!;
        stage.Wait(1);
        Feed(ball);
        stage.Wait(4);
        Assert.True(IsIn(Keeper, ball));
    }
}
