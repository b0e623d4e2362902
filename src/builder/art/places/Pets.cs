using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>Fish in their tank.</summary>
static class Pets
{
    /// <summary>A fish that swims for show, its nose to the right. The tail wags.</summary>
    public static Piece SwimmingFish(string c = "orange", string stripe = "white", double size = 1) => new Piece()
        .Part("tail", Put(Path("M-26,0 q-30,-34 -40,-22 q6,22 0,44 q10,12 40,-22z", Deep(c, .12)), 0, 0, size), -28 * size, 0)
        .Part("body", Put(Fish(c, stripe, "night"), 0, 0, size));

    static string Fish(string c, string stripe, string eye) =>
        Path("M-6,-20 q14,-24 26,-14 q2,14 -4,18z", Deep(c, .12)) + Path("M-34,0 q30,-34 62,-18 q14,8 18,18 q-4,10 -18,18 q-32,16 -62,-18z", c)
            + Path("M-2,-23 q10,22 0,46 q8,0 13,-2 q9,-20 0,-43 q-6,-2 -13,-1z", stripe)
        + Path("M-4,4 q-16,2 -20,14 q14,4 24,-6z", Deep(c, .12)) + Oval(27, -5, 5, 6, eye) + Oval(29, -7, 2, 2, "white");
}
