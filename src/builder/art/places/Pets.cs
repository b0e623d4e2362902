using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>Where pets live: fish in their tank, dog and cat in their basket.</summary>
static class Pets
{
    /// <summary>Fish swim between the water and the glass; the lid opens around its left edge.</summary>
    public static Piece FishTank(double w = 380, double h = 230, string c = "denim")
    {
        const double stand = 150;
        double top = -stand - h;
        return new Piece()
            .Part("stand", Shadow(w * 1.04) + Sides(s => Rect(s * (w / 2 - 50) - 11, -22, 22, 22, "bark", 6))
                + Body(-w / 2 + 10, -stand, w - 20, stand - 16, c, 16)
                + Sides(s => Rect(s * (w / 4 - 8) - w / 4 + 20, -stand + 26, w / 2 - 38, stand - 58, Lite(c), 12) + Knob(s * 20 - 6, -stand / 2 - 4)))
            .Part("water", Rect(-w / 2, top, w, h, "#D8F3FB", 18)
                + Path($"M{-w / 2 + 8},{top + 38} q{w / 8 - 2},-12 {w / 4 - 4},0 t{w / 4 - 4},0 t{w / 4 - 4},0 t{w / 4 - 4},0 V{-stand - 12} q0,8 -10,8 h{36 - w} q-10,0 -10,-8z", "#7CD2EE")
                + Path($"M{-w / 2 + 8},{-stand - 30} q{w * .2},-22 {w * .44},-6 q{w * .3},14 {w * .56 - 16},-8 v32 q0,8 -10,8 h{36 - w} q-10,0 -10,-8z", "#FFE3A6")
                + Weed(-w * .36, -stand - 26, 1, "leaf") + Weed(-w * .28, -stand - 28, .7, "lime") + Weed(w * .40, -stand - 28, .8, "leaf")
                + Path($"M{w * .10},{-stand - 22} v-34 q0,-34 32,-34 q32,0 32,34 v34 h-18 v-26 q0,-14 -14,-14 q-14,0 -14,14 v26z", "#F59AA6")
                + Oval(w * .10 - 26, -stand - 22, 20, 11, "#C7B3E6") + Oval(-w * .08, -stand - 20, 15, 9, "#F9B98F"))
            .Part("bubbles", Each(5, i => Oval(-w * .17 + i % 2 * 14, -stand - 60 - i * 26, 5 + i % 3 * 2, 5
                + i % 3 * 2, "white", .7)), -w * .17, -stand - 50)
            .Part("glass", Path($"M{-w / 2 + 22},{-stand - h * .32} l{w * .14},{-h * .5} h{w * .07} l{-w * .21},{h * .72}z", "white", .4)
                + Line(Frame(-w / 2 + 5, top + 5, w - 10, h - 10, 15), "white", 10, .75)
                + Plank(-w / 2 - 10, -stand - 14, w + 20, 26, "wood"))
            .Part("lid", Body(-w / 2 - 6, top - 24, w + 12, 36, c, 16, 9) + Rect(-w / 2 + 12, top - 17, w - 48, 9, Lite(c, .4), 4.5), -w / 2, top)
            .Part("sign", Buttons.Round(27, "orange", "", w / 2 - 52, -stand / 2 - 8)
                + Put(Fish("white", "white", "orange"), w / 2 - 52, -stand / 2 - 8, .36), w / 2 - 52, -stand / 2 - 8)
            .Point("water-left", -w / 2 + 46, -stand - 60).Point("water-right", w / 2 - 46, top + 70);
    }

    /// <summary>A fish that swims for show, its nose to the right. The tail wags.</summary>
    public static Piece SwimmingFish(string c = "orange", string stripe = "white", double size = 1) => new Piece()
        .Part("tail", Put(Path("M-26,0 q-30,-34 -40,-22 q6,22 0,44 q10,12 40,-22z", Deep(c, .12)), 0, 0, size), -28 * size, 0)
        .Part("body", Put(Fish(c, stripe, "night"), 0, 0, size));

    public static Piece PetBasket(double w = 330, string c = "oak", string cushion = "rose") => new Piece()
        .Part("back", Shadow(w * 1.04) + Path($"M{-w / 2},-54 q0,-70 {w * .22},-70 h{w * .56} q{w * .22},0 {w * .22},70z", Deep(c, .2))
            + Oval(0, -56, w / 2 - 18, 32, Deep(cushion, .15)) + Oval(-4, -62, w / 2 - 26, 28, Lite(cushion, .2)))
        .Part("front", Path($"M{-w / 2},-74 q{w / 2},52 {w},0 q4,72 -40,74 h{80 - w} q-44,-2 -40,-74z", Deep(c, .12))
            + Path($"M{-w / 2},-74 q{w / 2},52 {w - 10},4 q0,60 -38,62 h{84 - w} q-40,-2 -36,-66z", c)
            + Each(2, row => Each(7, i => Line($"M{-w * .36 + i * w * .112 + row * 16},{-30 + row * 16} h{w * .055}", Lite(c, .25), 6)))
            + Line($"M{-w / 2 + 4},-72 q{w / 2 - 4},50 {w - 8},0", Lite(c, .35), 13))
        .Point("seat-1", -w * .2, -62).Point("seat-2", w * .2, -62);

    /// <summary>The food is a part that shrinks into the bowl.</summary>
    public static Piece Bowl(string c = "sky", string food = "bark") => new Piece()
        .Part("back", Shadow(120) + Oval(0, -44, 50, 12, Deep(c, .35)))
        .Part("food", Path("M-42,-42 q10,-26 42,-26 q32,0 42,26 q-42,14 -84,0z", food)
            + Each(5, i => Oval(-24 + i * 12, -50 - i % 2 * 8, 6, 5, Lite(food, .25))), 0, -40)
        .Part("front", Path("M-50,-44 q50,22 100,0 l12,38 q2,6 -8,6 h-108 q-10,0 -8,-6z", Deep(c))
            + Path("M-50,-44 q50,22 92,2 l11,36 q2,6 -8,6 h-99 q-10,0 -8,-6z", c)
            + Put(Rect(-13, -4, 26, 8, "white", 4) + Sides(s => Oval(s * 14, -4, 6, 6, "white") + Oval(s * 14, 4, 6, 6, "white")), -3, -14));

    public static Piece FoodBag(string c = "honey") =>
        Path("M-42,-118 h84 q-6,14 0,26 l6,82 q0,10 -10,10 h-76 q-10,0 -10,-10 l6,-82 q6,-12 0,-26z", Deep(c))
            + Path("M-42,-118 h74 q-6,14 0,26 l6,82 q0,10 -10,10 h-66 q-10,0 -10,-10 l6,-82 q6,-12 0,-26z", c)
        + Rect(-46, -124, 92, 14, "white", 6) + Oval(-4, -48, 30, 30, "white") + Oval(-4, -42, 11, 9, "brick")
        + Each([(-17, -52), (-9, -61), (1, -61), (9, -52)], p => Oval(p.Item1, p.Item2, 5, 6, "brick"));

    static string Fish(string c, string stripe, string eye) =>
        Path("M-6,-20 q14,-24 26,-14 q2,14 -4,18z", Deep(c, .12)) + Path("M-34,0 q30,-34 62,-18 q14,8 18,18 q-4,10 -18,18 q-32,16 -62,-18z", c)
            + Path("M-2,-23 q10,22 0,46 q8,0 13,-2 q9,-20 0,-43 q-6,-2 -13,-1z", stripe)
        + Path("M-4,4 q-16,2 -20,14 q14,4 24,-6z", Deep(c, .12)) + Oval(27, -5, 5, 6, eye) + Oval(29, -7, 2, 2, "white");

    static string Weed(double x, double y, double size, string c) =>
        Put(Line("M0,0 q-16,-30 0,-56 q14,-26 0,-52 M0,-30 q20,-10 22,-34 M0,-56 q-20,-10 -22,-32", c, 11), x, y, size);
}
