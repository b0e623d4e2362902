/*
 * Each frame gathers the draggables being held and hooks their release. On release, every water's
 * line is told to ignore or to meet the item's support collider, depending on how high the item is
 * at that moment. The hook removes itself, so it serves one release.
 */
namespace Wrenfold.Custom;

/// <summary>Only what is let go of well above the water lands on it. Whatever is put into the water passes through its surface.</summary>
public sealed class WFCWaterHelper : WFBehaviour
{
    const float LeastHeight = 0.5f;

    readonly List<WFDraggableObject> draggedObjects = [], touchedItems = [];
    readonly Predicate<IInput> collect;

    public WFCWaterHelper() => collect = Collect;

    protected override void Frame()
    {
        if (WFCameraManager.Instance is not { } cameras) return;
        touchedItems.Clear();
        cameras.IsAnyHeld(collect);
        if (touchedItems.SequenceEqual(draggedObjects)) return;
        draggedObjects.Clear();
        foreach (var item in touchedItems)
        {
            // An item still held when the list changes is hooked already; removing first keeps it
            // to one call.
            item.OnPointerUp -= CheckStuff;
            item.OnPointerUp += CheckStuff;
            draggedObjects.Add(item);
        }
    }

    bool Collect(IInput input)
    {
        // The exact type is asked for, so items of a derived class are left out.
        if (input is WFDraggableObject item && item.GetType() == typeof(WFDraggableObject)) touchedItems.Add(item);
        return false;
    }

    static void CheckStuff(object sender, Vector2 position)
    {
        var item = (WFDraggableObject)sender;
        item.OnPointerUp -= CheckStuff;
        IgnoreCollider(item);
    }

    static void IgnoreCollider(WFDraggableObject item)
    {
        if (item.Physics.SupportCollider is not { } support) return;
        // Decided anew at each release: a bottom 0.3 above the water passes through, one at 0.5 or
        // more lands.
        foreach (var water in Scenes.All<WFCWater>())
            if (water.Object.First<EdgeCollider>() is { } line) support.Ignore(line, support.Bounds.Bottom - water.WorldPositionY < LeastHeight);
    }
}
