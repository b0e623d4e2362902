using Wrenfold.Custom;
using Wrenfold.Extensions;

namespace Wrenfold.Tests;

/// <summary>Before the bakery.</summary>
public sealed class ShopFrontTests() : InPlace("bakery")
{
    void Tap(string path, float wait = 0.5f) => finger.Tap(The<WFClickableObject>(path).EventCollider!.Bounds.Centre.Flat()).Rest(wait);

    [Fact]
    public void TheShopDoorsStandInTheMorningWhereTheyWereGoing()
    {
        Open("ShopFront");
        Tap("breadhouse/doors", 0.3f);
        Open("ShopFront");
        Assert.Equal(-0.15f, The<Transform>("doors/left").LocalPosition.X, 0.001f);
        Tap("breadhouse/doors", 1.2f);
        Assert.Equal(0.916f, The<Transform>("doors/right").LocalPosition.X, 0.001f);
    }

    [Fact]
    public void BalloonsBeforeTheShopPopAndGrowBack()
    {
        Open("ShopFront", 0);
        Tap("bakery-balloons/balloon-1", 1);
        Assert.False(The<SpriteDisplay>("bakery-balloons/balloon-1").Enabled);
        stage.Wait(25);
        Assert.True(The<SpriteDisplay>("bakery-balloons/balloon-1").Enabled);
        Tap("bakery-balloons/balloon-1", 0.1f);
        Open("ShopFront", 0);
        Assert.Equal(Vector2.One, The<Transform>("bakery-balloons/balloon-1").LocalScale.Flat());
        Tap("bakery-balloons/balloon-1", 1);
        Assert.False(The<SpriteDisplay>("bakery-balloons/balloon-1").Enabled);
    }
}
