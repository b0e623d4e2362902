namespace Wrenfold.Core;

/// <summary>
/// An effect that is copied from a template, shows for a moment and is gone. No save keeps it.
/// <code>PassingCopy.Show(burst, WorldPosition3);</code>
/// </summary>
public static class PassingCopy
{
    /// <param name="life">Seconds; as long as the effect itself lasts, if not given.</param>
    /// <param name="tint">The colour of what flies; its own, if not given.</param>
    public static SceneObject Show(SceneObject template, Vector3 place, SceneObject? parent = null, Vector3 angles = default, float? life = null, Color? tint = null)
    {
        var copy = template.Copy(place, angles, parent);
        copy.NeverSaved = true;
        if (tint is { } colour) Tint(copy, colour);
        copy.Active = true;
        var main = copy.FirstBelow<ParticleEffect>();
        main?.Play();
        copy.RemoveAfter(life ?? main?.Duration ?? 1);
        return copy;
    }

    static void Tint(SceneObject copy, Color colour)
    {
        foreach (var effect in copy.AllBelow<ParticleEffect>(inactiveToo: true))
        {
            (effect.StartColor, effect.StartColor2) = (colour, null);
            // Some begin as soon as they are copied.
            foreach (ref var sent in effect.Living) sent.Color = colour;
        }
    }

    /// <summary>Draws it before, or behind, something else.</summary>
    public static void Sort(SceneObject copy, SortingLayer layer, int order)
    {
        if (copy.First<SortGroup>() is { } group) (group.SortingLayer, group.SortingOrder) = (layer, order);
        else if (copy.First<ParticleDisplay>() is { } display) (display.SortingLayer, display.SortingOrder) = (layer, order);
    }
}
