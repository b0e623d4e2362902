/*
 * Draws a barn as one Piece with four named parts: the house with its dark opening, two doors made
 * by the local function Door, and the roof with its window.
 */
using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>Farm buildings. Animals stand between the inside and the front.</summary>
static class Farm
{
    /// <summary>540 wide, 560 high, its doors slid aside.</summary>
    public static Piece Barn(string c = "brick")
    {
        var dark = Mix("bark", "honey", .25);
        // The upright lines shorten towards the eaves, so that they stay under the roof: at x -210
        // the top is -332, at x -30 it is -476.
        return new Piece()
            .Part("house", Shadow(620)
                + Board(c, 4, (-250, -4), (-250, -290), (-262, -304), (-190, -450), (0, -536), (190, -450), (262, -304), (250, -290), (250, -4))
                + Each(8, i => Line($"M{-210 + i * 60},-8 V{-300 - (250 - Math.Abs(-210 + i * 60)) * .8}", Deep(c, .10), 5))
                + Rect(-136, -296, 272, 296, "white", 10) + Rect(-118, -278, 236, 278, dark, 4)
                + Path("M-118,0 v-50 q50,-54 110,-40 q70,-34 126,20 v70z", "honey"))
            .Part("door-left", Door(-254), -192, -286).Part("door-right", Door(130), 192, -286)
            .Part("roof", Rect(-262, -304, 524, 14, "plum", 7) + Oval(0, -400, 56, 56, "white") + Oval(0, -400, 42, 42, dark)
                + Path("M-41,-392 q20,-18 40,-6 q22,-14 42,6 q-4,34 -41,34 q-37,0 -41,-34z", "honey")
                + Line("M-286,-282 L-200,-452 L0,-542 L200,-452 L286,-282", Deep("plum", .3), 34)
                + Line("M-288,-288 L-202,-456 L0,-547 L198,-456", Lite("plum", .15), 20));

        // x is the left edge. After z the pen is back at the frame's top left, so the first l
        // draws one diagonal; m0,-258 then moves it to the top right for the other.
        string Door(double x) => Body(x, -286, 124, 282, Lite(c, .12), 8, 6)
            + Line($"M{x + 12},-274 h94 v258 h-94z l94,258 m0,-258 l-94,258", "white", 13);
    }
}
