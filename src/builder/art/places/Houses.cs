using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>Houses from outside.</summary>
static class Houses
{
    /// <summary>A far house: part of the view, and therefore pale.</summary>
    public static Piece FarHouse(double w = 150, double h = 200, string c = "honey", string roof = "brick") => Far(w, h, c, roof);

    internal static string Far(double w, double h, string c, string roof = "brick") =>
        Rect(-w / 2, -h, w, h, Lite(c, .55)) + Board(Lite(roof, .45), 5, (-w / 2 - 6, -h), (w / 2 + 6, -h), (w * .3, -h - w * .3), (-w * .3, -h - w * .3))
        + Each(3, i => Each(Math.Max(1, (int)((h - 40) / 46)), k => Rect(-w * .34 + i * w * .26, -h + 24 + k * 46, w * .16, 26, "white", 4, .8)));
}
