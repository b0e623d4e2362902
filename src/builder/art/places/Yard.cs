using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>What stands around the house and makes its garden cheerful.</summary>
static class Yard
{
    static readonly string[] Petals = ["rose", "sun", "white", "lilac", "orange"];

    /// <summary>A clump of flowers that grows out of the grass.</summary>
    public static Piece Flowers(int count = 5, int first = 0) =>
        Each(count, i => Put(Line($"M0,0 q{Lean(i)},-14 {Lean(i)},{-Height(i)}", "leaf", 6) + Path("M0,-6 q14,-20 26,-14 q-4,16 -26,14z", Mix("leaf", "lime", .4))
            + Blossom(Lean(i), -Height(i), Petals[(first + i) % Petals.Length]), (i - (count - 1) / 2.0) * 34, 0));

    /// <summary>Hangs under a window.</summary>
    public static Piece FlowerBox(double w = 240, string c = "oak") =>
        Each((int)w / 24, i => Oval(-w / 2 + 14 + i * 24, -46 - i % 2 * 8, 19, 20, Mix("leaf", "lime", i % 2 * .25)))
            + Each((int)w / 34, i => Blossom(-w / 2 + 24 + i * 34, -58 - i % 2 * 12, Petals[i % Petals.Length]))
            + Rect(-w / 2 + 6, -36, w, 44, "night", 12, .08) + Body(-w / 2, -42, w, 42, c, 12) + Rect(-w / 2 + 12, -34, w - 36, 8, Lite(c, .3), 4);

    /// <summary>One span of a clipped hedge, to repeat.</summary>
    public static Piece Hedge(string c = "leaf")
    {
        var green = Mix(c, "lime", .3);
        return Piece.Tile(0, -142, 180, 146, Each(4, i => Oval(i * 60, -104, 42, 36, green)) + Rect(0, -106, 180, 110, green)
            + Each(3, i => Oval(30 + i * 60, -110 + i % 2 * 44, 20, 11, Lite(green, .16))) + Rect(0, -22, 180, 26, Deep(green, .14)));
    }

    /// <summary>It snows on him alone, the whole summer. Each of his faces is a part.</summary>
    public static Piece Snowman()
    {
        var piece = new Piece()
            .Part("ground", Oval(0, -2, 150, 24, "white") + Oval(-70, -10, 46, 14, "white") + Oval(84, -8, 40, 12, "white"))
            .Part("body", Line("M-48,-168 l-62,-34 M-92,-192 l-6,-26 M-92,-192 l-26,2 M48,-168 l60,-40 M90,-196 l24,-4 M90,-196 l2,-26", "bark", 9)
                + Ball(0, -66, 76) + Ball(0, -160, 56) + Each(3, i => Oval(-3, -186 + i * 30, 7, 7, "plum")) + Ball(0, -242, 46)
                + Rect(-44, -210, 84, 22, "red", 11) + Path("M10,-204 h28 l8,64 h-30z", Deep("red", .12)))
            .Part("hat", Rect(-56, -286, 112, 16, "plum", 8) + Path("M-38,-280 l-4,-66 h80 l-4,66z", "plum") + Rect(-38, -300, 74, 15, "teal"));
        (string Name, string Svg)[] faces =
        [
            ("happy", Eyes(5, 7) + Line("M-18,-224 q18,15 36,0", "plum", 5)),
            ("laughing", Line("M-25,-250 q8,-10 16,0 M9,-250 q8,-10 16,0", "plum", 5) + Path("M-18,-228 h36 q-2,20 -18,20 q-16,0 -18,-20z", "wine")),
            ("surprised", Eyes(7, 9) + Oval(0, -218, 8, 10, "wine")),
            ("sleepy", Line("M-25,-250 q8,8 16,0 M9,-250 q8,8 16,0", "plum", 5) + Oval(0, -219, 7, 5, "wine")),
            ("cheeky", Oval(-17, -250, 5, 7, "plum") + Line("M9,-250 h16", "plum", 5) + Line("M-18,-226 q18,14 36,0", "plum", 5)
                + Path("M2,-219 h16 v8 q0,9 -8,9 q-8,0 -8,-9z", "pink")),
            ("dreamy", Each([-17, 17], x => Put(Path(Heart, "red"), x, -250, .32)) + Line("M-14,-224 q14,10 28,0", "plum", 5)),
        ];
        for (var i = 0; i < faces.Length; i++)
        {
            var face = Sides(s => Oval(s * 30, -232, 9, 6, "rose", .6)) + faces[i].Svg + Path("M-4,-244 l40,10 l-38,6 q-10,-6 -2,-16z", "orange");
            if (i == 0) piece.Part(faces[i].Name, face, 0, -240);
            else piece.Spare(faces[i].Name, face, 0, -240);
        }
        return piece
            .Part("flakes", Flakes(0), 0, -430).Part("more-flakes", Flakes(3), 0, -430)
            .Part("cloud", Sky.Puff(-4, -440, .95, Deep("white", .07)) + Sky.Puff(-6, -446, .95), 0, -470);

        static string Ball(double x, double y, double r) => Oval(x, y, r, r * .95, Deep("snow", .1)) + Oval(x - r * .05, y - r * .04, r * .94, r * .9, "white");
        static string Eyes(double rx, double ry) => Sides(s => Oval(s * 17, -250, rx, ry, "plum"));
        static string Flakes(int first) => Each(9, i => Oval(-96 + i * 24, -410 + (i + first) * 61 % 100, 5 + i % 2 * 2, 5 + i % 2 * 2, "white"));
    }

    /// <summary>A shed for tools; the wheel on its roof turns in the wind.</summary>
    public static Piece WindmillShed(string c = "wood", string roof = "teal") => new Piece()
        .Part("shed", Shadow(330, .15) + Rect(-7, -400, 14, 150, "bark", 6) + Body(-130, -216, 260, 212, c, 8, 14)
            + Each(6, i => Rect(-92 + i * 40, -214, 4, 208, Deep(c, .1))) + Body(-50, -166, 92, 160, Deep(c, .2), 10, 8)
            + Put(Path(Heart, Lite(c, .5)), -8, -122, .62) + Knob(20, -76, 7) + Rect(72, -160, 40, 44, "white", 8) + Rect(79, -153, 26, 30, "#C4EAFF", 4)
            + Board(Deep(roof, .12), 10, (-156, -216), (156, -216), (96, -304), (-96, -304)) + Board(roof, 10, (-156, -222), (144, -222), (88, -304), (-96, -304))
            + Each(2, row => Each(3 - row, i => Rect(-96 + row * 34 + i * 70, -252 - row * 36, 46, 12, Lite(roof, .14), 6))))
        .Part("wheel", Each(6, i => Put(Path("M0,-8 q46,-20 40,-74 q-36,-2 -40,40z", new[] { "red", "honey", "white" }[i % 3])
            + Path("M0,-8 q4,-40 0,-34 q4,-38 40,-40 q-34,24 -40,74z", "night", .08), 0, -400, 1, i * 60)) + Oval(0, -400, 14, 14, "bark") + Oval(-2, -402, 9, 9, "honey"), 0, -400);

    /// <summary>Press the button, and the taxi hears it.</summary>
    public static Piece TaxiStop(string c = "honey") => new Piece()
        .Part("post", Shadow(110) + Body(-9, -350, 18, 346, "steel", 8, 6) + Rect(-38, -16, 76, 16, Deep("steel", .2), 8)
            + Oval(4, -352, 76, 76, "night", .08) + Oval(0, -358, 76, 76, "white") + Oval(0, -358, 66, 66, c)
            + Path("M-44,-346 v-10 q0,-10 12,-12 l10,-18 q4,-8 14,-8 h20 q10,0 14,8 l10,18 q12,2 12,12 v10 q0,6 -6,6 h-80 q-6,0 -6,-6z", "plum")
            + Path("M-16,-370 l7,-13 h8 v13z M6,-370 v-13 h8 l8,13z", "#D8F1FF") + Sides(s => Oval(s * 24 + 2, -340, 12, 12, "white") + Oval(s * 24 + 2, -340, 8, 8, "plum"))
            + Rect(-10, -408, 24, 12, "white", 4) + Body(-36, -210, 72, 84, "denim", 16, 8))
        .Part("button", Buttons.Round(20, "lime", "", -3, -172), -3, -172);

    static double Lean(int i) => (i * 7 % 5 - 2) * 4;

    static double Height(int i) => 44 + i * 23 % 30;

    static string Blossom(double x, double y, string c) =>
        Each(5, k => Put(Oval(0, -10, 8, 9, c), x, y, 1, k * 72)) + Oval(x, y, 6, 6, c == "sun" ? "orange" : "sun");
}
