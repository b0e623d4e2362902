namespace Wrenfold.Custom.Bakery;

/// <summary>Whatever the spawner beside it hands out grows into view.</summary>
public sealed class WFCScaleOnSpawn : WFBehaviour
{
    public Vector2 scaleFrom, scaleTo = Vector2.One;
    public float time = 0.3f;

    readonly List<(WFSprites Look, float Start)> growing = [];

    protected override void Started()
    {
        // A save in between finds it at its full size.
        SaveCare.Of(this).Settle(() =>
        {
            foreach (var (look, _) in growing)
                if (look.Live() != null) look.Scale = scaleTo;
            growing.Clear();
        });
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
        growing.Add((look, Clock.Now));
    }

    /// <summary>Comes last in a frame: a thing that is taken or let go gets another size from the hand.</summary>
    protected override void LateFrame()
    {
        for (var i = growing.Count - 1; i >= 0; i--)
        {
            var (look, start) = growing[i];
            var share = (Clock.Now - start) / time;
            if (look.Live() != null) look.Scale = Maths.Blend(scaleFrom, scaleTo, Ease.OutExponential.At(share));
            if (share >= 1) growing.RemoveAt(i);
        }
    }
}
