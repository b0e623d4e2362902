namespace Wrenfold.Custom.FireStation;

/// <summary>What water meets: fires become smaller, and pets clean.</summary>
static class Spray
{
    static readonly List<Hit> hits = [];

    /// <param name="wash">What it does to a pet besides taking the dirt off.</param>
    public static void Hit(Vector2 middle, Vector2 size, LayerBits layers, Action<WFEPetController> wash)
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
