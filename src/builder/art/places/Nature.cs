using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>The ground outdoors, and what grows on it.</summary>
static class Nature
{
    /// <summary>A piece of ground to repeat: flat, lit at its far edge, with a few quiet tufts.</summary>
    public static Piece Ground(string mood = "farm", string marks = "tufts")
    {
        var (_, _, _, ground, line) = Mood.Named(mood);
        return Piece.Tile(0, 0, 640, 316, Rect(0, 0, 640, 316, ground) + Rect(0, 0, 640, 10, Lite(ground, .35)) + marks switch
        {
            "tufts" => Each(5, i => Path($"M{40 + i * 397 % 540},{60 + i * 83 % 220} q6,-22 -8,-30 q20,4 20,22 q4,-22 20,-28 q-10,14 -6,36z", line)),
            "pebbles" => Each(7, i => Oval(40 + i * 331 % 560, 50 + i * 71 % 240, 14, 5, line)),
            "plain" => "",
            _ => throw new ArgumentException($"no marks are called \"{marks}\": there are tufts, pebbles, plain"),
        });
    }

    /// <summary>The road along the front, with a kerb and dashes.</summary>
    public static Piece Road(string c = "#BDB8CE", double h = 190) =>
        Piece.Tile(0, -h, 280, h, Rect(0, -h, 280, h, c) + Rect(0, -h, 280, 18, "snow") + Rect(0, -h + 18, 280, 7, "night", 0, .10)
            + Rect(70, -h * .48, 130, 11, "white", 5, .8));

    /// <summary>A trodden way that widens towards us, from the far edge of the ground to the front.</summary>
    public static Piece Way(double far = 240, double near = 520, double slant = 0, double h = 316, string c = "#EBD3A0") =>
        Path($"M{-far / 2},0 C{-far / 2},{h / 2} {slant - near / 2},{h / 2} {slant - near / 2},{h} H{slant + near / 2} C{slant + near / 2},{h / 2} {far / 2},{h / 2} {far / 2},0z", c);

    /// <summary>Round crown, lit from the left.</summary>
    public static Piece Tree(double h = 420, string c = "leaf")
    {
        double r = h * .30, top = -h * .66;
        var green = Mix(c, "lime", .35);
        return new Piece()
            .Part("trunk", Shadow(h * .5)
                + Path($"M{-h * .05},0 q{h * .03},{-h * .2} 0,{-h * .46} h{h * .10} q{-h * .03},{h * .26} {h * .02},{h * .46}z", "oak")
                + Path($"M{h * .015},0 v{-h * .46} h{h * .035} q{-h * .03},{h * .26} {h * .02},{h * .46}z", Deep("oak")))
            .Part("crown", Leaves(Deep(green, .12), [(.62, .20, .68), (.1, -.30, .84), (-.5, .22, .7)])
                + Leaves(green, [(.44, .10, .62), (-.02, -.36, .74), (-.58, .12, .60), (0, .2, .6)])
                + Each([(-.30, -.66, .26), (-.80, -.08, .18)], p => Oval(p.Item1 * r, top
                + p.Item2 * r, p.Item3 * r, p.Item3 * r * .6, Lite(green))), 0, -h * .4);

        string Leaves(string colour, (double X, double Y, double R)[] balls) => Each(balls, ball => Oval(ball.X * r, top
            + ball.Y * r, ball.R * r, ball.R * r, colour));
    }

    public static Piece Bush(double size = 1, string c = "leaf") =>
        Put(Rect(-84, -66, 172, 66, Mix(c, "lime", .15), 33)
            + Each([(48, 40, .15), (-44, 40, .3), (0, 50, .35)], p => Oval(p.Item1, -p.Item2, p.Item2, p.Item2, Mix(c, "lime", p.Item3))), 0, 0, size);

    /// <summary>One span of a fence, to repeat.</summary>
    public static Piece Fence(string c = "white") => Piece.Tile(0, -120, 92, 124,
        Each([84, 44], y => Rect(0, -y, 92, 16, Deep(c, .10)) + Rect(0, -y, 92, 10, c))
            + Board(Deep(c, .1), 4, (36, 0), (56, 0), (56, -104), (46, -114), (36, -104))
            + Board(c, 4, (36, 0), (49, 0), (49, -104), (45, -112), (36, -104)));
}
