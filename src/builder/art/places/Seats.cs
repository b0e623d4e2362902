/*
 * Builds seats, pillows and rugs as SVG text around x 0. The floor is y 0 and heights are
 * negative, since y grows downwards. Later shapes cover earlier ones, so legs are drawn before the
 * seat that hides their upper ends.
 */
using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>What people sit on. The points named "seat" are where a person rests; arms and rails come in front of who sits there.</summary>
static class Seats
{
    /// <summary>
    /// The cushion ends at -h + 24 and the legs start at -h + 20, so they tuck 4 under it: -88 and
    /// -92 for h = 112.
    /// </summary>
    public static Piece Stool(double h = 112, string c = "honey", string cushion = "rose") => new Piece()
        .Part("", Shadow(130) + Sides(s => Line($"M{s * 34},{-h + 20} L{s * 46},-8", Deep(c, .3), 14)) + Line($"M-40,{-h * .42} H40", Deep(c, .2), 10)
            + Rect(-62, -h - 10, 124, 34, Deep(cushion, .2), 17) + Rect(-62, -h - 10, 124, 23, Lite(cushion, .1), 11.5));

    /// <summary>Soft and round, for tired feet or a child.</summary>
    public static Piece Footstool(double w = 150, string c = "rose") => new Piece()
        .Part("", Sides(s => Rect(s * (w / 2 - 30) - 9, -22, 18, 22, "bark", 6)) + Body(-w / 2, -92, w, 76, c, 30, 9)
            + Rect(-w / 2 + 10, -92, w - 30, 26, Lite(c, .3), 13) + Oval(-4, -80, 7, 5, Deep(c, .15)));

    /// <summary>
    /// Only "heart" gives a heart; another sign falls back to the star.
    /// </summary>
    public static Piece Pillow(string c = "honey", string sign = "star") =>
        Path("M-50,-84 q50,12 100,0 q12,2 10,12 q-10,30 0,62 q0,12 -12,10 q-48,-10 -96,0 q-12,2 -12,-10 q10,-32 0,-62 q-2,-10 10,-12z", Deep(c))
            + Path("M-50,-84 q50,12 92,0 q12,2 10,12 q-10,30 0,58 q0,12 -12,10 q-44,-10 -88,0 q-12,2 -12,-10 q10,-28 0,-58 q-2,-10 10,-12z", c)
        + Put(Path(sign == "heart" ? Heart : Star, Lite(c, .6)), -4, -44, .8);

    /// <summary>
    /// With w = 380 a leg is centred 138 from the middle at the top and 152 at the foot, so it
    /// leans out by 14.
    /// </summary>
    public static Piece Bench(double w = 380, string c = "wood", string cushion = "teal") => new Piece()
        .Part("", Shadow(w * 1.02) + Sides(s => Board(Deep(c, .2), 4, (s * (w / 2 - 52) - 13, -90), (s * (w / 2 - 52) + 13, -90), (s * (w / 2 - 38)
            + 8, -5), (s * (w / 2 - 38) - 8, -5)))
            + Plank(-w / 2, -106, w, 30, c) + Rect(-w / 2 + 16, -124, w - 32, 28, Deep(cushion, .12), 14)
            + Rect(-w / 2 + 16, -124, w - 32, 19, Lite(cushion, .1), 9.5));

    /// <summary>
    /// The inner ovals lose fixed amounts, so w must stay above 180 and h above 52 to keep their
    /// radii positive.
    /// </summary>
    public static Piece Rug(double w = 560, double h = 110, string c = "lilac") =>
        Oval(0, 0, w / 2, h / 2, c) + Oval(0, 0, w / 2 - 36, h / 2 - 12, Lite(c, .3)) + Oval(0, 0, w / 2 - 90, h / 2 - 26, Lite(c, .5));
}
