namespace Wrenfold.Custom;

/// <summary>Does something to each thing that the spawner beside it hands out.</summary>
public abstract class SpawnReaction : WFBehaviour
{
    WFConstantSpawner? spawner;

    protected override void Started()
    {
        if (Fill(out spawner)) spawner.OnDraggableSpawned += HandleDraggableSpawned;
    }

    protected override void Removed()
    {
        if (spawner.Live() is { } source) source.OnDraggableSpawned -= HandleDraggableSpawned;
    }

    protected abstract void HandleDraggableSpawned(object sender, WFDraggableObject draggable);
}
