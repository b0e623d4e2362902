using Wrenfold.Custom.Cinema;

namespace Wrenfold.Tests;

public sealed class GiftStandTests() : InPlace("cinema")
{
    [Theory]
    [InlineData("won-crystal-ball", 0, 1.5f)]
    [InlineData("won-admission-tickets", 1, 1.5f)]
    // The game closes while it flies.
    [InlineData("won-crystal-ball", 0, 0.1f)]
    public void AGiftThatIsWonStandsOnItsPageTodayAndTomorrow(string name, int page, float seconds)
    {
        Open("MagicRoom", 0);
        finger.Tap(At("gift-stand/right")).Rest(1.5f);
        // As the screen does on which a child chooses it: it shows there in a bubble.
        var won = The<WFGiftItem>(name);
        var place = won.Object.Parent;
        won.Active = true;
        WFUtilities.FreeTransform(won.Object);
        won.Transform.Position = (Cameras.CameraTransform!.Position.Flat() + new Vector2(1, 1)).At(0);
        won.AllocateGift(0, place);
        stage.Wait(seconds);
        if (seconds < 1) Open("MagicRoom", 0);
        for (var day = 0; day < 2; day++)
        {
            Assert.Equal(page, The<WFEScrollableObjectList>("gift-stand").currentPage);
            var gift = The<WFDraggableObject>(name);
            Assert.True(gift.Object.IsShown);
            Assert.InRange(Vector2.Distance(gift.WorldPosition, At("gift-stand") + new Vector2(0.5f, 0)), 0, 0.4f);
            Open("MagicRoom", 0);
        }
    }

    [Fact]
    public void TheLastDayOfTheCalendarMakesItNightOnTheStage()
    {
        Open("MagicRoom", 0);
        finger.Tap(At("day-lever") + new Vector2(0, 0.4f)).Rest(4);
        Assert.True(The<WFCCinemaChangeScene>("day-lever").yellowRoomActive);
        The<WFDayGiftItem>("won-clapper-board").AllocateGift();
        stage.Wait(1);
        Assert.False(The<WFCCinemaChangeScene>("day-lever").yellowRoomActive);
        var gift = The<WFDraggableObject>("won-clapper-board");
        Assert.True(gift.Object.IsShown);
        // It stays on its pedestal.
        Assert.InRange(gift.Physics.DraggableCollider!.Bounds.Bottom - At("pedestal/top").Y, -0.1f, 0.1f);
    }
}
