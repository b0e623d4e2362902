/*
 * Keeps a premultiplied RGBA bitmap for each texture it uploads to, clears, draws on or reads, and
 * lets Skia paint there on the processor. PictureOf makes the bitmap on first use, and later calls
 * find the same one, so what Draw leaves behind is what Read returns or a later Draw uses as its
 * picture. Row 0 is the lowest row throughout, so nothing is flipped. Calls that aim at the window
 * return without doing anything.
 */
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Wrenfold.Engine;

/// <summary>
/// Draws in memory when there is no window: blackboards, photos and whatever else is read back. Shaders of content
/// do not run here, and pictures that were never in memory show as plain colour.
/// </summary>
sealed class MemoryDevice : GraphicsDevice
{
    /// <summary>
    /// The keys are held weakly: a bitmap can be collected once its texture is, which is why
    /// Release has nothing to do.
    /// </summary>
    readonly System.Runtime.CompilerServices.ConditionalWeakTable<Texture, SKBitmap> pictures = [];
    /// <summary>
    /// Filled anew for each quad and handed to Skia at once, so two draws must not run on one
    /// device at the same time.
    /// </summary>
    readonly SKPoint[] places = new SKPoint[6], texels = new SKPoint[6];
    readonly SKColor[] colors = new SKColor[6];

    public override bool HasWindow => false;

    public override void Upload(Texture texture, Rect part, ReadOnlySpan<byte> pixels)
    {
        var picture = PictureOf(texture);
        var rowLength = (int)part.Width * 4;
        // The source rows lie close together, the target rows a texture width apart. In a texture
        // 8 wide, a part at (2, 3) starts at byte (3 * 8 + 2) * 4 = 104.
        for (var row = 0; row < (int)part.Height; row++)
            pixels.Slice(row * rowLength, rowLength).CopyTo(picture.GetPixelSpan()[((((int)part.Y + row) * texture.Width + (int)part.X) * 4)..]);
        picture.NotifyPixelsChanged();
    }

    public override void Release(uint texture) { }

    public override void Clear(DrawTarget target, Rect part, Color color)
    {
        if (target.IsWindow) return;
        using var canvas = new SKCanvas(PictureOf(target));
        canvas.ClipRect(new(part.X, part.Y, part.Right, part.Top));
        canvas.Clear(ToSkia(color));
    }

    public override void Draw(DrawTarget target, Rect part, in Matrix3x2 view, Batcher batcher)
    {
        if (target.IsWindow) return;
        using var canvas = new SKCanvas(PictureOf(target));
        canvas.ClipRect(new(part.X, part.Y, part.Right, part.Top));
        // The view ends in -1 to 1 on both axes. For a part 200 wide at X 10, -1 becomes 0 and
        // then 10, and 1 becomes 2, then 200, then 210.
        var toPixels = view * Matrix3x2.CreateTranslation(1, 1) * Matrix3x2.CreateScale(part.Width / 2, part.Height / 2)
            * Matrix3x2.CreateTranslation(part.X, part.Y);
        foreach (ref readonly var run in batcher.Runs)
        {
            if (run.State.IsMask) continue;
            using var paint = new SKPaint { IsAntialias = true };
            // Only looks, unlike PictureOf, so that a texture without a bitmap does not get an
            // empty one here.
            if (pictures.TryGetValue(run.State.Texture, out var picture))
                paint.Shader = picture.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear));
            foreach (ref readonly var quad in batcher.Quads.Slice(run.First, run.Count)) Draw(canvas, paint, quad, run.State, toPixels);
        }
    }

    public override void Spread(float column, Rect part) { }

    public override void Read(DrawTarget target, Rect part, Span<ColorBytes> pixels)
    {
        if (target.IsWindow) return;
        var all = MemoryMarshal.Cast<byte, ColorBytes>(PictureOf(target).GetPixelSpan());
        var width = (int)part.Width;
        for (var row = 0; row < (int)part.Height; row++)
            all.Slice(((int)part.Y + row) * target.Width + (int)part.X, width).CopyTo(pixels[(row * width)..]);
        // Goes over the whole span given, even where it is longer than the part.
        Divide(pixels);
    }

    void Draw(SKCanvas canvas, SKPaint paint, in Quad quad, DrawState state, in Matrix3x2 toPixels)
    {
        var material = state.Material?.Color ?? Color.White;
        // Two triangles, A B C and A C D, share the diagonal from A to C.
        Set(0, quad.A, toPixels);
        Set(1, quad.B, toPixels);
        Set(2, quad.C, toPixels);
        Set(3, quad.A, toPixels);
        Set(4, quad.C, toPixels);
        Set(5, quad.D, toPixels);
        canvas.DrawVertices(SKVertexMode.Triangles, places, texels, colors, SKBlendMode.Modulate, null, paint);

        void Set(int at, in Corner corner, in Matrix3x2 toPixels)
        {
            var place = Vector2.Transform(corner.Place, toPixels);
            places[at] = new(place.X, place.Y);
            // Skia wants texture places in pixels, while the corners hold shares of the size: 0.5
            // in a picture 64 wide becomes 32.
            texels[at] = new(corner.Picture.X * state.Texture.Width, corner.Picture.Y * state.Texture.Height);
            colors[at] = ToSkia(Divide(corner.Color) * material);
        }
    }

    SKBitmap PictureOf(Texture texture) => pictures.GetValue(texture, static made =>
        new(new SKImageInfo(made.Width, made.Height, SKColorType.Rgba8888, SKAlphaType.Premul)));

    static SKColor ToSkia(ColorBytes color) => new(color.R, color.G, color.B, color.A);
}
