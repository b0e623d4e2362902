using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>Shapes that furniture, houses and machines share. Light falls from the upper left.</summary>
static class Shapes
{
    public const string Star = "M0,-20 l6,12 l13,2 l-9,10 l2,13 l-12,-6 l-12,6 l2,-13 l-9,-10 l13,-2z";
    public const string Heart = "M0,22 q-33,-20 -23,-38 q12,-13 23,2 q12,-15 23,-2 q10,18 -23,38z";

    public static string Each(int count, Func<int, string> draw) => string.Concat(Enumerable.Range(0, count).Select(draw));

    public static string Each<T>(IEnumerable<T> items, Func<T, string> draw) => string.Concat(items.Select(draw));

    /// <summary>Draws the left one with -1, then the right one with 1.</summary>
    public static string Sides(Func<int, string> draw) => draw(-1) + draw(1);

    /// <summary>The flat oval under what stands on the ground.</summary>
    public static string Shadow(double width, double opacity = .13, double x = 0, double y = 0) =>
        Oval(x, y, width / 2, Math.Max(7, width * .035), "night", opacity);

    /// <summary>The usual body of furniture and machines: a lit front and a shaded edge on the right.</summary>
    public static string Body(double x, double y, double w, double h, string colour, double radius = 16, double side = 12) =>
        Rect(x, y, w, h, Deep(colour), radius) + Rect(x, y, w - side, h, colour, radius);

    /// <summary>A flat board with round corners, seen at an angle: open doors, table legs, sails, wings.</summary>
    public static string Board(string colour, double radius, params (double X, double Y)[] corners)
    {
        var outline = "M" + string.Join(" L", corners.Select(corner => Text($"{corner.X},{corner.Y}"))) + "z";
        return Path(outline, colour) + Line(outline, colour, 2 * radius);
    }

    /// <summary>A board that lies flat: its edge is darker than its face.</summary>
    public static string Plank(double x, double y, double w, double h, string colour, double face = .6) =>
        Rect(x, y, w, h, Deep(colour, .15), h / 2) + Rect(x, y, w, h * face, Lite(colour, .12), h * face / 2);

    public static string Knob(double x, double y, double radius = 9, string colour = "honey") =>
        Oval(x, y + radius / 3, radius, radius, Deep(colour, .35)) + Oval(x, y, radius, radius, colour);

    public static string StarAt(double x, double y, double size, string colour, double turn = 0, double opacity = 1) =>
        Put(Path(Star, colour, opacity), x, y, size, turn);

    public static string Glow(double x, double y, double radius, string colour = "sun") =>
        Oval(x, y, radius * 3, radius * 3, colour, .14) + Oval(x, y, radius * 1.9, radius * 1.9, colour, .28)
            + Oval(x, y, radius, radius, Mix(colour, "white", .45));

    /// <summary>Shows the inner drawing only within the outline.</summary>
    public static string Within(string outline, string inner)
    {
        var id = "cut" + (uint)outline.Aggregate(17, (hash, letter) => hash * 31 + letter);
        return $"<clipPath id=\"{id}\"><path d=\"{outline}\"/></clipPath><g clip-path=\"url(#{id})\">{inner}</g>";
    }

    /// <summary>The outline of a box with round corners, to cut with.</summary>
    public static string Frame(double x, double y, double w, double h, double r) =>
        Text($"M{x + r},{y} h{w - 2 * r} a{r},{r} 0 0 1 {r},{r} v{h - 2 * r} a{r},{r} 0 0 1 {-r},{r} h{2 * r - w} a{r},{r} 0 0 1 {-r},{-r} v{2 * r - h} a{r},{r} 0 0 1 {r},{-r}z");

    public static string Wheel(double x, double y, double r) =>
        Oval(x, y - r, r, r, "night") + Oval(x, y - r, r * .56, r * .56, "stone") + Oval(x - 2, y - r - 2, r * .48, r * .48, "fog")
        + Oval(x, y - r, r * .2, r * .2, "plum");

    /// <summary>Points along a rope that hangs between two posts, the first and the last at the posts.</summary>
    public static (double X, double Y)[] Rope(double width, double drop, int spans) =>
        [.. Enumerable.Range(0, spans + 1).Select(i => (-width / 2 + width * i / spans, drop * (1 - Math.Pow(2.0 * i / spans - 1, 2))))];
}
