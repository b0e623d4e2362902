using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>The honey arrows that lead to the next room, and what open doors look like.</summary>
static class Doors
{
    /// <summary>The way to the next room, at the left and the right end of each one.</summary>
    public static Piece WayOut(string c = "honey", bool right = true)
    {
        const double w = 170, h = 450;
        var arrow = Path("M-34,-13 h26 v-26 q0,-14 12,-5 l42,36 q9,8 0,16 l-42,36 q-12,9 -12,-5 v-26 h-26 q-8,0 -8,-8 v-10 q0,-8 8,-8z", "white");
        return new Piece()
            .Part("door", Body(-w / 2 - 16, -h - 16, w + 32, h + 16, "white", 30, 8) + Body(-w / 2, -h, w, h, c, 20, 10)
                + Rect(-w / 2 + 16, -h + 18, w - 42, 150, Lite(c, .35), 16) + Rect(-w / 2 + 16, -130, w - 42, 108, Lite(c, .35), 16))
            .Part("arrow", Sign(0), -5, -h * .47)
            .Spare("arrow-further", Sign(right ? 9 : -9), -5, -h * .47)
            .Spare("arrow-up", Disc() + Put(arrow, -5, -h * .47 + 4, 1, -90), -5, -h * .47)
            .Spare("arrow-down", Disc() + Put(arrow, -5, -h * .47 - 4, 1, 90), -5, -h * .47);

        string Disc() => Oval(-5, -h * .47 + 6, 62, 62, Deep(c, .25)) + Oval(-5, -h * .47, 62, 62, "orange");
        string Sign(double further) => Disc() + Put(arrow, -5 - (right ? 4 : -4) + further, -h * .47, 1, 0, !right);
    }

    /// <summary>An open leaf that comes towards us: a narrow board, taller at its free edge.</summary>
    public static string Flap(double x, double y, double w, double h, string c, int side)
    {
        var free = x + side * (w * .34 - 8);
        return Board(Deep(c, .10), 8, (x, y + 8), (free, y - 4), (free, y + h + 4), (x, y + h - 8))
            + Board(Lite(c), 5, (x + side * 9, y + 22), (free - side * 10, y + 14), (free - side * 10, y + h - 14), (x + side * 9, y + h - 22));
    }
}
