/*
 * Draws toys as SVG text, usually standing on y 0; the balloon has its knot there and the town
 * carpet its far edge. Parts are added from back to front, so the music box hides the foot of its
 * dancer and the egg's shell covers what is inside. A part that can move comes with its own point,
 * such as a wheel's hub or a lid's hinge. Spare holds the other states of the egg beside the one
 * that is shown first.
 */
using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>What lies and stands in a child's room.</summary>
static class Toys
{
    /// <summary>
    /// The light copy ends at x 5 and the dark one at 10, which leaves a shaded strip of 5 on the
    /// right.
    /// </summary>
    public static Piece Chalk(string c = "white") => Rect(-8, -62, 18, 62, Deep(c, .12), 7) + Rect(-9, -63, 14, 61, Lite(c, .35), 7);

    /// <summary>Wind it up and the dancer turns.</summary>
    public static Piece MusicBox(string c = "pink") => new Piece()
        .Part("lid", Board(Deep(c, .12), 8, (-56, -74), (56, -74), (50, -146), (-50, -146)) + Oval(0, -112, 30, 26, "#DDF4FF")
            + Path("M-14,-104 l14,-26 h8 l-14,26z", "white", .8), 0, -74)
        .Part("dancer", Line("M-3,-88 v-18", "#F0B88C", 6) + Path("M-30,-106 q30,-34 60,0 q-30,14 -60,0z", "white")
            + Rect(-9, -136, 18, 26, "rose", 8) + Line("M-8,-130 q-14,-10 -4,-28 M8,-130 q14,-10 4,-28", "#F0B88C", 5)
            + Oval(0, -148, 12, 12, "#F0B88C") + Path("M-13,-148 q0,-14 13,-14 q13,0 13,14 q-13,-8 -26,0z", "bark")
            + Oval(0, -164, 6, 6, "bark"), 0, -88)
        .Part("box", Body(-62, -84, 124, 78, c, 14, 9) + Rect(-52, -74, 96, 54, Lite(c, .35), 10)
            + Put(Path(Heart, "white"), -4, -46, .8) + Plank(-68, -16, 136, 16, "honey"))
        .Part("key", Line("M62,-44 h14", "steel", 8) + Oval(86, -54, 12, 10, "honey") + Oval(86, -34, 12, 10, "honey"), 70, -44);

    /// <summary>
    /// The shaded edge takes 8 of the 84, so the lit front has its middle at x -4, and the sign is
    /// centred there instead of on 0. An unknown sign becomes a plain disc.
    /// </summary>
    public static Piece Block(string c = "blue", string sign = "star") =>
        Body(-42, -84, 84, 84, c, 12, 8) + Rect(-34, -76, 60, 60, Lite(c, .25), 8) + Put(sign switch
        {
            "star" => Path(Star, "white"),
            "heart" => Path(Heart, "white"),
            "moon" => Path("M8,-20 a21,21 0 1 0 10,32 a24,24 0 0 1 -10,-32z", "white"),
            _ => Oval(0, 0, 19, 19, "white"),
        }, -4, -46, .9);

    /// <summary>Six pieces make one picture. Piece by piece, from the upper left.</summary>
    public static Piece Puzzle()
    {
        // The side of one square piece; three columns and two rows give a picture of 186 by 124.
        const double size = 62;
        // The picture starts at 0,0 and some ovals run past its border. That does no harm, because
        // each piece cuts its own share out of the whole drawing.
        var picture = Rect(0, 0, 3 * size, 2 * size, "#A8E1FA") + Oval(150, 30, 17, 17, "sun") + Oval(50, 132, 80, 42, "#8FD069")
            + Oval(150, 136, 76, 38, "lime") + Oval(88, 76, 36, 32, "rose") + Oval(122, 56, 20, 19, "rose") + Oval(128, 52, 4, 5, "night")
            + Path("M138,56 q16,4 2,12z", "orange") + Path("M54,70 q-26,-14 -34,-2 q8,18 34,14z", Deep("rose", .1));
        var piece = new Piece();
        for (var i = 0; i < 6; i++)
        {
            // Column and row come from the remainder and the whole-number division by 3: i = 4 is
            // the middle of the lower row, at 62,62.
            double x = i % 3 * size, y = i / 3 * size;
            // Clockwise from the upper left. The right side carries a round tab unless it is the
            // last column, and the left side has the matching notch unless it is the first. Both
            // arcs bulge to the right, one drawn downwards and one upwards, so neighbours share
            // the same curve. The shares .34, .32 and .34 must add up to 1 for the side to end at
            // the corner. Rows meet in straight edges.
            var outline = Text($"M{x},{y} h{size}") + (i % 3 < 2 ? Text($" v{size * .34} a11,11 0 1 1 0,{size * .32} v{size * .34}")
                : Text($" v{size}")) + Text($" h{-size}")
                + (i % 3 > 0 ? Text($" v{-size * .34} a11,11 0 1 0 0,{-size * .32} v{-size * .34}z") : "z");
            piece.Part($"piece-{i + 1}", Put(Within(outline, picture)
                + Line(outline, "white", 3, .8), -1.5 * size, -2 * size), x - size, y - 1.5 * size);
        }

        return piece;
    }

    /// <summary>
    /// The dark inside keeps 18 free on both sides of the lit front, which ends at 107 because of
    /// the shaded edge of 9.
    /// </summary>
    public static Piece PuzzleBox(string c = "violet") => new Piece()
        .Part("", Shadow(250) + Body(-116, -150, 232, 150, c, 16, 9) + Rect(-98, -136, 187, 126, Deep(c, .3), 8));

    /// <summary>Two halves; a toy hides inside.</summary>
    public static Piece Capsule(string c = "red") => new Piece()
        .Part("bottom", Path("M-44,-46 h88 q0,46 -44,46 q-44,0 -44,-46z", Deep(c))
            + Path("M-44,-46 h80 q0,42 -40,42 q-40,0 -40,-42z", c))
        .Part("top", Path("M-44,-46 q0,-46 44,-46 q44,0 44,46z", "#D8F1FF", .8) + Oval(-16, -70, 12, 7, "white")
            + Rect(-48, -52, 96, 12, "white", 6), -44, -46);

    /// <summary>A chocolate egg. The first bite shows that something yellow is inside.</summary>
    public static Piece SurpriseEgg(string c = "bark")
    {
        // The three outlines share their lowest point, 0,0, so the egg stays in place when one
        // state replaces another. The wavy upper edges of Bitten and Left are the bite marks, each
        // lower than the one before.
        const string
            Whole = "M0,-108 q36,0 46,58 q6,50 -46,50 q-52,0 -46,-50 q10,-58 46,-58z",
            Bitten = "M-40,-72 q9,12 20,3 q9,14 22,5 q11,13 22,3 q9,9 21,6 q10,55 -45,55 q-52,0 -46,-50 q2,-12 6,-22z",
            Left = "M-47,-38 q11,12 22,3 q11,13 24,3 q11,13 23,3 q11,9 24,2 q-2,27 -46,27 q-46,0 -47,-38z";
        // The yellow filling is drawn before the shell, so only what rises above the bite can be
        // seen. It sits lower for the last state, at -46 instead of -62, because less shell is
        // left to cover it.
        return new Piece()
            .Part("whole", Shell(Whole))
            .Spare("bitten", Inside(-62) + Shell(Bitten))
            .Spare("left", Inside(-46) + Shell(Left));

        // The decoration is the same for each outline and is only cut to it, so the stripes do not
        // jump between states. Eight steps of 13 take the zigzags from -52 to 52, past the shell
        // on both sides, and Within trims them.
        string Shell(string outline) => Path(outline, c) + Within(outline, Oval(26, -50, 44, 70, Deep(c, .3), .45) + Oval(-8, -56, 44, 66, c)
            + Line("M-52,-58 l13,10 l13,-10 l13,10 l13,-10 l13,10 l13,-10 l13,10 l13,-10", "pink", 7) + Line("M-52,-30 l13,10 l13,-10 l13,10 l13,-10 l13,10 l13,-10 l13,10 l13,-10", "honey", 7)
            + Oval(-20, -78, 5, 12, "white", .35));

        // The paler oval is narrower and ends at 22 where the darker one ends at 29, which leaves
        // a shaded rim on the right.
        string Inside(double y) => Oval(2, y, 27, 30, "gold") + Oval(-1, y, 23, 28, "sun") + Oval(-9, y - 12, 5, 8, "white", .8);
    }

    /// <summary>Floats on its string; its knot is 0.</summary>
    public static Piece Balloon(string c = "red") => new Piece()
        .Part("string", Line("M0,0 q-14,40 0,80 q14,40 0,80", "stone", 4))
        .Part("balloon", Path("M-11,2 L0,-12 L11,2z", Deep(c, .2)) + Path("M0,-8 q-54,-36 -54,-84 q0,-52 54,-52 q54,0 54,52 q0,48 -54,84z", Deep(c))
            + Path("M-2,-12 q-48,-36 -50,-80 q0,-48 48,-50 q46,2 46,48 q0,44 -44,82z", c) + Oval(-24, -112, 10, 18, "white", .5), 0, 0);

    /// <summary>
    /// Wheel takes the ground line and finds the hub itself, so it gets 0, while the point of the
    /// part needs the hub's height, -22.
    /// </summary>
    public static Piece ToyCar(string c = "orange") => new Piece()
        .Part("body", Path("M-34,-62 q4,-34 34,-34 q34,0 40,34z", "#D8F1FF")
            + Line("M-36,-62 q4,-36 34,-36 q34,0 42,36 M2,-98 v34", c, 9)
            + Path("M-76,-26 v-18 q0,-22 24,-22 h98 q30,0 30,28 v12 q0,8 -8,8 h-136 q-8,0 -8,-8z", Deep(c))
            + Path("M-76,-30 v-14 q0,-22 24,-22 h92 q28,0 28,28 v8 q0,8 -8,8 h-128 q-8,0 -8,-8z", c) + Oval(66, -44, 8, 9, "sun")
            + StarAt(-8, -42, .5, "white"))
        .Part("wheel-back", Wheel(-44, 0, 22), -44, -22).Part("wheel-front", Wheel(42, 0, 22), 42, -22);

    /// <summary>Squeeze the handle and the jaws close.</summary>
    public static Piece Gripper(string c = "lime") => new Piece()
        .Part("jaw-left", Path("M-4,-118 q-44,-14 -34,-58 l12,-4 q-2,34 26,40z", Deep(c, .2)), 0, -118)
            .Part("jaw-right", Path("M4,-118 q44,-14 34,-58 l-12,-4 q2,34 -26,40z", c), 0, -118)
        .Part("handle", Line("M0,-116 V-20", "steel", 13) + Rect(-16, -44, 32, 44, Deep(c, .2), 12) + Rect(-16, -44, 26, 41, c, 12)
            + Line("M4,-58 q32,0 26,28", Deep(c, .3), 9) + Oval(0, -118, 12, 12, "honey"));

    /// <summary>A carpet with a small town on it, for small cars. It hangs from its far edge.</summary>
    public static Piece TownRug(double w = 800, double h = 170, string c = "#BFE8C4")
    {
        // The far edge is 44 shorter at either end, which makes the carpet look as if it lies on
        // the floor: with w = 800 it runs from -356 to 356, the near edge from -400 to 400.
        var ground = Text($"M{-w / 2 + 44},0 H{w / 2 - 44} L{w / 2},{h} H{-w / 2}z");
        // A loop, a short road to either side and a cross road, all in shares of w and h so that
        // they still meet at other sizes. The loop spans -.34 to .34 of w, where the side roads of
        // .16 begin, and .2 to .8 of h, which is the length of the cross road.
        var road = Text($"M{-w * .34},{h * .5} q0,{-h * .3} {w * .1},{-h * .3} h{w * .48} q{w * .1},0 {w * .1},{h * .3} q0,{h * .3} {-w * .1},{h * .3} h{-w * .48} q{-w * .1},0 {-w * .1},{-h * .3}z M{-w / 2},{h * .5} h{w * .16} M{w * .34},{h * .5} h{w * .16} M{-w * .06},{h * .2} v{h * .6}");
        // The side roads run to w / 2, but halfway down the carpet is 22 narrower at either end,
        // so Within cuts them at its slanted edge. Houses and trees move with w and h but keep
        // their size.
        return Line(ground, Deep(c, .12), 12) + Path(ground, c)
            + Within(ground, Line(road, "#C9C2DA", 26) + $"<path d=\"{road}\" fill=\"none\" stroke=\"#FFFFFF\" stroke-width=\"3\" stroke-dasharray=\"12 12\"/>")
            + Oval(w * .16, h * .5, 58, 17, "#A8DDF5") + Oval(w * .15, h * .47, 22, 5, "white", .6)
            + Each([(-.2, .58, "rose"), (-.14, .52, "honey"), (.06, .6, "lilac")], p => Rect(w * p.Item1 - 15, h * p.Item2 - 18, 30, 20, Lite(p.Item3, .55), 3)
                + Board(Lite(p.Item3, .15), 3, (w * p.Item1 - 18, h * p.Item2 - 18), (w * p.Item1 + 18, h * p.Item2 - 18), (w * p.Item1, h * p.Item2 - 32)))
            + Each([(-.42, .3), (-.4, .84), (.26, .44), (.41, .22), (.43, .8)], p => Oval(w * p.Item1, h * p.Item2, 15, 13, "#8FD08A") + Oval(w * p.Item1 - 4, h * p.Item2 - 4, 5, 4, "white", .4));
    }
}
