namespace Wrenfold.Tests;

public sealed class RacketTests() : InPlace("beach")
{
    static SceneObject? Ball => Scenes.All<RacketBall>() is [var ball] ? ball.Object : null;

    static void Give(string racket, WFECharacterController person)
    {
        var thing = The<WFDraggableObject>(racket);
        Assert.True(person.socketData.rightHand!.Receive(thing));
    }

    [Fact]
    public void ABallFliesBetweenTwoPlayersAlsoOnTheNextDay()
    {
        Open("Sand", 0.8f);
        Assert.Null(Ball);
        Give("racket", Person("life-guard"));
        stage.Wait(0.5f);
        Assert.NotNull(Ball);
        Give("racket-sky", Person("swimmer-with-red-hair"));
        var (least, most) = Reach();
        Assert.True(most - least > 1);
        // In a hand it would be drawn with that player, behind the other.
        Assert.Null(Ball!.FirstAbove<WFECharacterController>());

        Open("Sand", 0.8f);
        (least, most) = Reach();
        Assert.True(most - least > 1);
        Lift(Person("life-guard"));
        Assert.Null(Ball);
        finger.Up().Rest(1);
    }

    [Fact]
    public void NobodyPlaysWithWhoeverIsOutOfView()
    {
        Open("Sand", 0.8f);
        Carry(Person("life-guard"), new(135, 0.5f));
        Give("racket", Person("life-guard"));
        Give("racket-sky", Person("swimmer-with-red-hair"));
        Go("Sand", 0.4f);
        Assert.True(Person("swimmer-with-red-hair").IsInMenu());
        var (least, most) = Reach();
        Assert.True(least > 133 && most < 137);
        Go("Sand", 0.8f);
        (least, most) = Reach();
        Assert.True(most - least > 3);
    }

    /// <summary>How far the ball flies to the left and to the right.</summary>
    (float, float) Reach()
    {
        stage.Frames(2);
        var (left, right) = (float.MaxValue, float.MinValue);
        for (var i = 0; i < 90; i++, stage.Frames(1)) (left, right) = (MathF.Min(left, Ball!.Transform.Position.X), MathF.Max(right, Ball.Transform.Position.X));
        return (left, right);
    }
}
