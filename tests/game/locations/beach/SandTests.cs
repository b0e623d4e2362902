namespace Wrenfold.Tests;

public sealed class SandTests() : InPlace("beach")
{
    [Fact]
    public void CrabsRunAndComeHomeAlsoWhenTheGameIsClosedOnTheWay()
    {
        Open("Sand");
        var home = At("walking-crab").X;
        finger.Tap(At("walking-crab") + new Vector2(0, 0.3f)).Rest(0.7f);
        Assert.Equal(home - 2, At("walking-crab").X, 0.01f);
        finger.Tap(At("crab-troop") + new Vector2(0, 0.3f)).Rest(1.6f);
        Assert.InRange(The<Transform>("crab-troop/troop").LocalPosition.X, -1.7f, -1.4f);
        Open("Sand");
        Assert.Equal(home, At("walking-crab").X, 0.01f);
        stage.Wait(3.5f);
        Assert.Equal(0, The<Transform>("crab-troop/troop").LocalPosition.X, 0.01f);
    }
}
