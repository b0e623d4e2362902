using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>Houses from outside, from the far ones in a view to the family's own.</summary>
static class Houses
{
    /// <summary>A far house: part of the view, and therefore pale.</summary>
    public static Piece FarHouse(double w = 150, double h = 200, string c = "honey", string roof = "brick") => Far(w, h, c, roof);

    /// <summary>The family's house as it is seen from the garden gate: 760 wide, 640 high.</summary>
    public static Piece Home(string c = "#FFF1D6", string roof = "brick", string trim = "teal") => new Piece()
        .Part("smoke", Oval(66, -646, 24, 20, "white", .8) + Oval(92, -684, 32, 26, "white", .6) + Oval(132, -728, 40, 32, "white", .4), 60, -620)
        .Part("house", Shadow(860, .16) + Rect(30, -616, 62, 190, Deep(roof, .25), 6) + Rect(30, -616, 50, 190, Deep(roof, .1), 6)
            + Rect(20, -630, 82, 22, "snow", 8)
            + Body(130, -270, 240, 264, Deep(c, .05), 8, 14) + Board(Deep(roof, .12), 10, (120, -274), (384, -274), (344, -364), (120, -364))
            + Body(-330, -400, 480, 394, c, 8, 16)
            + Board(Deep(roof), 12, (-370, -396), (190, -396), (-90, -612)) + Board(roof, 12, (-370, -402), (166, -402), (-100, -610))
            + Each(3, i => Line($"M{-270 + i * 30},{-430 - i * 52} H{80 - i * 66}", Deep(roof, .08), 7))
            + Rect(-346, -406, 512, 18, "white", 9) + Oval(-90, -478, 42, 42, "white") + Oval(-90, -478, 32, 32, "#FFE49A")
            + Line("M-90,-510 v64 M-122,-478 h64", "white", 7)
            + Pane(-230, -254) + Pane(30, -254) + Pane(-230, -86) + Pane(262, -92)
            + Box(-230, -86) + Box(262, -92) + Box(30, -254) + Rect(-330, -22, 700, 18, Deep("stone", .05), 6)
            + Rect(-22, -196, 116, 186, "white", 16) + Board("oak", 6, (-48, -8), (120, -8), (108, -22), (-36, -22))
            + Path("M-58,-200 q94,-62 188,0z", trim) + Rect(-62, -206, 196, 14, Deep(trim, .15), 7))
        .Part("door", Body(-10, -184, 92, 164, trim, 10, 7) + Oval(34, -140, 22, 26, "#FFE49A") + Oval(66, -94, 7, 7, "sun"), -10, -100)
        .Point("door", 36, -20);

    /// <summary>The wall of the house seen from close by: boards, a plinth and the edge of the roof. Doors and windows are hung on it.</summary>
    public static Piece HouseFront(double w = 1500, double h = 600, string c = "#FFF1D6", string roof = "brick") =>
        Shadow(w * 1.02, .12) + Rect(-w / 2, -h + 40, w, h - 44, Deep(c, .08), 8) + Rect(-w / 2, -h + 40, w - 22, h - 44, c, 8)
            + Each((int)(h - 130) / 62, i => Rect(-w / 2, -h + 130 + i * 62, w - 22, 5, Deep(c, .05)))
        + Rect(-w / 2 - 8, -44, w + 16, 44, Deep("stone", .08), 8) + Rect(-w / 2 - 8, -44, w + 4, 30, "stone", 8)
        + Rect(-w / 2, -h + 100, w, 12, "night", 0, .08)
        + Board(Deep(roof, .12), 10, (-w / 2 - 60, -h + 88), (w / 2 + 60, -h + 88), (w / 2 + 10, -h - 40), (-w / 2 - 10, -h - 40))
        + Each(2, row => Each((int)(w / 100), i => Rect(-w / 2 + 14 + i * 100 + row * 46, -h - 24 + row * 54, 76, 36, Lite(roof, .08), 14)))
        + Rect(-w / 2 - 72, -h + 80, w + 144, 24, "white", 12);

    public static Piece LetterBox(string c = "red") => new Piece()
        .Part("box", Shadow(90) + Rect(-8, -130, 16, 126, "oak", 5)
            + Path("M-58,-122 v-44 q0,-38 38,-38 h40 q38,0 38,38 v44 q0,8 -8,8 h-100 q-8,0 -8,-8z", Deep(c))
            + Path("M-58,-122 v-44 q0,-38 38,-38 h32 q36,0 36,38 v44 q0,8 -8,8 h-90 q-8,0 -8,-8z", c) + Rect(-40, -166, 70, 10, Deep(c, .5), 5)
            + Rect(-26, -146, 42, 24, "white", 5) + Line("M-22,-142 l17,12 l17,-12", "stone", 3))
        .Part("flag", Line("M56,-150 v-50", "steel", 7) + Rect(54, -206, 32, 22, "sun", 5), 56, -150);

    public static Piece DoorBell(string c = "honey") => new Piece()
        .Part("plate", Rect(-22, -70, 48, 74, "night", 16, .08) + Rect(-26, -74, 48, 72, "white", 16))
            .Part("button", Oval(-2, -36, 16, 16, Deep(c, .3)) + Oval(-2, -39, 16, 15, c) + Oval(-6, -45, 5, 3, "white", .7), -2, -38);

    public static Piece DoorMat(double w = 280, string c = "oak") =>
        Path($"M{-w / 2 + 22},-40 h{w - 44} l22,40 h{-w}z", Deep(c, .12)) + Path($"M{-w / 2 + 34},-34 h{w - 68} l15,27 h{-w + 38}z", Lite(c, .2))
            + Put(Path(Heart, "brick"), 0, -20, .5);

    public static Piece GardenGate(string c = "white") => new Piece()
        .Part("posts", Sides(s => Body(s * 96 - 13, -170, 26, 170, c, 8, 8) + Oval(s * 96, -178, 17, 17, "honey")))
        .Part("gate", Each(4, i => Rect(-72 + i * 38, -136 - (i is 1 or 2 ? 14 : 0), 24, 128 + (i is 1 or 2 ? 14 : 0), Deep(c, .04), 12))
            + Rect(-82, -110, 164, 14, c, 7) + Rect(-82, -46, 164, 14, c, 7) + Oval(66, -78, 8, 8, "honey"), -82, -70);

    internal static string Far(double w, double h, string c, string roof = "brick") =>
        Rect(-w / 2, -h, w, h, Lite(c, .55)) + Board(Lite(roof, .45), 5, (-w / 2 - 6, -h), (w / 2
            + 6, -h), (w * .3, -h - w * .3), (-w * .3, -h - w * .3))
        + Each(3, i => Each(Math.Max(1, (int)((h - 40) / 46)), k => Rect(-w * .34 + i * w * .26, -h + 24 + k * 46, w * .16, 26, "white", 4, .8)));

    /// <summary>A lit window, 100 wide, its sill on y.</summary>
    static string Pane(double x, double y) =>
        Rect(x - 56, y - 108, 112, 108, "white", 14) + Rect(x - 46, y - 98, 92, 88, "#FFE49A", 8)
            + Path($"M{x - 46},{y - 98} h30 q-2,44 -30,60z M{x + 46},{y - 98} h-30 q2,44 30,60z", "rose") + Rect(x - 4, y - 100, 8, 92, "white")
            + Rect(x - 64, y - 8, 128, 14, "white", 7);

    /// <summary>Flowers before a window.</summary>
    static string Box(double x, double y) =>
        Each(6, i => Oval(x - 46 + i * 18, y - 4 - i % 2 * 6, 13, 12, "leaf"))
            + Each(5, i => Oval(x - 38 + i * 19, y - 12 - i % 2 * 6, 8, 8, new[] { "red", "sun", "pink", "white", "orange" }[i]))
            + Rect(x - 58, y, 116, 22, "oak", 8);
}
