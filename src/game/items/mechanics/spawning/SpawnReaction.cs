namespace Wrenfold.Custom;

/// <summary>Does something to each thing that the spawner beside it hands out.</summary>
public abstract class SpawnReaction : WFBehaviour
{
    protected override void Started() => HandOut.Of(this, Object.First<WFConstantSpawner>())?.OnOut(item => HandleDraggableSpawned(this, item));

    protected abstract void HandleDraggableSpawned(object sender, WFDraggableObject draggable);
}
