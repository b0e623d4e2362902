/*
 * Draws small things as layers of SVG text, where what is added later covers what came before.
 * Solid things are mostly a darker shape with a narrower, paler one over it, so that a shaded
 * strip stays on the right. What stands has its foot at y = 0 and grows into negative y, while the
 * pictures for effects lie around 0,0. Things with movable or changing pieces name them with Part
 * and Spare, such as "fresh" and "used"; the others are a single drawing. Both states of Shampoo
 * share Flask, so a change there reaches each of them.
 */
using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>What washes, brushes and paints people, and what flies about while it does.</summary>
static class Care
{
    /// <summary>A wash basin on a foot. Mugs and soap stand on its rim.</summary>
    public static Piece Basin(double w = 300, double h = 250, string c = "white") => new Piece()
        .Part("foot", Shadow(w * .5) + Path($"M-34,{-h + 70} h68 l8,{h - 80} q0,10 -10,10 h-64 q-10,0 -10,-10z", Deep(c, .1)) + Path($"M-34,{-h + 70} h50 l6,{h - 80} q0,10 -10,10 h-44 q-10,0 -10,-10z", c))
        .Part("tap", Line($"M0,{-h} v-44 q0,-26 24,-26 q22,0 22,22 v6", Deep("steel", .2), 19) + Line($"M-2,{-h} v-44 q0,-26 24,-26 q22,0 22,22 v6", "steel", 14) + Line($"M-5,{-h - 6} v-36", "white", 4, .7)
            + Buttons.Round(19, "red", "", -66, -h - 20) + Buttons.Round(19, "blue", "", 106, -h - 20))
        .Spare("water", Path($"M36,{-h - 36} h20 l4,44 h-28z", "sky", .85) + Path($"M42,{-h - 36} h6 v44 h-8z", "white", .6), 46, -h - 36)
        .Part("bowl", Path($"M{-w / 2 + 10},{-h + 8} h{w - 20} q-4,82 -82,86 h{182 - w} q-80,-4 -80,-86z", Deep(c, .13)) + Path($"M{-w / 2 + 10},{-h + 8} h{w - 42} q-4,70 -76,74 h{186 - w} q-66,-4 -68,-74z", c)
            + Rect(-w / 2, -h - 4, w, 30, Deep(c, .16), 15) + Rect(-w / 2, -h - 4, w, 20, c, 10));

    /// <summary>A mug with a heart, for toothbrushes.</summary>
    public static Piece Mug(string c = "rose", string sign = "heart") => new Piece()
        .Part("back", Line("M22,-42 h10 q12,0 12,14 q0,13 -14,13 h-6", Deep(c, .2), 9) + Rect(-28, -62, 56, 20, Deep(c, .5), 8))
        .Part("front", Path("M-28,-54 h56 l-3,46 q-1,8 -9,8 h-32 q-8,0 -9,-8z", Deep(c, .16)) + Path("M-28,-54 h46 l-3,46 q-1,8 -8,8 h-23 q-8,0 -9,-8z", c) + Put(Path(sign == "heart" ? Heart : Star, "white"), -5, -26, .42));

    /// <summary>Full of water, to rinse things in.</summary>
    public static Piece Bucket(string c = "blue") => new Piece()
        .Part("back", Oval(0, -88, 54, 13, Deep(c, .35)) + Oval(0, -84, 46, 9, "sky"))
        .Part("front", Path("M-52,-86 q52,20 104,0 l-11,78 q-1,8 -9,8 h-64 q-8,0 -9,-8z", Deep(c, .18)) + Path("M-52,-86 q46,18 88,5 l-11,73 q-2,8 -9,8 h-48 q-8,0 -9,-8z", c)
            + Line("M-54,-88 q54,24 108,0", Lite(c, .3), 9) + Line("M-49,-74 q12,54 49,54 q37,0 49,-54", "white", 6) + Oval(-49, -75, 6, 6, "white") + Oval(49, -75, 6, 6, "white"));

    /// <summary>For the bathtub. It looks to the left.</summary>
    public static Piece RubberDuck(string c = "sun") =>
        Path("M-46,-30 q-6,30 34,30 h22 q40,0 42,-42 q0,-10 -8,-6 q-14,10 -30,4 q-50,-18 -60,14z", Deep(c, .14)) + Path("M-46,-32 q-4,26 32,26 h18 q36,0 46,-42 q-14,10 -36,2 q-50,-18 -60,14z", c)
        + Oval(-22, -62, 27, 26, Deep(c, .1)) + Oval(-24, -64, 25, 24, c) + Path("M-46,-64 q-22,0 -24,8 q8,8 26,4z", "orange") + Oval(-30, -68, 4.5, 5.5, "night") + Oval(-31.5, -70, 1.6, 1.8, "white") + Path("M0,-34 q22,-8 34,4 q-12,16 -34,8z", Deep(c, .16));

    /// <summary>A soft cloth with a corner turned up.</summary>
    public static Piece Tissue() => new Piece()
        .Part("fresh", Put(Rect(-40, -40, 80, 80, "stone", 14) + Rect(-40, -40, 75, 76, "white", 14)
            + Each([(-14, -12), (14, -12), (-14, 14)], p => Put(Path(Heart, "sky", .7), p.Item1, p.Item2, .32)) + Path("M36,6 v22 q0,8 -8,8 h-24 q26,-4 32,-30z", "sky"), 0, -45, 1, -6))
        .Spare("used", Path("M-34,-4 q-16,-20 0,-40 q10,-18 30,-10 q22,-10 32,10 q16,20 2,38 q-14,12 -32,6 q-20,8 -32,-4z", "fog") + Path("M-30,-10 q-10,-16 2,-30 q14,-14 28,-6 q-12,10 -2,18 q14,10 -2,18 q-14,8 -26,0z", "white") + Oval(12, -24, 12, 9, "pink", .8) + Oval(-14, -36, 8, 6, "violet", .6));

    /// <summary>Folded flat with a heart on it, and rolled up after use.</summary>
    public static Piece Diaper(string c = "sky") => new Piece()
        .Part("fresh", Path("M-56,-62 q0,-8 8,-8 h96 q8,0 8,8 v16 q-24,6 -30,46 h-52 q-6,-40 -30,-46z", "fog") + Path("M-56,-62 q0,-8 8,-8 h90 q8,0 8,8 v12 q-24,6 -30,46 h-46 q-6,-36 -30,-42z", "white")
            + Path("M-56,-62 q0,-8 8,-8 h96 q8,0 8,8 v4 h-112z", c) + Rect(-56, -56, 14, 10, c, 4) + Rect(42, -56, 14, 10, c, 4) + Put(Path(Signs.Heart, "pink"), 0, -30, .8))
        .Spare("used", Path("M-40,-10 q-8,-40 34,-44 q50,-2 48,40 q-2,14 -16,14 h-50 q-14,0 -16,-10z", "fog") + Path("M-40,-12 q-6,-38 32,-40 q42,-2 42,34 q0,14 -14,14 h-46 q-12,0 -14,-8z", "white")
            + Path("M-26,-22 q4,-18 22,-18 q20,2 20,18 q-20,10 -42,0z", Lite("lime", .5)) + Rect(-10, -56, 18, 24, c, 5) + Line("M-22,-66 q-8,-8 0,-16 q8,-8 0,-16 M14,-66 q-8,-8 0,-16 q8,-8 0,-16", Lite("lime", .25), 5));

    /// <summary>A roll of bandage with a loose end.</summary>
    public static Piece BandageRoll() =>
        Path("M6,-14 q30,12 50,2 q6,-2 6,4 v6 q0,5 -6,6 q-26,6 -50,-4z", "stone") + Path("M6,-14 q30,12 50,2 q6,-2 6,4 v2 q-24,12 -56,2z", "fog")
        + Path("M-42,-56 v44 q2,14 42,14 q40,0 42,-14 v-44z", "stone") + Path("M-42,-56 v44 q2,14 42,14 q20,0 30,-4 v-54z", "white")
        + Line("M-41,-42 q14,8 41,8 q18,0 29,-3 M-41,-18 q14,10 41,10 q18,0 29,-4", "fog", 3) + Put(Path(Signs.Heart, "red"), -8, -24, .62)
        + Oval(0, -56, 42, 15, "fog") + Oval(0, -58, 42, 15, "white") + Line("M-28,-58 q2,-10 28,-10 q28,0 28,10 q0,9 -26,9 q-18,0 -18,-8 q0,-5 15,-5", "stone", 3.5);

    /// <summary>A bottle whose cap flips up.</summary>
    public static Piece Shampoo(string c = "lime") => new Piece()
        .Part("closed", Flask(c) + Rect(-20, -126, 40, 22, Deep("white", .12), 7) + Rect(-20, -126, 32, 22, "white", 7))
        .Spare("opened", Put(Rect(-20, -11, 40, 22, Deep("white", .12), 7) + Rect(-20, -3, 40, 14, "white", 7), 25, -122, 1, 100) + Flask(c) + Rect(-9, -120, 18, 16, "fog", 5));

    /// <summary>
    /// Gives plain SVG text and not a Piece, so that Shampoo can join it with a cap before or after
    /// it. The bottle is 76 wide and ends at -106; the closed cap and the open neck both reach down
    /// to -104, and this overlap of 2 keeps a gap from showing. The paler front runs from -38 to
    /// 28, which is why the label sits at -5, its middle, and not at 0.
    /// </summary>
    static string Flask(string c) =>
        Path("M-38,-78 q0,-26 24,-28 h28 q24,2 24,28 v66 q0,12 -12,12 h-52 q-12,0 -12,-12z", Deep(c)) + Path("M-38,-78 q0,-26 24,-28 h18 q24,2 24,28 v66 q0,12 -12,12 h-42 q-12,0 -12,-12z", c)
        + Oval(-5, -48, 25, 25, "white") + Each([(-12, -44, 8), (2, -54, 10), (4, -38, 6)], p => Oval(p.Item1, p.Item2, p.Item3, p.Item3, "sky"));

    /// <summary>The tip is a part of its own, white, and takes the colour of the paint.</summary>
    public static Piece MakeupBrush(string c = "violet") => new Piece()
        .Part("handle", Path("M-6,-46 h12 l3,40 q-1,10 -9,10 q-8,0 -9,-10z", Deep(c, .15)) + Path("M-6,-46 h8 l1,44 q-8,2 -9,-8z", c) + Rect(-9, -66, 18, 22, "honey", 4) + Rect(-9, -66, 13, 22, "sun", 4))
        .Part("tip", Path("M-10,-66 q-10,-28 10,-46 q20,18 10,46z", "white"), 0, -66);

    /// <summary>
    /// Built from the top down, each piece covering the lower end of the one before: the stick ends
    /// at -58 under a sleeve that starts at -62, and the sleeve ends at -38 under a base that
    /// starts at -44. Keep these overlaps when moving anything, or gaps appear. Only the stick
    /// takes the given colour. Its paler side stops at x = 2 while the darker one goes on to 13,
    /// which makes the slanted tip look round.
    /// </summary>
    public static Piece Lipstick(string c = "red") =>
        Path("M-13,-58 v-26 q0,-6 5,-9 l12,-9 q9,-5 9,6 v38z", Deep(c)) + Path("M-13,-58 v-26 q0,-6 5,-9 l10,-7 v42z", c)
        + Rect(-17, -62, 34, 24, Deep("sun", .2), 5) + Rect(-17, -62, 26, 24, "sun", 5) + Rect(-22, -44, 44, 44, Deep("plum", .2), 8) + Rect(-22, -44, 35, 44, "plum", 8);

    /// <summary>Hair colour in a tube.</summary>
    public static Piece HairDye(string c = "pink") =>
        Path("M-28,-104 h56 l-8,80 h-40z", Deep(c)) + Path("M-28,-104 h46 l-8,80 h-30z", c) + Rect(-28, -110, 56, 12, Deep(c, .3), 5) + Rect(-16, -26, 32, 26, "white", 7) + Line("M-16,-80 q8,-10 16,0 q8,10 16,0 M-14,-62 q7,-9 14,0 q7,9 14,0", "white", 6);

    /// <summary>Small pictures that fly or lie about, one unit of an effect.</summary>
    public static Piece Bubble() =>
        Oval(0, 0, 30, 30, "sky", .35) + Oval(0, 0, 30, 30, "white", .25) + Ring(0, 0, 28, "white", 4) + Oval(-10, -12, 8, 6, "white", .9);

    /// <summary>
    /// As large as Bubble, but without its opacities, so it covers what lies behind it. The white
    /// oval is a little smaller and moved up and to the left: the blue rim is 1 wide at the left
    /// and the top, 5 at the right and 7 at the bottom, and so reads as shade.
    /// </summary>
    public static Piece Foam() => Oval(0, 0, 30, 30, "#DDF3FF") + Oval(-2, -3, 27, 26, "white");

    /// <summary>
    /// Four points, 34 up and down and 30 to the sides. Each curve has its control point close to
    /// the middle, at 5,8 from it, which draws the sides inwards and leaves the points sharp. The
    /// white star inside is about half as large and stays white whatever colour is given.
    /// </summary>
    public static Piece Sparkle(string c = "sun") => Path("M0,-34 q5,26 30,34 q-25,8 -30,34 q-5,-26 -30,-34 q25,-8 30,-34z", c) + Path("M0,-16 q3,12 14,16 q-11,4 -14,16 q-3,-12 -14,-16 q11,-4 14,-16z", "white");

    /// <summary>
    /// Centred on 0,0 so that it can be placed by its middle; r is the radius, so the default is
    /// 120 across. It is one flat colour without shade, unlike the solid things above.
    /// </summary>
    public static Piece Spot(double r = 60, string c = "white") => Oval(0, 0, r, r, c);

    /// <summary>
    /// Has the same middle and default radius as Spot, but leaves the inside open. Mind the order:
    /// here the width comes before the colour, while Ring takes the colour first.
    /// </summary>
    public static Piece Hoop(double r = 60, double w = 10, string c = "white") => Ring(0, 0, r, c, w);

    /// <summary>A little cloud of scent.</summary>
    public static Piece Puff(string c = "pink") => Each([(-16, 4, 18), (12, 8, 16), (2, -10, 20)], p => Oval(p.Item1, p.Item2, p.Item3, p.Item3, Lite(c, .4), .55));
}
