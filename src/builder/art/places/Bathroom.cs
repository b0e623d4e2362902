using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>What stands in a bathroom. Everything wet has its water as a part.</summary>
static class Bathroom
{
    /// <summary>Who bathes sits between the back and the foam.</summary>
    public static Piece Bathtub(string c = "white") => new Piece()
        .Part("back", Shadow(520) + Rect(-244, -206, 488, 44, Deep(c, .12), 22) + Line("M196,-196 v-58 q0,-30 -30,-30 q-28,0 -28,22", "steel", 17))
        .Part("water", Rect(-226, -194, 452, 40, "sky", 18, .8), 0, -160)
        .Part("foam", Each(12, i => Oval(-190 + i * 34, -190 - i * 37 % 23, 30, 26, i % 3 > 0 ? "white" : "#E4F7FF")), 0, -170)
        .Part("front", Sides(s => Rect(s * 150 - 20, -30, 36, 30, "honey", 12))
            + Path("M-232,-176 h464 q-4,158 -112,160 h-240 q-108,-2 -112,-160z", Deep(c, .14))
            + Path("M-232,-176 h440 q-4,148 -106,150 h-222 q-108,-2 -112,-150z", c)
            + Rect(-260, -196, 520, 34, Deep(c, .16), 17) + Rect(-260, -196, 520, 24, c, 12))
        .Point("seat-1", -90, -112).Point("seat-2", 70, -112).Point("tap", 138, -256);

    /// <summary>Who washes stands between the back and the glass.</summary>
    public static Piece Shower() => new Piece()
        .Part("back", Shadow(300) + Rect(-140, -580, 280, 560, "#EAF8FB", 18)
            + Each(32, i => Rect(-132 + i % 4 * 67, -572 + i / 4 * 67, 61, 61, "#D9F0F6", 8))
            + Line("M96,-210 V-500 q0,-30 -32,-30 h-44", "steel", 15) + Path("M-36,-490 q4,-40 56,-40 q52,0 56,40z", "steel")
            + Rect(-42, -496, 124, 14, "fog", 7) + Buttons.Round(24, "red", "", 96, -330) + Buttons.Round(24, "blue", "", 96, -246))
        .Spare("water", Each(5, i => Line($"M{-26 + i * 23},{-466 + i * 29 % 50} v{46 + i * 13 % 30} m0,64 v60 m0,60 v50", "sky", 7)), 20, -480)
        .Part("glass", Rect(-150, -34, 300, 34, "stone", 14) + Rect(-150, -34, 300, 22, "white", 11) + Rect(-144, -576, 120, 546, "white", 14, .30)
            + Path("M-126,-330 l84,-130 v60 l-84,130z M-126,-230 l84,-130 v20 l-84,130z", "white", .35)
            + Rect(-30, -580, 12, 552, "white", 6) + Rect(-150, -592, 300, 18, "white", 9), -150, -300)
        .Point("floor", 20, -30);

    public static Piece Toilet() => new Piece()
        .Part("tank", Shadow(170) + Body(-72, -262, 144, 120, "white", 18) + Rect(-80, -272, 160, 26, "fog", 12)
            + Rect(-80, -272, 160, 18, "white", 9))
        .Part("flush", Buttons.Round(20, "blue", "", 0, -286), 0, -280)
        .Part("lid-open", Path("M-62,-128 v-52 q0,-56 62,-56 q62,0 62,56 v52z", "fog")
            + Path("M-56,-128 v-50 q0,-50 56,-50 q46,0 50,50 v50z", "white"), 0, -128)
        .Part("bowl", Path("M-70,-122 q2,62 36,80 l-6,42 h80 l-6,-42 q34,-18 36,-80z", "stone")
            + Path("M-70,-122 q2,58 34,76 l-6,38 h62 l-4,-38 q34,-18 38,-76z", "white") + Oval(0, -122, 78, 22, "stone")
            + Oval(0, -126, 78, 21, "white") + Oval(0, -125, 52, 12, "sky"))
        .Spare("lid", Oval(0, -130, 80, 21, "fog") + Oval(0, -134, 80, 20, "white"), 0, -128)
        .Point("seat", 0, -128);

    public static Piece Towel(double w = 120, double h = 150, string c = "rose") => new Piece()
        .Part("rail", Line($"M{-w * .75},{-h} h{w * 1.5}", "honey", 13))
        .Part("towel", Body(-w / 2, -h - 4, w, h, c, 12, 9) + Rect(-w / 2, -46, w - 9, 12, Lite(c, .6))
            + Rect(-w / 2, -26, w - 9, 6, Lite(c, .6)), 0, -h);
}
