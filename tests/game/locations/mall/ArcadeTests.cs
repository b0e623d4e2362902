namespace Wrenfold.Tests;

/// <summary>The machines of the arcade, at each moment in which a day can end.</summary>
public sealed class ArcadeTests : IDisposable
{
    readonly Days days = new() { Place = "mall" };
    Stage stage = null!;
    Finger finger = null!;

    public void Dispose() => days.Dispose();

    void Open(float share)
    {
        stage = days.Open("Arcade", share);
        finger = stage.Finger();
    }

    static T The<T>(string path) where T : Component => Scenes.All<T>(inactiveToo: true).Find(one => ("/" + one.Object.Path).EndsWith("/" + path))!;

    static WFCMallClawMachine Machine => The<WFCMallClawMachine>("claw-machine");

    static List<WFDraggableObject> Prizes => Machine.output!.Object.AllBelow<WFDraggableObject>();

    static Sprite? Toy(WFDraggableObject ball) => ball.Object.First<WFEBallWithToy>()!.toySprite!.Sprite;

    void Press() => finger.Tap(The<WFClickableObject>("claw-machine/button"));

    void Carry(WFDraggableObject thing, Vector2 to)
    {
        var middle = thing.Physics.DraggableCollider!.Bounds.Centre.Flat();
        finger.Down(middle).Rest(0.3f).Move(to + middle - thing.WorldPosition, 0.6f).Rest(0.2f).Up().Rest(1.5f);
    }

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
}
