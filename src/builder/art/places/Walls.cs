using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>
/// The shells of rooms. Each drawing is one narrow piece that the scene repeats over the whole width, so a wide room costs
/// no more memory than a small one. Walls stand on the line where the floor begins; floors hang from it.
/// </summary>
static class Walls
{
    const double Height = 764, Depth = 316;

    public static Piece Wall(string mood = "evening", string pattern = "stripes")
    {
        var (wall, second, _, _, _) = Mood.Named(mood);
        var (width, marks) = pattern switch
        {
            "plain" => (60, ""),
            "stripes" => (120, Rect(30, -Height, 60, Height, second)),
            "dots" => (120, Each(9, row => Each(2, i => Oval(30 + i * 60, -724 + row * 80 + i * 40, 10, 10, second)))),
            "stars" => (180, Each(7, row => StarAt(45 + row % 2 * 90, -704 + row * 110, .9, second, row * 23 % 40))),
            "boards" => (96, Rect(0, -Height, 5, Height, second)),
            "bricks" => (720, Each(17, row => Rect(20 + row * 7 % 5 * 120, -744 + row * 44, 112, 36, second, 6))),
            "leaves" => (220, Each(6, row => Leaf(55 + row % 2 * 110, -680 + row * 128, second))),
            _ => throw new ArgumentException($"no wall pattern is called \"{pattern}\": there are plain, stripes, dots, stars, boards, bricks, leaves"),
        };
        return Piece.Tile(0, -Height, width, Height, Rect(0, -Height, width, Height, wall) + marks);
    }

    /// <summary>The lower part of a wall in tiles or boards, with a rail on top.</summary>
    public static Piece Panel(string mood = "kitchen", string pattern = "tiles", double h = 240)
    {
        var (_, second, trim, _, _) = Mood.Named(mood);
        var marks = pattern == "tiles"
            ? Each((int)h / 60 + 1, row => Each(3, i => Rect(3 + i * 120 - row % 2 * 60, -h + row * 60 + 3, 114, 54, Lite(second, .1), 8)))
            : Rect(18, -h + 26, 84, h - 66, Mix(second, trim, .22), 14);
        return Piece.Tile(0, -h - 14, 120, h + 14,
            Rect(0, -h, 120, h, pattern == "tiles" ? Lite(second, .45) : Mix(second, trim, .45)) + marks + Rect(0, -h - 14, 120, 14, trim) + Rect(0, -h, 120, 6, "night", 0, .05));
    }

    /// <summary>Floor and skirting; without it where doors open in the wall. The rows grow towards the front: that is all the perspective there is.</summary>
    public static Piece Floor(string mood = "evening", string pattern = "planks", bool skirting = true)
    {
        var (_, _, trim, floor, line) = Mood.Named(mood);
        var rows = Enumerable.Range(0, 5).Select(i => (Row: i, Top: Edge(i), Foot: Edge(i + 1))).ToArray();
        var (width, marks) = pattern switch
        {
            "plain" => (60, ""),
            "planks" => (480, Each(rows, r => Rect(0, r.Foot, 480, 4, line)
                + Rect(150 + r.Row * 170 % 480 - (r.Row > 1 ? 150 : 0), r.Top, 4, r.Foot - r.Top, line))),
            "checks" => (180, Each(rows, r => Path($"M90,{r.Top} l90,{(r.Foot - r.Top) / 2} l-90,{(r.Foot - r.Top) / 2} l-90,{(r.Top - r.Foot) / 2}z", line))),
            "tiles" => (180, Each(rows, r => Rect(0, r.Foot, 180, 4, line) + Rect(40 + r.Row % 2 * 90, r.Top, 4, r.Foot - r.Top, line))),
            "shine" => (700, Each(rows, r => Rect(0, r.Foot, 700, 3, line) + Shine(40 + r.Row * 260 % 480, r.Top, r.Foot))),
            _ => throw new ArgumentException($"no floor pattern is called \"{pattern}\": there are plain, planks, checks, tiles, shine"),
        };
        var height = skirting ? 22 : 0;
        return Piece.Tile(0, -height, width, Depth + height,
            Rect(0, 0, width, Depth, floor) + marks + (skirting ? Rect(0, -height, width, height + 2, trim) : "") + Rect(0, 2, width, 7, "night", 0, .10));

        static double Edge(int row) => 12 + 304 * Math.Pow(row / 5.0, 1.25);
        static string Shine(double x, double top, double foot) =>
            Path($"M{x},{foot} l{(foot - top) * .8},{top - foot} h90 l{(top - foot) * .8},{foot - top}z", "white", .28);
    }

    /// <summary>The ground of the tray below the rooms, where people wait. It hangs from the front edge of the floor.</summary>
    public static Piece Tray(double h = 460, string c = "lilac") =>
        Piece.Tile(-90, -3, 180, h + 3,
            Rect(-90, 0, 180, h, Lite(c, .35)) + Each(3, row => Oval(-45 + row % 2 * 90, 80 + row * 90, 11, 11, Lite(c, .6)))
            + Rect(-90, h - 110, 180, 110, Deep(c, .08)) + Rect(-90, h - 110, 180, 8, "night", 0, .08) + floorEdge);

    /// <summary>The sky below the floor: nobody can stand there.</summary>
    public static Piece TraySky(double h = 460) =>
        Piece.Tile(-90, -3, 180, h + 3, Rect(-90, 0, 180, h, "#A9DDF9") + Rect(-90, h - 130, 180, 130, "#D8F1FD") + floorEdge);

    static readonly string floorEdge = Rect(-90, -3, 180, 21, "wood") + Rect(-90, -3, 180, 9, "white", 0, .35) + Rect(-90, 18, 180, 10, "night", 0, .12);

    /// <summary>What a window throws on the floor.</summary>
    public static Piece Sunlight(double w = 420, double slant = 190, string c = "white") =>
        Piece.Tile(-w / 2 - 90, 9, w + slant + 90, Depth - 9, Path($"M{-w / 2},9 h{w} l{slant},{Depth - 9} h{-w - 90}z", c, .25));

    static string Leaf(double x, double y, string colour) =>
        Put(Path("M0,-26 q26,22 0,52 q-26,-30 0,-52z", colour) + Put(Path("M0,-20 q18,16 0,38 q-18,-22 0,-38z", colour), 20, 16, 1, 60)
            + Put(Path("M0,-20 q18,16 0,38 q-18,-22 0,-38z", colour), -20, 16, 1, -60), x, y);
}
