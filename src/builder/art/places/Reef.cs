using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>What grows and lies under water. Everything stands in the sand at 0.</summary>
static class Reef
{
    /// <summary>Light falls into the water from the upper left.</summary>
    public static Piece Rays(double w = 1900, double h = 860) =>
        Each([(.04, 120), (.20, 60), (.36, 150), (.60, 80), (.80, 130)], ray =>
            Path($"M{-w / 2 + w * ray.Item1},0 h{ray.Item2} l{h * .42},{h} h{-ray.Item2 * 1.7}z", "white", .12));

    public static Piece BranchCoral(double size = 1, string c = "rose")
    {
        const string branches = "M0,0 V-70 M0,-40 q-10,-40 -56,-56 M-56,-96 q-22,-10 -26,-48 M-50,-94 q10,-30 0,-62 M0,-66 q-4,-50 4,-116 M0,-100 q30,-14 34,-60 M0,-50 q26,-30 66,-34 M62,-84 q26,-6 30,-50 M46,-80 q10,-20 8,-40";
        return Put(Shadow(170, .1) + Line(branches, Deep(c), 30) + Put(Line(branches, c, 23), -3, -2)
            + Line("M-6,-20 v-60 M-8,-110 v-50 M-84,-118 v-16 M84,-104 q2,-10 2,-16", Lite(c, .45), 7), 0, 0, size);
    }

    /// <summary>Tubes that breathe: bubbles rise from the points.</summary>
    public static Piece TubeCoral(double size = 1, string c = "lilac")
    {
        (double X, double H, double R)[] tubes = [(62, 96, 28), (-66, 120, 30), (28, 170, 32), (-22, 216, 34)];
        return new Piece().Part("", Put(Shadow(230, .1) + Each(tubes, t => Body(t.X - t.R, -t.H, t.R * 2, t.H, c, 20, 14)
            + Oval(t.X, -t.H, t.R + 6, 15, Deep(c, .08)) + Oval(t.X - 2, -t.H - 3, t.R + 2, 13, Lite(c, .25)) + Oval(t.X - 2, -t.H - 2, t.R - 8, 8, Deep(c, .45))
            + Each(3, i => Oval(t.X - t.R * .4 + i % 2 * 16, -t.H + 36 + i * 24, 5, 5, Lite(c, .4)))), 0, 0, size));
    }

    /// <summary>Round like a cushion, with soft furrows.</summary>
    public static Piece CushionCoral(double size = 1, string c = "honey") =>
        Put(Shadow(230, .1) + Path("M-104,0 q-10,-112 104,-114 q114,2 104,114z", Deep(c)) + Path("M-104,0 q-8,-106 96,-110 q100,4 94,110z", c)
            + Line("M-72,-20 q-4,-46 30,-58 M-36,-16 q-8,-30 16,-40 q24,-8 14,-32 M20,-12 q-16,-26 6,-40 M64,-18 q2,-34 -26,-56", Lite(c, .45), 9), 0, 0, size);

    /// <summary>It opens its arms when it is touched; closed, it is a bud.</summary>
    public static Piece Anemone(string c = "pink") => new Piece()
        .Part("open", Each(9, i => Put(Line("M0,0 q-12,-50 4,-104", Deep(c, .06 + i % 2 * .12), 21) + Oval(4, -106, 13, 13, Lite(c, .5)), (i - 4) * 9, -58, 1 - Math.Abs(i - 4) * .04, (i - 4) * 15)), 0, -58)
        .Spare("closed", Path("M-48,-52 q-10,-78 48,-84 q58,6 48,84z", Deep(c)) + Path("M-48,-52 q-8,-72 44,-80 q52,8 42,80z", c)
            + Line("M-26,-62 q0,-36 18,-56 M4,-60 v-58 M32,-64 q-2,-30 -16,-50", Lite(c, .4), 7), 0, -58)
        .Part("foot", Shadow(130, .1) + Path("M-52,-66 h104 l-8,52 q-2,14 -16,14 h-56 q-14,0 -16,-14z", Deep("violet", .12))
            + Path("M-52,-66 h94 l-10,48 q-2,12 -14,12 h-46 q-12,0 -14,-12z", "violet") + Rect(-60, -76, 120, 20, Lite("violet", .2), 10));

    /// <summary>Long leaves that sway around their foot.</summary>
    public static Piece SeaGrass(double h = 330, string c = "leaf", int leaves = 4) =>
        Each(leaves, i =>
        {
            var tall = h * (1 - i * 37 % 50 / 100.0);
            return Put(Path($"M-13,0 C-44,{-tall * .34} 26,{-tall * .6} -6,{-tall} C44,{-tall * .62} -18,{-tall * .34} 15,0z", Mix(c, "lime", i % 2 * .4)), (i - (leaves - 1) / 2.0) * 26, 0, 1, (i - (leaves - 1) / 2.0) * 5);
        });

    public static Piece Stones(string c = "steel") =>
        Shadow(260, .1) + Each([(64, 52, 44), (-52, 74, 62), (14, 34, 30)], s => Path($"M{s.Item1 - s.Item2},0 q-4,{-s.Item3} {s.Item2},{-s.Item3} q{s.Item2 + 4},0 {s.Item2},{s.Item3}z", Deep(Lite(c, .3), .08))
            + Path($"M{s.Item1 - s.Item2},0 q-4,{-s.Item3} {s.Item2 - 6},{-s.Item3} q{s.Item2 - 8},4 {s.Item2 - 10},{s.Item3}z", Lite(c, .3)));

    /// <summary>Its lid sighs open and lets bubbles out.</summary>
    public static Piece TreasureChest(string c = "oak") => new Piece()
        .Part("lid-open", Path("M-92,-92 q0,-84 52,-84 h80 q52,0 52,84z", Deep(c, .4)) + Path("M-78,-92 q2,-68 44,-68 h68 q42,0 44,68z", Deep(c, .55))
            + Line("M-92,-94 q0,-82 52,-82 h80 q52,0 52,82", "honey", 13), 0, -92)
        .Part("treasure", Each(7, i => Oval(-60 + i * 20, -94 - i * 29 % 18, 19, 17, i % 2 == 0 ? "sun" : "gold")) + Oval(-26, -116, 16, 16, "white")
            + Put(Path("M0,-18 L20,0 L0,22 L-20,0z", "pink") + Path("M0,-18 L8,0 L0,22 L-8,0z", Lite("pink", .5)), 34, -116))
        .Spare("lid", Path("M-96,-88 q0,-66 54,-66 h84 q54,0 54,66z", Deep(c)) + Path("M-96,-88 q0,-66 54,-66 h72 q52,0 54,66z", Lite(c, .08))
            + Sides(s => Rect(s * 58 - 10, -152, 20, 62, "honey", 4)), 0, -92)
        .Part("box", Shadow(220, .12) + Body(-96, -92, 192, 92, c, 10, 12) + Rect(-96, -92, 192, 16, "honey", 6) + Sides(s => Rect(s * 58 - 10, -92, 20, 92, "honey", 4))
            + Rect(-22, -96, 44, 46, Deep("honey", .18), 10) + Oval(0, -78, 8, 8, "plum") + Rect(-4, -76, 8, 18, "plum", 4));

    public static Piece Bubbles() => Each([(-18, 0, 13), (14, -40, 9), (-8, -84, 17), (20, -130, 8), (-14, -168, 11)], b =>
        Oval(b.Item1, b.Item2, b.Item3, b.Item3, "white", .38) + Oval(b.Item1 - b.Item3 * .32, b.Item2 - b.Item3 * .34, b.Item3 * .3, b.Item3 * .24, "white", .95));
}
