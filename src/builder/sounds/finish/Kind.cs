namespace Wrenfold.Builder.Sounds;

/// <summary>What a sound is for, and so how loud it is, how high it may peak and how soon it answers.</summary>
/// <param name="Loud">The mean of what runs round, the loudest fifth of a second of all else.</param>
/// <param name="Give">How far a recipe may depart from that.</param>
/// <param name="Late">Seconds until its main event at most.</param>
sealed record Kind(double Loud, double Give, double Peak, double Late = double.MaxValue)
{
    static readonly Dictionary<string, Kind> All = new()
    {
        ["touch"] = new(-26, 2, -10, .04),
        ["door"] = new(-25, 2, -10, .04),
        ["tool"] = new(-25, 2, -10),
        ["voice"] = new(-23, 1, -10),
        ["small"] = new(-28, 1, -10),
        ["loop"] = new(-32, 2, -15),
        ["weather"] = new(-34, 2, -18),
        ["music"] = new(-30, 1, -14),
        ["night"] = new(-33, 1, -14),
    };

    /// <summary>A family names its kind. What runs round in it is a "loop", except the weather.</summary>
    public static Kind Of(Fields fields)
    {
        string name = fields.Text("kind", "tool");
        if (fields.Number("loop", 0) > 0 && name != "weather") name = "loop";
        return All.GetValueOrDefault(name) ?? throw fields.Error($"is of kind \"{name}\"; there are {string.Join(", ", All.Keys)}");
    }
}
