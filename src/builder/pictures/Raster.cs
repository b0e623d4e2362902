using System.Globalization;
using System.Runtime.InteropServices;
using SkiaSharp;
using Svg.Skia;

namespace Wrenfold.Builder;

/// <summary>The pixels of a drawing, cut to what is drawn. X and Y are their place within the whole drawing.</summary>
sealed record Raster(uint[] Pixels, int X, int Y, int Width, int Height)
{
    /// <summary>Draws at so many pixels for each unit of the drawing. Gives null when nothing is to be seen.</summary>
    public static Raster? Draw(Drawing drawing, float density)
    {
        var width = (int)MathF.Ceiling(drawing.Width * density);
        var height = (int)MathF.Ceiling(drawing.Height * density);
        if (width < 1 || height < 1) return null;

        using var svg = new SKSvg();
        svg.FromSvg(string.Create(CultureInfo.InvariantCulture,
            $"""<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" viewBox="{drawing.Left} {drawing.Top} {width / density} {height / density}" width="{width}" height="{height}">{drawing.Svg}</svg>"""));

        var pixels = new uint[width * height];
        var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var pin = GCHandle.Alloc(pixels, GCHandleType.Pinned);
        try
        {
            using var surface = SKSurface.Create(info, pin.AddrOfPinnedObject());
            surface.Canvas.DrawPicture(svg.Picture);
        }
        finally
        {
            pin.Free();
        }

        return Trim(pixels, width, height);
    }

    static Raster? Trim(uint[] pixels, int width, int height)
    {
        int left = width, right = -1, top = height, bottom = -1;
        for (var y = 0; y < height; y++)
        {
            var row = pixels.AsSpan(y * width, width);
            var first = row.IndexOfAnyExcept(0u);
            if (first < 0) continue;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u));
            top = Math.Min(top, y);
            bottom = y;
        }

        if (right < 0) return null;

        // One clear pixel stays around, so that edges stay smooth when the picture is turned.
        left = Math.Max(left - 1, 0);
        top = Math.Max(top - 1, 0);
        right = Math.Min(right + 1, width - 1);
        bottom = Math.Min(bottom + 1, height - 1);

        var trimmed = new Raster(new uint[(right - left + 1) * (bottom - top + 1)], left, top, right - left + 1, bottom - top + 1);
        for (var y = 0; y < trimmed.Height; y++)
            pixels.AsSpan((top + y) * width + left, trimmed.Width).CopyTo(trimmed.Pixels.AsSpan(y * trimmed.Width));
        return trimmed;
    }
}
