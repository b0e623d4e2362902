using System.Buffers;
using System.Globalization;

namespace Wrenfold.Builder.Art;

/// <summary>The colours of the whole world. Small things use the strong ones, furniture and houses the soft ones, so that a small thing always wins.</summary>
public static class Palette
{
    public const string
        White = "#FFFFFF", Snow = "#F3EEF8", Fog = "#E1D8EC", Stone = "#CDC4D6", Steel = "#998EA4", Plum = "#533566", Night = "#321B41";

    public const string
        Red = "#F8312F", Wine = "#CA0B4A", Pink = "#FF6DC6", Orange = "#FF822D", Gold = "#FFB02E", Sun = "#FCD53F", Cream = "#FFDEA7",
        Lime = "#86D72F", Leaf = "#44911B", Pine = "#008463", Sky = "#83CBFF", Blue = "#00A6ED", Sea = "#0074BA", Violet = "#8D65C5";

    public const string
        Teal = "#35B8A6", Mint = "#9BE3CF", Denim = "#5B8FE8", Powder = "#A9D6F7", Lilac = "#AD92E6", Rose = "#FF8F9C", Brick = "#E8574F",
        Peach = "#FFB48C", Honey = "#FFC857", Wood = "#EDB273", Oak = "#C98850", Bark = "#7D4533";

    static readonly SearchValues<char> hexDigits = SearchValues.Create("0123456789ABCDEFabcdef");

    static readonly Dictionary<string, string> Named = typeof(Palette).GetFields()
        .Where(field => field.IsLiteral)
        .ToDictionary(field => field.Name, field => (string)field.GetRawConstantValue()!, StringComparer.OrdinalIgnoreCase);

    /// <summary>The hex of a colour that content names, such as "teal"; a hex stays as it is.</summary>
    public static string Hex(string nameOrHex)
    {
        if (nameOrHex is ['#', _, _, _, _, _, _] && nameOrHex.AsSpan(1).IndexOfAnyExcept(hexDigits) < 0) return nameOrHex;
        return Named.TryGetValue(nameOrHex, out var hex) ? hex : throw new ArgumentException($"the palette has no colour \"{nameOrHex}\": there are {string.Join(", ", Named.Keys).ToLowerInvariant()}, and any like \"{Teal}\"");
    }

    /// <summary>A colour between a (part 0) and b (part 1).</summary>
    public static string Mix(string a, string b, double part) => Join(Channel(a, b, part, 0), Channel(a, b, part, 1), Channel(a, b, part, 2));

    /// <summary>The lit side of a thing.</summary>
    public static string Lite(string colour, double part = .25) => Mix(colour, White, part);

    /// <summary>The shaded side of a thing.</summary>
    public static string Deep(string colour, double part = .18) => Mix(colour, Night, part);

    /// <summary>The shade of cloth and hair, which leans to plum and never to grey. Each step darkens as much again.</summary>
    public static string Dark(string colour, double steps = 1) => Multiply(colour, .86, .78, .88, steps);

    /// <summary>Weakens each channel by a factor, as often as there are steps.</summary>
    public static string Multiply(string colour, double red, double green, double blue, double steps = 1) =>
        Join(Channel(colour, 0) * Math.Pow(red, steps), Channel(colour, 1) * Math.Pow(green, steps), Channel(colour, 2) * Math.Pow(blue, steps));

    /// <summary>How bright a colour is to the eye: 0 is black, 1 white.</summary>
    public static double Brightness(string colour) => (Channel(colour, 0) * 3 + Channel(colour, 1) * 6 + Channel(colour, 2)) / 2550.0;

    static double Channel(string a, string b, double part, int index) => Channel(a, index) * (1 - part) + Channel(b, index) * part;

    static int Channel(string colour, int index) =>
        int.Parse(Hex(colour).AsSpan(1 + index * 2, 2), NumberStyles.HexNumber, CultureInfo.InvariantCulture);

    static string Join(double red, double green, double blue) => $"#{Byte(red):X2}{Byte(green):X2}{Byte(blue):X2}";

    static int Byte(double value) => (int)Math.Round(value);
}
