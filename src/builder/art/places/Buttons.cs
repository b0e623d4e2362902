using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>
/// Buttons. What starts a machine is always the same: round, raised, in a pale ring, with one white sign.
/// The game's own buttons are larger, and sink as a whole when they are pressed.
/// </summary>
static class Buttons
{
    /// <summary>A button of the game itself, 60 in radius unless it is the big one that starts to play.</summary>
    public static Piece GameButton(string sign, string c = "teal", double r = 60) => new Piece()
        .Part("", Oval(0, r * .16, r * 1.16, r * 1.16, "night", .14) + Oval(0, 0, r * 1.14, r * 1.14, "white") + Oval(0, r * .06, r, r, Deep(c, .28))
            + Oval(0, -r * .04, r, r * .94, c)
            + Oval(-r * .34, -r * .62, r * .26, r * .10, "white", .45) + Put(Sign(sign, Deep(c, .25)), 0, -r * .02, r / 52)
            + Put(Sign(sign, "white"), 0, -r * .07, r / 52));

    /// <summary>A button with a word on it, as wide as that needs.</summary>
    public static Piece WordButton(string c = "blue") => new Piece { Border = new(60, 0, 60, 0) }
        .Part("", Rect(-80, -40, 160, 92, "night", 46, .14) + Rect(-80, -46, 160, 92, "white", 46) + Rect(-73, -39, 146, 78, Deep(c, .28), 39)
            + Rect(-73, -39, 146, 71, c, 35.5) + Oval(-44, -27, 13, 4, "white", .45));

    /// <summary>What messages stand on.</summary>
    public static Piece MessageBoard(double w = 760, double h = 420, string c = "cream", double tail = 0) => new Piece { Border = new(tail == 0 ? 72 : 0) }
        .Part("", Rect(-w / 2, -h / 2 + 10, w, h, "night", 60, .14)
            + (tail == 0 ? "" : Path($"M{-w / 2 + 2},-44 Q{-w / 2 - tail * .4},2 {-w / 2 - tail},24 Q{-w / 2 - tail * .3},56 {-w / 2 + 2},62Z", "white")) + Rect(-w / 2, -h / 2, w, h, "white", 60)
            + Rect(-w / 2 + 14, -h / 2 + 14, w - 28, h - 28, c, 48));

    /// <summary>Five discs in a row, each larger: how loud something is.</summary>
    public static Piece Steps(string c = "teal") => new Piece()
        .Part("", string.Concat(Enumerable.Range(0, 5).Select(i => Oval(i * 56 - 112, 0, 14 + i * 3, 14 + i * 3, c))));

    internal static string Round(double r, string c, string sign, double x, double y) =>
        Put(Oval(0, r * .14, r * 1.36, r * 1.36, "snow") + Oval(0, r * .24, r, r, Deep(c, .4)) + Cap(r, c, sign), x, y);

    static string Cap(double r, string c, string sign) =>
        Oval(0, 0, r, r, c) + Oval(-r * .2, -r * .62, r * .42, r * .14, "white", .5) + (sign == "" ? "" : Put(Sign(sign, "white"), 0, 0, r / 46));

    /// <summary>Signs are about 50 wide around their middle.</summary>
    static string Sign(string sign, string c) => sign switch
    {
        "" => "",
        "play" => Board(c, 6, (-12, -18), (18, 0), (-12, 18)),
        "stop" => Rect(-17, -17, 34, 34, c, 6),
        "star" => StarAt(0, 0, 1.3, c),
        "heart" => Path(Heart, c),
        "home" => Board(c, 4, (-24, -2), (0, -24), (24, -2))
            + Path("M-18,-4 h36 v22 q0,5 -5,5 h-7 v-14 q0,-4 -6,-4 q-6,0 -6,4 v14 h-7 q-5,0 -5,-5z", c),
        "gear" => Path(Gear(), c),
        "back" => Line("M14,14 H20 q0,-24 -22,-24 H-20 M-8,-24 L-22,-10 L-8,4", c, 11),
        "close" => Line("M-15,-15 L15,15 M15,-15 L-15,15", c, 13),
        "left" => Line("M9,-20 L-11,0 L9,20", c, 13),
        "right" => Line("M-9,-20 L11,0 L-9,20", c, 13),
        "up" => Line("M-20,9 L0,-11 L20,9", c, 13),
        "down" => Line("M-20,-9 L0,11 L20,-9", c, 13),
        "check" => Line("M-19,1 L-5,15 L19,-13", c, 13),
        "plus" => Line("M-18,0 H18 M0,-18 V18", c, 13),
        "sound" => Path("M-24,-9 h10 l14,-12 q5,-3 5,3 v36 q0,6 -5,3 l-14,-12 h-10 q-3,0 -3,-3 v-12 q0,-3 3,-3z", c)
            + Line("M13,-9 q8,9 0,18 M21,-17 q15,17 0,34", c, 6),
        "music" => Line("M-9,15 V-17 L17,-22 V10", c, 7) + Oval(-16, 16, 9, 7, c) + Oval(10, 11, 9, 7, c),
        "people" => Oval(0, -10, 12, 12, c) + Path("M-21,22 q0,-20 21,-20 q21,0 21,20z", c),
        "mirror" => Path("M0,-26 a17,21 0 1 0 .1,0z M0,-18 a10,13 0 1 1 -.1,0z", c) + Line("M0,18 V26 M-12,26 H12", c, 7),
        "bin" => Line("M-22,-15 H22 M-8,-16 V-23 H8 V-16", c, 7) + Path("M-17,-8 h34 l-3,28 q-1,5 -6,5 h-16 q-5,0 -6,-5z", c),
        "map" => Path("M0,25 q-21,-24 -21,-34 q0,-17 21,-17 q21,0 21,17 q0,10 -21,34z M0,-17 a8,8 0 1 0 .1,0z", c),
        _ => throw new ArgumentException($"no sign is called \"{sign}\": there are play, stop, star, heart, home, gear, back, close, left, right, up, down, check, plus, sound, music, people, mirror, bin, map"),
    };

    /// <summary>Eight round teeth and a hole.</summary>
    static string Gear()
    {
        var path = "";
        for (var i = 0; i < 8; i++)
            foreach (var (turn, r) in new[] { (-15, 18.0), (-10, 25), (10, 25), (15, 18) })
            {
                var angle = (i * 45 + turn) * Math.PI / 180;
                path += Text($"{(path == "" ? "M" : " L")}{Math.Cos(angle) * r},{Math.Sin(angle) * r}");
            }
        return path + "z M0,-8 a8,8 0 1 0 .1,0z";
    }
}
