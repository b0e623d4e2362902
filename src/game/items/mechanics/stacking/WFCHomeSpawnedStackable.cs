namespace Wrenfold.Custom;

/// <summary>What comes out of some spawners carries nothing until a finger has lifted it once.</summary>
public sealed class WFCHomeSpawnedStackable : WFBehaviour
{
    public List<WFConstantSpawner> spawners = [];
    readonly List<WFDraggableObject> draggables = [];

    protected override void Started()
    {
        foreach (var spawner in spawners)
        {
            if (spawner.Live() == null) continue;
            spawner.OnDraggableSpawned += Item_OnDraggableSpawned;
            // Those that have waited there since yesterday.
            foreach (var place in spawner.spawnTargets)
                foreach (var waiting in place.Object.AllBelow<WFDraggableObject>()) Item_OnDraggableSpawned(spawner, waiting);
        }
        // Nobody would remember in the morning that it only waits.
        SaveCare.Of(this).Settle(() => SetAll(true)).Resume(() => SetAll(false));
    }

    protected override void Removed()
    {
        foreach (var spawner in spawners)
            if (spawner.Live() != null) spawner.OnDraggableSpawned -= Item_OnDraggableSpawned;
        foreach (var item in draggables)
            if (item.Live() != null) item.OnPointerDown -= Draggable_OnPointerDown;
    }

    void Item_OnDraggableSpawned(object sender, WFDraggableObject draggable)
    {
        if (!Set(draggable, false) || draggables.Contains(draggable)) return;
        draggable.OnPointerDown += Draggable_OnPointerDown;
        draggables.Add(draggable);
    }

    void Draggable_OnPointerDown(object sender, Vector2 position)
    {
        var draggable = (WFDraggableObject)sender;
        draggable.OnPointerDown -= Draggable_OnPointerDown;
        draggables.Remove(draggable);
        Set(draggable, true);
    }

    void SetAll(bool carries)
    {
        foreach (var item in draggables)
            if (item.Live() != null) Set(item, carries);
    }

    static bool Set(WFDraggableObject item, bool carries)
    {
        if (item.Object.First<WFEStackable>() is not { } stackable) return false;
        stackable.canStackOnTopOfThis = carries;
        return true;
    }
}
