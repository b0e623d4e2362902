/*
 * Draws pale houses for a view and the things around a front door, with y 0 at the foot. Far
 * returns the bare drawing as a string, and FarHouse only turns it into a Piece; the letter box,
 * the bell and the gate have named parts that can be handled apart.
 */
using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>Houses of a view, and what stands or hangs at a front door.</summary>
static class Houses
{
    /// <summary>A far house: part of the view, and therefore pale.</summary>
    public static Piece FarHouse(double w = 150, double h = 200, string c = "honey", string roof = "brick") => Far(w, h, c, roof);

    /// <summary>
    /// The flag's own point, 56,-150, is the foot of its pole.
    /// </summary>
    public static Piece LetterBox(string c = "red") => new Piece()
        .Part("box", Shadow(90) + Rect(-8, -130, 16, 126, "oak", 5)
            + Path("M-58,-122 v-44 q0,-38 38,-38 h40 q38,0 38,38 v44 q0,8 -8,8 h-100 q-8,0 -8,-8z", Deep(c))
            + Path("M-58,-122 v-44 q0,-38 38,-38 h32 q36,0 36,38 v44 q0,8 -8,8 h-90 q-8,0 -8,-8z", c) + Rect(-40, -166, 70, 10, Deep(c, .5), 5)
            + Rect(-26, -146, 42, 24, "white", 5) + Line("M-22,-142 l17,12 l17,-12", "stone", 3))
        .Part("flag", Line("M56,-150 v-50", "steel", 7) + Rect(54, -206, 32, 22, "sun", 5), 56, -150);

    /// <summary>
    /// The cap sits higher than its dark base, so 4 units of the base show below it.
    /// </summary>
    public static Piece DoorBell(string c = "honey") => new Piece()
        .Part("plate", Rect(-22, -70, 48, 74, "night", 16, .08) + Rect(-26, -74, 48, 72, "white", 16))
            .Part("button", Oval(-2, -36, 16, 16, Deep(c, .3)) + Oval(-2, -39, 16, 15, c) + Oval(-6, -45, 5, 3, "white", .7), -2, -38);

    /// <summary>
    /// The back edge is 44 shorter than the front: 236 against 280. The heart keeps its size
    /// whatever w is.
    /// </summary>
    public static Piece DoorMat(double w = 280, string c = "oak") =>
        Path($"M{-w / 2 + 22},-40 h{w - 44} l22,40 h{-w}z", Deep(c, .12)) + Path($"M{-w / 2 + 34},-34 h{w - 68} l15,27 h{-w + 38}z", Lite(c, .2))
            + Put(Path(Heart, "brick"), 0, -20, .5);

    /// <summary>
    /// The two middle slats start 14 higher and are 14 longer, so all four end at -8. The gate's
    /// point is the left end of its rails, beside the left post.
    /// </summary>
    public static Piece GardenGate(string c = "white") => new Piece()
        .Part("posts", Sides(s => Body(s * 96 - 13, -170, 26, 170, c, 8, 8) + Oval(s * 96, -178, 17, 17, "honey")))
        .Part("gate", Each(4, i => Rect(-72 + i * 38, -136 - (i is 1 or 2 ? 14 : 0), 24, 128 + (i is 1 or 2 ? 14 : 0), Deep(c, .04), 12))
            + Rect(-82, -110, 164, 14, c, 7) + Rect(-82, -46, 164, 14, c, 7) + Oval(66, -78, 8, 8, "honey"), -82, -70);

    /// <summary>
    /// The roof adds w * .3 to h, so 150 by 200 stands 245 high. Rows of windows are 46 apart: 200
    /// gives (200 - 40) / 46, cut to 3, and a very low house still gets one.
    /// </summary>
    internal static string Far(double w, double h, string c, string roof = "brick") =>
        Rect(-w / 2, -h, w, h, Lite(c, .55)) + Board(Lite(roof, .45), 5, (-w / 2 - 6, -h), (w / 2
            + 6, -h), (w * .3, -h - w * .3), (-w * .3, -h - w * .3))
        + Each(3, i => Each(Math.Max(1, (int)((h - 40) / 46)), k => Rect(-w * .34 + i * w * .26, -h + 24 + k * 46, w * .16, 26, "white", 4, .8)));
}
