using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>What holds things: cupboards, shelves, boxes, hooks. What opens is light inside, so that what it holds shines.</summary>
static class Storage
{
    /// <summary>Wall unit, wardrobe, locker, bookcase. Its boards are points, from the top one down.</summary>
    public static Piece Cupboard(double w = 250, double h = 430, string c = "teal", int boards = 3, bool doors = true, string knob = "honey", double mid = 12)
    {
        double left = -w / 2, each = (h - 24) / boards;
        var inside = Rect(left + 12, -h + 12, w - 36, h - 24, Lite(c, .72), 8)
            + Rect(left + 12, -h + 12, w - 36, 12, "night", 6, .10)
            + Each(boards, i => Rect(left + 12, -h + each * (i + 1), w - 36, mid, Lite(c, .15), 4));
        var piece = new Piece().Part("body", (h > 250 ? Shadow(w * 1.02, .1) : "") + Body(left, -h, w, h, c) + inside).Spare("inside", inside);
        if (!doors) return piece;
        return piece
            .Part("door-left", Door(0), left + 4, -h / 2).Part("door-right", Door(1), w / 2 - 4, -h / 2)
            .Spare("door-left-open", Doors.Flap(left + 4, -h + 6, w / 2, h - 12, c, -1), left + 4, -h / 2)
            .Spare("door-right-open", Doors.Flap(w / 2 - 4, -h + 6, w / 2, h - 12, c, 1), w / 2 - 4, -h / 2);

        // The right one lies a little over the left one, or what stands behind them would show in between.
        string Door(int side) => Rect(left + side * (w / 2 - 8), -h, w / 2 + (side == 0 ? -6 : 8), h, side == 0 ? c : Deep(c), 16)
            + Rect(left + side * (w / 2 - 8), -h, w / 2 - 6 + side * 2, h, c, 16)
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
        .Part("front", Body(-w / 2, -124, w, 120, c) + Rect(-w / 2 + 14, -108, w - 40, 88, Lite(c), 12) + StarAt(-4, -66, 1.3, "white"));

    /// <summary>Hooks for coats.</summary>
    public static Piece Hooks(int count = 5, string c = "teal", double gap = 92)
    {
        var w = count * gap + 20;
        return new Piece().Part("", Rect(-w / 2 + 6, -38, w - 6, 58, "night", 20, .08) + Body(-w / 2, -44, w, 56, c, 18, 8)
            + Each(count, i => Line($"M{Hook(i)},-16 v28 q0,14 14,10", Deep("honey", .25), 11) + Line($"M{Hook(i)},-18 v28 q0,14 14,10", "honey", 9)
            + Oval(Hook(i), -20, 11, 11, "honey")));

        double Hook(int i) => (i - (count - 1) / 2.0) * gap;
    }

    /// <summary>Soft ground for what glitters.</summary>
    public static Piece JewelBoard(double w = 310, double h = 200, string c = "rose") => new Piece()
        .Part("", Rect(-w / 2 + 6, -h + 8, w, h, "night", 28, .08) + Body(-w / 2, -h, w, h, "honey", 28, 10) + Rect(-w / 2 + 14, -h + 14, w - 38, h - 28, Lite(c, .45), 20));

    /// <summary>One of the five keys of the board. It hangs from 0.</summary>
    public static Piece HouseKey(int shape = 1, string c = "honey") => Put(Key(shape - 1, Deep(c, .3)), 3, 37) + Put(Key(shape - 1, c), 0, 34)
        + Oval(0, 30, 8, 8, Deep(c, .45));

    public static Piece ShoeRack(double w = 460, string c = "wood") =>
        Shadow(w * 1.02) + Sides(s => Body(s * (w / 2 - 13) - 13, -206, 26, 202, c, 10, 7))
        + Plank(-w / 2, -216, w, 24, c) + Plank(-w / 2 + 14, -116, w - 28, 20, c) + Plank(-w / 2 + 14, -26, w - 28, 20, c);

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
