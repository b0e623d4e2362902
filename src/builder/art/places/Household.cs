/*
 * Draws small things for a home, with y 0 at the foot for those that stand. Simple ones join their
 * shapes into one drawing that becomes a Piece; the vase and the surprise box are built from named
 * parts, with Spare for the shards and for the face. Nothing is shared between calls, and colours
 * and sizes come in as parameters, from which lighter and darker tones are derived.
 */
using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>What keeps a home in order, and what waits to be found in it.</summary>
static class Household
{
    /// <summary>
    /// The feathers fan out from the top of the stick at -66, -39.6, -22, 0, 22, 39.6 and 66
    /// degrees; the odd ones are paler and drawn in a little. The band comes last because it covers
    /// the feathers' lower ends.
    /// </summary>
    public static Piece FeatherDuster(string c = "pink") =>
        Line("M0,-6 V-70", Deep("wood", .2), 11) + Line("M-1,-6 V-70", "wood", 7)
            + Each(7, i => Put(Path("M0,6 q-26,-34 0,-78 q26,44 0,78z", i % 2 == 0 ? c : Lite(c, .35)), 0, -70, 1, (i - 3) * 22 * (i % 2 == 0 ? 1 : .9)))
            + Rect(-12, -78, 24, 14, "honey", 6);

    /// <summary>It sneezes when it is wiped away.</summary>
    public static Piece Dust() =>
        Each([(-30, -14, 22), (0, -22, 28), (30, -13, 20), (-12, -10, 18), (16, -9, 18)], p => Oval(p.Item1, p.Item2, p.Item3, p.Item3 * .8, "stone", .8))
            + Sides(s => Oval(s * 9, -22, 3.5, 5, "plum")) + Line("M-5,-11 q5,4 10,0", "plum", 3.5);

    /// <summary>Breaks into four shards, and is whole again when they lie together.</summary>
    public static Piece Vase(string c = "violet")
    {
        // Runs from the neck at -140 to the foot at 0, and serves as fill and as cutting shape, so
        // a change here reshapes both.
        const string outline = "M-20,-140 h40 q6,0 4,8 q-6,22 12,40 q22,24 12,58 q-6,24 -22,34 h-52 q-16,-10 -22,-34 q-10,-34 12,-58 q18,-18 12,-40 q-2,-8 4,-8z";
        // The lighter copy is moved 8 to the left and cut to the outline, which leaves a dark edge
        // on the right. The bands reach from -60 to 60, wider than the vase, and rely on the same
        // cut.
        var picture = Path(outline, Deep(c)) + Within(outline, Put(Path(outline, c), -8, 0) + Rect(-60, -70, 120, 20, Lite(c, .5))
            + Each(5, i => Oval(-40 + i * 20, -60, 5, 5, "honey")) + Rect(-60, -128, 120, 7, Lite(c, .5))) + Oval(-26, -42, 5, 14, "white", .45);
        var piece = new Piece().Part("whole", picture);
        // The four outlines share their broken edges exactly, so that the pieces close without a
        // gap. Move a corner in each shard that has it: 4,-62 belongs to shards 2, 3 and 4.
        string[] shards = ["M-60,-150 H60 V-104 L18,-90 L-8,-108 L-60,-92z", "M-60,-92 L-8,-108 L4,-62 L-14,-40 L-60,-46z", "M-8,-108 L18,-90 L60,-104 V-30 L26,-44 L4,-62z", "M-60,-46 L-14,-40 L4,-62 L26,-44 L60,-30 V4 H-60z"];
        // Each shard is the full picture cut to one outline, so it keeps its place in the vase.
        // The two arrays give its own point, for example -24,-74 for shard-2; they need one entry
        // per shard, or the index runs out of range. The result of Spare is dropped because the
        // call changes piece itself.
        for (var i = 0; i < shards.Length; i++) piece.Spare($"shard-{i + 1}", Within(shards[i], picture), new[] { 0, -24, 24, 0 }[i], new[] { -120, -74, -70, -24 }[i]);
        return piece;
    }

    /// <summary>Three tulips to stand in a vase.</summary>
    public static Piece Tulips() =>
        Each([(-34, -92, -16, "rose"), (34, -88, 16, "honey"), (0, -112, 0, "red")], f =>
            Line($"M0,0 Q{f.Item1 * .2},{f.Item2 * .6} {f.Item1},{f.Item2}", "leaf", 7)
                + Put(Path("M-20,-34 q8,8 10,12 q4,-14 10,-18 q6,4 10,18 q2,-4 10,-12 q6,44 -20,44 q-26,0 -20,-44z", f.Item4), f.Item1, f.Item2, 1, f.Item3))
        + Path("M0,0 q-34,-18 -36,-56 q30,12 36,56z", "lime") + Path("M0,0 q34,-16 38,-50 q-30,8 -38,50z", "lime");

    /// <summary>A gift in paper that nobody has opened yet; something looks out when the lid rises.</summary>
    public static Piece SurpriseBox(string c = "violet", string ribbon = "sun") => new Piece()
        .Part("inside", Shadow(140) + Rect(-54, -98, 108, 30, Deep(c, .5), 6))
        .Spare("face", Oval(0, -104, 40, 38, "honey") + Sides(s => Oval(s * 14, -110, 5, 7, "night")) + Path("M-12,-96 q12,14 24,0z", "wine"), 0, -80)
        .Part("box", Body(-60, -90, 120, 90, c, 12, 9) + Rect(-15, -90, 24, 90, ribbon)
            + Each([(-40, -62), (32, -34), (-36, -22), (30, -70)], p => Oval(p.Item1, p.Item2, 6, 6, Lite(c, .5))))
        .Part("lid", Body(-68, -114, 136, 32, Lite(c, .15), 12, 9) + Rect(-15, -114, 24, 32, ribbon)
            + Sides(s => Path($"M-3,-114 q{s * 14},-44 {s * 42},-34 q{s * 16},8 {s * 2},22 q{s * -14},12 {s * -44},12z", Deep(ribbon, s < 0 ? .02 : .12)))
            + Oval(-3, -118, 11, 10, Deep(ribbon, .15)), -60, -90);

    /// <summary>Large leaves in a pot, as high as a child.</summary>
    public static Piece HousePlant(double h = 300, string pot = "rose")
    {
        (double Turn, double Size)[] leaves = [(-58, .74), (58, .78), (-34, .94), (38, .9), (-12, 1.06), (14, 1)];
        // Leaves scale with h, the pot does not. It is painted after them and hides the feet of
        // the stems, which sit at -h * .26: -78 for 300, below the rim's top at -108, but above it
        // once h passes about 415. The remainder spreads the tones without chance: 0, .37, .24,
        // .11, .48, .35. Dividing by 100.0 keeps the fraction that whole numbers would lose.
        return Shadow(150) + Each(leaves.Length, i => Put(Line($"M0,0 V{-h * .34}", "leaf", 8)
                + Path($"M0,{-h * .28} q{-h * .2},{-h * .1} {-h * .13},{-h * .3} q{h * .03},{-h * .12} {h * .13},{-h * .16} q{h * .1},{h * .04} {h * .13},{h * .16} q{h * .07},{h * .2} {-h * .13},{h * .3}z", Mix("leaf", "lime", i * 37 % 50 / 100.0))
                + Line($"M0,{-h * .3} V{-h * .62}", Mix("leaf", "lime", .7), 5, .7), leaves[i].Turn * .16, -h * .26, leaves[i].Size, leaves[i].Turn))
            + Path("M-60,-92 h120 l-12,78 q-2,14 -16,14 h-64 q-14,0 -16,-14z", Deep(pot)) + Path("M-60,-92 h108 l-12,74 q-2,14 -14,14 h-54 q-14,0 -16,-14z", pot)
            + Rect(-68, -108, 136, 28, Deep(pot, .1), 14) + Rect(-68, -108, 128, 20, Lite(pot, .2), 10);
    }

    /// <summary>A long carpet that runs through the hall.</summary>
    public static Piece Runner(double w = 1200, double h = 96, string c = "teal") =>
        Each((int)(h / 16), i => Sides(s => Line($"M{s * (w / 2 - 6 - 26 * (1 - i * 16 / h))},{8 + i * 16} h{s * 16}", Lite(c, .6), 5)))
            + Path($"M{-w / 2 + 30},0 H{w / 2 - 30} L{w / 2},{h} H{-w / 2}z", c) + Path($"M{-w / 2 + 62},14 H{w / 2 - 62} L{w / 2 - 42},{h - 16} H{-w / 2 + 42}z", Lite(c, .3))
            + Path($"M{-w / 2 + 90},24 H{w / 2 - 90} L{w / 2 - 76},{h - 28} H{-w / 2 + 76}z", Lite(c, .5));
}
