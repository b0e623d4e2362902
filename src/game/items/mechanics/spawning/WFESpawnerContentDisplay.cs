namespace Wrenfold.Extensions;

/// <summary>Shows what is left in the click spawner beside it. What somebody gave back can be taken again after a while.</summary>
public sealed class WFESpawnerContentDisplay : SpawnerDisplay
{
    public WFClickSpawner? spawner;

    /// <summary>Its children are the states, the emptiest first.</summary>
    public Transform? stateObjectsParent;

    /// <summary>Shows when nothing is left.</summary>
    public Transform? emptyState;

    /// <summary>How long something given back does not count.</summary>
    public float delay;

    readonly List<float> delays = [];
    bool started;

    public WFClickSpawner? Spawner => spawner.Live() ?? (spawner = Object.First<WFClickSpawner>());

    protected override void Started()
    {
        if (Spawner is not { } source) SwitchOff("WFESpawnerContentDisplay needs a Spawner extension to operate on ");
        else if (stateObjectsParent.Live() == null) SwitchOff("stateObjectsParent is null in WFESpawnerContentDisplay on ");
        else
        {
            source.OnDraggableSpawned += Refresh;
            source.OnDraggableAdded += CountLater;
            AtEnd(() =>
            {
                source.OnDraggableSpawned -= Refresh;
                source.OnDraggableAdded -= CountLater;
            });
            started = true;
            Refresh();
        }
    }

    protected override void SwitchedOn()
    {
        if (started) Refresh();
    }

    void Refresh(object sender, WFDraggableObject draggable) => Refresh();

    void CountLater(object sender, WFBehaviour thing)
    {
        delays.Add(Clock.Now + delay);
        CallLater(nameof(Refresh), delay + 0.1f);
    }

    /// <summary>How many were given back and do not count yet.</summary>
    public int GetWaitingItems()
    {
        delays.RemoveAll(static due => due <= Clock.Now);
        return delays.Count;
    }

    public void Refresh()
    {
        if (Spawner is not { } source || stateObjectsParent.Live() is not { } states) return;
        var available = source.AvailItemsCount - GetWaitingItems();
        source.canSpawn = available > 0;
        if (source.itemsLeft != -1) available = Math.Min(source.itemsLeft, available);
        Refresh(StateOf(available, source.templatesToSpawn.Length, states.Children.Count));
    }

    /// <param name="index">-1 for none left.</param>
    public void Refresh(int index)
    {
        if (stateObjectsParent.Live() is { } states) Show(states, emptyState.Live()?.Object, index);
    }
}
