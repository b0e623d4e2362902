namespace Wrenfold.Extensions;

/// <summary>Held over a bed or a pot it leans over, and whatever grows there grows with every frame. People can hold it too.</summary>
public sealed class WFEWateringCan : WFELiquidItem
{
    const float Haste = 5, StepTime = 0.2f;

    static readonly List<Hit> hits = [];

    /// <summary>Marks where the water lands. Its place, and its turn, give the next two points.</summary>
    public SpriteDisplay? targetPoint;
    public Vector2 wateringPoint;

    /// <summary>The point about which it leans.</summary>
    public Vector2 rotatePoint;
    public SoundClip? fillSound;

    /// <summary>From the moment on in which it begins to lean.</summary>
    public float fillSoundDelay;

    /// <summary>Where plants grow.</summary>
    public WFSocketTag plantSocket = new();
    public WFEInstantiateParticleSystem? psInstatiate;

    /// <summary>Which way it looks.</summary>
    public bool isLeft = true;

    readonly OneRun flow, righting;
    OwnedSound? fillSoundController;
    ParticleEffect? waterParticle;
    bool pouring;

    /// <summary>How somebody holds it.</summary>
    Vector2 offset;

    public WFEWateringCan() => (flow, righting) = (new(this), new(this));

    Vector2 SpoutPoint => WorldPosition + wateringPoint + new Vector2(-0.5f * offset.X, offset.Y * (3 - 2 * scale));

    Vector2 Pivot => WorldPosition + rotatePoint - offset;

    protected override void Started()
    {
        waterParticle = psInstatiate.Live()?.particleSys;
        fillSoundController = new(this, fillSound, loop: true);
        if (targetPoint.Live()?.Transform is { } mark)
        {
            wateringPoint = mark.LocalPosition.Flat();
            rotatePoint = new(Signed(mark.LocalAngles.X), Signed(mark.LocalAngles.Y));
        }
        LiquidSetup();
        SaveCare.Of(this).Settle(Rest);
    }

    /// <summary>Angles read back from 0 to 360.</summary>
    static float Signed(float angle) => angle > 180 ? angle - 360 : angle;

    protected override void SwitchedOff() => Rest();

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (socket.Object.FirstAbove<WFECharacterController>() != null) offset = GetObject<WFDraggableObject>()!.CurrentSocketTag?.offset ?? default;
    }

    protected override void OnRemovedFromSocket(object sender, WFSocket socket) => offset = default;

    protected override void OnPointerDown(object sender, Vector2 position) => ShowMark(true);

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        if ((PlantAt(SpoutPoint) ?? PlantAt(WorldPosition)) is not { } place)
        {
            if (pouring || flow.IsRunning) StopPour();
            return;
        }
        if (!flow.IsRunning && !righting.IsRunning && canPour && !IsEmpty) flow.Start(YPour(pourSpeed));
        if (pouring && !IsEmpty) Growing.Water(place.Object);
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        ShowMark(false);
        if (flow.IsRunning) StopPour();
    }

    void ShowMark(bool shown)
    {
        if (targetPoint.Live() is not { } mark) return;
        mark.Enabled = shown;
        if (shown) mark.Transform.Position = SpoutPoint.At(mark.Transform.Position.Z);
    }

    /// <summary>Small children hold the can itself over a plant, not its spout.</summary>
    WFSocket? PlantAt(Vector2 point)
    {
        Probe.Point(hits, point, PhysicsLayer.RegionMask);
        foreach (var hit in hits)
            if (hit.Object!.First<WFSocket>() is { } socket && socket.HasTag(plantSocket.socketTag)) return socket;
        return null;
    }

    Steps YPour(float speed)
    {
        fillSoundController!.Controller?.Play(fillSoundDelay);
        var start = Maths.Blend(endTilt, startTilt, scale);
        for (var share = 0f; share < 1;)
        {
            share = Math.Min(1, share + Haste * Clock.FrameTime);
            Lean(start * share);
            yield return Wait.Frame;
        }
        pouring = true;
        Jet.Begin(waterParticle, color);
        while (!IsEmpty)
        {
            Pour(speed);
            Lean(Maths.Blend(endTilt, start, scale));
            yield return StepTime;
        }
        StopPour();
    }

    void Lean(float angle) => wfo!.Sprites?.RotateAround(Pivot, angle);

    void StopPour()
    {
        pouring = false;
        righting.Start(YRotateBack());
        flow.Stop();
    }

    Steps YRotateBack()
    {
        StopStream();
        if (wfo!.Sprites is { } look) yield return Wait.Inner(look.StandUp(Haste));
    }

    void StopStream()
    {
        waterParticle.Live()?.Stop();
        fillSoundController?.Stop();
    }

    /// <summary>Upright at once.</summary>
    void Rest()
    {
        if (!flow.IsRunning && !righting.IsRunning) return;
        flow.Stop();
        righting.Stop();
        pouring = false;
        StopStream();
        if (wfo!.Sprites is { } look) (look.LocalRotation, look.LocalPosition) = (0, default);
    }
}
