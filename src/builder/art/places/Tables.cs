/*
 * Draws a high and a low table around x 0, with the floor at 0 and the surface at -h. Shadow and
 * legs come first, so the two-toned top covers the legs' upper ends. The low table gets a cloth
 * only when its colour is given; eight steps of 0.06 w bring the zigzag hem back across its width
 * of 0.48 w.
 */
using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>Tables, their relatives, and the counters of kitchens, desks and shops. Things stand on the point "top".</summary>
static class Tables
{
    /// <summary>
    /// With h = 170 the legs begin at -150 and the top reaches down to -136, which hides 14 of
    /// them.
    /// </summary>
    public static Piece Table(double w = 470, double h = 170, string c = "wood") => new Piece()
        .Part("", Shadow(w * 1.02, .12) + Sides(s => Board(Deep(c, .2), 4, (s * (w / 2 - 60) - 13, -h + 20), (s * (w / 2 - 60) + 13, -h
            + 20), (s * (w / 2 - 44) + 8, -5), (s * (w / 2 - 44) - 8, -5)))
            + Rect(-w / 2, -h, w, 34, Deep(c, .15), 17) + Rect(-w / 2, -h, w, 21, Lite(c, .15), 10.5));

    /// <summary>A low table with a second board below.</summary>
    public static Piece LowTable(double w = 330, double h = 128, string c = "wood", string cloth = "") => new Piece()
        .Part("", Shadow(w * 1.02, .12) + Plank(-w / 2 + 34, -48, w - 68, 20, Deep(c, .1))
            + Sides(s => Body(s * (w / 2 - 36) - 12, -h + 14, 24, h - 14, Deep(c, .15), 10, 7))
            + Rect(-w / 2, -h, w, 32, Deep(c, .15), 16) + Rect(-w / 2, -h, w, 20, Lite(c, .15), 10)
            + (cloth == "" ? "" : Path($"M{-w * .24},{-h - 2} h{w * .48} v26 l{-w * .06},14 l{-w * .06},-14 l{-w * .06},14 l{-w * .06},-14 l{-w * .06},14 l{-w * .06},-14 l{-w * .06},14 l{-w * .06},-14z", cloth)
                + Rect(-w * .24, -h - 2, w * .48, 9, Lite(cloth, .4), 4)));
}
