using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>What holds things: cupboards, shelves, boxes, hooks. What opens is light inside, so that what it holds shines.</summary>
static class Storage
{
    /// <summary>Wall unit, wardrobe, locker, bookcase. Its boards are points, from the top one down.</summary>
    public static Piece Cupboard(double w = 240, double h = 420, string c = "teal", int boards = 2, bool rail = false, bool doors = true, string knob = "honey", double mid = 12)
    {
        double left = -w / 2, each = (h - 24) / boards;
        var inside = Body(left, -h, w, h, c) + Rect(left + 12, -h + 12, w - 36, h - 24, Lite(c, .72), 8)
            + Rect(left + 12, -h + 12, w - 36, 12, "night", 6, .10)
            + Each(boards, i => Rect(left + 12, -h + each * (i + 1), w - 36, mid, Lite(c, .15), 4));
        if (rail) inside += Line($"M{left + 18},{-h + 44} h{w - 48}", "steel", 9);
        var piece = new Piece().Part("body", (h > 250 ? Shadow(w * 1.02, .1) : "") + inside);
        for (var i = 0; i < boards; i++) piece.Point($"board-{i + 1}", -6, -h + each * (i + 1));
        if (rail) piece.Point("rail", -6, -h + 44);
        if (!doors) return piece;
        return piece
            .Part("door-left", Door(0), left + 4, -h / 2).Part("door-right", Door(1), w / 2 - 4, -h / 2)
            .Spare("door-left-open", Doors.Flap(left + 4, -h + 6, w / 2, h - 12, c, -1), left + 4, -h / 2)
            .Spare("door-right-open", Doors.Flap(w / 2 - 4, -h + 6, w / 2, h - 12, c, 1), w / 2 - 4, -h / 2);

        string Door(int side) => Rect(left + side * (w / 2 - 6), -h, w / 2 + (side == 0 ? -6 : 6), h, side == 0 ? c : Deep(c), 16)
            + Rect(left + side * (w / 2 - 6), -h, w / 2 - 6, h, c, 16)
            + Rect(left + 10 + side * (w / 2 - 8), -h + 14, w / 2 - 20, h - 28, Lite(c), 10) + Knob(-6 + (side * 2 - 1) * 22, -h * .5, 9, knob);
    }

    /// <summary>A board where a hand reaches; things stand on the line 0.</summary>
    public static Piece Shelf(double w = 300, string c = "wood") =>
        Rect(-w / 2 + 10, 17, w - 20, 12, "night", 6, .08)
        + Sides(s => Path($"M{s * (w / 2 - 46) - 8},7 h16 v30 q0,10 -8,10 q-8,0 -8,-10z", Deep(c, .25)))
        + Rect(-w / 2, -3, w, 22, Deep(c, .15), 11) + Rect(-w / 2, -3, w, 13, Lite(c, .1), 6.5);

    /// <summary>A toy chest: the toys lie between the lid and the front.</summary>
    public static Piece Chest(double w = 260, string c = "rose") => new Piece()
        .Part("lid-open", Board(Deep(c, .12), 8, (-w / 2 + 10, -128), (w / 2 - 10, -128), (w / 2 - 24, -196), (-w / 2 + 24, -196)), 0, -128)
        .Spare("lid", Body(-w / 2 - 6, -158, w + 12, 38, c, 16, 10) + Rect(-w / 2 + 6, -152, w - 28, 12, Lite(c, .3), 6), 0, -128)
        .Part("inside", Shadow(w * 1.05) + Rect(-w / 2 + 8, -140, w - 16, 40, Deep(c, .5), 8))
        .Part("front", Body(-w / 2, -124, w, 120, c) + Rect(-w / 2 + 14, -108, w - 40, 88, Lite(c), 12) + StarAt(-4, -66, 1.3, "white"))
        .Point("things", 0, -92);

    /// <summary>Woven, with a back edge behind what lies in it.</summary>
    public static Piece Basket(double w = 190, double h = 100, string c = "oak", string band = "honey") => new Piece()
        .Part("back", Shadow(w * 1.04) + Oval(0, -h + 4, w / 2, 17, Deep(c, .35)) + Oval(0, -h + 9, w / 2 - 9, 11, Deep(c, .55)))
        .Part("front", Path($"M{-w / 2},{-h + 4} q{w / 2},26 {w},0 l{-w * .08},{h - 24} q-2,18 -20,18 h{-w * .84 + 40} q-18,0 -20,-18z", Deep(c, .12))
            + Path($"M{-w / 2},{-h + 4} q{w / 2},26 {w - 9},2 l{-w * .09},{h - 28} q-2,18 -20,18 h{-w * .80 + 40} q-18,0 -20,-18z", c)
            + Each(3, row => Each(6, i => Line($"M{-w * .37 + i * w * .128 + row % 2 * w * .06},{-h * .62 + row * h * .18} h{w * .065}", Lite(c, .25), 6)))
            + Line($"M{-w / 2 + 3},{-h + 6} q{w / 2 - 3},25 {w - 6},0", band, 12))
        .Point("things", 0, -h * .55);

    /// <summary>Hooks for coats: each is a point.</summary>
    public static Piece Hooks(int count = 5, string c = "teal", double gap = 92)
    {
        var w = count * gap + 20;
        var piece = new Piece().Part("", Rect(-w / 2 + 6, -38, w - 6, 58, "night", 20, .08) + Body(-w / 2, -44, w, 56, c, 18, 8)
            + Each(count, i => Line($"M{Hook(i)},-16 v28 q0,14 14,10", Deep("honey", .25), 11) + Line($"M{Hook(i)},-18 v28 q0,14 14,10", "honey", 9)
            + Oval(Hook(i), -20, 11, 11, "honey")));
        for (var i = 0; i < count; i++) piece.Point($"hook-{i + 1}", Hook(i), 14);
        return piece;

        double Hook(int i) => (i - (count - 1) / 2.0) * gap;
    }

    /// <summary>Five keys, each with an outline of its own shape: the heads are round, square, star, heart and flower.</summary>
    public static Piece KeyBoard(string c = "denim")
    {
        const double w = 430, h = 190;
        var piece = new Piece().Part("", Rect(-w / 2 + 6, -h + 8, w, h, "night", 24, .08) + Body(-w / 2, -h, w, h, c, 24, 10)
            + Rect(-w / 2 + 14, -h + 14, w - 38, h - 28, Lite(c, .55), 16)
            + Each(5, i => Knob(Hook(i), -h + 36, 8) + Put(Key(i, Lite(c, .2)), Hook(i), -h + 74)));
        for (var i = 0; i < 5; i++) piece.Point($"key-{i + 1}", Hook(i), -h + 40);
        return piece;

        static double Hook(int i) => -5 + (i - 2) * 76;
    }

    /// <summary>Soft ground for what glitters.</summary>
    public static Piece JewelBoard(double w = 310, double h = 200, string c = "rose") => new Piece()
        .Part("", Rect(-w / 2 + 6, -h + 8, w, h, "night", 28, .08) + Body(-w / 2, -h, w, h, "honey", 28, 10) + Rect(-w / 2 + 14, -h + 14, w - 38, h - 28, Lite(c, .45), 20));

    /// <summary>One of the five keys of the board. It hangs from 0.</summary>
    public static Piece HouseKey(int shape = 1, string c = "honey") => Put(Key(shape - 1, Deep(c, .3)), 3, 37) + Put(Key(shape - 1, c), 0, 34)
        + Oval(0, 30, 8, 8, Deep(c, .45));

    public static Piece ShoeRack(double w = 460, string c = "wood")
    {
        var piece = new Piece().Part("", Shadow(w * 1.02) + Sides(s => Body(s * (w / 2 - 13) - 13, -206, 26, 202, c, 10, 7))
            + Plank(-w / 2, -216, w, 24, c) + Plank(-w / 2 + 14, -116, w - 28, 20, c) + Plank(-w / 2 + 14, -26, w - 28, 20, c));
        for (var i = 0; i < 8; i++) piece.Point($"shoes-{i + 1}", (i % 4 - 1.5) * (w - 60) / 4, i < 4 ? -114 : -24);
        return piece;
    }

    /// <summary>Umbrellas stand between its two parts.</summary>
    public static Piece UmbrellaStand(string c = "brick") => new Piece()
        .Part("back", Shadow(130) + Oval(0, -146, 54, 15, Deep(c, .4)))
        .Part("front", Path("M-54,-146 q54,28 108,0 l-10,128 q-2,16 -18,16 h-52 q-16,0 -18,-16z", Deep(c))
            + Path("M-54,-146 q54,28 98,4 l-10,122 q-2,16 -18,16 h-42 q-16,0 -18,-16z", c)
            + Line("M-52,-144 q52,26 104,0", Lite(c, .3), 9) + Sky.Puff(-2, -56, .26, "white")
            + Line("M-20,-46 l-5,14 M-2,-46 l-5,14 M16,-46 l-5,14", "powder", 6))
        .Point("things", 0, -60);

    static string Key(int shape, string c)
    {
        var head = shape switch
        {
            0 => Oval(0, 0, 24, 24, c),
            1 => Rect(-22, -22, 44, 44, c, 10),
            2 => Put(Path(Star, c), 0, 0, 1.25),
            3 => Path("M0,26 q-34,-22 -26,-40 q12,-14 26,0 q14,-14 26,0 q8,18 -26,40z", c),
            _ => Each(5, i => Put(Oval(0, -15, 13, 13, c), 0, 0, 1, i * 72)) + Oval(0, 0, 12, 12, c),
        };
        return head + Line("M0,20 v46 M0,48 h13 M0,64 h13", c, 11);
    }
}
