using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text;

namespace Wrenfold.Builder.Art;

/// <summary>Writes the few elements of SVG that all our drawings are made of. Colours are names of the palette or hex.</summary>
public static class Svg
{
    /// <summary>A rectangle by its upper left corner, with round corners of that radius.</summary>
    public static string Rect(double x, double y, double width, double height, string colour, double radius = 0, double opacity = 1) =>
        Text($"<rect x=\"{x}\" y=\"{y}\" width=\"{width}\" height=\"{height}\" rx=\"{radius}\" {Fill(colour, opacity)}/>");

    /// <summary>An oval by its middle and its two radii.</summary>
    public static string Oval(double x, double y, double radiusX, double radiusY, string colour, double opacity = 1) =>
        Text($"<ellipse cx=\"{x}\" cy=\"{y}\" rx=\"{radiusX}\" ry=\"{radiusY}\" {Fill(colour, opacity)}/>");

    /// <summary>A ring of a line's width.</summary>
    public static string Ring(double x, double y, double radius, string colour, double width) =>
        Text($"<circle cx=\"{x}\" cy=\"{y}\" r=\"{radius}\" fill=\"none\" stroke=\"{Palette.Hex(colour)}\" stroke-width=\"{width}\"/>");

    /// <summary>A filled outline. With holes, an outline inside another one cuts it open.</summary>
    public static string Path(string outline, string colour, double opacity = 1, bool holes = false) =>
        Text($"<path d=\"{outline}\" {Fill(colour, opacity)}{(holes ? " fill-rule=\"evenodd\"" : "")}/>");

    /// <inheritdoc cref="Path(string, string, double, bool)"/>
    public static string Path(SvgText outline, string colour, double opacity = 1, bool holes = false) => Path(outline.ToString(), colour, opacity, holes);

    /// <summary>A line with round ends and corners: rods, wires, seams, handles.</summary>
    public static string Line(string path, string colour, double width, double opacity = 1) =>
        Text($"<path d=\"{path}\" fill=\"none\" stroke=\"{Palette.Hex(colour)}\" stroke-width=\"{width}\" stroke-linecap=\"round\" stroke-linejoin=\"round\"{Opacity(opacity)}/>");

    /// <inheritdoc cref="Line(string, string, double, double)"/>
    public static string Line(SvgText path, string colour, double width, double opacity = 1) => Line(path.ToString(), colour, width, opacity);

    /// <summary>Places a drawing whose own zero comes to (x, y). Degrees turn it clockwise; mirroring swaps its left and right first.</summary>
    public static string Put(string drawing, double x, double y, double scale = 1, double degrees = 0, bool mirrored = false) =>
        Stretch(drawing, x, y, mirrored ? -scale : scale, scale, degrees);

    /// <summary>Places a drawing with a scale of its own for each direction.</summary>
    public static string Stretch(string drawing, double x, double y, double scaleX, double scaleY, double degrees = 0)
    {
        if (drawing.Length == 0) return "";
        var turn = degrees == 0 ? "" : Text($" rotate({degrees})");
        var scale = scaleX == 1 && scaleY == 1 ? "" : Text($" scale({scaleX},{scaleY})");
        return Text($"<g transform=\"translate({x},{y}){turn}{scale}\">{drawing}</g>");
    }

    /// <summary>A whole file that shows the drawing in this rectangle.</summary>
    public static string Document(string drawing, double left, double top, double width, double height) =>
        Text($"<svg xmlns=\"http://www.w3.org/2000/svg\" xmlns:xlink=\"http://www.w3.org/1999/xlink\" width=\"{width}\" height=\"{height}\" viewBox=\"{left} {top} {width} {height}\">{drawing}</svg>");

    /// <summary>Text with short numbers that every computer reads alike: <c>Svg.Text($"M{x},{y}")</c>.</summary>
    public static string Text(SvgText text) => text.ToString();

    static string Fill(string colour, double opacity) => $"fill=\"{Palette.Hex(colour)}\"{Opacity(opacity)}";

    static string Opacity(double opacity) => opacity == 1 ? "" : Text($" opacity=\"{opacity}\"");
}

/// <summary>Collects an interpolated string for <see cref="Svg.Text"/>; numbers keep three decimals and a point.</summary>
[InterpolatedStringHandler]
public readonly struct SvgText(int literalLength, int formattedCount)
{
    readonly StringBuilder text = new(literalLength + formattedCount * 6);

    public void AppendLiteral(string literal) => text.Append(literal);
    public void AppendFormatted(string? value) => text.Append(value);
    public void AppendFormatted(double value) => text.Append(Math.Round(value, 3).ToString(CultureInfo.InvariantCulture));

    public override string ToString() => text.ToString();
}
