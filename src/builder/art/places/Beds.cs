using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>What people lie in. The cover is a part of its own, drawn over the sleeper: flat on an empty bed, and once more with a body under it.</summary>
static class Beds
{
    public static Piece Bed(double w = 560, string c = "wood", string cover = "denim", bool wheels = false)
    {
        double left = -w / 2, right = w / 2, chest = left + 292, length = right - 34 - chest;
        return new Piece()
            .Part("frame", Shadow(w * 1.02) + Body(left, -302, 46, 278, c, 23) + Body(right - 40, -178, 40, 154, c, 20)
                + Each([left + 30, right - 24], x => wheels ? Oval(x, -16, 17, 17, "plum") + Oval(x, -16, 7, 7, "stone")
                : Rect(x - 14, -40, 28, 40, Deep(c, .3), 8))
                + Rect(left + 20, -140, w - 44, 76, "white", 20) + Rect(left + 38, -290, 222, 174, "#D5E6FA", 60) + Rect(left + 48, -280, 200, 152, "#E9F3FE", 52))
            .Part("cover", Put(FlatCover(length + 44, cover), chest - 44, -130), right - 40, -110)
            .Spare("cover-raised", Put(RaisedCover(length, cover), chest, -130), right - 40, -110)
            .Part("side", Body(left + 12, -88, w - 28, 42, c, 14))
            .Point("neck", left + 212, -194);
    }

    /// <summary>From the chest of a sleeper down to the feet, turned back at the top.</summary>
    static string RaisedCover(double length, string c) =>
        Path($"M0,-124 C{length * .2},-158 {length * .58},-168 {length - 34},-132 q32,8 34,46 L{length + 2},52 H-6 C-18,0 14,-60 0,-124Z", c)
            + Each((int)((length - 20) / 70), i => StarAt(66 + i * 70, -98 + i % 2 * 14, .8, "white", i * 17, .6) + StarAt(50 + i * 70, -34 + i % 2 * 14, .8, "white", i * 31, .6))
            + Line("M10,-114 C26,-60 -6,0 6,40", Lite(c, .55), 28);

    /// <summary>Smooth on the mattress, its upper end turned back over the foot of the pillow.</summary>
    static string FlatCover(double length, string c) =>
        Path($"M0,-30 Q{length * .5},-44 {length - 26},-34 q24,4 26,30 V52 H-4 Q-10,0 0,-30Z", c)
            + Each((int)((length - 80) / 74), i => StarAt(104 + i * 74, -6 + i % 2 * 16, .7, "white", i * 17, .6))
            + Path("M-6,-36 Q30,-46 62,-42 Q54,0 58,52 H-10 Q-16,0 -6,-36Z", Lite(c, .55));

    /// <summary>For babies only. Its near side is let down, so that nothing hides who lies in it.</summary>
    public static Piece Cot(double w = 340, string c = "white", string cover = "mint") => new Piece()
        .Part("back", Shadow(w * 1.04) + Rect(-w / 2 + 16, -292, w - 32, 190, Lite(cover, .62), 14)
            + Each(6, i => Rect(-w / 2 + 40 + i * (w - 92) / 5, -280, 12, 160, Lite(cover, .3), 6)) + Plank(-w / 2 + 6, -306, w - 12, 26, c)
            + Rect(-w / 2 + 18, -168, w - 36, 62, "white", 22) + Rect(-w / 2 + 26, -272, 142, 126, "#D5E6FA", 46) + Rect(-w / 2 + 32, -266, 126, 112, "#E9F3FE", 42))
        .Part("front", Rect(-w / 2 + 20, -136, w - 40, 90, Lite(cover, .3)) + Each(7, i => Rect(-w / 2 + 34 + i * (w - 82) / 6, -136, 14, 90, c, 6))
            + Plank(-w / 2 + 6, -150, w - 12, 26, c)
            + Body(-w / 2 + 8, -68, w - 16, 40, c, 14, 8) + Sides(s => Body(s * (w / 2 - 14) - 14, -330, 28, 316, c, 14, 7)
            + Oval(s * (w / 2 - 14), -12, 16, 16, "honey") + Oval(s * (w / 2 - 14), -12, 6, 6, "white"))
            + StarAt(0, -46, .7, "honey"))
        .Point("neck", 4, -212);

    static string Flap(int s, double shade, double w, double h, string c) =>
        Path($"M{s * w * .48},0 L{s * 6},{-h * .93} h{-s * 6} v{h * .12} q{s * 30},{h * .40} {s * w * .33},{h * .52} q{-s * 10},{h * .16} {s * w * .02},{h * .29}z", Deep(c, shade))
        + Line($"M{s * w * .31},{-h * .285} L{s * w * .38},{-h * .25}", "honey", 11)
        + Each([(.09, .62), (.20, .44), (.41, .10)], p => StarAt(s * w * p.Item1, -h * p.Item2, .6, Lite(c, .5), 12));
}
