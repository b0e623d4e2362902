namespace Wrenfold.Custom.FireStation;

/// <summary>What water meets: fires become smaller, and pets clean.</summary>
static class Spray
{
    const float Beat = 0.3f;

    static readonly List<Hit> hits = [];

    /// <summary>As long as the water runs.</summary>
    /// <param name="box">The middle of where it comes down.</param>
    /// <param name="wash">What it does to a pet besides taking the dirt off.</param>
    public static Steps Run(Transform? box, Vector2 size, LayerBits layers, Action<WFEPetController> wash)
    {
        while (true)
        {
            yield return Beat;
            if (box.Live() is { } water) Meet(water.Position.Flat(), size, layers, wash);
        }
    }

    static void Meet(Vector2 middle, Vector2 size, LayerBits layers, Action<WFEPetController> wash)
    {
        hits.Clear();
        Probe.Box(hits, middle, size, layers: layers);
        foreach (var hit in hits)
        {
            if (hit.Object.Live() is not { } wet) continue;
            if (wet.First<WFCMissionFire>() is { } fire) fire.fireSize -= fire.speed;
            if (wet.First<WFEPetController>() is not { } pet) continue;
            wash(pet);
            pet.ResetDirtPatterns();
        }
    }
}
