using System.Text;
using SkiaSharp;

namespace Wrenfold.Engine;

/// <summary>All font files that are in use, and the search for one that has certain letters.</summary>
static class FontFaces
{
    static readonly Dictionary<string, FontFace?> faces = [];
    static readonly List<FontFace> regularFinds = [], boldFinds = [];

    /// <summary>Letters that the fonts of their script lack, such as some punctuation, each with a face that has it. Some are nowhere.</summary>
    static readonly Dictionary<int, FontFace?> strays = [];

    static string[]? shippedFiles;

    internal static string[] ShippedFiles => shippedFiles ??= FindShipped();

    /// <summary>For a system that has no font at all by a name that one asks for.</summary>
    internal static FontFace Any => field ??= new(SKTypeface.Default);

    internal static FontFace? OfFile(string path, bool thickens = false)
    {
        var key = thickens ? path + " bold" : path;
        if (faces.TryGetValue(key, out var known)) return known;
        return faces[key] = SKTypeface.FromFile(path) is { } typeface ? new(typeface, thickens) : null;
    }

    internal static FontFace? OfSystem(string family, bool bold)
    {
        var key = bold ? family + " bold" : family;
        if (faces.TryGetValue(key, out var known)) return known;
        var typeface = SKFontManager.Default.MatchFamily(family, bold ? SKFontStyle.Bold : SKFontStyle.Normal);
        if (typeface != null && !typeface.FamilyName.Equals(family, StringComparison.OrdinalIgnoreCase)) typeface = null;
        return faces[key] = typeface == null ? null : new(typeface, thickens: bold && !typeface.IsBold);
    }

    /// <summary>The face for the beginning of a run of text in one script, and how far it serves.</summary>
    internal static FontFace For(FontFace wanted, bool bold, ReadOnlySpan<char> run, out int length)
    {
        var usual = For(wanted, bold, run);
        FontFace? first = null;
        length = 0;
        foreach (var letter in run.EnumerateRunes())
        {
            var face = !usual.Has(letter.Value) && strays.GetValueOrDefault(letter.Value) is { } other ? other : usual;
            first ??= face;
            if (face != first) break;
            length += letter.Utf16SequenceLength;
        }
        return first ?? usual;
    }

    /// <summary>The wanted one if it has every letter, else one that has them all, so that a word never mixes two looks.</summary>
    static FontFace For(FontFace wanted, bool bold, ReadOnlySpan<char> run)
    {
        if (Missing(wanted, run, out _) == 0) return wanted;
        var finds = bold ? boldFinds : regularFinds;
        foreach (var face in finds)
            if (Missing(face, run, out _) == 0) return face;

        var best = wanted;
        var fewest = Missing(wanted, run, out var letter);
        foreach (var face in Candidates(bold, letter))
        {
            var missing = Missing(face, run, out _);
            if (missing >= fewest) continue;
            (best, fewest) = (face, missing);
            if (missing == 0) break;
        }
        // They shall not be looked for again in each text.
        foreach (var lost in run.EnumerateRunes())
            if (fewest > 0 && IsMissing(best, lost)) strays[lost.Value] = Candidates(bold, lost.Value).FirstOrDefault(face => face.Has(lost.Value));
        if (!finds.Contains(best)) finds.Add(best);
        return best;
    }

    static IEnumerable<FontFace> Candidates(bool bold, int letter)
    {
        foreach (var file in ShippedFiles)
            if (file.EndsWith("Bold.ttf") == bold && OfFile(file) is { } shipped) yield return shipped;
        // Some fonts have one weight only.
        foreach (var file in ShippedFiles)
            if (bold && OfFile(file, thickens: true) is { } shipped) yield return shipped;
        // Some systems can tell which font has a letter; on others one has to look.
        if (SKFontManager.Default.MatchCharacter(letter) is { } match && OfSystem(match.FamilyName, bold) is { } found) yield return found;
        foreach (var family in SKFontManager.Default.FontFamilies.OrderBy(static name => name.Contains("Sans") ? 0 : 1).ThenBy(static name => name.Contains("Mono") ? 1 : 0))
            if (OfSystem(family, bold) is { } face) yield return face;
    }

    /// <summary>How many letters of a text a face lacks, and the first of them.</summary>
    static int Missing(FontFace face, ReadOnlySpan<char> run, out int first)
    {
        var count = first = 0;
        foreach (var letter in run.EnumerateRunes())
            if (IsMissing(face, letter) && count++ == 0) first = letter.Value;
        return count;
    }

    static bool IsMissing(FontFace face, Rune letter) =>
        letter.Value >= ' ' && !Letters.IsInvisible(letter) && !face.Has(letter.Value) && !strays.ContainsKey(letter.Value);

    static string[] FindShipped()
    {
        var folder = Path.Combine(Folders.Shipped, "fonts");
        return Directory.Exists(folder) ? [.. Directory.GetFiles(folder, "*.ttf").Order(StringComparer.Ordinal)] : [];
    }
}
