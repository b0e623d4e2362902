/*
 * Turns a fragment of SVG into one rectangle in the fragment's own coordinates. The public Of
 * parses the text and gathers the clip paths; the private Of then walks down the tree, carrying
 * the matrix built so far, and joins what its children return. Transform reads each element's
 * placing, and OfShape has Skia measure the outline. Tags or transforms it does not know throw a
 * FormatException.
 */
using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;

namespace Wrenfold.Builder.Art.Places;

/// <summary>Measures how much room a drawing takes, lines and all.</summary>
static class Bounds
{
    public static SKRect Of(string svg)
    {
        var root = XElement.Parse($"<g>{svg}</g>");
        // The same id may occur several times, and ToDictionary would throw on that, so the first
        // one counts. Keys look like "url(#id)", just as clip-path attributes spell them.
        var cuts = root.Descendants("clipPath").DistinctBy(cut => cut.Attribute("id")!.Value).ToDictionary(cut => $"url(#{cut.Attribute("id")!.Value})", cut => cut.Element("path")!, StringComparer.Ordinal);
        return Of(root, SKMatrix.Identity, cuts);
    }

    static SKRect Of(XElement element, SKMatrix matrix, Dictionary<string, XElement> cuts)
    {
        matrix = matrix.PreConcat(Transform(element.Attribute("transform")?.Value));
        if (element.Name == "clipPath") return SKRect.Empty;
        // A clipped element counts as large as its clip path, whatever it holds.
        if (element.Attribute("clip-path") is { } cut) return Of(cuts[cut.Value], matrix, cuts);
        if (element.Name != "g") return OfShape(element, matrix);

        var all = SKRect.Empty;
        foreach (var child in element.Elements())
        {
            var one = Of(child, matrix, cuts);
            // Joining an empty rectangle would pull the point 0,0 into the result.
            if (one.IsEmpty) continue;
            if (all.IsEmpty) all = one;
            else all.Union(one);
        }

        return all;
    }

    static SKRect OfShape(XElement element, SKMatrix matrix)
    {
        using var outline = SKPath.ParseSvgPathData(Outline(element));
        outline.Transform(matrix);
        var bounds = outline.TightBounds;
        // Half the line lies outside the outline, scaled by the root of the determinant: width 10
        // under scale(2) adds 5 * 2 = 10 on each side.
        var line = Number(element, "stroke-width") / 2 * MathF.Sqrt(MathF.Abs(matrix.ScaleX * matrix.ScaleY - matrix.SkewX * matrix.SkewY));
        bounds.Inflate(line, line);
        return bounds;
    }

    static string Outline(XElement element)
    {
        if (element.Name == "path") return element.Attribute("d")!.Value;
        if (element.Name == "rect") return Svg.Text($"M{Number(element, "x")},{Number(element, "y")} h{Number(element, "width")} v{Number(element, "height")} h{-Number(element, "width")}z");
        if (element.Name != "ellipse" && element.Name != "circle") throw new FormatException($"cannot measure <{element.Name}>");
        // Circles have only r and ellipses only rx and ry; what is missing reads as 0, so the sums
        // fit both.
        float rx = Number(element, "rx") + Number(element, "r"), ry = Number(element, "ry") + Number(element, "r");
        return Svg.Text($"M{Number(element, "cx") - rx},{Number(element, "cy")} a{rx},{ry} 0 0 1 {2 * rx},0 a{rx},{ry} 0 0 1 {-2 * rx},0z");
    }

    /// <summary>Reads "translate(x,y) rotate(degrees) scale(x,y)", each of which may be missing.</summary>
    static SKMatrix Transform(string? text)
    {
        var matrix = SKMatrix.Identity;
        if (text == null) return matrix;
        foreach (var step in text.Split(')', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            var open = step.IndexOf('(');
            var n = step[(open + 1)..].Split([',', ' '], StringSplitOptions.RemoveEmptyEntries).Select(value => float.Parse(value, CultureInfo.InvariantCulture)).ToArray();
            // The last step meets the point first: "translate(10,0) scale(2)" takes x = 3 to 6,
            // then to 16.
            matrix = matrix.PreConcat(step[..open] switch
            {
                "translate" => SKMatrix.CreateTranslation(n[0], n.ElementAtOrDefault(1)),
                "rotate" => SKMatrix.CreateRotationDegrees(n[0]),
                "scale" => SKMatrix.CreateScale(n[0], n.Length > 1 ? n[1] : n[0]),
                var other => throw new FormatException($"cannot measure {other}()"),
            });
        }

        return matrix;
    }

    static float Number(XElement element, string name) =>
        element.Attribute(name) is { } value ? float.Parse(value.Value, CultureInfo.InvariantCulture) : 0;
}
