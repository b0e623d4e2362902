namespace Wrenfold.Custom.Hospital;

/// <summary>
/// A shower head on a hose. A finger takes it as far as that reaches, and let go it glides home. While its tap is open, it
/// washes whoever is below it, now and then.
/// </summary>
public sealed class WFCHospitalShower : WFBehaviour
{
    const float WashInterval = 3, WayHome = 3;
    const int InFront = 200, Behind = 19;

    /// <summary>The head. Its first child is where the hose ends.</summary>
    public WFClickableObject? shower;

    /// <summary>Where the hose begins.</summary>
    public Transform? startLine;

    /// <summary>The box in which it can be moved, and how far the middle of that lies beside its home.</summary>
    public float lengthX = 3, lengthY = 3, offsetX, offsetY;

    /// <summary>The box in which it washes, seen from the head.</summary>
    public Vector2 origin, boxSize;
    public float angle;
    [Unsaved] public ParticleEffect? particle;

    /// <summary>The tap: closed at its first frame.</summary>
    public WFEClickObjectAnimation? anim;
    public SoundClip? sound;

    static readonly List<Hit> hits = [];
    OwnedSound? water;
    SaggingLine? hose;
    InRoom? room;
    bool isOn;
    float checkTime;

    protected override void Started()
    {
        if (shower.Live() is not { } head) return;
        particle = particle.Live() ?? head.Object.FirstBelow<ParticleEffect>();
        water = new(head, sound, loop: true);
        hose = new(Object.FirstBelow<LineDisplay>(inactiveToo: true), startLine, head.Transform.Children is [var tip, ..] ? tip : null) { Sag = 0.3f, Least = 0.5f, Most = 1 };
        hose.Follow();
        room = new(this);

        DragLimits.On(this, head, KeepInReach);
        Touches.Hear(this, head, down: (_, _) => Take(), up: (_, _) => GoHome());
        SaveCare.Of(this).Settle(Arrive);

        new StateGate(this).Follow(anim).Then(SetWater);
    }

    Vector2 KeepInReach(Vector2 place)
    {
        var (middle, half) = (WorldPosition + new Vector2(offsetX, offsetY), new Vector2(lengthX, lengthY) / 2);
        return Vector2.Clamp(place, middle - half, middle + half);
    }

    void Take()
    {
        Glide.Stop(this);
        Sort(InFront);
    }

    /// <summary>The further it was taken, the faster.</summary>
    void GoHome()
    {
        if (shower.Live() is not { } head) return;
        var way = Vector2.Distance(head.WorldPosition, WorldPosition);
        if (way < 0.01f) Arrive();
        else Glide.Place(this, head.Object, WorldPosition, 1 / (WayHome * way), Ease.Linear, then: Arrive);
    }

    void Arrive()
    {
        Glide.Stop(this);
        if (shower.Live() is not { } head) return;
        head.LocalPosition = Vector2.Zero;
        Sort(Behind);
    }

    void Sort(int order)
    {
        if (shower.Live()?.Object.First<SortGroup>() is { } group) group.SortingOrder = order;
    }

    void SetWater(bool on)
    {
        isOn = on;
        if (on) particle.Live()?.Play();
        else particle.Live()?.Stop();
        water?.Set(on);
    }

    protected override void LateFrame()
    {
        if (room is not { Shows: true }) return;
        hose?.Follow();
        if (!isOn) return;
        checkTime += Clock.FrameTime;
        if (checkTime <= WashInterval) return;
        checkTime = 0;
        Wash();
    }

    void Wash()
    {
        if (shower.Live() is not { } head) return;
        hits.Clear();
        Probe.Box(hits, head.WorldPosition + origin, boxSize, angle, layers: Layers.Mask("L_INTERACTIVE"));
        foreach (var hit in hits)
        {
            if (hit.Object.Live()?.First<Creature>() is not { } wet) continue;
            ShowerWater.Sparkle(wet.Object);
            if (wet is WFECharacterController person) person.removeShampooPS();
            else if (wet is WFEPetController pet) ShowerWater.Wash(pet);
        }
    }
}
