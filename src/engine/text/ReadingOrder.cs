using System.Text;

namespace Wrenfold.Engine;

/// <summary>
/// Which way each letter of a paragraph is read. Even levels go from left to right, odd ones from right to left, and a
/// higher one lies inside a lower one: a number in Arabic stands at 2.
/// </summary>
static class ReadingOrder
{
    internal static void Find(ReadOnlySpan<char> text, Span<byte> levels)
    {
        var paragraph = WayOfParagraph(text);
        var (strong, number) = (paragraph, false);
        var open = 0;
        for (int i = 0, length; i < text.Length; i += length)
        {
            Rune.DecodeFromUtf16(text[i..], out var letter, out length);
            var way = Letters.WayOf(letter);
            if (way == Letters.Way.Open) continue;
            var isNumber = way == Letters.Way.Number && strong == 1;
            var level = way switch { Letters.Way.Right => (byte)1, Letters.Way.Left => (byte)0, _ => strong };

            // What stands between two letters of one direction follows them, all else the paragraph.
            var between = isNumber && number && IsSeparator(text[open..i]) ? (byte)2 : strong == level ? level : paragraph;
            levels[open..i].Fill(Inside(between, paragraph));
            levels.Slice(i, length).Fill(isNumber ? (byte)2 : Inside(level, paragraph));
            open = i + length;
            (strong, number) = (level, isNumber);
        }
        levels[open..text.Length].Fill(paragraph);
    }

    static byte WayOfParagraph(ReadOnlySpan<char> text)
    {
        foreach (var letter in text.EnumerateRunes())
            if (Letters.WayOf(letter) is var way and (Letters.Way.Left or Letters.Way.Right)) return way == Letters.Way.Right ? (byte)1 : (byte)0;
        return 0;
    }

    /// <summary>Latin words in an Arabic paragraph lie one level deeper.</summary>
    static byte Inside(byte level, byte paragraph) => level == 0 && paragraph == 1 ? (byte)2 : level;

    static bool IsSeparator(ReadOnlySpan<char> text) => text.Length == 0 || text is [',' or '.' or ':' or '/' or '-' or '\u066b' or '\u066c'];
}
