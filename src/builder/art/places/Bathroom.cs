using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>What stands in a bathroom. Everything wet has its water as a part.</summary>
static class Bathroom
{
    public static Piece Towel(double w = 120, double h = 150, string c = "rose") => new Piece()
        .Part("rail", Line($"M{-w * .75},{-h} h{w * 1.5}", "honey", 13))
        .Part("towel", Body(-w / 2, -h - 4, w, h, c, 12, 9) + Rect(-w / 2, -46, w - 9, 12, Lite(c, .6))
            + Rect(-w / 2, -26, w - 9, 6, Lite(c, .6)), 0, -h);
}
