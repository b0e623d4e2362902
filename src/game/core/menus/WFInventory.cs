/*
 * Lays a list of scene objects into the slots below a container, page by page. Started takes the
 * page size from the container's child count, and the paging arithmetic rests on it, so pages mean
 * nothing before it has run.
 */
namespace Wrenfold.Core;

/// <summary>Spreads things over a row of slots, one page at a time.</summary>
public sealed class WFInventory : Behaviour
{
    [Unsaved] public int maxItemsOnPage;
    public LayoutRect? listContainer;
    public List<SceneObject> objects = [];
    public int _currentPage;

    /// <summary>Runs round at both ends. The things move when <see cref="SetupCurrentPage"/> is called.</summary>
    public int CurrentPage
    {
        get => _currentPage;
        set => _currentPage = value >= GetMaxPageNum() ? 0 : value < 0 ? GetMaxPageNum() - 1 : value;
    }

    protected override void Started()
    {
        maxItemsOnPage = listContainer.Live()?.Children.Count ?? 0;
        SetupCurrentPage();
    }

    /// <summary>
    /// Rounds up: 7 objects over 3 slots give (7 + 2) / 3 = 3 pages. Without slots it gives 0
    /// instead of dividing by zero.
    /// </summary>
    public int GetMaxPageNum() => maxItemsOnPage == 0 ? 0 : (objects.Count + maxItemsOnPage - 1) / maxItemsOnPage;

    public List<SceneObject> GetPage(int page) => [.. objects.Skip(page * maxItemsOnPage).Take(maxItemsOnPage)];

    public void SetupCurrentPage()
    {
        if (listContainer.Live() is not { } container) return;
        var slots = container.Object.AllBelow<LayoutSize>();
        var page = GetPage(CurrentPage);
        // The last page may hold fewer objects than there are slots.
        for (var i = 0; i < Math.Min(slots.Count, page.Count); i++)
        {
            WFUtilities.SetParent(page[i], slots[i].Object);
            page[i].Transform.Position = ((LayoutRect)slots[i].Transform).PointAt(Vector2.Zero);
        }
    }
}
