using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>What people ride in. Who is inside is seen between the back and the front, through the windows.</summary>
static class Vehicles
{
    /// <summary>A family car, its nose to the right; the roof colour makes it a taxi or a police car.</summary>
    public static Piece Car(string c = "teal", string roof = "")
    {
        roof = roof == "" ? c : roof;
        const string windows = "M-122,-164 l26,-62 q6,-14 22,-14 h122 q14,0 22,12 l42,64z";
        return new Piece()
            .Part("back", Shadow(480, .16) + Path("M-146,-152 l34,-84 q8,-22 34,-22 h134 q24,0 36,18 l56,88z", Deep(roof))
                + Path("M-146,-152 l34,-84 q8,-22 34,-22 h124 q24,0 36,18 l56,88z", roof) + Path(windows, "#D8F1FF"))
            .Part("front", Path("M-16,-240 h12 v80 h-12z", roof) + Path("M-96,-172 l30,-62 h14 l-30,62z M44,-172 l26,-50 l8,10 l-20,40z", "white", .5)
                + Path("M-214,-62 v-58 q0,-42 46,-44 h284 q92,4 102,56 v46 q0,14 -16,14 h-400 q-16,0 -16,-14z", Deep(c))
                + Path("M-214,-72 v-48 q0,-42 46,-44 h278 q90,4 98,56 v36 q0,14 -16,14 h-390 q-16,0 -16,-14z", c)
                + Rect(-204, -108, 404, 10, Lite(c, .5), 5) + Rect(-226, -68, 452, 22, "plum", 11) + Oval(196, -114, 15, 18, "sun")
                + Oval(198, -118, 6, 7, "white") + Rect(-214, -130, 16, 28, "red", 7))
            .Part("door-left", Line("M-138,-156 v70 q0,14 14,14 h92 q14,0 14,-14 v-70z", Deep(c, .12), 5)
                + Line("M-48,-132 h18", "white", 9), -16, -110)
            .Part("door-right", Line("M2,-156 v70 q0,14 14,14 h70 q14,0 14,-14 v-70z", Deep(c, .12), 5) + Line("M18,-132 h18", "white", 9), 100, -110)
            .Part("wheel-back", Arch(-124, c) + Wheel(-124, 0, 50), -124, -50).Part("wheel-front", Arch(124, c) + Wheel(124, 0, 50), 124, -50)
            .Point("seat-1", 40, -112).Point("seat-2", -66, -112);
    }

    /// <summary>A long bus with six places side by side; the door slides.</summary>
    public static Piece Bus(string c = "honey", string stripe = "brick")
    {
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

    /// <summary>A fire engine: a locker that opens, a hose to pull out, a ladder to lift off.</summary>
    public static Piece FireEngine(string c = "brick")
    {
        const string cab = "M190,-340 h112 q44,0 60,36 l56,118 q14,28 14,52 v64 h-242z", pane = "M232,-314 h62 q28,0 38,22 l44,98 q6,14 -10,14 h-134 q-10,0 -10,-10 v-114 q0,-10 10,-10z";
        return new Piece()
            .Part("ladder", Line("M-430,-394 H170 M-430,-354 H170", "stone", 12)
                + Each(10, i => Line($"M{-400 + i * 60},-392 v36", "stone", 10)), -430, -374)
            .Part("body", Shadow(940, .18) + Body(-450, -340, 660, 270, c, 22, 0) + Path(cab, Deep(c)) + Put(Path(cab, c), -9, 0)
                + Path(pane, Deep(c, .3)) + Put(Path(pane, "#D8F1FF"), 5, 5))
            .Part("front", Put(Within(pane, Path("M330,-170 l-40,-150 h14 l40,150z M352,-170 l-40,-150 h5 l40,150z", "white", .55)), 5, 5)
                + Rect(-450, -152, 874, 30, "white") + Rect(-450, -132, 876, 10, "honey") + Line("M236,-102 h34", "honey", 9)
                + Each([-430, -226, -22], x => Rect(x, -322, 190, 158, Deep(c, .35), 12) + Rect(x + 8, -314, 174, 142, "cream", 8))
                + Each(7, i => Rect(-422, -314 + i * 20, 174, 16, "fog", 5))
                + Rect(-470, -92, 930, 34, "plum", 12) + Rect(394, -98, 74, 42, "fog", 12) + Oval(410, -120, 18, 18, "sun")
                + Oval(410, -120, 8, 8, "white") + Rect(-458, -128, 18, 30, "red", 6)
                + Each([-290, 250], x => Path($"M{x - 92},-58 q0,-94 92,-94 q92,0 92,94z", Deep(c, .45))))
            .Part("hose", Each(5, i => Oval(73, -240, 62 - i * 9, 62 - i * 9, i % 2 == 0 ? "honey" : Deep("honey"))) + Oval(73, -240, 14, 14, "white")
                + Line("M133,-240 v44", "honey", 11) + Rect(122, -202, 22, 28, "plum", 5), 73, -240)
            .Spare("shutter", Each(7, i => Rect(-218, -314 + i * 20, 174, 16, "fog", 5)), -131, -318)
            .Part("siren", Rect(226, -358, 92, 20, "plum", 8) + Each([250, 296], x => Rect(x - 18, -386, 36, 32, "blue", 12)), 272, -350)
            .Spare("siren-light", Each([250, 296], x => Oval(x, -370, 46, 40, "sky", .35)), 272, -370)
            .Part("wheel-back", Wheel(-290, 0, 72), -290, -72).Part("wheel-front", Wheel(250, 0, 72), 250, -72)
            .Point("locker", -131, -172).Point("driver", 288, -180);
    }

    public static Piece Tractor(string c = "teal") => new Piece()
        .Part("back", Shadow(440, .16) + Rect(-96, -398, 200, 240, "#E4F6FF", 12, .6) + Rect(-100, -400, 16, 240, "plum", 6)
            + Rect(-60, -250, 60, 100, "plum", 16))
        .Part("front", Rect(88, -400, 14, 240, "plum", 6) + Rect(-124, -418, 254, 30, Deep(c), 15) + Rect(-124, -418, 240, 21, c, 10)
            + Rect(-130, -100, 290, 40, "plum", 12) + Body(-130, -186, 236, 112, c, 22, 0) + Body(70, -196, 156, 124, c, 30)
            + Line("M168,-196 v-74", "steel", 15) + Rect(154, -284, 28, 18, "plum", 6)
            + Each(3, i => Rect(186 - i * 23, -164, 12, 58, Deep(c, .25), 6)) + Oval(220, -156, 14, 14, "sun")
            + Path("M-216,-112 q10,-100 114,-100 q96,0 112,90 l-20,14 h-186z", Deep(c, .2)))
        .Part("wheel-back", Wheel(-104, 0, 94) + Oval(-104, -94, 34, 34, "honey") + Oval(-104, -94, 10, 10, "plum"), -104, -94)
        .Part("wheel-front", Wheel(162, 0, 58) + Oval(162, -58, 20, 20, "honey") + Oval(162, -58, 7, 7, "plum"), 162, -58)
        .Point("seat", 0, -156);

    /// <summary>An airliner, 900 long, its nose to the right.</summary>
    public static Piece Plane(string c = "denim") =>
        Each([-70, -26, 300], x => Oval(x, -20, 20, 20, "night") + Oval(x, -20, 8, 8, "stone") + Line($"M{x},-40 v-30", "steel", 8))
            + Board(Deep(c), 10, (-420, -210), (-470, -330), (-400, -330), (-300, -200))
            + Board(Deep("fog", .1), 8, (-30, -150), (70, -150), (10, -235), (-20, -235))
        + Path("M-440,-206 q0,-30 60,-34 h620 q130,4 186,84 q18,34 -36,62 q-30,14 -90,14 h-430 q-240,-10 -310,-126z", "white")
        + Path("M-396,-152 q60,70 266,72 h430 q60,0 90,-14 q40,-20 42,-44 q-20,-8 -60,-10 q-300,8 -768,-4z", c)
        + Path("M-396,-152 h768 v6 h-762z", "white", .6)
        + Each(11, i => Rect(-270 + i * 46, -206, 24, 32, "powder", 10)) + Body(258, -214, 46, 86, Lite(c, .5), 10, 5)
        + Path("M336,-216 q42,14 64,46 h-54 q-14,0 -14,-16z", "plum") + Path("M342,-209 q30,10 46,32 h-38 q-10,0 -10,-12z", "powder")
        + Body(-20, -104, 120, 52, c, 24, 0) + Oval(92, -78, 12, 24, "night") + Board("stone", 8, (-70, -122), (96, -122), (-120, -30), (-176, -30))
        + Board("snow", 8, (-66, -126), (92, -126), (-122, -40), (-172, -40)) + Board(c, 8, (-410, -196), (-480, -214), (-440, -226), (-330, -206));

    public static Piece Boat(string sail = "rose", string c = "brick") =>
        Path("M6,-26 V-150 q66,40 78,124z", "white") + Path("M-6,-26 V-128 q-50,40 -58,102z", sail) + Line("M0,-10 V-154", "bark", 6)
            + Path("M-80,-20 h170 q-14,40 -44,40 h-84 q-30,0 -42,-40z", c) + Rect(-80, -22, 170, 9, "white", 4);

    static string Arch(double x, string c, double r = 58) => Path($"M{x - r},-46 q0,{-r - 4} {r},{-r - 4} q{r},0 {r},{r + 4}z", Deep(c, .45));
}
