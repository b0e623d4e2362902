using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>Television, music, pictures and clocks of a home.</summary>
static class Media
{
    /// <summary>What is on shows in the window of the screen; the pictures are parts that take turns.</summary>
    public static Piece Television(double w = 330, double h = 214, string c = "plum")
    {
        var screen = Frame(-w / 2 + 16, -h - 6, w - 32, h - 30, 14);
        var piece = new Piece()
            .Part("set", Rect(-62, -18, 124, 18, Deep(c, .35), 9) + Rect(-18, -40, 36, 30, Deep(c, .25)) + Body(-w / 2, -h - 22, w, h + 2, c, 24, 9)
                + Path(screen, "#3E2750") + Path($"M{-w / 2 + 30},{-h * .42} l{w * .26},{-h * .5} h{w * .10} l{-w * .30},{h * .6}z", "white", .10)
                + Sleeper(0, -h * .56) + Oval(w / 2 - 30, -32, 6, 6, "rose"));
        string[] pictures = ["cartoon", "sea", "space", "notes"];
        for (var i = 0; i < pictures.Length; i++)
        {
            var picture = Within(screen, Put(Film(pictures[i], w - 32, h - 30), -w / 2 + 16, -h - 6));
            if (i == 0) piece.Part(pictures[i], picture);
            else piece.Spare(pictures[i], picture);
        }
        // As wide as the others, and as high as films are.
        var wide = (w - 32) * 9 / 16;
        return piece.Spare("film", Path(Frame(-w / 2 + 16, -h - 6 + (h - 30 - wide) / 2, w - 32, wide, 10), "#3E2750"));
    }

    /// <summary>A screen that is off sleeps.</summary>
    static string Sleeper(double x, double y) => Put(Line("M-44,0 q14,13 28,0 M16,0 q14,13 28,0", "lilac", 7, .75) + Line("M-9,20 q9,8 18,0", "lilac", 6, .75)
        + Oval(-50, 20, 11, 7, "rose", .45) + Oval(50, 20, 11, 7, "rose", .45), x, y);

    /// <summary>Its tray comes out for a disc.</summary>
    public static Piece DiscPlayer(string c = "fog") => new Piece()
        .Part("tray", Rect(-60, -34, 120, 16, "steel", 8) + Oval(0, -30, 44, 7, "stone"), 0, -26)
        .Part("body", Body(-92, -62, 184, 58, c, 12, 8) + Rect(-72, -50, 92, 13, "plum", 6) + Rect(-72, -28, 92, 12, Deep(c, .3), 6)
            + Buttons.Round(12, "lime", "play", 42, -34) + Oval(70, -34, 7, 7, "rose"));

    public static Piece Disc(string c = "sky", string sign = "star") =>
        Oval(2, -40, 42, 42, Deep(c, .35)) + Oval(0, -42, 42, 42, c)
            + Path("M0,-42 L-36,-64 A42,42 0 0 1 -14,-82z M0,-42 L36,-20 A42,42 0 0 1 14,-2z", "white", .45) + Oval(0, -42, 17, 17, "white")
            + Oval(0, -42, 6, 6, Deep(c, .45))
        + (sign == "star" ? StarAt(0, -68, .34, "white") : Oval(0, -68, 6, 6, "white"));

    /// <summary>Holds eight discs upright, each before its own slot.</summary>
    public static Piece DiscRack(string c = "honey")
    {
        const double w = 250;
        return new Piece().Part("back", Rect(-w / 2 + 6, -74, w, 70, "night", 14, .08) + Body(-w / 2, -84, w, 78, Deep(c, .12), 16, 8)
            + Each(8, i => Rect(-w / 2 + 16 + i * 27, -72, 13, 54, Deep(c, .4), 6)))
            .Part("front", Plank(-w / 2 - 6, -30, w + 12, 30, c));
    }

    public static Piece Remote(string c = "plum") =>
        Rect(-20, -96, 44, 96, Deep(c, .3), 16) + Rect(-22, -98, 42, 94, c, 16) + Oval(-1, -80, 8, 8, "red") + Oval(-1, -52, 14, 14, Lite(c, .3))
            + Oval(-1, -52, 6, 6, "white")
        + Each(4, i => Oval(-9 + i % 2 * 16, -28 + i / 2 * 13, 5, 5, new[] { "sun", "lime", "sky", "pink" }[i]));

    /// <summary>Four stations, one coloured key each; the needle slides along the scale.</summary>
    public static Piece Radio(string c = "rose") => new Piece()
        .Part("body", Line("M44,-122 L84,-188", "steel", 6) + Oval(84, -188, 7, 7, "steel")
            + Line("M-62,-118 v-12 q0,-14 14,-14 h84 q14,0 14,14 v12", Deep(c, .35), 10)
            + Sides(s => Rect(s * 60 - 11, -10, 22, 10, "bark", 4)) + Body(-92, -122, 184, 116, c, 26, 10) + Oval(-42, -64, 38, 38, Deep(c, .25))
            + Oval(-42, -64, 32, 32, "#FFF1DC")
            + Each(3, i => Line($"M{-60 + i * 3},{-76 + i * 12} h{36 - i * 6}", Deep("wood", .1), 5)) + Rect(8, -104, 64, 30, "#FFF8E6", 9)
            + Line("M16,-84 h48", "stone", 3)
            + Each(4, i => Rect(6 + i * 17, -58, 13, 22, Deep(new[] { "sun", "lime", "sky", "violet" }[i], .25), 5)
            + Rect(6 + i * 17, -60, 13, 19, new[] { "sun", "lime", "sky", "violet" }[i], 5)))
        .Part("needle", Line("M24,-98 v18", "red", 5), 24, -89);

    /// <summary>Stands on a shelf; a photo shows between its back and its rim.</summary>
    public static Piece PhotoFrame(double w = 96, double h = 112, string c = "teal", string sign = "heart") => new Piece()
        .Part("back", Rect(-w / 2, -h, w, h, Deep(c, .25), 14) + Rect(-w / 2 + 12, -h + 12, w - 24, h - 24, "#FFF3DC", 6))
        .Part("photo", Within(Frame(-w / 2 + 12, -h + 12, w - 24, h - 24, 6), Put(Memory(sign, w - 24, h - 24), -w / 2 + 12, -h + 12)))
        .Part("rim", Line(Frame(-w / 2 + 7, -h + 7, w - 14, h - 14, 9), Deep(c, .15), 14) + Line(Frame(-w / 2 + 6, -h + 6, w - 14, h - 14, 9), c, 12));

    /// <summary>The photo comes out below.</summary>
    public static Piece InstantCamera(string c = "sky") => new Piece()
        .Part("body", Body(-58, -104, 116, 92, "white", 20, 8) + Path("M-58,-50 h108 v22 q0,16 -16,16 h-76 q-16,0 -16,-16z", c)
            + Rect(-58, -54, 108, 6, "sun") + Rect(-58, -60, 108, 6, "rose")
            + Oval(-2, -58, 32, 32, "plum") + Oval(-2, -58, 21, 21, "night") + Oval(-2, -58, 12, 12, "sea") + Oval(-9, -66, 6, 5, "white", .8)
            + Rect(-46, -94, 26, 15, "sun", 5) + Oval(34, -88, 8, 8, "red") + Rect(-40, -16, 72, 7, "plum", 3));

    public static Piece Photo(string sign = "heart") =>
        Rect(-34, -84, 72, 84, "night", 6, .10) + Rect(-38, -88, 74, 86, "white", 6)
            + Within(Frame(-30, -80, 58, 56, 4), Put(Memory(sign, 58, 56), -30, -80));

    /// <summary>Swings on its nail. Each tap shows the next picture.</summary>
    public static Piece Painting(double w = 270, double h = 200, string c = "honey")
    {
        var hole = Frame(-w / 2, -h, w, h, 8);
        var piece = new Piece().Part("cord", Line($"M{-w * .3},{-h - 14} L0,{-h - 66} L{w * .3},{-h - 14}", "bark", 5)
            + Oval(0, -h - 66, 8, 8, "plum"), 0, -h - 66);
        string[] pictures = ["boat", "mountain", "flowers"];
        for (var i = 0; i < pictures.Length; i++)
        {
            var picture = Within(hole, Put(Canvas(pictures[i], w, h), -w / 2, -h));
            if (i == 0) piece.Part(pictures[i], picture, 0, -h - 66);
            else piece.Spare(pictures[i], picture, 0, -h - 66);
        }
        return piece.Part("frame", Line(Frame(-w / 2 - 4, -h - 4, w + 14, h + 14, 16), "night", 28, .08)
            + Line(Frame(-w / 2 - 6, -h - 6, w + 12, h + 12, 14), Deep(c, .2), 28)
            + Line(Frame(-w / 2 - 8, -h - 8, w + 12, h + 12, 14), c, 22) + Line($"M{-w / 2 - 8},{-h * .6} V{-h - 8} H0", Lite(c, .5), 6), 0, -h - 66);
    }

    public static Piece WallPhone(string c = "red") => new Piece()
        .Part("body", Line("M-30,-8 C-26,48 -58,52 -76,24 C-92,-2 -78,-34 -48,-44", Deep(c, .25), 7) + Rect(-48, -164, 104, 168, "night", 24, .08) + Body(-54, -170, 108, 166, c, 24, 9) + Oval(-4, -62, 38, 38, "white")
            + Each(10, i => Put(Oval(0, -26, 6, 6, Deep(c, .1)), -4, -62, 1, i * 36 - 140)) + Oval(-4, -62, 13, 13, "honey")
            + Rect(-38, -146, 68, 14, Deep(c, .35), 7))
        .Part("handset", Path("M-78,-158 q0,-26 26,-26 h96 q26,0 26,26 v6 q0,12 -12,12 h-22 q-12,0 -12,-12 q0,-8 -8,-8 h-40 q-8,0 -8,8 q0,12 -12,12 h-22 q-12,0 -12,-12z", Deep(c, .28))
            + Rect(-62, -178, 112, 8, "white", 4, .35), -4, -160);

    static string Film(string film, double w, double h) => film switch
    {
        "cartoon" => Rect(0, 0, w, h, "#BDE9FF") + Oval(w * .78, h * .28, 26, 26, "sun") + Sky.Puff(w * .3, h * .34, .4)
            + Oval(w * .3, h * 1.1, w * .6, h * .42, "#A5DE7A") + Oval(w * .9, h * 1.1, w * .5, h * .32, "#7CCB62")
            + Oval(w * .42, h * .60, 40, 36, "orange") + Sides(s => Oval(w * .42 + s * 26, h * .60 - 32, 13, 15, "orange")
            + Oval(w * .42 + s * 14, h * .60 - 4, 5, 7, "night")) + Path($"M{w * .42 - 10},{h * .60 + 10} q10,12 20,0z", "wine") + Rect(w * .42 - 28, h * .78, 56, 50, "denim", 20),
        "sea" => Rect(0, 0, w, h, "#57C6EA") + Rect(0, h * .82, w, h * .2, "#FFE0A0")
            + Path($"M{w * .30},{h * .46} q46,-48 92,0 l30,-24 v52 l-30,-24 q-46,48 -92,-4z", "honey") + Oval(w * .30 + 24, h * .44, 5, 6, "night")
            + Each(4, i => Oval(w * (.16 + i * .22), h * (.3 + i % 2 * .3), 8, 8, "white", .6))
            + Line($"M{w * .84},{h * .9} q-14,-30 0,-50 q14,-20 0,-44", "leaf", 12),
        "space" => Rect(0, 0, w, h, "#4B3F92") + Each(8, i => StarAt(w * (.08 + i * .31 % .9), h * (.1 + i * .27 % .8), .34, "cream", i * 23))
            + Oval(w * .24, h * .66, 30, 30, "rose") + Line($"M{w * .24 - 46},{h * .66 + 10} q46,18 92,-20", "peach", 8)
            + Put(Path("M0,-58 q34,32 20,80 h-40 q-14,-48 20,-80z", "white") + Oval(0, -10, 10, 10, "sky")
            + Path("M-20,0 l-18,28 h18z M20,0 l18,28 h-18z", "red") + Path("M-10,24 h20 l-10,28z", "gold"), w * .62, h * .50, 1, 24),
        _ => Rect(0, 0, w, h, "#FFC2DA") + Each(3, i => Put(Line("M0,0 V-46 L30,-54 V-8", new[] { "violet", "sea", "white" }[i], 9)
            + Oval(-9, 2, 12, 9, new[] { "violet", "sea", "white" }[i])
            + Oval(21, -6, 12, 9, new[] { "violet", "sea", "white" }[i]), w * (.2 + i * .28), h * (.72 - i % 2 * .2))),
    };

    static string Canvas(string picture, double w, double h) => picture switch
    {
        "boat" => Rect(0, 0, w, h, "#FFD9B0") + Oval(w * .68, h * .56, 36, 36, "#FF9E6B") + Rect(0, h * .60, w, h, "#5FB9C9")
            + Line($"M{w * .58},{h * .70} h56 M{w * .62},{h * .80} h36 M{w * .08},{h * .76} h40", "#FFD9B0", 6)
            + Put(Path("M4,-20 V-104 q46,30 54,84z", "white") + Path("M-4,-20 V-90 q-34,28 -40,70z", "rose")
            + Path("M-56,-14 h122 q-10,28 -32,28 h-58 q-22,0 -32,-28z", "brick"), w * .34, h * .76),
        "mountain" => Rect(0, 0, w, h, "#CDEBFA") + Board("#8FA6DE", 4, (w * .08, h * 1.1), (w * .38, h * .24), (w * .70, h * 1.1))
            + Board("white", 3, (w * .30, h * .46), (w * .38, h * .24), (w * .46, h * .46), (w * .38, h * .40))
            + Board("#AEBEEA", 4, (w * .46, h * 1.1), (w * .74, h * .42), (w * 1.05, h * 1.1)) + Oval(w * .5, h * 1.14, w * .8, h * .36, "#8CCB74")
            + Oval(w * .84, h * .2, 20, 20, "sun"),
        _ => Rect(0, 0, w, h, "#E4D9F8") + Each(3, i => Put(Line("M0,0 q-6,40 0,84", "leaf", 8)
            + Each(5, k => Put(Oval(0, -19, 14, 16, new[] { "rose", "honey", "violet" }[i]), 0, 0, 1, k * 72))
            + Oval(0, 0, 11, 11, "white"), w * (.28 + i * .22), h * (.42 - i % 2 * .10)))
            + Path($"M{w * .36},{h * .70} h{w * .28} l-10,{h * .3} h{-w * .28 + 20}z", "teal"),
    };

    static string Memory(string sign, double w, double h) => sign switch
    {
        "heart" => Rect(0, 0, w, h, "#FFD3DC") + Put(Path(Heart, "red"), w / 2, h / 2, .9),
        "sun" => Rect(0, 0, w, h, "#BDE7FF") + Oval(w * .62, h * .36, 13, 13, "sun") + Oval(w * .4, h * 1.05, w * .7, h * .42, "#8FD069"),
        _ => Rect(0, 0, w, h, "#E2D6F7") + StarAt(w / 2, h / 2, 1, "honey"),
    };
}
