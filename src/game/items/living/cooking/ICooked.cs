namespace Wrenfold.Extensions;

/// <summary>What changes over a flame, and stops where it is when that goes out or it is taken away.</summary>
public interface ICooked
{
    void Heat(bool on);
}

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
