using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Wrenfold.Engine;

/// <summary>One font file: which letters it has, how they join, and what they look like.</summary>
sealed class FontFace
{
    readonly SKFont pen;
    readonly HarfBuzzSharp.Font shaper;
    readonly float unitsPerEm;

    /// <param name="thickens">The face stands in for a bold one that is missing.</param>
    internal FontFace(SKTypeface typeface, bool thickens = false)
    {
        // The stream belongs to the blob from then on, and the blob to the face.
        using var blob = typeface.OpenStream(out var number).ToHarfBuzzBlob();
        var face = new Face(blob, number);
        unitsPerEm = typeface.UnitsPerEm;
        shaper = new(face);
        shaper.SetScale(typeface.UnitsPerEm, typeface.UnitsPerEm);
        pen = new(typeface, 1) { Subpixel = true, Hinting = SKFontHinting.None, Edging = SKFontEdging.Antialias, Embolden = thickens };
        IsColored = typeface.GetTableSize(Tag("CBDT")) > 0 || typeface.GetTableSize(Tag("COLR")) > 0 || typeface.GetTableSize(Tag("sbix")) > 0;
        pen.GetFontMetrics(out var metrics);
        (Ascent, Descent) = (-metrics.Ascent, metrics.Descent);
    }

    /// <summary>How far letters reach above and below the line, in shares of the font size.</summary>
    internal float Ascent { get; }

    internal float Descent { get; }

    /// <summary>Its letters bring colours of their own, as smiling faces do.</summary>
    internal bool IsColored { get; }

    internal bool Has(int letter) => pen.ContainsGlyph(letter);

    /// <summary>Chooses and places the glyphs of a run, from left to right.</summary>
    internal void Shape(HarfBuzzSharp.Buffer run) => shaper.Shape(run);

    /// <summary>From the units of the shaped run to shares of the font size.</summary>
    internal float ToShare(int units) => units / unitsPerEm;

    /// <summary>The pen for a size in pixels. It is the same one each time.</summary>
    internal SKFont Pen(float size)
    {
        pen.Size = size;
        return pen;
    }

    static uint Tag(string name) => (uint)(name[0] << 24 | name[1] << 16 | name[2] << 8 | name[3]);
}
