using System.Globalization;

namespace Wrenfold.Engine;

/// <summary>
/// What the letters of a text look like, in a usual and a bold weight. It comes from a font file of the content, or
/// else from the system. Letters that it lacks are shown in other fonts.
/// </summary>
public sealed class Font : EngineObject
{
    const int UsualWeight = 500, BoldWeight = 700;

    static readonly Dictionary<string, Font> known = [];

    /// <summary>The round one of the game.</summary>
    public static Font Usual => field ??= Get("Fredoka");

    internal readonly FontFace Regular, Bold;

    Font(string name, FontFace regular, FontFace bold) => (Name, Regular, Bold) = (name, regular, bold);

    /// <summary>How displays that use it are drawn, unless they have a material of their own.</summary>
    public Material? Material { get; set; }

    /// <summary>The families that came with the program.</summary>
    public static IEnumerable<string> Names => FontFaces.ShippedFiles.Select(file => Path.GetFileName(file).Split('_')[0]).Distinct();

    /// <summary>Looks through the system's fonts on another thread, so that the first text need not wait for it.</summary>
    public static void Prepare() => Task.Run(static () => SkiaSharp.SKFontManager.Default);

    /// <summary>The font of that family name; null when neither content nor system have one.</summary>
    public static Font? Find(string name)
    {
        if (known.TryGetValue(name, out var font)) return font;
        var regular = Shipped(name, UsualWeight) ?? FontFaces.OfSystem(name, bold: false);
        if (regular == null) return null;
        return known[name] = new(name, regular, Shipped(name, BoldWeight) ?? FontFaces.OfSystem(name, bold: true) ?? regular);
    }

    static Font Get(string name)
    {
        if (Find(name) is { } font) return font;
        Log.Warning($"There is no font \"{name}\".");
        return new(name, FontFaces.Any, FontFaces.Any);
    }

    /// <summary>The file whose weight is the nearest. Its name tells: "Fredoka_500Medium.ttf".</summary>
    static FontFace? Shipped(string name, int weight)
    {
        string? best = null;
        var nearest = int.MaxValue;
        foreach (var file in FontFaces.ShippedFiles)
        {
            var parts = Path.GetFileNameWithoutExtension(file).Split('_');
            if (parts is not [var family, { Length: >= 3 } kind] || family != name || kind.EndsWith("Italic")) continue;
            if (!int.TryParse(kind.AsSpan(0, 3), CultureInfo.InvariantCulture, out var other) || Math.Abs(other - weight) >= nearest) continue;
            (best, nearest) = (file, Math.Abs(other - weight));
        }
        return best == null ? null : FontFaces.OfFile(best);
    }
}
