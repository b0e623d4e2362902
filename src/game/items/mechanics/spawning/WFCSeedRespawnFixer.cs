namespace Wrenfold.Custom.Common;

/// <summary>A packet of seeds that comes out of the spawner beside it is full.</summary>
public sealed class WFCSeedRespawnFixer : WFBehaviour
{
    public int originalNumberOfSeeds;

    protected override void Started()
    {
        if (Fill<WFSpawnerBase>(out var spawner)) spawner.OnDraggableSpawned += Refill;
    }

    void Refill(object sender, WFDraggableObject draggable)
    {
        if (draggable.Object.First<WFESeeds>() is { } packet) packet.numberOfSeeds = originalNumberOfSeeds;
    }
}
