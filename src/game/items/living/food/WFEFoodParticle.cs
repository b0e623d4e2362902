namespace Wrenfold.Extensions;

/// <summary>The crumbs of a bite.</summary>
public static class WFEFoodParticle
{
    const float Seconds = 0.5f;

    /// <summary>Crumbs of about this colour, no two alike.</summary>
    public static void ShowFoodParticle(Vector3 position, SortingLayer layer, int order, Color colour)
    {
        if (WFPoolManager.Instance?.foodParticle.Live() is not { } template)
        {
            Log.Warning("Please assign foodParticle prefab in GeneralGameManager");
            return;
        }
        var crumbs = template.Copy(position with { Z = position.Z - 0.01f });
        crumbs.NeverSaved = true;
        if (crumbs.First<SortGroup>() is { } group) (group.SortingLayer, group.SortingOrder) = (layer, order);
        if (crumbs.First<ParticleEffect>() is { } effect)
        {
            (effect.StartColor, effect.StartColor2) = (Vary(colour), Vary(colour));
            effect.Play();
        }
        crumbs.RemoveAfter(Seconds);
    }

    static Color Vary(Color colour) => new(Near(colour.R), Near(colour.G), Near(colour.B), colour.A);

    static float Near(float part) => part + Chance.Float(-0.04f, 0.06f);
}
