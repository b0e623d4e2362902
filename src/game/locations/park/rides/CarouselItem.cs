/*
 * Steps the drawing order of a group in a loop that runs on the host given to
 * StartUpdateSortingOrder, until the flag is lowered or the group is gone.
 */
namespace Wrenfold.Custom;

/// <summary>Something whose place in the order of drawing goes round in steps.</summary>
[Record]
public sealed class CarouselItem
{
    static readonly int sortingOrderUpdateValue = 25, minSortingOrder = 0, maxSortingOrder = 0;
    static readonly float updateRate = 0.1f;

    public string Name = "";
    public SortGroup? sortingGroup;
    [Unsaved] public bool isUpdating;

    public void StartUpdateSortingOrder(WFBehaviour host) => host.Run(UpdateSortingOrder());

    /// <summary>
    /// Only lowers the flag: the loop ends when it next wakes and tests it, without touching the
    /// order again.
    /// </summary>
    public void StopUpdateSortingOrder() => isUpdating = false;

    Steps UpdateSortingOrder()
    {
        isUpdating = true;
        while (isUpdating && sortingGroup.Live() is { } group)
        {
            var next = group.SortingOrder + sortingOrderUpdateValue;
            group.SortingOrder = next > maxSortingOrder ? minSortingOrder : next;
            yield return updateRate;
        }
    }
}
