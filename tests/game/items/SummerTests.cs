namespace Wrenfold.Tests;

/// <summary>A summer's day on the terrace: the pool and the grill.</summary>
public sealed class SummerTests : AtHome
{
    [Fact]
    public void WhoeverIsLetGoOverThePoolSitsInTheWater()
    {
        Open("Terrace", 0.2f);
        var water = Place("pool", "places");
        TakeOut(Person("grandma"), water.WorldPosition + new Vector2(-1, 0.5f));
        for (var day = 1; day <= 3; day++)
        {
            var grandma = Person("grandma");
            Assert.Equal(("places", true), (grandma.DraggableObject.CurrentSocketParent?.Name, grandma.Object.IsShown));
            Open("Terrace", 0.2f);
        }
        // In front of it there is dry ground.
        Carry(Person("grandma"), new(9, 0.5f));
        Assert.Null(Person("grandma").DraggableObject.CurrentSocketParent);
    }

    [Fact]
    public void ADuckThatIsWoundUpPaddlesAcrossThePool()
    {
        Open("Terrace", 0.2f);
        var duck = Place("pool", "surface").Object.FirstBelow<WFEDuck>()!;
        var start = duck.WorldPositionX;
        finger.Tap(duck.switcher!.EventCollider!.Bounds.Centre.Flat()).Rest(2);
        Assert.InRange(MathF.Abs(duck.WorldPositionX - start), 0.5f, 2);
    }

    [Fact]
    public void LitCoalsCookWhatLiesOnThem()
    {
        Open("Terrace", 0.8f);
        WFEFoodItem Steak() => Thing("steak").Object.First<WFEFoodItem>()!;
        stage.Wait(5);
        Assert.False(Steak().isCooked);
        finger.Tap(Scenes.All<WFEStove>().Find(static one => one.Name == "grill")!.Object.First<WFClickableObject>()!.EventCollider!.Bounds.Centre.Flat()).Rest(1.5f);
        Open("Terrace", 0.8f);
        stage.Wait(4);
        Assert.True(Steak().isCooked);
    }
}
