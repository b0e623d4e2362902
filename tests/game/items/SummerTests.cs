namespace Wrenfold.Tests;

/// <summary>A summer's day on the terrace: the grill.</summary>
public sealed class SummerTests : AtHome
{
    [Fact]
    public void LitCoalsCookWhatLiesOnThem()
    {
        Open("Terrace", 0.4f);
        WFEFoodItem Steak() => Thing("steak").Object.First<WFEFoodItem>()!;
        stage.Wait(5);
        Assert.False(Steak().isCooked);
        finger.Tap(Scenes.All<WFEStove>().Find(static one => one.Name == "grill")!.Object.First<WFClickableObject>()!.EventCollider!.Bounds.Centre.Flat()).Rest(1.5f);
        Open("Terrace", 0.4f);
        stage.Wait(4);
        Assert.True(Steak().isCooked);
    }
}
