using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>What stands around the house and makes its garden cheerful.</summary>
static class Yard
{
    static readonly string[] petals = ["rose", "sun", "white", "lilac", "orange"];

    /// <summary>A clump of flowers that grows out of the grass. Each can be picked, and turns around its blossom.</summary>
    public static Piece Flowers(int count = 5, int first = 0)
    {
        var clump = new Piece();
        for (var i = 0; i < count; i++)
        {
            var (x, c) = ((i - (count - 1) / 2.0) * 34, petals[(first + i) % petals.Length]);
            clump.Part(c, Put(Line($"M0,0 q{Lean(i)},-14 {Lean(i)},{-Height(i)}", "leaf", 6) + Path("M0,-6 q14,-20 26,-14 q-4,16 -26,14z", Mix("leaf", "lime", .4))
                + Blossom(Lean(i), -Height(i), c), x, 0), x + Lean(i), -Height(i));
        }
        return clump;
    }

    /// <summary>One span of a clipped hedge, to repeat.</summary>
    public static Piece Hedge(string c = "leaf")
    {
        var green = Mix(c, "lime", .3);
        return Piece.Tile(0, -142, 180, 146, Each(4, i => Oval(i * 60, -104, 42, 36, green)) + Rect(0, -106, 180, 110, green)
            + Each(3, i => Oval(30 + i * 60, -110 + i % 2 * 44, 20, 11, Lite(green, .16))) + Rect(0, -22, 180, 26, Deep(green, .14)));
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

    static double Lean(int i) => (i * 7 % 5 - 2) * 4;

    static double Height(int i) => 44 + i * 23 % 30;

    static string Blossom(double x, double y, string c) =>
        Each(5, k => Put(Oval(0, -10, 8, 9, c), x, y, 1, k * 72)) + Oval(x, y, 6, 6, c == "sun" ? "orange" : "sun");
}
