/*
 * Draws instruments and a stand as separate Pieces that share no state. Guitar and Drum put their
 * whole drawing into a single part; the others join their shapes directly. Darker shapes go down
 * first, and lighter ones, slightly smaller or shifted, leave them showing as an edge.
 */
using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>Instruments for children's hands.</summary>
static class Instruments
{
    /// <summary>Stands upright: one hand holds the neck, the other plays.</summary>
    public static Piece Guitar(string c = "orange") => new Piece()
        .Part("", Rect(-11, -262, 22, 130, "bark", 6) + Each(6, i => Rect(-11, -232 + i * 18, 22, 3, "honey"))
            + Path("M-17,-300 h34 l-5,44 h-24z", Deep("bark", .2)) + Sides(s => Each(3, i => Oval(s * 21, -292 + i * 14, 6, 5, "honey")))
            + Path("M0,-156 q54,-6 50,36 q-2,20 10,34 q20,44 -10,70 q-22,18 -50,18 q-28,0 -50,-18 q-30,-26 -10,-70 q12,-14 10,-34 q-4,-42 50,-36z", Deep(c, .25))
            + Path("M-2,-152 q48,-6 44,32 q-2,22 10,36 q16,42 -10,64 q-20,16 -44,16 q-26,0 -46,-16 q-28,-24 -10,-64 q12,-14 10,-36 q-4,-38 46,-32z", c)
            + Oval(-1, -84, 22, 22, Lite(c, .55)) + Oval(-1, -84, 17, 17, "bark") + Rect(-24, -40, 46, 10, "bark", 5)
            + Each(4, i => Line($"M{-7 + i * 4.6},-256 V-38", "#FFF3DC", 1.8)) + Oval(-34, -112, 6, 14, "white", .4));

    /// <summary>
    /// The skin comes last and closes the open top: its half width of 82 is that of the upper hoop,
    /// so the two have to change together.
    /// </summary>
    public static Piece Drum(string c = "red") => new Piece()
        .Part("", Path("M-78,-102 h156 v78 q0,24 -78,24 q-78,0 -78,-24z", Deep(c))
            + Path("M-78,-102 h142 v80 q-10,22 -64,22 q-78,0 -78,-24z", c) + Line("M-70,-74 L-42,-14 L-14,-70 L14,-12 L42,-70 L68,-20", "white", 6)
            + Path("M-82,-106 v12 q0,22 82,22 q82,0 82,-22 v-12z", "honey")
            + Path("M-80,-26 q2,22 80,22 q78,0 80,-22 v10 q-2,20 -80,20 q-78,0 -80,-20z", "honey") + Oval(0, -106, 82, 22, Lite("honey", .4))
            + Oval(0, -107, 70, 16, "#FFFBF2"));

    /// <summary>
    /// The light stroke is 7 wide on a dark one of 10 and moved 1 to the left, leaving .5 of dark
    /// on the left and 2.5 on the right.
    /// </summary>
    public static Piece Drumstick(string c = "wood") => Line("M0,-8 V-88", Deep(c, .2), 10) + Line("M-1,-8 V-88", Lite(c, .1), 7)
        + Oval(0, -94, 11, 13, "rose") + Oval(-3, -99, 4, 4, "white", .6);

    /// <summary>
    /// Each jingle is drawn 43 above the centre and then turned around it. With a half height of 7
    /// it fills the ring from 36, the edge of the skin, to 50, the rim. The added 30 degrees keep
    /// top and bottom free.
    /// </summary>
    public static Piece Tambourine(string c = "teal") =>
        Oval(0, -50, 50, 50, Deep(c)) + Oval(-2, -52, 47, 47, c) + Oval(-1, -51, 36, 36, "#FFF6E4") + StarAt(-1, -51, .8, "honey")
        + Each(6, i => Put(Oval(0, -43, 12, 7, Deep("honey", .25)) + Oval(0, -46, 12, 6, "honey"), -1, -50, 1, i * 60 + 30));

    /// <summary>Keeps a guitar upright.</summary>
    public static Piece GuitarStand(string c = "plum") => Shadow(130)
        + Line("M0,-90 V-30 M0,-60 L-48,-6 M0,-60 L48,-6 M-34,-34 h-12 v-10 M34,-34 h12 v-10", c, 11);
}
