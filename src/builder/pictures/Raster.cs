using System.Runtime.InteropServices;
using SkiaSharp;
using Svg.Skia;

namespace Wrenfold.Builder;

/// <summary>
/// The pixels of a drawing, cut to what is seen, the lowest row first. X and Y tell how many pixels were cut off on the left
/// and below.
/// </summary>
sealed record Raster(uint[] Pixels, int X, int Y, int Width, int Height)
{
    /// <summary>Draws at so many pixels for each unit of the drawing. Gives null when nothing is to be seen.</summary>
    public static Raster? Draw(Drawing drawing, float density)
    {
        var width = (int)MathF.Ceiling(drawing.Width * density);
        var height = (int)MathF.Ceiling(drawing.Height * density);
        using var svg = new SKSvg();
        svg.FromSvg(Art.Svg.Document(drawing.Svg, drawing.Left, drawing.Top, drawing.Width, drawing.Height));

        var pixels = new uint[width * height];
        var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var pin = GCHandle.Alloc(pixels, GCHandleType.Pinned);
        try
        {
            using var surface = SKSurface.Create(info, pin.AddrOfPinnedObject());
            // A tile fills its pixels to the edge, or seams would show.
            var scale = drawing.IsTile ? new Vector2(width / drawing.Width, height / drawing.Height) : new(density);
            surface.Canvas.Scale(scale.X, -scale.Y);
            surface.Canvas.Translate(0, -drawing.Height);
            surface.Canvas.DrawPicture(svg.Picture);
        }
        finally
        {
            pin.Free();
        }

        // A tile keeps its clear edges too: what repeats must stay as large as it was drawn.
        return drawing.IsTile ? new(pixels, 0, 0, width, height) : Trim(pixels, width, height);
    }

    static Raster? Trim(uint[] pixels, int width, int height)
    {
        int left = width, right = -1, low = height, high = -1;
        for (var y = 0; y < height; y++)
        {
            var row = pixels.AsSpan(y * width, width);
            var first = row.IndexOfAnyExcept(0u);
            if (first < 0) continue;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u));
            low = Math.Min(low, y);
            high = y;
        }

        if (right < 0) return null;

        // One clear pixel stays around, so that edges stay smooth when the picture is turned.
        left = Math.Max(left - 1, 0);
        low = Math.Max(low - 1, 0);
        right = Math.Min(right + 1, width - 1);
        high = Math.Min(high + 1, height - 1);

        var cut = new uint[(right - left + 1) * (high - low + 1)];
        for (var y = low; y <= high; y++)
            pixels.AsSpan(y * width + left, right - left + 1).CopyTo(cut.AsSpan((y - low) * (right - left + 1)));
        return new(cut, left, low, right - left + 1, high - low + 1);
    }
}
