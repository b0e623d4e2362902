/*
 * Builds small scrollable lists of numbered things and checks which of them are shown after
 * paging, after an interrupted effect and after a save. List makes and starts the list, and Shown
 * turns its visible items into a string such as "0 1 2 3" that the tests compare.
 */
namespace Wrenfold.Tests;

public sealed class ListTests
{
    /// <summary>A list of numbered things in the order 6, 5 ... 0, as the list itself turns them round.</summary>
    static WFEScrollableObjectList List(Location location, int things, Action<WFEScrollableObjectList>? set = null)
    {
        // Inactive until the things, their parent and the settings are in place, so that the list
        // starts with its final settings.
        var shelf = new SceneObject("Shelf") { Active = false };
        shelf.Transform.Position = location.Middle().At(0);
        var source = new SceneObject("Things", shelf);
        for (var i = things - 1; i >= 0; i--) new SceneObject($"{i}", source);
        var list = shelf.Add<WFEScrollableObjectList>();
        list.objectsParent = source;
        list.pause = 0;
        set?.Invoke(list);
        shelf.Active = true;
        location.stage.Wait(2);
        return list;
    }

    /// <summary>
    /// Sorts by row and then by column, so the result tells the places of the items and not their
    /// order in the list.
    /// </summary>
    static string Shown(WFEScrollableObjectList list) =>
        string.Join(' ', list.items.Where(static item => !item.off).OrderBy(static item => item.curPos.Y).ThenBy(static item => item.curPos.X).Select(static item => item.item.Name));

    /// <summary>
    /// Seven things make the pages 0 to 3 and 4 to 6. Without loop a second step forward stays on 4
    /// 5 6; with loop it comes round to 0 1 2 3, and a step back from there gives 4 5 6 again.
    /// Without entirePage the window moves on by one thing.
    /// </summary>
    [Theory]
    [InlineData(true, false, "0 1 2 3", "4 5 6", "4 5 6", "0 1 2 3")]
    [InlineData(true, true, "0 1 2 3", "4 5 6", "0 1 2 3", "4 5 6")]
    [InlineData(false, false, "0 1", "1 2", "2 3", "1 2")]
    public void AListPagesAndStopsOrRunsRoundAtItsEnds(bool entirePage, bool loop, string first, string next, string afterNext, string back)
    {
        using var location = new Location();
        var list = List(location, 7, list => (list.scrollEntirePage, list.loop, list.rowsPerPage, list.slideIn, list.slideOut) =
            (entirePage, loop, entirePage ? 2 : 1, WFEScrollableObjectList.enumSlideType.Horizontal, WFEScrollableObjectList.enumSlideType.Horizontal));
        Assert.Equal(first, Shown(list));
        foreach (var (turn, expected) in new (Action<object, Vector2>, string)[] { (list.ShowNext, next), (list.ShowNext, afterNext), (list.ShowPrevious, back) })
        {
            turn(this, default);
            location.stage.Wait(4);
            Assert.Equal(expected, Shown(list));
        }
        // Items that are off are parked far up, beyond 9000, and those in use must not be.
        Assert.All(list.items, item => Assert.Equal(item.off, item.parent.Transform.LocalPosition.Y > 9000));
    }

    [Fact]
    public void AListThatIsTurnedWhileItsThingsStillGrowGoesOn()
    {
        using var location = new Location();
        var list = List(location, 7, static list => list.effectIn = WFEScrollableObjectList.emumEffectType.Scale);
        location.stage.Wait(2);
        list.ShowNext(this, default);
        location.stage.Wait(0.3f);
        // Comes 0.3 seconds after the page was turned, while the effect is still running.
        list.ShowPageByItemIndex(0);
        location.stage.Wait(4);
        list.ShowNext(this, default);
        Assert.Equal("4 5 6", Shown(list));
    }

    [Fact]
    public void AListShorterThanItsWindowShowsAllItHas()
    {
        using var location = new Location();
        var list = List(location, 2, static list => (list.scrollEntirePage, list.colsPerPage, list.rowsPerPage) = (false, 4, 1));
        Assert.Equal("0 1", Shown(list));
    }

    [Fact]
    public void ASaveFindsTheThingsWhereTheSceneHadThemAndTheListGoesOn()
    {
        using var location = new Location();
        location.game.enableSharing = true;
        var list = List(location, 7);
        var found = "";
        void Look() => found = string.Join(' ', Enumerable.Range(0, list.objectsParent!.Transform.Children.Count).Select(i => list.objectsParent.Transform.Children[i].Name));
        // Handlers run in the order they were added, so Look sees the children after whatever the
        // list, which started earlier, does before a save.
        WFSharing.onBeforeSave += Look;
        WFSharing.Instance.Save(this);
        WFSharing.onBeforeSave -= Look;
        Assert.Equal("6 5 4 3 2 1 0", found);
        location.stage.Wait(2);
        Assert.Equal("0 1 2 3", Shown(list));
    }
}
