namespace Wrenfold.Custom.Bakery;

/// <summary>Whatever the spawner beside it hands out grows into view.</summary>
public sealed class WFCScaleOnSpawn : WFBehaviour
{
    public Vector2 scaleFrom, scaleTo = Vector2.One;
    public float time = 0.3f;

    protected override void Started()
    {
        // A save in between finds it at its full size.
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
        foreach (var spawner in (ReadOnlySpan<WFSpawnerBase?>)[Object.First<WFClickSpawner>(), Object.First<WFConstantSpawner>()]) HandOut.Of(this, spawner)?.OnOut(Grow);
    }

    void Grow(WFDraggableObject thing)
    {
        if (thing.Sprites is not { } look)
        {
            WFCDebugLogDisplayer.OwnPrinter($"[WFCScaleOnSpawn] Draggable {thing.Name} not setup properly!", this);
            return;
        }
        look.Scale = scaleFrom;
        Glide.Scale(this, look.Object, scaleTo, time);
    }
}
