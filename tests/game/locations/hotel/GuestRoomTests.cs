using Wrenfold.Custom;
using Wrenfold.Custom.Hotel;
using Wrenfold.Extensions;

namespace Wrenfold.Tests;

/// <summary>What guests do in their room.</summary>
public sealed class GuestRoomTests() : InPlace("hotel")
{
    static WFECharacterController Girl => Person("girl-with-a-swim-ring");

    static bool Shows(string path) => The<Transform>(path).Object.IsShown;

    void Tap(string path) => finger.Tap(The<WFClickableObject>(path).Object.First<BoxCollider>()!.Bounds.Centre.Flat());

    [Fact]
    public void AFoldedBedStaysFoldedOvernightAndNobodyIsShutIn()
    {
        Open("GuestRoom", 0);
        stage.Wait(1);
        Carry(Girl, At("hippo-bed/sleeping/near"));
        Assert.Equal(CharState.Sleeping, Girl.charState);
        Assert.True(Shows("sleeping/near-cover"));
        Assert.False(Shows("sleeping/far-cover"));
        finger.Tap(At("hippo-bed/Open/top") + new Vector2(0, 0.4f));
        stage.Wait(1);
        Assert.True(Shows("hippo-bed/Open"), "it folds up with a sleeper");

        Carry(Girl, At("hotel-bed/near"));
        Assert.True(Shows("hotel-bed/near-cover"));
        Assert.False(Shows("sleeping/near-cover"));
        Tap("hippo-bed");
        stage.Wait(1);
        Assert.True(Shows("hippo-bed/Close"));
        Assert.False(Shows("hippo-bed/Open"));

        Open("GuestRoom", 0);
        stage.Wait(1);
        Assert.True(Shows("hippo-bed/Close"));
        Assert.False(Shows("hippo-bed/Open"));
        Assert.True(Shows("hotel-bed/near-cover"));
        Carry(Girl, At("hippo-bed/jaw-seat"));
        Assert.Equal(CharState.Sitting, Girl.charState);
        finger.Tap(At("hippo-bed/Close/head") + new Vector2(-1.5f, 0.6f));
        stage.Wait(1);
        Assert.True(Shows("hippo-bed/Close"), "it unfolds below a sitter");
    }

    [Fact]
    public void TheRedBedTakesSomebodyOnlyWhileItIsOpen()
    {
        Open("GuestRoom");
        stage.Wait(1);
        var bed = At("ladybird-bed/sleeper");
        Carry(Girl, bed);
        Assert.NotEqual(CharState.Sleeping, Girl.charState);
        Carry(Girl, bed + new Vector2(3, -0.8f));
        Tap("ladybird-bed");
        stage.Wait(1);
        Carry(Girl, bed);
        Assert.Equal(CharState.Sleeping, Girl.charState);
        Open("GuestRoom");
        stage.Wait(1);
        Assert.Equal(CharState.Sleeping, Girl.charState);
        Assert.True(Shows("ladybird-bed/wing-open") && Shows("ladybird-bed/cover"));
        finger.Tap(At("ladybird-bed/head") + new Vector2(-0.2f, 0.1f));
        stage.Wait(1);
        Assert.True(The<WFCRedbed>("ladybird-bed").open);
    }

    [Fact]
    public void ABlanketIsSpreadOnABedAndFoldedElsewhere()
    {
        Open("GuestRoom", 0);
        stage.Wait(1);
        var blanket = Thing("throw");
        Assert.True(Shows("throw/look/hang"));
        var spread = blanket.Sprites!.MainSprite!.Sprite;
        Carry(blanket, new(blanket.WorldPosition.X, 1));
        Assert.False(Shows("throw/look/hang"));
        Assert.NotEqual(spread, blanket.Sprites.MainSprite.Sprite);
        Carry(blanket, At("hotel-bed/foot"));
        Assert.True(Shows("throw/look/hang"));
        Assert.Equal(spread, blanket.Sprites.MainSprite.Sprite);
    }
}
