namespace Wrenfold.Builder.Sounds;

/// <summary>What a sound is for, and so how loud it is, how high it may peak and how soon it answers.</summary>
/// <param name="Loud">The mean of what runs round, the loudest fifth of a second of all else.</param>
/// <param name="Give">How far a recipe may depart from that.</param>
/// <param name="Late">Seconds until its main event at most.</param>
/// <param name="Tuned">It sounds the same each time; all others vary a little.</param>
/// <param name="Leads">The music of the room gives way to it.</param>
sealed record Kind(double Loud, double Give, double Peak, double Late = double.MaxValue, bool Tuned = false, bool Leads = false)
{
    static readonly Dictionary<string, Kind> All = new()
    {
        ["touch"] = new(-26, 2, -10, .04),
        ["door"] = new(-25, 2, -10, .04),
        ["tool"] = new(-25, 2, -10),
        ["voice"] = new(-23, 1, -10),
        ["small"] = new(-28, 1, -10),
        ["bell"] = new(-25, 2, -10, Tuned: true),
        ["reward"] = new(-23, 1, -10, Tuned: true),
        ["instrument"] = new(-23, 1, -10, Tuned: true, Leads: true),
        ["loop"] = new(-32, 2, -15),
        ["weather"] = new(-34, 2, -18),
        ["music"] = new(-30, 1, -14, Tuned: true, Leads: true),
        ["night"] = new(-33, 1, -14, Tuned: true, Leads: true),
    };

    /// <summary>A family names its kind. What runs round in it is as loud as a "loop", except the weather.</summary>
    public static Kind Of(Fields fields) =>
        Find(fields) ?? throw fields.Error($"is of kind \"{fields.Text("kind")}\"; there are {string.Join(", ", All.Keys)}");

    /// <summary>Null where there is no such kind.</summary>
    public static Kind? Find(Fields fields)
    {
        var name = fields.Text("kind", "tool");
        var isLoop = fields.Number("loop", 0) > 0 && name != "weather";
        var kind = All.GetValueOrDefault(name);
        return isLoop && kind != null ? All["loop"] with { Tuned = kind.Tuned, Leads = kind.Leads } : kind;
    }
}
