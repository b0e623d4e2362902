namespace Wrenfold.Custom;

/// <summary>
/// The nozzle of a pump. It reaches as far as its hose, and goes back to its holder unless a car has taken it. The pump can give
/// water too, and whatever is planted around it grows.
/// </summary>
public sealed class WFCGarageGasGun : WFBehaviour, ITethered
{
    /// <summary>How far beyond its box a tank may lie.</summary>
    const float Slack = 1;

    public bool hasWater;

    /// <summary>Corners of the box that the hose spans.</summary>
    public Transform? maxPoints, minPoints;

    /// <summary>The holder.</summary>
    public WFSocket? hoseSocket;
    public WFClickableObject? hoseSwitch;

    /// <summary>What it hangs on. That drives the water wherever the nozzle is held.</summary>
    public WFEHose? hose;

    /// <summary>What is planted so near to this grows.</summary>
    public Transform? targetPoint;
    public float targetRadius;
    public SoundClip? waterSound;

    /// <summary>Parts of the pump that lie before the nozzle at rest.</summary>
    public RComponent gasMask = new(), gasMaskPillar = new();

    /// <summary>It sits in a socket.</summary>
    public bool inCarSocket;

    readonly List<WFESeedHole> tempSeedHoles = [];
    List<WFESeedHole> seedHoles = [];
    OwnedSound? patter;
    WFEInstantiateParticleSystem? ps;
    WFDraggableObject? draggable;
    Func<Vector2, Vector2>? reach;

    public IReadOnlyList<WFESeedHole> GetSeedHoles() => tempSeedHoles;

    protected override void Started()
    {
        if (!Fill(out draggable)) return;
        ps = Object.FirstBelow<WFEInstantiateParticleSystem>();
        patter = new(this, waterSound, loop: true);
        Touches.Hear(this, draggable, down: Take, hold: Hold, up: Release);
        if (minPoints.Live() is { } corner && maxPoints.Live() is { } opposite) DragLimits.On(this, draggable, reach = DragLimits.Between(corner, opposite));
        Taps.Hear(this, hoseSwitch, () => Spray(!hasWater), TapMoment.Release);
        SaveCare.Of(this).Refresh(_ => seedHoles = [.. Scenes.All<WFESeedHole>()]);
        Spray(hasWater);
    }

    /// <summary>A car that is towed away leaves it behind.</summary>
    protected override void LateFrame()
    {
        if (!inCarSocket || reach == null || draggable.Live()?.CurrentSocketParent.Live() is not { } place || place == hoseSocket) return;
        if (Vector2.Distance(reach(WorldPosition), WorldPosition) <= Slack) return;
        place.Remove(draggable!);
        PutBack();
    }

    void Take(object sender, Vector2 finger)
    {
        tempSeedHoles.Clear();
        hose.Live()?.layerName = SpriteLayer.S_DRAGGABLE;
    }

    void Hold(object sender, Vector2 finger)
    {
        Transform.LocalScale = Vector3.One;
        if (!hasWater || targetPoint.Live() is not { } middle) return;
        foreach (var bed in seedHoles)
        {
            if (bed.Live() == null) continue;
            var isNear = Vector2.Distance(bed.WorldPosition, middle.Position.Flat()) < targetRadius;
            if (!isNear) tempSeedHoles.Remove(bed);
            else if (!tempSeedHoles.Contains(bed)) tempSeedHoles.Add(bed);
        }
        foreach (var bed in tempSeedHoles) bed.Grow();
    }

    void Spray(bool on)
    {
        hasWater = on;
        ps.Live()?.Set(on);
        hose.Live()?.SetParticle(on);
        patter?.Set(on);
    }

    void Release(object sender, Vector2 finger)
    {
        if (!inCarSocket) PutBack();
    }

    public void PutBack()
    {
        if (hoseSocket.Live() is not { } holder) return;
        holder.Receive(draggable!, draggable!.ContainsSocketTag(holder.socketTag));
        Transform.LocalScale = Vector3.One;
        // At rest a car that stops before the pump hides it.
        hose.Live()?.layerName = SpriteLayer.S_INTERACTIVE;
        foreach (var part in (ReadOnlySpan<RComponent>)[gasMask, gasMaskPillar]) part.GetTarget<SpriteDisplay>()?.SortingLayer = SortingLayer.S_INTERACTIVE;
        tempSeedHoles.Clear();
    }
}
