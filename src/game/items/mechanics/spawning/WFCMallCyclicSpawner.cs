namespace Wrenfold.Custom;

/// <summary>Keeps a spawner from running dry: when the last thing has come out, the one that is out longest goes back.</summary>
public sealed class WFCMallCyclicSpawner : WFBehaviour
{
    WFSpawnerBase? spawner;

    /// <summary>What is out, the oldest first.</summary>
    readonly List<WFDraggableObject> items = [];

    /// <summary>Their numbers, so that the order is known the next day.</summary>
    public List<int> numbers = [];

    public WFDraggableObject[] getItems => [.. items];

    protected override void Started()
    {
        spawner = Object.FirstBelow<WFSpawnerBase>(inactiveToo: true);
        if (spawner.Live() is { } source)
        {
            source.OnDraggableSpawned += Spawner_OnDraggableSpawned;
            SaveCare.Of(this).Refresh(FindYesterdays);
        }
        else WFCDebugLogDisplayer.OwnPrinter(Name + " WFCMallCyclicSpawner has stoped (has no spawner).", this);
    }

    protected override void Removed()
    {
        if (spawner.Live() is { } source) source.OnDraggableSpawned -= Spawner_OnDraggableSpawned;
    }

    /// <summary>What came out on earlier days goes back first.</summary>
    void FindYesterdays(bool isNew)
    {
        var order = numbers.ToArray();
        foreach (var thing in WFPoolManager.Instance!.InPlay(spawner!.templatesToSpawn).OrderBy(thing => Array.IndexOf(order, (int)thing)).ToArray()) AddItemToList(thing);
    }

    void Spawner_OnDraggableSpawned(object sender, WFDraggableObject draggable)
    {
        if (spawner!.AvailItemsCount < 1) Spawner_OnRanOutOfItems(sender);
        AddItemToList(draggable);
    }

    void Spawner_OnRanOutOfItems(object sender)
    {
        WFCDebugLogDisplayer.OwnPrinter(nameof(Spawner_OnRanOutOfItems), this);
        RemoveItemFromList(0, true);
    }

    public void AddItemToList(WFDraggableObject draggable)
    {
        if (draggable.Live() == null || items.Contains(draggable)) return;
        items.Add(draggable);
        numbers = items.ConvertAll(static item => (int)item);
        draggable.OnDestroyEvent += Draggable_OnDestroyEvent;
    }

    public void RemoveItemFromList(int index, bool destroyIt)
    {
        if (index >= 0 && index < items.Count) RemoveItemFromList(items[index], destroyIt);
    }

    public void RemoveItemFromList(WFDraggableObject draggable, bool destroyIt)
    {
        if (draggable.Live() == null) return;
        draggable.OnDestroyEvent -= Draggable_OnDestroyEvent;
        items.Remove(draggable);
        numbers.Remove((int)draggable);
        if (destroyIt) draggable.DestroyMe();
    }

    void Draggable_OnDestroyEvent(object sender) => RemoveItemFromList((WFDraggableObject)sender, false);
}
