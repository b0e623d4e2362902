using Wrenfold.Custom;
using Wrenfold.Custom.Bakery;
using Wrenfold.Extensions;

namespace Wrenfold.Tests;

public sealed class BakersFlatTests() : InPlace("bakery")
{
    static WFCBakeryFoldableBedWithCabinet Bed => The<WFCBakeryFoldableBedWithCabinet>("breadbed");

    [Fact]
    public void TheBedFoldsUpOnlyWhenItIsEmptyAndKeepsWhatLiesOnItsShelves()
    {
        Open("BakersFlat", 0);
        var baker = Person("baker");
        Assert.Equal(CharState.Sleeping, baker.charState);
        TapOn("breadbed", 1.2f);
        Assert.True(Bed.isOpen);
        Carry(baker, At("breadbed") + new Vector2(3.4f, -1));
        Assert.False(The<Transform>("breadbed/blanket").Object.Active);
        TapOn("breadbed", 0.1f);
        // The game closes while it folds.
        Open("BakersFlat", 0);
        Assert.False(Bed.isOpen);
        var books = The<WFDraggableObject>("bakery-books");
        Assert.InRange(books.WorldPosition.Y, 3, 5);
        TapOn("door-left", 1.2f);
        Carry(books, At("breadbed") + new Vector2(2.8f, -1));
        Assert.Null(books.CurrentSocketParent);
        TapOn("breadbed", 1.2f);
        Assert.True(Bed.isOpen);
        // A bed that comes anew with its room is covered, and its sleeper is somewhere else by now.
        The<Transform>("breadbed/blanket").Object.Active = true;
        Open("BakersFlat", 0);
        Assert.False(The<Transform>("breadbed/blanket").Object.Active);
        Assert.True(Bed.isOpen && The<Transform>("breadbed/bed/down").Object.IsShown && !The<Transform>("breadbed/door-left").Object.Active);
        TapOn("breadbed", 1.2f);
        Assert.True(The<Transform>("bed/up").Object.IsShown && The<Transform>("door-left/closed").Object.IsShown);
    }

    [Fact]
    public void WhoeverStandsOnTheBedIsNotFoldedUpWithIt()
    {
        Open("BakersFlat", 0);
        var (baker, child) = (Person("baker"), Person("birthday-girl"));
        BringIn(child, At("bed/down/things") + new Vector2(1.4f, 0.1f));
        Assert.Equal("things", child.Object.Parent!.Name);
        Carry(baker, At("breadbed") + new Vector2(3.4f, -1));
        TapOn("breadbed", 1.2f);
        Assert.True(Bed.isOpen && child.Object.IsShown);
        // In older worlds somebody was.
        Bed.isOpen = false;
        Open("BakersFlat", 0);
        Assert.True(Bed.isOpen && CanBeTaken(Person("birthday-girl").DraggableObject));
    }

    [Fact]
    public void ThePaneCracksBreaksAndIsWholeAgainAfterANight()
    {
        Open("BakersFlat", 0.5f);
        for (var day = 0; day < 3; day++)
        {
            TapOn("evening/pane", 0.3f);
            Assert.Equal((false, 0), State);
            TapOn("evening/pane", 0.3f);
            Assert.Equal((true, 0), State);
            TapOn("evening/pane", 0.3f);
            if (day == 1)
            {
                Open("BakersFlat", 0.5f);
                Assert.Equal((true, 0), State);
            }
            stage.Wait(20.5f);
            Assert.Equal((false, 1), State);
        }
    }

    static (bool, int) State => The<WFCBakeryGlasses>("evening/pane") is var pane ? (pane.isBroken, The<Transform>("pane/whole").Object.Active ? 1 : 0) : default;

    [Fact]
    public void NobodyHumsOnTheToiletFromTheTray()
    {
        Open("BakersFlat", 1);
        var baker = Person("baker");
        baker.DraggableObject.CurrentSocketParent!.Remove(baker.DraggableObject);
        Assert.True(The<WFSocket>("bakery-toilet/seat").Receive(baker.DraggableObject));
        Go("BakersFlat", 0);
        Assert.True(baker.IsInMenu());
        for (var wait = 0; wait < 100; wait++)
        {
            stage.Wait(0.1f);
            Assert.Null(Heard("hm"));
        }
    }

    [Fact]
    public void WhoSitsOnTheToiletHasFreeHandsAndTheLidKeepsOthersOut()
    {
        Open("BakersFlat", 1);
        var (baker, seat) = (Person("baker"), The<WFSocket>("bakery-toilet/seat"));
        baker.DraggableObject.CurrentSocketParent!.Remove(baker.DraggableObject);
        Assert.True(seat.Receive(baker.DraggableObject));
        Assert.True(The<SpriteDisplay>("bakery-toilet/lamp-1").Enabled);
        Assert.False(baker.socketData.leftHand!.Works);
        Open("BakersFlat", 1);
        baker = Person("baker");
        Assert.True(The<SpriteDisplay>("bakery-toilet/lamp-1").Enabled);
        seat = The<WFSocket>("bakery-toilet/seat");
        seat.DiscardAll();
        Assert.True(baker.socketData.leftHand!.Works);
        Assert.False(The<SpriteDisplay>("bakery-toilet/lamp-1").Enabled);
        Carry(baker, At("bakery-toilet") + new Vector2(-3, -1));
        TapOn("bakery-toilet/lid", 1.2f);
        Assert.False(seat.Collider!.Works);
        Open("BakersFlat", 1);
        Assert.False(The<WFSocket>("bakery-toilet/seat").Collider!.Works);
        Assert.True(The<Transform>("bakery-toilet/lid-shut").Object.Active);
        // Two quick taps turn it once.
        TapOn("bakery-toilet/lid");
        TapOn("bakery-toilet/lid", 1.2f);
        Assert.True(The<Transform>("bakery-toilet/lid/open").Object.Active);
        Assert.True(The<WFSocket>("bakery-toilet/seat").Collider!.Works);
    }
}
