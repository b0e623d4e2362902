namespace Wrenfold.Custom.Grandparents;

/// <summary>The nozzle of the laid-out hose. It reaches only so far, waters what is before it, and goes back to its holder.</summary>
public sealed class WFCGrandparentsFullHose : WFBehaviour, ITethered
{
    public bool hasWater;

    /// <summary>The corners of where it reaches.</summary>
    public Transform? maxPoints, minPoints;
    public WFSocket? hoseSocket;
    public WFClickableObject? hoseSwitch;

    /// <summary>Where the water lands.</summary>
    public Transform? targetPoint;
    public float targetRadius;
    public SoundClip? waterSound;
    [Unsaved] public WFDraggableObject? draggable;
    [Unsaved] public WFEInstantiateParticleSystem? ps;
    [Unsaved] public WFESeedHole[] seedHoles = [];
    [Unsaved] public List<WFESeedHole> tempSeedHoles = [];

    OwnedSound? ac;

    protected override void Started()
    {
        ac = new(this, waterSound, loop: true);
        FillFromCildren(out ps);
        SaveCare.Of(this).Refresh(_ => seedHoles = [.. Scenes.All<WFESeedHole>()]);
        // Who closes the tap in the evening finds it closed: who does not, finds it running.
        Taps.Hear(this, hoseSwitch, Turn, TapMoment.Release);
        ShowWater();
        if (!Fill(out draggable)) return;
        DragLimits.On(this, draggable, DragLimits.Between(minPoints!, maxPoints!), Water);
        Touches.Hear(this, draggable, down: Forget, up: HandleOnPointerUp);
    }

    /// <summary>Rolled up with its tap open, it spouts again when it is laid out.</summary>
    protected override void SwitchedOn()
    {
        if (ac != null) ShowWater();
    }

    protected override void SwitchedOff() => ac?.Stop();

    void Forget(object sender, Vector2 position) => tempSeedHoles.Clear();

    void Turn()
    {
        hasWater = !hasWater;
        ShowWater();
    }

    void ShowWater()
    {
        ps.Live()?.Set(hasWater);
        ac!.Set(hasWater);
    }

    void Water()
    {
        Transform.LocalScale = new(hoseSocket.Live() is { } holder && WorldPositionX > holder.WorldPositionX ? -1 : 1, 1, 1);
        if (!hasWater) return;
        foreach (var hole in GetSeedHoles()) hole.Grow();
    }

    public List<WFESeedHole> GetSeedHoles()
    {
        foreach (var hole in seedHoles)
        {
            if (hole.Live() == null) continue;
            var distance = Vector2.Distance(hole.WorldPosition, targetPoint!.Position.Flat());
            if (distance > targetRadius) tempSeedHoles.Remove(hole);
            else if (distance < targetRadius && !tempSeedHoles.Contains(hole)) tempSeedHoles.Add(hole);
        }
        return tempSeedHoles;
    }

    void HandleOnPointerUp(object sender, Vector2 position)
    {
        Transform.LocalScale = Vector3.One;
        hoseSocket.Live()?.Receive(draggable!);
        tempSeedHoles.Clear();
    }
}
