namespace Wrenfold.Tests;

public sealed class BabyStoreTests() : InPlace("stores")
{
    bool Moves(string path)
    {
        var thing = The<Transform>(path);
        var before = (thing.LocalPosition, thing.LocalAngles, thing.LocalScale);
        for (var look = 0; look < 4; look++)
        {
            stage.Wait(0.35f);
            if ((thing.LocalPosition, thing.LocalAngles, thing.LocalScale) != before) return true;
        }
        return false;
    }

    [Theory]
    [InlineData("rainbowswing/rest/swing/push", "rest/swing", 0, true)]
    [InlineData("stores-mobile/body", "stores-mobile/string-1", 0.4f, false)]
    [InlineData("babysign/board/body", "babysign/board", 0.8f, false)]
    [InlineData("stores-unicorn/dark", "stores-unicorn/unicorn", 1, true)]
    public void APressSetsItMovingAndTheNextOneStopsIt(string pressed, string moving, float share, bool overNight)
    {
        Open("BabyStore", share);
        var at = At(pressed);
        if (pressed.EndsWith("body")) at.Y -= 1.6f;
        finger.Tap(at).Rest(0.4f);
        Assert.True(Moves(moving));
        Open("BabyStore", share);
        stage.Wait(1);
        Assert.Equal(overNight, Moves(moving));
        if (!overNight) return;
        finger.Tap(at).Rest(1.2f);
        Assert.False(Moves(moving));
    }

    [Fact]
    public void TheRingTurnsWhileAToyHangsOnEveryHook()
    {
        Open("BabyStore", 0.6f);
        Assert.True(Moves("toyring/line-1"));
        var toy = The<WFSocket>("line-3/hook").FirstChild!;
        // Just now some of them hang behind others.
        stage.Wait(0.33f);
        Carry(toy, new(At("toyring").X - 2, 0.6f));
        Assert.False(Moves("toyring/line-1"));
        float[] lines = [.. Enumerable.Range(1, 6).Select(line => At($"toyring/line-{line}").X).Order()];
        Assert.All(lines.Zip(lines.Skip(1)), static pair => Assert.True(pair.Second - pair.First > 0.4f, "One toy hides another."));
        Open("BabyStore", 0.6f);
        Assert.False(Moves("toyring/line-1"));
        Carry(Thing("teddy-bear"), At("line-3/hook"));
        Assert.True(Moves("toyring/line-1"));
    }

    [Fact]
    public void TheUnicornGallopsUntilItsRiderGetsOffAndNotOnlyUntilATap()
    {
        Open("BabyStore", 1);
        var rider = The<WFSocket>("unicorn/seat").FirstChild!.Object.First<WFECharacterController>()!;
        finger.Tap(At("stores-unicorn/dark")).Rest(0.4f);
        finger.Tap(MiddleOf(rider)).Rest(1);
        Assert.True(Moves("stores-unicorn/unicorn"));
        Carry(rider, new(At("stores-unicorn").X - 3, 0.6f));
        Assert.False(Moves("stores-unicorn/unicorn"));
    }

    [Fact]
    public void ATeddySwingsInTheBabysPlace()
    {
        Open("BabyStore", 0);
        var seat = The<WFSocket>("swing/seat");
        Carry(seat.FirstChild!, seat.WorldPosition + new Vector2(3.5f, -1.5f));
        Carry(Thing("teddy-bear"), seat.WorldPosition + new Vector2(0, 0.3f));
        finger.Tap(At("swing/push")).Rest(0.4f);
        Open("BabyStore", 0);
        var bear = The<WFDraggableObject>("swing/cushion/teddy-bear");
        var before = bear.WorldPosition;
        stage.Wait(0.4f);
        Assert.NotEqual(before, bear.WorldPosition);
    }
}
