/*
 * Draws bare feet and shoes as SVG in units of half a pixel and offers them as figure parts. Each
 * recipe in Parts paints in those raw units; Shoe, or Bare for the foot, then passes the result
 * through Place once, which scales it to pixels. Figure also calls Bare directly, and hangs it
 * scaled by Kind.Foot / Length, with the side in the sign of the width.
 */
namespace Wrenfold.Builder.Art;

/// <summary>Feet and shoes, drawn for the left foot with the toes to the viewer's right. (0, 0) is the ankle; the floor lies at 30 units.</summary>
public static class Footwear
{
    const float Unit = .5f;
    const string Low = "M-42,20C-47,-2 -44,-28 -40,-35L36,-35C37,-18 46,-9 58,-4C71,1 76,10 75,20Z";
    /// <summary>
    /// Measured in pixels after Place, unlike the outlines: the flipper's tip at x = 92 lands at
    /// 46, within the right edge of 50.
    /// </summary>
    static readonly Field Field = new(-36, -66, 50, 30);

    /// <summary>How long the foot is that these drawings fit.</summary>
    public const float Length = 100 * Unit;

    public static string Bare(string skin) =>
        Place(Svg.Path("M-32,30C-40,22 -36,-26 -32,-32L30,-32C28,-8 32,-4 44,0C60,5 66,18 60,27C58,30 54,30 50,30Z", skin));

    public static IEnumerable<FigurePart> Parts =>
    [
        new("foot", Field, [Tones.White], colours => Bare(colours[0])),
        Shoe("trainer", [Tones.Red, Tones.White], c => Trainer(c[0], c[1])),
        Shoe("boot", [Tones.Red], c => Shaft(c[0], -98) + Svg.Path(Low, c[0]) + Sole(Palette.Dark(c[0], 2))),
        Shoe("slipper", [Tones.Orange], c => Svg.Path("M-38,20C-46,-8 -20,-22 14,-22C44,-22 78,-6 75,20Z", c[0])
            + Svg.Line("M-30,-15Q0,-4 30,-15", Palette.Lite(c[0], .6), 11) + Sole(Palette.Dark(c[0], 2))),
        Shoe("strap", [Tones.Red], c => Svg.Path("M-42,20C-47,-4 -44,-16 -38,-18L-22,2L20,2L30,-12C52,-8 78,-2 75,20Z", c[0])
            + Svg.Line("M-34,-12L28,-12", c[0], 8) + Sole(Palette.Dark(c[0], 2))),
        Shoe("sandal", [Tones.Brown], c => Svg.Path("M-42,20C-44,4 -42,-14 -36,-18L-24,-18C-26,-6 -24,8 -20,20ZM4,20L16,-10C38,-10 58,-2 68,12L70,20Z", c[0]) + Svg.Line("M-32,-12L20,-6", c[0], 9) + Sole(Palette.Dark(c[0]))),
        Shoe("skate", [Tones.White, Tones.Pink], c => Shaft(c[0], -64) + Svg.Path(Low, c[0]) + Svg.Line("M20,-24L33,-29M27,-13L40,-19", c[1], 5)
            + Svg.Rect(-40, 16, 112, 16, c[1], 6) + Svg.Oval(-22, 29, 12, 12, c[1]) + Svg.Oval(16, 29, 12, 12, c[1]) + Svg.Oval(54, 29, 12, 12, c[1])),
        Shoe("cast", [Tones.White, Tones.Red], c => Svg.Path("M-44,32C-48,0 -46,-90 -44,-112L42,-112C42,-60 40,-34 46,-26C62,-18 70,0 66,32Z", c[0])
            + Svg.Line("M-42,-84L38,-92M-42,-50L36,-60M-44,-14L42,-28M0,26L62,4", Tones.Grey, 5) + Svg.Put(Svg.Path(Signs.Heart, c[1]), -4, -70, 1.3)),
        Shoe("ballet", ["#FF9EC0"], c => Svg.Path("M-36,32C-46,20 -42,-10 -34,-10L-16,8L24,8L34,-6C54,-2 76,6 72,28C70,32 66,32 62,32Z", c[0]) + Svg.Line("M-32,-8L28,-34M30,-6L-28,-34", c[0], 6)),
        Shoe("flipper", [Tones.Yellow], c => Svg.Path("M-40,12C-44,-10 -20,-22 10,-20C40,-16 78,4 92,32L-36,32C-40,28 -41,20 -40,12Z", c[0]) + Svg.Line("M20,-4L62,24M4,0L32,24", Palette.Dark(c[0]), 6)),
        Shoe("sock", [Tones.White, Tones.Sky], c => Svg.Path("M-36,32C-44,24 -38,-40 -35,-60L34,-60C32,-16 36,-6 48,-2C66,5 72,18 66,28C62,32 58,32 54,32Z", c[0])
            + Svg.Line("M-33,-46L32,-46", c[1], 9))
    ];

    static FigurePart Shoe(string name, string[] colours, Func<IReadOnlyList<string>, string> paint) => new("shoe/" + name, Field, colours, c => Place(paint(c)));

    /// <summary>All in white it still has laces and a sole.</summary>
    static string Trainer(string colour, string trim)
    {
        // The part's own white trim fills in when only one colour is given, so a white shoe would
        // lose its laces and sole against the upper. The comparison is of text, after Draw has put
        // the given colours through Tones.Hex.
        if (trim == colour) trim = Palette.Dark(colour);
        return Svg.Path(Low, colour) + Svg.Line("M20,-24L33,-29M27,-13L40,-19", trim, 5) + Sole(trim);
    }

    /// <summary>
    /// The opening lies at top + 6 and the lighter cuff is centred 2 units lower: a top of -98
    /// gives -92 and -90. Low must be painted afterwards, to cover the slanting lower edge.
    /// </summary>
    static string Shaft(string colour, double top) =>
        Svg.Path(Svg.Text($"M-45,18L-50,{top + 6}L43,{top + 6}L43,-30Q44,-14 57,-4Z"), colour) + Svg.Line(Svg.Text($"M-44,{top + 8}L37,{top + 8}"), Palette.Lite(colour, .3), 14);

    /// <summary>
    /// Starts at 17, above the 20 where the uppers end, so that no gap shows between them; it is
    /// painted after them.
    /// </summary>
    static string Sole(string colour) => Svg.Path("M-45,17L76,17C79,28 73,31 67,31L-35,31C-42,31 -46,26 -45,17Z", colour);

    static string Place(string drawing) => Svg.Put(drawing, 0, 0, Unit);
}
