using SkiaSharp;
using Svg.Skia;

namespace Wrenfold.Builder.Art;

/// <summary>Writes a drawing as a PNG, for people who draw and want to look at it.</summary>
public static class Sheet
{
    public static void Write(Drawing drawing, string file)
    {
        // Small drawings are shown larger.
        var scale = Math.Clamp(900 / Math.Max(drawing.Width, drawing.Height), 1, 3);
        using var svg = new SKSvg();
        svg.FromSvg(Svg.Document(drawing.Svg, drawing.Left, drawing.Top, drawing.Width, drawing.Height));
        using var stream = File.Create(file);
        svg.Save(stream, SKColors.Transparent, SKEncodedImageFormat.Png, 100, scale, scale);
    }
}
