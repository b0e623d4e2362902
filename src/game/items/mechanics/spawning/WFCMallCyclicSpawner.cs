namespace Wrenfold.Custom;

/// <summary>Keeps a spawner from running dry: when the last thing has come out, the one that is out longest goes back.</summary>
public sealed class WFCMallCyclicSpawner : WFBehaviour
{
    /// <summary>What is out, the oldest first, so that the order is known the next day.</summary>
    public List<int> numbers = [];

    OldestBack? recycler;

    public WFDraggableObject[] getItems => [.. recycler?.Items ?? []];

    protected override void Started()
    {
        if (Object.FirstBelow<WFSpawnerBase>(inactiveToo: true) is { } spawner) recycler = new(this, spawner, numbers);
        else WFCDebugLogDisplayer.OwnPrinter(Name + " WFCMallCyclicSpawner has stoped (has no spawner).", this);
    }

    public void AddItemToList(WFDraggableObject draggable) => recycler?.Add(draggable);

    public void RemoveItemFromList(int index, bool destroyIt)
    {
        if (index >= 0 && index < recycler?.Items.Count) RemoveItemFromList(recycler.Items[index], destroyIt);
    }

    public void RemoveItemFromList(WFDraggableObject draggable, bool destroyIt)
    {
        if (draggable.Live() == null) return;
        recycler?.Remove(draggable);
        if (destroyIt) draggable.DestroyMe();
    }
}
