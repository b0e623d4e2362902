namespace Wrenfold.Extensions;

/// <summary>Sets whatever a spawner hands out on fire: a torch, a burning log.</summary>
public sealed class WFEConstantSpawnerFireExtesion : WFBehaviour
{
    const float Before = -9;

    public WFConstantSpawner? constSpawner;
    public bool needsFire;
    public RObject fire = new();

    protected override void Started()
    {
        if (constSpawner.Live() is { } spawner) spawner.OnDraggableSpawned += HandleDraggable;
    }

    protected override void Removed()
    {
        if (constSpawner.Live() is { } spawner) spawner.OnDraggableSpawned -= HandleDraggable;
    }

    void HandleDraggable(object sender, WFDraggableObject draggable)
    {
        if (needsFire && fire.Target is { } flames && draggable.Sprites is { } look)
        {
            WFUtilities.SetParent(flames, look.Object);
            flames.Transform.LocalPosition = new(0, 0, Before);
            flames.First<WFEFire>()?.FireUp();
        }
        foreach (var touched in draggable.Object.AllBelow<BoxCollider>()) touched.Enabled = true;
        Object.FirstBelow<WFSocket>()?.DiscardAll();
    }
}
