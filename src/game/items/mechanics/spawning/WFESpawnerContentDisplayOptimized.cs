namespace Wrenfold.Extensions;

/// <summary>Shows what is left in the spawner beside it, whatever its kind.</summary>
public sealed class WFESpawnerContentDisplayOptimized : SpawnerDisplay
{
    /// <summary>Its children are the states, the emptiest first.</summary>
    public RObject stateObjectsGO = new();

    /// <summary>Shows when nothing is left.</summary>
    public RObject emptyStateGO = new();

    [Unsaved] public WFSpawnerBase? spawner;

    protected override void Started()
    {
        if (!Fill(out spawner)) SwitchOff("WFESpawnerContentDisplay needs a Spawner extension to operate on ");
        else if (!stateObjectsGO.IsAssigned()) SwitchOff("stateObjectsParent is null in WFESpawnerContentDisplay on ");
        else
        {
            spawner.OnDraggableSpawned += Refresh;
            spawner.OnDraggableAdded += Refresh;
            AtEnd(() =>
            {
                spawner.OnDraggableSpawned -= Refresh;
                spawner.OnDraggableAdded -= Refresh;
            });
        }
    }

    void Refresh(object sender, WFBehaviour thing) => Refresh();

    public void Refresh()
    {
        if (stateObjectsGO.Target is { } states && spawner.Live() is { } source)
            Refresh(StateOf(source.AvailItemsCount, source.templatesToSpawn.Length, states.Transform.Children.Count));
    }

    /// <param name="index">-1 for none left.</param>
    public void Refresh(int index)
    {
        if (stateObjectsGO.Target is { } states) Show(states.Transform, emptyStateGO.Target, index);
    }
}
