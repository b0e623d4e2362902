/*
 * Draws a fireplace and a candle from named parts, with y 0 at the foot and heights negative.
 * FirePlace lays stones, arch and opening over each other, takes its logs from Log, and sets the
 * joints of the arch with ArchX, ArchY and ArchTurn, which must be called with the same index.
 */
using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>The hearth of the living room, and what belongs to it.</summary>
static class FirePlaces
{
    /// <summary>Things stand on the mantel; logs lie in the fire on the point "socket".</summary>
    public static Piece FirePlace(string stone = "#FFF7EA", string c = "brick", string mantel = "oak")
    {
        // Drawn twice: the 52 wide stroke makes the brick surround, then the fill hides its inner
        // half and leaves 26 outside.
        const string arch = "M-118,-30 v-106 q0,-96 118,-96 q118,0 118,96 v106z";
        // Even rows hold two stones of 48, odd rows three of 30. The middle stone of an odd row
        // lies where the arch is painted over it, so the stones have to come first.
        return new Piece()
            .Part("body", Shadow(500, .12) + Body(-214, -330, 428, 320, stone, 14, 14)
                + Each(5, row => Each(2 + row % 2, i => Rect((row % 2 == 0 ? -196 : -204)
                + i * (row % 2 == 0 ? 330 : 188) - (row % 2 == 0 ? 0 : 4), -306 + row * 56, row % 2 == 0 ? 48 : 30, 40, Deep(stone, .05), 8)))
                + Line(arch, Deep(c, .12), 52) + Each(9, i => Put(Rect(-3, -26, 6, 52, Lite(c, .35), 3), ArchX(i), ArchY(i), 1, ArchTurn(i)))
                + Path(arch, "#5B2A45") + Path("M-94,-30 v-96 q0,-76 94,-76 q94,0 94,76 v96z", "#74344A"))
            .Part("logs", Log(-34, -48, -8) + Log(36, -46, 9) + Log(0, -66, 2))
            .Part("front", Plank(-244, -36, 488, 36, Deep(stone, .10)) + Rect(-226, -36, 452, 12, "white", 6, .5)
                + Rect(-250, -362, 500, 44, Deep(mantel, .22), 16) + Rect(-250, -362, 500, 29, Lite(mantel, .1), 14)
                + Rect(-204, -318, 408, 9, "night", 4, .08));

        // Joints 0 and 8 lie on the straight legs at x -118 and 118; 1 to 7 follow the curve from
        // left to right, with 4 at its top, near x 0.
        static double ArchX(int i) => i is 0 or 8 ? Math.Sign(i - 4) * 118 : -Math.Cos(i * Math.PI / 8) * 122;
        static double ArchY(int i) => i is 0 or 8 ? -84 : -128 - Math.Sin(i * Math.PI / 8) * 100;
        // A joint is drawn upright, so 90 lays it flat across a leg; on the curve it leans from
        // -63 at joint 1 to 63 at joint 7.
        static double ArchTurn(int i) => i is 0 or 8 ? 90 : (i - 4) * 21;
    }

    /// <summary>On a foot of brass; the flame is a part, so that it can be blown out.</summary>
    public static Piece Candle(double h = 78, string c = "rose") => new Piece()
        .Part("body", Rect(-32, -12, 64, 12, Deep("honey", .2), 6) + Rect(-32, -14, 64, 9, "honey", 4.5)
            + Oval(32, -20, 11, 11, Deep("honey", .2)) + Oval(32, -20, 5, 5, Lite("honey", .6))
            + Body(-17, -h - 12, 34, h, c, 10, 7)
            + Path($"M-17,{-h + 4} v-8 q0,-10 17,-10 q17,0 17,10 v14 q0,8 -6,8 q-6,0 -6,-8 v-4 q-3,-8 -8,0 v14 q0,7 -6,7 q-6,0 -6,-7 v-8z", Lite(c, .45))
            + Line($"M0,{-h - 12} v-10", "plum", 4))
        .Part("flame", Oval(0, -h - 38, 42, 42, "sun", .20) + Path($"M0,{-h - 64} q26,28 12,44 q-12,10 -24,0 q-14,-16 12,-44z", "gold")
            + Path($"M0,{-h - 44} q13,16 6,24 q-6,5 -12,0 q-7,-8 6,-24z", "#FFF4B8"), 0, -h - 18);

    /// <summary>
    /// The log is drawn around 0, so x and y give its middle and turn tilts it there.
    /// </summary>
    static string Log(double x, double y, double turn) =>
        Put(Rect(-60, -19, 120, 38, Deep("oak", .3), 19) + Rect(-60, -19, 116, 28, "oak", 14) + Oval(44, 0, 16, 19, Lite("wood", .3))
            + Oval(44, 0, 8, 10, "wood") + Line("M-40,-4 h34 M-18,6 h30", Deep("oak", .2), 5), x, y, 1, turn);
}
