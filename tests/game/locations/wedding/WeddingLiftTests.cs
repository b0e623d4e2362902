using Wrenfold.Custom.Wedding;
using Wrenfold.Extensions;

namespace Wrenfold.Tests;

/// <summary>The tulip that leads upstairs, with whoever and whatever is in it. And what else opens in the foyer.</summary>
public sealed class WeddingLiftTests() : InPlace("wedding")
{
    static WFCWeddingElevator Stop(string room) => The<WFCWeddingElevator>(room + "/things/bud-lift");

    static WFECharacterController Grandfather => Person("grandfather-of-the-bride");

    static string? RoomOf(Component one) => one.Object.FirstAbove<WFRoom>()?.Name;

    static Vector2 InCabin => At("cabin/place");

    void Press(string room, string part) => finger.Tap(At($"{room}/things/bud-lift/{part}") + (part == "button" ? default : new Vector2(part == "petal-left" ? -0.7f : 0.7f, 2))).Rest(0.8f);

    [Theory]
    [InlineData(0.2f)]
    [InlineData(0.8f)]
    [InlineData(4)]
    public void WhoeverStandsInItComesAlongWheneverTheGameIsClosed(float closedAfter)
    {
        Open("Foyer", 1);
        stage.Wait(1);
        Press("Foyer", "petal-left");
        Carry(Grandfather, InCabin);
        Assert.Equal("place", Grandfather.Object.Parent?.Name);
        Press("Foyer", "petal-right");
        Press("Foyer", "button");
        Assert.True(Stop("Foyer").isOpen);
        finger.Tap(At("Foyer/things/bud-lift/button")).Rest(closedAfter);
        Open("Party", 0);
        stage.Wait(1);
        Assert.Equal("place", Grandfather.Object.Parent?.Name);
        Assert.Equal("Party", RoomOf(Grandfather));
        if (!Stop("Party").isOpen) Press("Party", "petal-left");
        Press("Party", "button");
        stage.Wait(2);
        Assert.Equal("Foyer", Cameras.currentRoom?.RoomName);
        Assert.Equal("Foyer", RoomOf(Grandfather));
        Carry(Grandfather, At("Foyer/things/bud-lift") + new Vector2(-4, -1));
        Assert.NotEqual("place", Grandfather.Object.Parent?.Name);
    }

    [Fact]
    public void TheDrawerUncoversWhatLiesInItAsItOpensAndCoversItAsItShuts()
    {
        Open("Foyer", 0.3f);
        var inside = The<Transform>("commode/drawer/board").Object;
        Assert.False(inside.Active);
        for (var tap = 1; tap <= 2; tap++)
        {
            // Its front shuts it also before the ring.
            finger.Tap(At("commode/drawer") + new Vector2(0, -0.1f));
            Assert.True(inside.Active);
            stage.Wait(1);
            Assert.Equal(tap == 1, inside.Active);
        }
    }

    /// <summary>Small fingers often tap twice.</summary>
    [Theory]
    [InlineData("bud-lift/button", 0, 0)]
    [InlineData("bud-lift/petal-left", -0.7f, 2)]
    [InlineData("commode/drawer", 0, -0.1f)]
    public void TwoQuickTapsOpenLikeOne(string part, float x, float y)
    {
        Open("Foyer", part.StartsWith("commode") ? 0.3f : 1);
        stage.Wait(1);
        var place = At("Foyer/things/" + part) + new Vector2(x, y);
        finger.Tap(place).Rest(0.1f).Tap(place).Rest(1.5f);
        Assert.Equal("Foyer", Cameras.currentRoom?.RoomName);
        Assert.True(part.StartsWith("commode") ? The<WFCWeddingDrawers>(part).isOpen : Stop("Foyer").isOpen);
    }

    [Fact]
    public void ItsBellRingsWhenTheDoorsStandOpen()
    {
        Open("Foyer", 1);
        stage.Wait(1);
        finger.Tap(At("Foyer/things/bud-lift/button")).Rest(0.3f);
        Assert.Null(Heard("elevator-bell"));
        stage.Wait(0.4f);
        Assert.NotNull(Heard("elevator-bell"));
    }

    [Fact]
    public void ItsGuestsFindTheirGiftsUpstairs()
    {
        Open("Foyer", 1);
        stage.Wait(1);
        Press("Foyer", "button");
        finger.Tap(At("Foyer/things/bud-lift/button")).Rest(0.1f);
        var gifts = WFHeartsUI.Instance!.Object;
        Assert.False(gifts.Active);
        stage.Wait(1);
        Assert.True(gifts.Active);
        Assert.Equal("Party", Cameras.currentRoom!.RoomName);
    }

    [Fact]
    public void ItTakesNobodyAlongWhoHasGoneElsewhere()
    {
        Open("Foyer", 1);
        stage.Wait(1);
        Press("Foyer", "button");
        finger.Tap(At("Foyer/things/bud-lift/button")).Rest(0.1f);
        Go("WeddingGarden");
        Assert.Equal("WeddingGarden", Cameras.currentRoom!.RoomName);
    }

    [Fact]
    public void WhereTheDoorsOpenThereIsTheCabin()
    {
        Open("Party", 0);
        stage.Wait(1);
        Press("Party", "petal-left");
        Assert.Equal("Party", RoomOf(The<Transform>("cabin/place")));
        stage.Wait(6);
        Assert.False(Stop("Party").isOpen);
        Go("Foyer", 1);
        Press("Foyer", "button");
        Assert.Equal("Foyer", RoomOf(The<Transform>("cabin/place")));
    }
}
