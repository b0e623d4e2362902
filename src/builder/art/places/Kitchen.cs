/*
 * Draws the fittings of a kitchen, with y 0 at the floor for those that stand on it. Parts cover
 * each other in the order they are added, Spare holds the other state of a thing, such as a hot
 * plate, an open door or running water, and Point names the places where pots or food can be put.
 * Sink takes both taps from Handle.
 */
using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>What stands in a kitchen, beside its counters.</summary>
static class Kitchen
{
    /// <summary>Set into a counter whose foot is 0. The water runs as long as it is shown.</summary>
    public static Piece Sink() => new Piece()
        .Part("tap", Line("M-6,-190 v-62 q0,-32 32,-32 q30,0 30,26", "steel", 17) + Line("M-10,-196 v-56 q0,-34 34,-36", "fog", 6))
        .Part("hot", Handle("red"), -56, -206).Part("cold", Put(Handle("blue"), 100, 0), 44, -206)
        .Spare("water", Line("M56,-246 v54", "sky", 15) + Line("M52,-240 v40", "white", 4, .6), 56, -250)
        .Part("basin", Path("M-86,-180 h172 v46 q0,36 -36,36 h-100 q-36,0 -36,-36z", "stone")
            + Path("M-86,-180 h160 v42 q0,32 -32,32 h-94 q-34,0 -34,-34z", "white") + Rect(-98, -198, 196, 26, "stone", 13)
            + Rect(-98, -198, 196, 17, "white", 8.5))
        .Point("bottom", 0, -176);

    /// <summary>Four knobs, two plates, an oven with a light.</summary>
    public static Piece Stove(string c = "rose")
    {
        // The light and the glass of the door share one rectangle, and the light comes first so
        // that it shines through the glass at .30. The hot plates repeat the rectangles of the
        // cold ones and have to move with them.
        var piece = new Piece()
            .Part("body", Shadow(250, .1) + Rect(-104, -24, 208, 24, Deep(c, .5)) + Body(-115, -186, 230, 168, c, 14)
                + Rect(-94, -112, 178, 86, Deep(c, .28), 16) + Rect(-122, -204, 244, 22, "plum", 8) + Rect(-122, -204, 244, 10, "steel", 5))
            .Part("oven-light", Rect(-82, -90, 154, 56, "#FFDB8A", 10))
            .Part("oven-door", Rect(-82, -90, 154, 56, "plum", 10, .30) + Path("M-60,-38 l34,-48 h18 l-34,48z", "white", .3)
                + Line("M-70,-102 h130", "snow", 11), 0, -28)
            .Part("plate-left", Rect(-98, -211, 84, 11, "night", 5)).Part("plate-right", Rect(14, -211, 84, 11, "night", 5))
            .Spare("plate-left-hot", Rect(-98, -211, 84, 11, "orange", 5)).Spare("plate-right-hot", Rect(14, -211, 84, 11, "orange", 5));
        for (var i = 0; i < 4; i++)
        {
            var x = -72 + i * 46;
            // The knobs stand at x -72, -26, 20 and 66. Each has its own centre as its point, from
            // which the mark runs upwards.
            piece.Part($"knob-{i + 1}", Oval(x, -138, 17, 17, Deep(c, .3)) + Oval(x, -142, 17, 17, "white")
                + Line($"M{x},-142 v-9", Deep(c, .3), 6), x, -142);
        }
        // The pot points are the middles of the plates: -98 + 84 / 2 is -56. The oven point lies
        // under the middle of the glass, 2 above its lower edge.
        return piece.Point("pot-left", -56, -208).Point("pot-right", 56, -208).Point("oven", -5, -36);
    }

    /// <summary>
    /// The whole hood is pipe + 90 high, 380 by default. The pipe ends at -90, while the canopy
    /// begins at -112 and is painted over it, so no gap shows.
    /// </summary>
    public static Piece Hood(double pipe = 290, string c = "fog") =>
        Rect(-40, -pipe - 90, 80, pipe, Deep(c, .08)) + Rect(-40, -pipe - 90, 68, pipe, c)
            + Path("M-130,-20 q60,-20 72,-92 h116 q12,72 72,92z", Deep(c)) + Path("M-130,-20 q60,-20 72,-92 h96 q8,72 58,92z", c)
        + Rect(-134, -28, 268, 28, Deep(c, .12), 10) + Rect(-134, -28, 268, 19, Lite(c, .5), 9);

    /// <summary>240 wide, 470 high, with three shelves and two racks in its door.</summary>
    public static Piece Fridge(string c = "rose")
    {
        // The inside belongs to the body, and the closed doors are painted over it. Both states of
        // the large door share the point 100,-170 on the right, opposite the handle. The racks at
        // 112 to 174 give the rack points their x of 143.
        var piece = new Piece()
            .Part("body", Shadow(260, .12) + Rect(-96, -16, 40, 16, "night", 5) + Rect(50, -16, 40, 16, "night", 5)
                + Body(-120, -470, 240, 458, c, 36, 14) + Rect(-108, -318, 204, 294, "#D6F1FF", 18) + Rect(-98, -308, 184, 274, "#F2FBFF", 12)
                + Each(3, i => Rect(-98, -224 + i * 90, 184, 8, "sky", 4)))
            .Part("freezer", Rect(-106, -456, 200, 128, Lite(c), 26) + Line("M-78,-396 v40", "white", 14), 100, -392)
            .Part("door", Rect(-112, -322, 212, 302, c, 28) + Rect(-106, -316, 200, 290, Lite(c), 26) + Line("M-78,-284 v90", "white", 14), 100, -170)
            .Spare("door-open", Doors.Flap(100, -322, 250, 300, c, 1) + Each([-200, -90], y => Rect(112, y, 62, 10, "white", 5)), 100, -170)
            .Point("rack-1", 143, -200).Point("rack-2", 143, -90);
        // Repeats the heights of the shelves above, -224, -134 and -44; change both together.
        for (var i = 0; i < 3; i++) piece.Point($"board-{i + 1}", -6, -224 + i * 90);
        return piece;
    }

    /// <summary>
    /// Drawn around -56,-206, the point of the hot tap; the cold one is the same drawing moved by
    /// 100, and so is its point.
    /// </summary>
    static string Handle(string c) => Rect(-74, -214, 36, 22, Deep(c, .3), 9) + Rect(-74, -222, 36, 24, c, 9);
}
