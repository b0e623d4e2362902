namespace Wrenfold.Engine;

/// <summary>The layers of scene objects. Code and content use both names and numbers, so the table is fixed.</summary>
public static class Layers
{
    static readonly Dictionary<string, int> numbers = new()
    {
        ["Default"] = 0, ["Second"] = 1, ["Ignore"] = 2, ["L_IGNOREBOUNDS"] = 3, ["Water"] = 4,
        ["L_INTERACTIVE"] = 8, ["L_SHELF"] = 9, ["L_FLOOR"] = 10, ["L_FLOOR_CHARACTER"] = 11, ["L_NON_FLOOR"] = 12,
        ["L_SOCKET"] = 13, ["Closed"] = 14, ["L_DRIVABLE_ZONE"] = 15, ["L_WALL"] = 16,
        ["Net"] = 18, ["ServiceSpots"] = 27, ["Funnels"] = 28, ["CarBodies"] = 29,
    };

    public static IEnumerable<string> Names => numbers.Keys;

    /// <summary>The number of a layer, or -1 for a name that nobody gave.</summary>
    public static int Number(string name) => numbers.GetValueOrDefault(name, -1);

    /// <summary>The bits of several layers; unknown names add none.</summary>
    public static int Mask(params ReadOnlySpan<string> names)
    {
        var mask = 0;
        foreach (var name in names)
            if (numbers.TryGetValue(name, out var number)) mask |= 1 << number;
        return mask;
    }
}
