namespace Wrenfold.Extensions;

/// <summary>
/// What a shower does to whoever stands in it.
/// <code>ShowerWater.Sparkle(guest);</code>
/// </summary>
static class ShowerWater
{
    /// <summary>They shine, unless they still do.</summary>
    public static void Sparkle(SceneObject guest)
    {
        if (guest.FirstBelow<WFEPolygon>() is { cleanParticle: var sparkles } body && sparkles.Live()?.particleSys.Live() is not { IsPlaying: true }) body.ShowCleanParticle();
    }

    /// <summary>The dirt goes also when there is no foam on it.</summary>
    public static void Wash(WFEPetController pet)
    {
        pet.removeShampooPS();
        pet.ResetDirtPatterns();
    }

    /// <summary>Stickers and make-up go.</summary>
    public static void WashFace(WFECharacterController person)
    {
        foreach (var sticker in person.Object.AllBelow<WFESticker>()) sticker.DestroyMe();
        WFEMakeupRemover.WashFace(person);
    }
}
