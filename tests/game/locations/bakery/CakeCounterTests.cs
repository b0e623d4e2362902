namespace Wrenfold.Tests;

public sealed class CakeCounterTests() : InPlace("bakery")
{
    static WFDraggableObject? Offered => The<WFSocket>("cake-counter/place").FirstChild.Live();

    [Fact]
    public void ACakeThatWasEatenComesAgainWhenItsSlicesAreHome()
    {
        Open("CakeKitchen", 0.6f);
        for (var eaten = 0; eaten < 3; eaten++)
        {
            var cake = Offered!;
            for (var i = 0; i < 5; i++) finger.Down(cake.WorldPosition + new Vector2(0, 0.2f)).Rest(0.6f).Move(new(12.5f + 1.7f * i, 1), 0.5f).Up().Rest(0.7f);
            stage.Wait(3);
        }
        Assert.Null(Offered);

        Open("CakeKitchen", 0.6f);
        stage.Wait(5);
        Assert.Null(Offered);
        foreach (var slice in Scenes.All<WFDraggableObject>().FindAll(static thing => thing.Name.StartsWith("slice"))) slice.DestroyMe();
        stage.Wait(3);
        Assert.True(CakeSlices.IsWhole(CakeSlices.Of(Offered!.Object)!));
    }

    [Fact]
    public void ThereIsAlwaysAnotherMuffin()
    {
        Open("CakeKitchen", 0.7f);
        for (var taken = 0; taken < 6; taken++)
        {
            var muffin = (The<WFSocket>("muffins/plate").FirstChild ?? The<WFSocket>("muffins/beside").FirstChild)!;
            Carry(muffin, new(13.5f + taken, 1));
            stage.Wait(3);
        }
        Assert.NotNull(The<WFSocket>("muffins/beside").FirstChild);
    }
}
