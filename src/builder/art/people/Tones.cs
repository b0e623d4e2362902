namespace Wrenfold.Builder.Art;

/// <summary>
/// The colours of people and their clothes. Shade on skin, hair and cloth is always the colour times a factor, so a part
/// drawn in white takes any colour in the running game and keeps its two tones.
/// </summary>
public static class Tones
{
    public const string
        Ink = "#2D242D", White = "#FFFFFF", Cream = "#FFF1DC", Grey = "#D9D5E3", Brown = "#8A5233", Gold = "#F9B421",
        Red = "#F8413B", Pink = "#FF6F8E", Orange = "#FF8A3C", Yellow = "#FFC83D", Amber = "#E89A1C", Green = "#3DBE6C", Teal = "#22B3A6",
        Sky = "#58B9F5", Blue = "#3F6FE0", Navy = "#3A4373", Violet = "#8B62D6", Slate = "#55506B", Cloth = "#FFF1DC", Wood = "#DDA368", Lip = "#8E1B3A";

    /// <summary>From the fairest to the deepest.</summary>
    public static readonly IReadOnlyList<string> Skins = ["#FFDCC4", "#F7C59C", "#E0A274", "#BF8052", "#935B38", "#683E2D"];

    public static readonly IReadOnlyDictionary<string, string> Hairs = new Dictionary<string, string>
    {
        ["black"] = "#2B2130", ["brown"] = "#6B3E2A", ["chestnut"] = "#93502E", ["red"] = "#D2622A", ["blond"] = "#F2B84B", ["grey"] = "#CBC7D6"
    };

    /// <summary>The shade of skin, which leans to red.</summary>
    public static string Flush(string skin, double steps = 1) => Palette.Multiply(skin, .92, .80, .76, steps);

    /// <summary>The lips that go with a skin: deeper on a dark one, so that they stay in sight.</summary>
    public static string Lips(string skin) => Palette.Mix(Flush(skin, 5), Lip, .4);

    /// <summary>A colour as content writes it: "skin-1" to "skin-6", "lips-1" to "lips-6", "hair-black", a name of the palette or a hex.</summary>
    public static string Hex(string name)
    {
        if (name.StartsWith("hair-") && Hairs.TryGetValue(name[5..], out var hair)) return hair;
        if (name.StartsWith("skin-") && Skin(name) is { } skin) return skin;
        if (name.StartsWith("lips-") && Skin(name) is { } face) return Lips(face);
        return Palette.Hex(name);
    }

    static string? Skin(string name) => int.TryParse(name.AsSpan(5), out var number) ? Skins.ElementAtOrDefault(number - 1) : null;
}
