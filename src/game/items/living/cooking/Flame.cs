namespace Wrenfold.Extensions;

/// <summary>Brings whatever is over a flame to its heat.</summary>
public static class Flame
{
    public static void Heat(SceneObject thing, bool on)
    {
        foreach (var food in thing.AllBelow<ICooked>()) food.Heat(on);
    }

    /// <summary>Whether a place is on a stove that burns, be it in a pan.</summary>
    public static bool IsUnder(Component place) => place.Object.FirstAbove<WFEStove>() is { isOn: true };
}
