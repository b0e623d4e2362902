namespace Wrenfold.Custom;

/// <summary>The size at which things come out of the spawner beside it.</summary>
public sealed class WFCHomeOnSpawnScale : SpawnReaction
{
    public float scale;

    protected override void HandleDraggableSpawned(object sender, WFDraggableObject draggable) => draggable.Scale = new(scale);
}
