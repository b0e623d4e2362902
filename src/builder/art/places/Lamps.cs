using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>Lamps and switches. The light is a part of its own, in two pale rings.</summary>
static class Lamps
{
    /// <summary>Stands on the floor. A push and it swings around its foot.</summary>
    public static Piece StandingLamp(double h = 430, string c = "honey", string pole = "plum") => new Piece()
        .Part("light", Rings(200, 180, -h + 60), 0, -8)
        .Part("lamp", Shadow(130) + Rect(-52, -18, 104, 18, Deep(pole, .2), 9) + Rect(-52, -20, 104, 12, Lite(pole, .1), 6)
            + Rect(-6, -h + 90, 12, h - 100, pole, 6) + Rect(-6, -h + 90, 4, h - 100, Lite(pole, .3), 2)
            + Oval(0, -h + 104, 22, 20, "#FFF9C9") + Line($"M34,{-h + 106} v46", "stone", 4) + Oval(34, -h + 158, 8, 8, "rose")
            + Path($"M-46,{-h} h92 q10,0 13,10 l25,92 q3,12 -10,12 h-148 q-13,0 -10,-12 l25,-92 q3,-10 13,-10z", Deep(c))
            + Path($"M-46,{-h} h76 q10,0 13,10 l24,92 q3,12 -10,12 h-131 q-13,0 -10,-12 l25,-92 q3,-10 13,-10z", c)
            + Path($"M-66,{-h + 62} h110 l5,18 h-120z", Lite(c, .45)), 0, -8);

    public static Piece LightSwitch() => new Piece()
        .Part("plate", Rect(-34, -88, 72, 92, "night", 18, .08) + Rect(-38, -94, 76, 94, Deep("snow", .1), 18) + Rect(-38, -94, 72, 90, "white", 18))
        .Part("on", Rect(-20, -78, 36, 58, Deep("honey", .25), 11) + Rect(-20, -78, 36, 44, "honey", 11) + Oval(-2, -58, 7, 7, "white"), 0, -48)
        .Spare("off", Rect(-20, -78, 36, 58, "stone", 11) + Rect(-20, -64, 36, 44, "fog", 11) + Oval(-2, -40, 7, 7, "white"), 0, -48);

    /// <summary>A string of coloured lamps between two posts: the lamps of one colour are one part, so that they can blink in turns.</summary>
    public static Piece LightString(double w = 1200, double drop = 80, int lamps = 12)
    {
        string[] colours = ["sun", "pink", "sky", "lime"];
        var rope = Rope(w, drop, lamps);
        var sockets = string.Concat(rope.Select(p => Text($" M{p.X},{p.Y} v8")));
        var piece = new Piece().Part("rope", Line("M" + string.Join(" L", rope.Select(p => Text($"{p.X},{p.Y}"))) + sockets, "plum", 5, .6)
            + Each(rope, p => Oval(p.X, p.Y + 16, 10, 10, "stone")) + Sides(s => Oval(s * w / 2, 0, 9, 9, "honey")));
        for (var c = 0; c < colours.Length; c++) piece.Part(colours[c], Each(rope.Where((_, i) => i % 4 == c), p => Glow(p.X, p.Y
            + 16, 10, colours[c])));
        return piece;
    }

    static string Rings(double rx, double ry, double y) => Oval(0, y, rx, ry, "white", .25) + Oval(0, y - 10, rx * .61, ry * .61, "white", .3);
}
