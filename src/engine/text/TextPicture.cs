namespace Wrenfold.Engine;

/// <summary>
/// Draws a text for a display. Its glyphs are drawn as sharp as the picture can show them, and only once as long as
/// neither text nor place change.
/// </summary>
sealed class TextPicture
{
    readonly TextLayout layout = new();
    float height;
    Quad[] quads = [];
    int count, size, edition;

    /// <summary>To be called when text, place or colour have changed. It answers the space that the text takes.</summary>
    internal Vector2 Set(string text, in TextStyle style)
    {
        layout.Set(text, style);
        (height, edition) = (style.Size, 0);
        return layout.Size;
    }

    /// <summary>The quads of all glyphs, in the world.</summary>
    /// <param name="corner">Where the upper left corner of the text lies on its object.</param>
    /// <param name="element">The element that shows it, if a list may cut it off.</param>
    internal Span<Quad> Quads(in Matrix4x4 matrix, Vector2 corner, Color color, Element? element = null)
    {
        var pixels = height * new Vector2(matrix.M21, matrix.M22).Length() * Camera.PixelsPerUnit;
        // A text that shrinks keeps its glyphs for a while.
        if (edition != GlyphAtlas.Edition || pixels > size * 1.03f || pixels < size * 0.5f) Draw(matrix, corner, color, GlyphAtlas.SizeFor(pixels), element);
        return quads.AsSpan(0, count);
    }

    void Draw(in Matrix4x4 matrix, Vector2 corner, Color color, int newSize, Element? element)
    {
        (size, edition, count) = (newSize, GlyphAtlas.Edition, 0);
        if (quads.Length < layout.Glyphs.Length) quads = new Quad[layout.Glyphs.Length];
        foreach (ref readonly var glyph in layout.Glyphs)
        {
            var picture = GlyphAtlas.Get(glyph.Face, glyph.Number, size);
            if (picture.Place.Width <= 0) continue;
            ref var quad = ref quads[count++];
            var place = new Rect(corner.X + glyph.Place.X + picture.Place.X * height, corner.Y + glyph.Place.Y + picture.Place.Y * height,
                picture.Place.Width * height, picture.Place.Height * height);
            quad.SetPlace(matrix, place, glyph.IsSlanted ? 0.2f * height : 0);
            quad.SetPicture(picture.Part);
            var own = glyph.Color is { } marked ? marked with { A = marked.A * color.A } : color;
            quad.SetColor(Quad.Pack(picture.IsColored ? Color.White.Faded(own.A) : own));
        }
        if (element != null) ClipArea.Above(element)?.Cut(quads.AsSpan(0, count));
    }
}
