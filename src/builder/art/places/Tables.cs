using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>Tables, their relatives, and the counters of kitchens, desks and shops. Things stand on the point "top".</summary>
static class Tables
{
    public static Piece Table(double w = 470, double h = 170, string c = "wood") => new Piece()
        .Part("", Shadow(w * 1.02, .12) + Sides(s => Board(Deep(c, .2), 4, (s * (w / 2 - 60) - 13, -h + 20), (s * (w / 2 - 60) + 13, -h
            + 20), (s * (w / 2 - 44) + 8, -5), (s * (w / 2 - 44) - 8, -5)))
            + Rect(-w / 2, -h, w, 34, Deep(c, .15), 17) + Rect(-w / 2, -h, w, 21, Lite(c, .15), 10.5))
        .Point("top", 0, -h + 6);

    /// <summary>A low table with a second board below.</summary>
    public static Piece LowTable(double w = 330, double h = 128, string c = "wood", string cloth = "") => new Piece()
        .Part("", Shadow(w * 1.02, .12) + Plank(-w / 2 + 34, -48, w - 68, 20, Deep(c, .1))
            + Sides(s => Body(s * (w / 2 - 36) - 12, -h + 14, 24, h - 14, Deep(c, .15), 10, 7))
            + Rect(-w / 2, -h, w, 32, Deep(c, .15), 16) + Rect(-w / 2, -h, w, 20, Lite(c, .15), 10)
            + (cloth == "" ? "" : Path($"M{-w * .24},{-h - 2} h{w * .48} v26 l{-w * .06},14 l{-w * .06},-14 l{-w * .06},14 l{-w * .06},-14 l{-w * .06},14 l{-w * .06},-14 l{-w * .06},14 l{-w * .06},-14z", cloth)
                + Rect(-w * .24, -h - 2, w * .48, 9, Lite(cloth, .4), 4)))
        .Point("top", 0, -h + 6).Point("board", 0, -44);

    /// <summary>Kitchen counter, washstand, desk: 190 high.</summary>
    public static Piece Counter(double w = 580, string c = "teal", int units = 3, string top = "snow")
    {
        var unit = w / units;
        return new Piece()
            .Part("", Shadow(w * 1.04, .10) + Rect(-w / 2 + 10, -26, w - 20, 26, Deep(c, .5)) + Body(-w / 2, -172, w, 150, c, 10)
                + Each(units, i => i % 2 == 0 ? Front(i, 0, 130) : Front(i, 0, 40) + Front(i, 48, 82))
                + Rect(-w / 2 - 10, -192, w + 20, 32, Deep(top, .16), 12) + Rect(-w / 2 - 10, -192, w + 20, 18, top, 9))
            .Point("top", 0, -182);

        string Front(int i, double y, double height) => Rect(-w / 2 + i * unit + 8, -158 + y, unit - 20, height, Lite(c), 10)
            + Line($"M{-w / 2 + i * unit + 8 + unit / 2 - 26},{-158 + y + 20} h32", "honey", 9);
    }

    /// <summary>Ice cream, tickets, prizes: who sells stands between the back and the front.</summary>
    public static Piece Stall(double w = 420, string c = "rose", int buttons = 3)
    {
        string[] colours = ["pink", "sun", "lime"];
        return new Piece()
            .Part("back", Shadow(w * 1.04) + Sides(s => Rect(s * (w / 2 - 20) - 9, -470, 18, 320, "white", 6))
                + Rect(-w / 2 + 20, -460, w - 40, 300, Lite(c, .72)))
            .Part("front", Body(-w / 2, -174, w, 174, c, 14) + Rect(-w / 2 + 16, -146, w - 44, 124, Lite(c), 12)
                + Rect(-w / 2 - 12, -192, w + 24, 30, Deep("snow", .15), 12)
                + Rect(-w / 2 - 12, -192, w + 24, 18, "white", 9)
                + Each(buttons, i => Buttons.Round(26, colours[i % 3], "star", (i - (buttons - 1) / 2.0) * 84 - 6, -86)))
            .Part("awning", Put(Awning(w + 60, c), 0, -440))
            .Point("top", 0, -180).Point("seller", 0, -60).Point("sign", 0, -520);
    }

    /// <summary>A striped roof; its lower edge is 0.</summary>
    static string Awning(double w, string c, int stripes = 8)
    {
        var u = w / stripes;
        return Each(stripes, i => Path($"M{-w / 2 + i * u},-24 L{-w * .44 + i * u * .88},-94 h{u * .88} L{-w / 2 + (i + 1) * u},-24 v6 a{u / 2},22 0 0 1 {-u},0z", i % 2 == 0
            ? "white" : c))
            + Rect(-w / 2, -28, w, 7, "night", 0, .07);
    }
}
