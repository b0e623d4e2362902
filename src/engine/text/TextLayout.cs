using System.Text;
using HarfBuzzSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Wrenfold.Engine;

/// <summary>One picture of a letter, or of several that are joined, at its place on the line.</summary>
readonly record struct Glyph(FontFace Face, ushort Number, Vector2 Place, bool IsSlanted, Color? Color);

/// <summary>
/// A text in lines: which glyphs stand where. Places are counted from the upper left corner of the text, y upwards.
/// It needs no graphics device. Languages that are read from the right come out right, also mixed with others.
/// </summary>
public sealed class TextLayout
{
    /// <summary>A stretch of one font, one look and one reading direction, with its glyphs from left to right.</summary>
    readonly record struct Stretch(int Begin, int End, byte Level, FontFace Face, TextLook Look, int FirstGlyph, int GlyphCount);

    readonly record struct Shaped(ushort Number, int Letter, float Advance, Vector2 Shift);

    static readonly TextLayout measured = new();
    static readonly Buffer buffer = new();
    static readonly StringBuilder plain = new();
    static readonly List<TextLook> looks = [];
    static readonly List<Stretch> stretches = [];
    static readonly List<Shaped> shaped = [];
    static readonly List<int> order = [];
    static readonly List<(int LastGlyph, float Width)> lines = [];
    static char[] letters = new char[64];
    static byte[] levels = new byte[64];
    static float[] advances = new float[64];

    readonly List<Glyph> glyphs = [];
    string? text;
    TextStyle style;
    float width;

    /// <summary>The space that it takes: as wide as its longest line.</summary>
    public Vector2 Size { get; private set; }

    public int LineCount { get; private set; }

    internal ReadOnlySpan<Glyph> Glyphs => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(glyphs);

    /// <summary>Measures a text.</summary>
    public static Vector2 Measure(string text, in TextStyle style)
    {
        measured.Set(text, style);
        return measured.Size;
    }

    /// <summary>Sets a text. The same one once more costs nothing.</summary>
    public void Set(string newText, in TextStyle newStyle)
    {
        if (text == newText && style == newStyle) return;
        (text, style) = (newText, newStyle);
        width = 0;
        LineCount = 0;
        glyphs.Clear();
        lines.Clear();
        var length = Read();
        for (var begin = 0; begin <= length;)
        {
            var end = Array.IndexOf(letters, '\n', begin, length - begin);
            if (end < 0) end = length;
            AddParagraph(begin, end);
            begin = end + 1;
        }
        var face = FaceOf(style.Style is FontStyle.Bold or FontStyle.BoldItalic);
        var height = length == 0 ? 0 : (face.Ascent + face.Descent) * style.Size * (1 + (LineCount - 1) * style.LineSpacing);
        Size = new(width, height);
        if (style.Alignment != TextAlignment.Left) Align();
    }

    /// <summary>Takes the marks out and leaves the letters in the working arrays.</summary>
    int Read()
    {
        plain.Clear();
        looks.Clear();
        looks.Add(new(0, style.Style is FontStyle.Bold or FontStyle.BoldItalic, style.Style is FontStyle.Italic or FontStyle.BoldItalic, null));
        if (style.HasMarks && text!.Contains('<')) TextMarks.Read(text, plain, looks);
        else plain.Append(text);
        if (plain.Length > letters.Length)
        {
            var room = Math.Max(plain.Length, letters.Length * 2);
            (letters, levels, advances) = (new char[room], new byte[room], new float[room]);
        }
        plain.CopyTo(0, letters, plain.Length);
        return plain.Length;
    }

    void AddParagraph(int begin, int end)
    {
        if (begin == end)
        {
            LineCount++;
            return;
        }
        ReadingOrder.Find(letters.AsSpan(begin, end - begin), levels.AsSpan(begin));
        stretches.Clear();
        shaped.Clear();
        Array.Clear(advances, begin, end - begin);
        for (var at = begin; at < end;) at = Shape(at, end);
        foreach (var glyph in shaped) advances[glyph.Letter] += glyph.Advance;
        for (var at = begin; at < end;) at = AddLine(at, end);
    }

    /// <summary>Shapes the letters from one on that belong together, and answers where the next stretch begins.</summary>
    int Shape(int begin, int paragraphEnd)
    {
        var end = paragraphEnd;
        var look = looks[0];
        foreach (var one in looks)
        {
            if (one.From <= begin) look = one;
            else end = Math.Min(end, one.From);
        }
        end = EndOfScript(begin, end);

        var face = FontFaces.For(FaceOf(look.Bold), look.Bold, letters.AsSpan(begin, end - begin), out var length);
        end = begin + length;
        buffer.ClearContents();
        // The letters around it are told too, since Arabic ones join across a change of colour.
        buffer.AddUtf16(letters.AsSpan(0, paragraphEnd), begin, end - begin);
        buffer.GuessSegmentProperties();
        buffer.Direction = (levels[begin] & 1) == 1 ? Direction.RightToLeft : Direction.LeftToRight;
        face.Shape(buffer);

        var first = shaped.Count;
        var infos = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        for (var i = 0; i < infos.Length; i++)
        {
            var letter = (int)infos[i].Cluster;
            var advance = face.ToShare(places[i].XAdvance) * style.Size;
            if (letters[letter] == '\t') advance = style.TabSize * style.Size / 2;
            var shift = new Vector2(face.ToShare(places[i].XOffset), face.ToShare(places[i].YOffset)) * style.Size;
            shaped.Add(new((ushort)infos[i].Codepoint, letter, advance, shift));
        }
        stretches.Add(new(begin, end, levels[begin], face, look, first, infos.Length));
        return end;
    }

    /// <summary>Signs that all scripts share go with the letters before them.</summary>
    static int EndOfScript(int begin, int end)
    {
        Script? script = null;
        bool? isPicture = null;
        for (int i = begin, length; i < end; i += length)
        {
            Rune.DecodeFromUtf16(letters.AsSpan(i, end - i), out var letter, out length);
            if (levels[i] != levels[begin]) return i;
            if (Letters.IsInvisible(letter) || Rune.IsWhiteSpace(letter)) continue;
            if (isPicture is { } before && before != Letters.IsPicture(letter)) return i;
            isPicture = Letters.IsPicture(letter);
            var own = UnicodeFunctions.Default.GetScript(letter.Value);
            if (own == Script.Common || own == Script.Inherited) continue;
            if (script is { } known && known != own && !(IsJapanese(known) && IsJapanese(own))) return i;
            script = own;
        }
        return end;
    }

    /// <summary>Its three scripts mix within words.</summary>
    static bool IsJapanese(Script script) => script == Script.Han || script == Script.Hiragana || script == Script.Katakana;

    FontFace FaceOf(bool bold) => bold ? style.Font.Bold : style.Font.Regular;

    int AddLine(int begin, int end)
    {
        var next = style.Width > 0 ? FindBreak(begin, end) : end;
        var last = next;
        while (style.Width > 0 && last > begin && letters[last - 1] == ' ') last--;

        order.Clear();
        byte highest = 0;
        for (var i = 0; i < stretches.Count; i++)
        {
            if (stretches[i].End <= begin || stretches[i].Begin >= last) continue;
            order.Add(i);
            highest = Math.Max(highest, stretches[i].Level);
        }
        for (var level = highest; level > 0; level--) Reverse(level);

        var face = FaceOf(style.Style is FontStyle.Bold or FontStyle.BoldItalic);
        var line = -(face.Ascent + LineCount * (face.Ascent + face.Descent) * style.LineSpacing) * style.Size;
        var x = 0f;
        foreach (var number in order)
        {
            var stretch = stretches[number];
            for (var i = stretch.FirstGlyph; i < stretch.FirstGlyph + stretch.GlyphCount; i++)
            {
                var glyph = shaped[i];
                if (glyph.Letter < begin || glyph.Letter >= last) continue;
                if (letters[glyph.Letter] > ' ') glyphs.Add(new(stretch.Face, glyph.Number, new Vector2(x, line) + glyph.Shift, stretch.Look.Italic, stretch.Look.Color));
                x += glyph.Advance;
            }
        }
        lines.Add((glyphs.Count, x));
        width = Math.Max(width, x);
        LineCount++;
        return next;
    }

    /// <summary>Turns the order of neighbours round that lie at a level or above it.</summary>
    static void Reverse(byte level)
    {
        for (var i = 0; i < order.Count; i++)
        {
            var first = i;
            while (i < order.Count && stretches[order[i]].Level >= level) i++;
            if (i > first + 1) order.Reverse(first, i - first);
        }
    }

    /// <summary>Where the line that begins here has to end, so that it fits.</summary>
    int FindBreak(int begin, int end)
    {
        // A hair wider, so that a text fits into the size that it was measured with.
        var room = style.Width * 1.0001f + 0.0001f;
        var (x, good) = (0f, begin);
        for (var i = begin; i < end; i++)
        {
            x += advances[i];
            if (letters[i] == ' ')
            {
                good = i + 1;
                continue;
            }
            if (x > room && i > begin)
            {
                if (good > begin) return good;
                // One long word: it is cut where letters do not belong together.
                while (i > begin + 1 && advances[i] == 0) i--;
                return i;
            }
            if (i + 1 < end && Letters.MayPart(letters[i], letters[i + 1])) good = i + 1;
        }
        return end;
    }

    /// <summary>Moves each line to the right by the space that it leaves free, or by half of it.</summary>
    void Align()
    {
        var share = style.Alignment == TextAlignment.Centre ? 0.5f : 1;
        var at = 0;
        foreach (var (end, lineWidth) in lines)
            for (; at < end; at++) glyphs[at] = glyphs[at] with { Place = glyphs[at].Place + new Vector2((width - lineWidth) * share, 0) };
    }
}
