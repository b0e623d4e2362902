namespace Wrenfold.Extensions;

/// <summary>Whatever rain or a jet reaches grows, more slowly than under a can.</summary>
public sealed class WaterFalls : WFBehaviour
{
    static readonly List<Hit> hits = [];

    /// <summary>Where the water lands, seen from here.</summary>
    public Vector2 middle, size = Vector2.One;

    /// <summary>The beds and pots.</summary>
    public WFTagsDefinitions.SensitiveType plantSocket = new();

    /// <summary>Seconds from one step of growth to the next.</summary>
    public float pause = 0.1f;

    ParticleEffect? water;
    float next;

    protected override void Started() => water = Object.FirstBelow<ParticleEffect>(inactiveToo: true);

    protected override void Frame()
    {
        if (Clock.Now < next || water.Live() is not { IsEmitting: true }) return;
        next = Clock.Now + pause;
        Probe.Box(hits, WorldPosition + middle, size, layers: PhysicsLayer.RegionMask);
        foreach (var hit in hits)
            if (hit.Object!.First<WFSocket>() is { } place && place.HasTag(plantSocket)) Growing.Water(place.Object);
    }
}
