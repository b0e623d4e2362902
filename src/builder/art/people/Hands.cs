/*
 * Draws the bare hand, its fingers and the gloves as SVG and offers them as figure parts. The
 * outlines are written with the wrist at (0, 0); Place scales them and moves them up by Palm, so
 * that the palm comes to the origin. Figure.Hand moves its anchor from the wrist by the same Palm,
 * which brings the drawn wrist back to the end of the arm.
 */
namespace Wrenfold.Builder.Art;

/// <summary>Hands and gloves, drawn for the right hand with the thumb to the body. (0, 0) is the palm, where things are gripped.</summary>
public static class Hands
{
    const float Unit = 1.4f;
    const string Open = "M-8,-3C-12,4 -12,16 -5,20C2,23 9,19 9,12C13,15 18,11 15,4C13,-1 10,-3 8,-4Z";
    const string Fingers = "M-10,8C-11,2 9,0 11,6C13,11 10,19 3,20C-5,21 -10,16 -10,8Z";
    /// <summary>
    /// Holds for drawings after Place: the upper corners of the cast at y = -27 land at -27 * 1.4 -
    /// 15.4 = -53.2, within the top of -63.
    /// </summary>
    static readonly Field Field = new(-40, -63, 40, 35);

    /// <summary>How wide the wrist is that these drawings fit.</summary>
    public const float Wrist = 15 * Unit;

    /// <summary>From the wrist to the palm.</summary>
    public const float Palm = 11 * Unit;

    public static string Bare(string skin) => Place(Svg.Path(Open, skin));

    public static IEnumerable<FigurePart> Parts =>
    [
        new("hand", Field, [Tones.White], colours => Bare(colours[0])),
        new("fingers", Field, [Tones.White], colours => Place(Svg.Path(Fingers, colours[0]))),
        new("gloves/mitten", Field, [Tones.Red, Tones.White], colours => Place(Mitten(colours[0]) + Svg.Path("M-12,-10L12,-10C14,-7 13,-2 11,0L-11,0C-13,-2 -14,-7 -12,-10Z", colours[1]))),
        new("gloves/rubber", Field, [Tones.Sky], colours => Place(Mitten(colours[0]) + Svg.Path("M-11,-9L11,-9L10,0L-11,0Z", Palette.Lite(colours[0], .5)))),
        new("gloves/work", Field, [Tones.Teal, Tones.Yellow], colours => Place(
            Svg.Path("M-14,-18L14,-18L10,0L-11,0Z", colours[1]) + Mitten(colours[0]) + Svg.Line("M-5,10L-5,16M1,11L1,17", Palette.Dark(colours[0]), 1.6))),
        new("gloves/boxing", Field, [Tones.Red, Tones.White], colours => Place(Svg.Path("M-13,-2C-22,8 -20,27 -4,28C8,29 17,23 15,14C23,14 23,1 13,-1Z", colours[0])
            + Svg.Line("M15,14C12,13 9,10 9,6", Palette.Dark(colours[0]), 2) + Svg.Line("M-13,10C-14,14 -13,18 -10,21", Palette.Lite(colours[0], .45), 2.4)
            + Svg.Path("M-13,-13L13,-13C15,-9 15,-3 13,0L-13,0C-15,-3 -15,-9 -13,-13Z", colours[1]))),
        new("gloves/oven", Field, [Tones.Teal, Tones.Yellow], colours => Place(Svg.Path("M-15,-20L15,-20L11,2L-12,2Z", colours[0]) + Mitten(colours[0])
            + Svg.Line("M-14,-19L14,-19", colours[1], 5) + Svg.Put(Svg.Path(Signs.Heart, colours[1]), 0, 8, .36))),
        new("gloves/cast", Field, [Tones.White, Tones.Teal], colours => Place(Svg.Path("M-13,-27C-13,-31 13,-31 13,-27L12,9C11,13 -11,13 -12,9Z", colours[0])
            + Svg.Line("M-12,-15L12,-18M-11,-1L11,-4", Palette.Dark(colours[0], .7), 1.8) + Svg.Put(Svg.Path(Signs.Star, colours[1]), 0, -9, .3)))
    ];

    /// <summary>
    /// The open hand grown by 1.16 about the wrist, so that it reaches past the skin beneath: its
    /// lower edge at 20 goes to 20 * 1.16 - 1 = 22.2.
    /// </summary>
    static string Mitten(string colour) => Svg.Put(Svg.Path(Open, colour), -.6, -1, 1.16);

    /// <summary>
    /// The shift is in pixels, not in outline units: a point at y = 11 goes to 15.4 - 15.4 = 0.
    /// </summary>
    static string Place(string drawing) => Svg.Put(drawing, 0, -Palm, Unit);
}
