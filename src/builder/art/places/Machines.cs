/*
 * Draws machines and signs as independent Pieces, mostly with y 0 at the floor and heights
 * negative. Where something has to move, light up or be covered, it is a part of its own, and the
 * order of the parts decides what lies in front: the scanner's half clear screen comes after its
 * body, the bones after the plate. Gate keeps its red lamp as a Spare in the very place of the
 * green one. Points name where things go, such as the top of the belt or the pictures on a sign.
 * XRay builds its skeleton with Rib and Bone, and several machines take their buttons from
 * Buttons.Round.
 */
using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>Machines of the airport, the hospital, the fire station and the fair.</summary>
static class Machines
{
    /// <summary>Carries what is put on it.</summary>
    public static Piece Belt(double w = 350, string c = "denim") => new Piece()
        .Part("", Shadow(w * 1.02) + Sides(s => Rect(s * (w / 2 - 60) - 16, -40, 32, 40, Deep(c, .4), 6)) + Rect(-w / 2, -116, w, 84, "night", 42)
            + Each(7, i => Oval(-w / 2 + 42 + i * (w - 84) / 6, -74, 24, 24, "steel") + Oval(-w / 2 + 42 + i * (w - 84) / 6, -74, 9, 9, "night"))
            + Body(-w / 2 + 26, -100, w - 52, 62, c, 14) + Buttons.Round(20, "lime", "play", -w / 2 + 72, -71)
            + Buttons.Round(20, "red", "stop", -w / 2 + 134, -71))
        .Point("top", 0, -112);

    /// <summary>The tunnel over a belt. What is in the bag shows between its body and its screen.</summary>
    public static Piece Scanner(double w = 250, string c = "teal") => new Piece()
        .Part("body", Body(-w / 2, -330, w, 250, c, 24, 14) + Rect(-w / 2 + 22, -306, w - 56, 118, "night", 14))
        .Part("screen", Rect(-w / 2 + 22, -306, w - 56, 118, "blue", 14, .38))
        .Part("strips", Each(6, i => Rect(-w / 2 + 22 + i * (w - 56) / 6, -180, (w - 56) / 6 - 3, 74, i % 2 == 0 ? "plum" : "night", 5)), 0, -180)
        .Point("picture", -6, -196);

    /// <summary>A frame to walk through: people pass between the lamp's beam and the posts.</summary>
    public static Piece Gate(double w = 330, string c = "honey") => new Piece()
        .Part("shadow", Shadow(w))
        .Part("frame", Each([-w / 2, w / 2 - 48], x => Body(x, -520, 48, 520, c, 14)
            + Each(5, i => Rect(x + 12, -460 + i * 84, 13, 46, "white", 6, .65))) + Body(-w / 2 - 12, -566, w
            + 24, 84, c, 28) + Oval(-4, -524, 34, 34, "white"))
        .Part("green", Oval(-4, -524, 25, 25, "lime") + Oval(-12, -534, 8, 5, "white", .6))
            .Spare("red", Oval(-4, -524, 25, 25, "red") + Oval(-12, -534, 8, 5, "white", .6));

    /// <summary>Hangs from the ceiling; small drawings on it say what is below.</summary>
    public static Piece Sign(int pictures = 2, string c = "denim", double cord = 120)
    {
        // Each picture adds 120 to a margin of 40: two make a board of 280, three one of 400.
        double w = 40 + 120 * pictures;
        // The cords hang at .3 of the width on both sides, -84 and 84 for two pictures. They are
        // 20 longer than cord and end behind the board, which is drawn after them and hides the
        // ends. The board's lower edge is 0, so a longer cord reaches upwards.
        var piece = new Piece().Part("", Sides(s => Rect(s * w * .3 - 4, -132 - cord, 8, cord + 20, "stone"))
            + Body(-w / 2, -132, w, 132, c, 24, 10));
        // Spreads the points evenly around -5, with 115 between them: two pictures give -62.5 and
        // 52.5, three give -120, -5 and 110. The 2.0 matters, because whole numbers would cut 1 /
        // 2 to 0 and push an even row to the right. With no pictures the loop adds no point.
        for (var i = 0; i < pictures; i++) piece.Point($"picture-{i + 1}", -5 + (i - (pictures - 1) / 2.0) * 115, -66);
        return piece;
    }

    /// <summary>Sees all planes from above.</summary>
    public static Piece Tower(double h = 330, string c = "denim") =>
        Shadow(130) + Board(Deep("snow"), 6, (-34, -6), (34, -6), (24, -h + 110), (-24, -h + 110)) + Board("snow", 6, (-34, -6), (22, -6), (14, -h + 110), (-24, -h + 110))
            + Each(3, i => Rect(-16, -h + 140 + i * 54, 24, 26, "powder", 7)) + Rect(-13, -46, 28, 46, c, 8)
            + Board("powder", 6, (-44, -h + 108), (44, -h + 108), (58, -h + 52), (-58, -h + 52)) + Each([-22, 22], x => Line($"M{x},{-h + 110} L{x * 1.3},{-h + 50}", "white", 7))
            + Rect(-52, -h + 104, 104, 18, c, 9) + Line($"M0,{-h + 30} V{-h - 16}", "steel", 7) + Oval(0, -h - 20, 12, 12, "red")
            + Body(-68, -h + 26, 136, 28, c, 14, 8);

    /// <summary>Shows the heart; stands on wheels beside a bed.</summary>
    public static Piece HeartMonitor(string c = "teal") => new Piece()
        .Part("body", Shadow(150) + Line("M0,-20 v-260", "steel", 14) + Line("M-52,-16 h104", "steel", 14)
            + Sides(s => Oval(s * 54, -12, 12, 12, "night")) + Body(-86, -410, 172, 170, c, 24, 10) + Rect(-70, -394, 132, 84, "night", 12)
            + Buttons.Round(20, "rose", "heart", -36, -276) + Buttons.Round(20, "lime", "play", 22, -276))
        .Part("pulse", Line("M-58,-350 h26 l12,-24 l16,46 l14,-22 h38", "lime", 7), -58, -350);

    /// <summary>
    /// The bag ends at -346, and the fluid and the tube are tied to that height: the fluid fills
    /// the lowest 50, and the tube starts there and runs down to 126,-186 on the right. When the
    /// bag moves, all three have to move.
    /// </summary>
    public static Piece Drip() =>
        Shadow(110) + Line("M0,-16 V-440 M-34,-440 h68 M-40,-12 h80", "steel", 10) + Body(-34, -430, 56, 84, "powder", 14, 8)
            + Rect(-34, -396, 48, 50, "blue", 12, .5) + Line("M-8,-346 q0,110 60,120 q50,6 74,40", "powder", 6);

    /// <summary>Stand behind the plate and press: the picture shows the bones.</summary>
    public static Piece XRay(string c = "denim") => new Piece()
        .Part("back", Shadow(330) + Body(-150, -40, 300, 40, Deep(c, .15), 14) + Rect(-128, -540, 30, 510, "stone", 10)
            + Rect(98, -540, 30, 510, Deep("stone"), 10))
        .Part("plate", Body(-160, -570, 320, 60, c, 24) + Body(-112, -470, 224, 336, c, 24, 10) + Rect(-92, -450, 176, 236, "night", 14)
            + Buttons.Round(23, "lime", "play", -42, -174) + Buttons.Round(23, "sun", "star", 32, -174))
        .Part("bones", Rect(-40, -428, 72, 66, "powder", 30) + Rect(-26, -380, 44, 30, "powder", 10)
            + Each([-20, 12], x => Oval(x, -394, 9, 11, "night")) + Line("M-14,-370 q10,8 20,0", "night", 4) + Line("M-4,-346 v74", "powder", 10)
            + Each(3, i => Line($"M{-4 - Rib(i)},{-334 + i * 18} q{Rib(i)},-12 {2 * Rib(i)},0", "powder", 8)) + Bone(-58, -312, 44, 70)
            + Bone(50, -312, 44, 110) + Bone(-26, -244, 36, 100) + Bone(18, -244, 36, 80));

    /// <summary>To slide down from the floor above; 0 is the floor.</summary>
    public static Piece Pole(double h = 780) => new Piece()
        .Part("", Shadow(130) + Oval(0, -h, 120, 30, "stone") + Oval(0, -h - 4, 104, 24, "plum") + Rect(-9, -h - 4, 18, h, "honey", 6)
            + Rect(-9, -h - 4, 6, h, Lite("honey", .6), 3) + Oval(0, -6, 52, 12, Deep("honey", .3)) + Oval(0, -12, 52, 12, "honey"));

    /// <summary>The biggest button of the house, and its light.</summary>
    public static Piece Alarm() => new Piece()
        .Spare("light", Oval(0, -262, 86, 74, "red", .14) + Oval(0, -262, 58, 50, "red", .2))
        .Part("body", Rect(-34, -224, 68, 14, "plum", 6) + Path("M-26,-222 v-36 q0,-28 26,-28 q26,0 26,28 v36z", "red")
            + Rect(-14, -268, 10, 34, "white", 5, .6) + Body(-90, -208, 180, 190, "honey", 26))
        .Part("button", Buttons.Round(50, "red", "star", -5, -116), -5, -116);

    /// <summary>
    /// The white band follows the slope of the cone: at -38 the orange is about 20 wide to each
    /// side, at -58 about 15, which the corners 21 and 15 match. A new slope needs new corners.
    /// </summary>
    public static Piece Cone() =>
        Shadow(100) + Rect(-44, -14, 88, 14, Deep("orange", .15), 6) + Board("orange", 4, (-26, -14), (26, -14), (7, -92), (-7, -92))
            + Board("white", 2, (-21, -38), (21, -38), (15, -58), (-15, -58));

    /// <summary>A bowl, a stick, a cloud of sugar, three colours to choose.</summary>
    public static Piece CandyFloss(string c = "pink") => new Piece()
        .Part("cart", Shadow(260) + Body(-110, -190, 220, 176, Lite(c, .35), 22, 14)
            + Sides(s => Oval(s * 76, -16, 22, 22, "night") + Oval(s * 76, -16, 8, 8, "stone")) + Path("M-128,-196 h256 l-22,-54 h-212z", "stone")
            + Path("M-128,-196 h236 l-22,-54 h-192z", "fog")
            + Each(3, i => Buttons.Round(22, new[] { "pink", "blue", "sun" }[i], "star", -66 + i * 62, -106)))
        .Part("sugar", Line("M0,-258 v40", "white", 12) + Oval(-34, -290, 44, 44, c) + Oval(30, -296, 46, 46, c) + Oval(0, -334, 48, 48, c)
            + Oval(-14, -312, 40, 40, Lite(c, .4)) + Oval(14, -270, 34, 34, Lite(c, .25)), 0, -250);

    /// <summary>
    /// Half the width of a rib, from the top down. XRay starts each rib this far left of the spine
    /// at -4 and draws it twice as wide, so the first runs from -42 to 34. Only 0 to 2 are valid; a
    /// fourth rib needs a fourth number, or the index fails.
    /// </summary>
    static double Rib(int i) => new[] { 38, 34, 28 }[i];

    /// <summary>
    /// Draws a flat bone around 0 and then sets it in place, so x and y are its middle and turn
    /// swings it there, 90 standing it upright. w is the length between the knobs; they add 9 at
    /// each end, so 44 becomes 62. Turns such as 70 and 110 lean equally to opposite sides, which
    /// gives the matching limbs.
    /// </summary>
    static string Bone(double x, double y, double w, double turn) =>
        Put(Line($"M{-w / 2},0 h{w}", "powder", 13) + Sides(s => Oval(s * w / 2, -6, 9, 9, "powder")
            + Oval(s * w / 2, 6, 9, 9, "powder")), x, y, 1, turn);
}
