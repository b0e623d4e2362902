namespace Wrenfold.Custom;

/// <summary>What comes out of the spawner beside it lies the further in front the lower it stands.</summary>
public sealed class WFCHomeOnSpawnSorting : SpawnReaction
{
    protected override void HandleDraggableSpawned(object sender, WFDraggableObject draggable)
    {
        if (draggable.Object.First<BoxCollider>() is { } box) draggable.UpdateSorting(WFUtilities.GetOrderByY(box.Bounds.Bottom), SpriteLayer.S_INTERACTIVE);
    }
}
