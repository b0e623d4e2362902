using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>Where pets live: fish in their tank, dog and cat in their basket.</summary>
static class Pets
{
    /// <summary>A fish that swims for show, its nose to the right. The tail wags.</summary>
    public static Piece SwimmingFish(string c = "orange", string stripe = "white", double size = 1) => new Piece()
        .Part("tail", Put(Path("M-26,0 q-30,-34 -40,-22 q6,22 0,44 q10,12 40,-22z", Deep(c, .12)), 0, 0, size), -28 * size, 0)
        .Part("body", Put(Fish(c, stripe, "night"), 0, 0, size));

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
}
