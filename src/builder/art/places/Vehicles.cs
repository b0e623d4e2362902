using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>What people ride in. Who is inside is seen between the back and the front, through the windows.</summary>
static class Vehicles
{
    /// <summary>A long bus with six places side by side; the door slides.</summary>
    public static Piece Bus(string c = "honey", string stripe = "brick")
    {
        // Posts, window shine and seats all step by 116, so a change to one needs the same change
        // in the others. The posts are 18 wide and leave windows of 98. The door comes after the
        // front because it lies over it, and its point is on its left edge.
        var piece = new Piece()
            .Part("back", Shadow(860, .16) + Body(-400, -350, 800, 290, Deep(c, .1), 40, 14) + Rect(-372, -316, 700, 136, "#D8F1FF", 18))
            .Part("front", Path("M-400,-190 h786 v110 q0,20 -20,20 h-746 q-20,0 -20,-20z", c) + Rect(-400, -352, 788, 40, c, 20)
                + Each(7, i => Rect(-388 + i * 116, -330, 18, 150, c)) + Rect(-400, -196, 788, 14, Lite(c, .5)) + Rect(-400, -126, 788, 22, stripe)
                + Each(6, i => Path($"M{-344 + i * 116},-190 l34,-112 h16 l-34,112z", "white", .45)) + Rect(-410, -74, 824, 24, "plum", 12)
                + Oval(378, -146, 16, 18, "sun") + Oval(380, -150, 6, 7, "white"))
            .Part("door", Rect(312, -306, 70, 236, Deep(c, .08), 14) + Rect(322, -294, 50, 120, "#D8F1FF", 10)
                + Line("M330,-150 v26", "white", 8), 312, -180)
            .Part("wheel-back", Arch(-240, c, 62) + Wheel(-240, 0, 58), -240, -58)
                .Part("wheel-front", Arch(220, c, 62) + Wheel(220, 0, 58), 220, -58);
        // Seats go from x -312 to 268, one behind each window. Their height of -150 is below the
        // upper edge of the front panel, about -196, so the panel hides the lower part of who sits
        // there.
        for (var i = 0; i < 6; i++) piece.Point($"seat-{i + 1}", -312 + i * 116, -150);
        return piece;
    }

    /// <summary>A tall van: ambulance, ice cream, post. Its side opens; its sign is a star, a heart or a cone.</summary>
    public static Piece Van(string c = "white", string stripe = "brick", string sign = "heart", string light = "blue") => new Piece()
        .Part("back", Shadow(600, .16) + Path("M-280,-70 v-240 q0,-30 30,-30 h330 q20,0 32,16 l84,112 h44 q40,0 40,44 v98z", Deep(c, .14))
            + Rect(-200, -300, 200, 220, "#FFF4DC", 14) + Path("M96,-304 h8 q10,0 18,10 l62,84 h-88z", "#D8F1FF"))
        .Part("front", Path("M-280,-70 v-240 q0,-30 30,-30 h320 q20,0 32,16 l84,112 h40 q40,0 40,44 v98z M-200,-300 v220 h200 v-220z M84,-306 v98 h94 l-68,-92 q-4,-6 -12,-6z", c, 1, true)
            + Rect(-280, -140, 80, 24, stripe) + Rect(0, -140, 266, 24, stripe) + Path("M104,-208 l24,-70 l12,16 l-18,54z", "white", .5)
            + Rect(-290, -82, 570, 26, "plum", 12) + Oval(252, -150, 15, 18, "sun") + Oval(254, -154, 6, 7, "white"))
        .Part("door", Rect(-204, -304, 208, 228, Deep(c, .06), 14) + Rect(-204, -140, 208, 24, stripe) + Rect(-186, -286, 172, 60, "#D8F1FF", 12)
            + Path("M-160,-226 l26,-60 h18 l-26,60z", "white", .6) + Buttons.Round(30, stripe, sign, -100, -182)
            + Line("M-184,-182 v26", Deep(c, .3), 8), -204, -190)
        .Part("siren", Rect(-20, -356, 84, 18, "plum", 8) + Rect(-10, -384, 64, 32, light, 14) + Rect(0, -376, 14, 8, "white", 4, .6), 20, -350)
        .Part("wheel-back", Arch(-170, c, 60) + Wheel(-170, 0, 54), -170, -54).Part("wheel-front", Arch(164, c, 60) + Wheel(164, 0, 54), 164, -54)
        .Point("driver", 132, -130).Point("bed", -100, -84);

    /// <summary>
    /// A dark half-round on the line -46, r to either side of x and r + 4 high: for x = -240 and r
    /// = 62 it spans -302 to -178 and peaks at -112. It goes before the wheel in the same part, so
    /// the wheel covers its middle; r should be larger than the wheel's radius, or no dark rim
    /// stays visible at the sides.
    /// </summary>
    static string Arch(double x, string c, double r = 58) => Path($"M{x - r},-46 q0,{-r - 4} {r},{-r - 4} q{r},0 {r},{r + 4}z", Deep(c, .45));
}
