using SkiaSharp;

namespace Wrenfold.Engine;

/// <summary>Where the picture of a glyph lies in the texture, and on its line in shares of the font size.</summary>
readonly record struct GlyphPicture(Vector4 Part, Rect Place, bool IsColored);

/// <summary>
/// Pictures of glyphs, made when they are first seen, in the size in which they are seen. When the texture is full it is
/// begun anew with the next picture, in a larger size while it may grow: most places need little.
/// </summary>
static class GlyphAtlas
{
    const int First = 512, Most = 2048, Largest = 256;

    static readonly Dictionary<(FontFace, ushort, int), GlyphPicture> pictures = [];
    static readonly ushort[] numbers = new ushort[1];
    static readonly float[] widths = new float[1];
    static readonly SKRect[] bounds = new SKRect[1];
    static int x, y, rowHeight;
    static bool isFull;
    static Texture texture = new(First, First) { Levels = 1 };

    /// <summary>A place that is always white, so that plain panels and the texts on them are drawn in one go.</summary>
    internal static readonly Vector4 White = new(1f / Most);

    internal static Texture Texture
    {
        get
        {
            if (x + y == 0) AddWhite();
            return texture;
        }
    }

    /// <summary>Counts how often the texture was begun anew: older pictures are gone.</summary>
    internal static int Edition { get; private set; } = 1;

    /// <summary>The size to draw glyphs in that are to be so many pixels high: a little larger, so that near sizes share theirs.</summary>
    internal static int SizeFor(float pixels)
    {
        var size = 8f;
        while (size < pixels * 0.99f && size < Largest) size *= 1.2f;
        return (int)MathF.Ceiling(Math.Min(size, Largest));
    }

    /// <summary>To be called before a picture is drawn.</summary>
    internal static void Begin()
    {
        if (!isFull) return;
        isFull = false;
        pictures.Clear();
        if (texture.Width < Most)
        {
            texture.RemoveNow();
            texture = new(2 * texture.Width, 2 * texture.Width) { Levels = 1 };
        }
        (x, y, rowHeight) = (0, 0, 0);
        Edition++;
    }

    internal static GlyphPicture Get(FontFace face, ushort number, int size) =>
        pictures.TryGetValue((face, number, size), out var known) ? known : pictures[(face, number, size)] = Draw(face, number, size);

    static GlyphPicture Draw(FontFace face, ushort number, int size)
    {
        var target = Texture;
        var pen = face.Pen(size);
        numbers[0] = number;
        pen.GetGlyphWidths(numbers, widths, bounds);
        var box = bounds[0];
        if (box.Width <= 0 || box.Height <= 0) return default;
        // One clear pixel around it, so that no neighbour shines in.
        var (left, top) = ((int)MathF.Floor(box.Left) - 1, (int)MathF.Floor(box.Top) - 1);
        var (width, height) = ((int)MathF.Ceiling(box.Right) + 1 - left, (int)MathF.Ceiling(box.Bottom) + 1 - top);
        if (!TryPlace(width, height)) return default;

        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        using (var paint = new SKPaint { IsAntialias = true, Color = SKColors.White })
        using (var builder = new SKTextBlobBuilder())
        {
            // Textures begin with their lowest row.
            canvas.Clear();
            canvas.Scale(1, -1, 0, height / 2f);
            builder.AddRun(numbers, pen);
            using var text = builder.Build();
            canvas.DrawText(text, -left, -top, paint);
        }
        GraphicsDevice.Current.Upload(target, new(x, y, width, height), bitmap.GetPixelSpan());

        // Half of the clear edge stays outside, since what lies beyond it is unknown.
        var part = new Vector4(x + 0.5f, y + 0.5f, x + width - 0.5f, y + height - 0.5f) / target.Width;
        x += width;
        rowHeight = Math.Max(rowHeight, height);
        return new(part, new((left + 0.5f) / size, (0.5f - top - height) / size, (width - 1f) / size, (height - 1f) / size), face.IsColored);
    }

    static void AddWhite()
    {
        const int size = 4;
        Span<byte> white = stackalloc byte[size * size * 4];
        white.Fill(255);
        GraphicsDevice.Current.Upload(texture, new(0, 0, size, size), white);
        (x, rowHeight) = (size, size);
    }

    /// <summary>Finds room for the next one, row by row.</summary>
    static bool TryPlace(int width, int height)
    {
        if (x + width > texture.Width) (x, y, rowHeight) = (0, y + rowHeight, 0);
        isFull |= y + height > texture.Height;
        return !isFull;
    }
}
