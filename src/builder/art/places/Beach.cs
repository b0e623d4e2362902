using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>Sand, water, and what stands in both.</summary>
static class Beach
{
    static readonly string Water = Mood.Named("beach").Trim;

    /// <summary>From the horizon towards us, in three blues with short lines of light; to repeat.</summary>
    public static Piece Sea(double h = 330) => Piece.Tile(0, -h, 480, h,
        Rect(0, -h, 480, 66, "#7AD3EC") + Rect(0, -h + 66, 480, 84, "#5CC5E6") + Rect(0, -h + 150, 480, h, Water)
            + Each(7, i => Line($"M{30 + i * 283 % 360},{-h + 24 + i * 37 % 220} h{40 + i * 29 % 50}", "white", 6, .45)));

    /// <summary>Sand that gives way to water on the right; its upper left corner is 0.</summary>
    public static Piece Shore(double w = 1180, double h = 370)
    {
        var sand = Mood.Named("beach");
        var edge = Text($"M0,0 H{w} C{w + 190},0 {w + 90},{h * .5} {w + 230},{h}");
        return Piece.Tile(0, -40, w + 290, h + 40, Line(edge, "white", 76, .45) + Line(edge, "white", 52, .9) + Line(edge, sand.Line, 30)
            + Path(edge + " H0z", sand.Floor)
            + Each(18, i => Oval(20 + i * 331 % (w - 60), 60 + i * 71 % (h - 80), 14, 5, sand.Line)));
    }

    /// <summary>Before someone who stands in the water: it tints legs, and closes around the chest in two ripples.</summary>
    public static Piece Ripples(double depth = 150) =>
        Path($"M-150,0 q38,-16 75,0 q38,14 75,0 q38,-16 75,0 q38,14 75,0 v{depth} h-300z", Water, .68)
            + Line("M-136,14 q20,-12 40,0 M96,14 q22,12 44,-2", "white", 8, .9);

    public static Piece SwimRing(string c = "brick") =>
        Path("M-92,-10 q0,52 92,54 q92,-2 92,-54z", Deep(c))
            + Path("M-92,-12 q0,42 92,44 q92,-2 92,-44 q0,-18 -20,-18 q-6,28 -72,28 q-66,0 -72,-28 q-20,0 -20,18z", c)
            + Sides(s => Board("white", 2, (s * 30, -2), (s * 54, -8), (s * 64, 24), (s * 34, 34)));

    /// <summary>Up the ladder, down into the water on the left. Who waits above stands between the posts and the way down.</summary>
    public static Piece WaterSlide(string c = "honey")
    {
        const string way = "M-80,-420 C-200,-410 -170,-130 -330,-86";
        return new Piece()
            .Part("way", Line(way, Deep(c, .25), 92) + Line(way, c, 78) + Line(way, Lite(c, .45), 44))
            .Part("posts", Line("M-60,0 V-420", Deep("teal", .25), 20) + Line("M70,0 V-420", Deep("teal", .25), 20))
            .Part("front", Line("M-30,-510 H88 V-440 M-30,-510 V-440", "white", 12) + Rect(-90, -432, 190, 28, Deep("teal"), 14)
                + Rect(-90, -432, 190, 18, "teal", 9) + Each([92, 148], x => Line($"M{x},-420 L{x + 40},0", "white", 13))
                + Each(5, i => Line($"M{98 + i * 6.5},{-370 + i * 68} h52", "white", 11))
                + Path("M-420,-62 q22,-16 44,0 q22,14 44,0 q22,-16 44,0 q20,14 40,0 v50 h-172z", Water)
                + Line("M-412,-62 q18,-14 36,0 q22,14 44,0 q22,-16 44,0 q16,12 30,2", "white", 9)
                + Each([(-408, -96, 9), (-426, -72, 6), (-384, -118, 6)], p => Oval(p.Item1, p.Item2, p.Item3, p.Item3, "white", .9)))
            .Point("top", 20, -430).Point("end", -330, -86);
    }

    public static Piece Parasol(double h = 400, string c = "brick") => new Piece()
        .Part("pole", Shadow(260) + Rect(-7, -h + 20, 14, h - 20, "white", 6))
        .Part("roof", Path($"M-190,{-h + 110} q10,-130 190,-140 q180,10 190,140 q-31,-26 -63,0 q-31,-26 -64,0 q-31,-26 -63,0 q-31,-26 -63,0 q-32,-26 -64,0 q-31,-26 -63,0z", c)
            + Path($"M-63,{-h + 110} q6,-110 63,-140 q57,30 63,140 q-31,-26 -63,0 q-32,-26 -63,0z", "white")
            + Oval(0, -h - 34, 12, 12, "honey"), 0, -h + 20);

    /// <summary>Of sand; a knock and it falls.</summary>
    public static Piece SandCastle(string c = "#F2C57C") => new Piece()
        .Part("castle", Shadow(290) + Body(-120, -90, 240, 90, c, 8, 14)
            + Each([(-134, 134), (72, 134), (-31, 178)], t => Body(t.Item1, -t.Item2, 62, t.Item2, c, 6, 10)
            + Each(3, i => Rect(t.Item1 + i * 24, -t.Item2 - 16, 14, 20, c, 3))) + Rect(-18, -56, 36, 56, Deep(c, .35), 18))
        .Part("flag", Line("M0,-190 v-44", "bark", 6) + Board("red", 3, (4, -232), (42, -218), (4, -204)), 0, -190);
}
