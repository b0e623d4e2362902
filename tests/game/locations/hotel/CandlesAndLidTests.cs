using Wrenfold.Extensions;

namespace Wrenfold.Tests;

public sealed class CandlesAndLidTests() : InPlace("hotel")
{
    [Fact]
    public void ABreathFromTheSnufferPutsTheCandlesOutForGood()
    {
        Open("UpperHall", 0.3f);
        Assert.All(Candles(), candle => Assert.True(candle.isLit));
        finger.Tap(MiddleOf(The<WFDraggableObject>("snuffer"))).Rest(3.2f);
        Assert.All(Candles(), Out);
        Open("UpperHall", 0.3f);
        Assert.All(Candles(), Out);
        finger.Tap(Candles()[0].WorldPosition).Rest(3);
        Assert.True(Candles()[0].isLit);

        static List<WFECandle> Candles() => Scenes.All<WFECandle>().FindAll(candle => candle.Object.Path.Contains("sconce"));
        static void Out(WFECandle candle) => Assert.False(candle.isLit || candle.candleSprite!.Object.Active);
    }

    [Fact]
    public void TheSnufferPutsOutTheCandleThatItIsHeldOver()
    {
        Open("UpperHall", 0.3f);
        var near = Scenes.All<WFECandle>().Find(candle => candle.Object.Path.Contains("sconce"))!;
        Carry("snuffer", near.WorldPosition);
        Assert.False(near.isLit);
        Assert.Contains(Scenes.All<WFECandle>(), candle => candle.isLit && candle.Object.Path.Contains("sconce"));
    }

    [Fact]
    public void TheLidHidesTheSupperAlsoOnTheNextDay()
    {
        Open("UpperHall", 0.3f);
        Assert.Equal((false, false), State());
        Open("UpperHall", 0.3f);
        Assert.Equal((false, false), State());
        Carry("supper-lid", At("supper-tray") + new Vector2(1.6f, -0.5f));
        Assert.Equal((true, true), State());
        Carry("supper-lid", At("supper-tray/plate") + new Vector2(0, 0.2f));
        Assert.Equal((false, false), State());

        static (bool CakeShows, bool PlateTakes) State()
        {
            var plate = The<WFSocket>("supper-tray/plate");
            return (The<Transform>("supper-tray/plate/cake").Object.Active, plate.Collider!.Works);
        }
    }

    [Fact]
    public void EachLidCoversTheSupperAndTheBreakfast()
    {
        Open("UpperHall", 0.3f);
        var (plate, tray) = (The<WFSocket>("supper-tray/plate"), The<WFSocket>("tea-wagon/tray"));
        var (cake, glass) = (The<WFDraggableObject>("plate/cake"), The<WFDraggableObject>("tray/glass"));
        var (small, large) = (The<WFDraggableObject>("supper-lid"), The<WFDraggableObject>("cloche"));
        plate.Discard(small);
        tray.Discard(large);
        Assert.Equal((true, true), Shown());
        Assert.True(plate.Receive(large) && tray.Receive(small));
        Assert.Equal((false, false), Shown());

        (bool, bool) Shown() => (cake.Object.Active && cake.Sprites!.Active, glass.Object.Active && glass.Sprites!.Active);
    }

    [Fact]
    public void ANewSupperWaitsUnderTheLidThatCoversTheEmptyPlate()
    {
        Open("UpperHall", 0.3f);
        Carry("supper-lid", At("supper-tray") + new Vector2(1.6f, -0.5f));
        var cake = The<WFDraggableObject>("supper-tray/plate/cake");
        cake.DestroyMe();
        Carry("supper-lid", At("supper-tray/plate") + new Vector2(0, 0.2f));
        stage.Wait(40);
        Assert.False(cake.Sprites!.Object.IsShown);
        Carry("supper-lid", At("supper-tray") + new Vector2(1.6f, -0.5f));
        stage.Wait(40);
        Assert.True(cake.Sprites!.Object.IsShown && cake.Sprites.Scale == Vector2.One && cake.Physics.DraggableCollider!.Works && cake.CurrentSocketParent == The<WFSocket>("supper-tray/plate"));
        cake.DestroyMe();
        Carry("supper-lid", At("supper-tray/plate") + new Vector2(0, 0.2f));
        Open("UpperHall", 0.3f);
        Carry("supper-lid", At("supper-tray") + new Vector2(1.6f, -0.5f));
        Assert.True(The<WFDraggableObject>("supper-tray/plate/cake").Sprites!.Object.IsShown);
    }
}
