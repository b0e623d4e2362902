namespace Wrenfold.Builder.Art;

/// <summary>Hands and gloves, drawn for the right hand with the thumb to the body. (0, 0) is the palm, where things are gripped.</summary>
public static class Hands
{
    private const float Unit = 1.4f;
    private const string Open = "M-8,-3C-12,4 -12,16 -5,20C2,23 9,19 9,12C13,15 18,11 15,4C13,-1 10,-3 8,-4Z";
    private const string Fingers = "M-10,8C-11,2 9,0 11,6C13,11 10,19 3,20C-5,21 -10,16 -10,8Z";
    private static readonly Field Field = new(-40, -55, 40, 35);

    /// <summary>How wide the wrist is that these drawings fit.</summary>
    public const float Wrist = 15 * Unit;

    /// <summary>From the wrist to the palm.</summary>
    public const float Palm = 11 * Unit;

    public static string Bare(string skin) => Place(Svg.Path(Open, skin));

    public static IEnumerable<Part> Parts =>
    [
        new("hand", Field, [Tones.White], colours => Bare(colours[0])),
        new("fingers", Field, [Tones.White], colours => Place(Svg.Path(Fingers, colours[0]))),
        new("gloves/mitten", Field, [Tones.Red, Tones.White], colours => Place(Mitten(colours[0]) + Svg.Path("M-12,-10L12,-10C14,-7 13,-2 11,0L-11,0C-13,-2 -14,-7 -12,-10Z", colours[1]))),
        new("gloves/rubber", Field, [Tones.Sky], colours => Place(Mitten(colours[0]) + Svg.Path("M-11,-9L11,-9L10,0L-11,0Z", Palette.Lite(colours[0], .5)))),
        new("gloves/work", Field, [Tones.Brown, Tones.Yellow], colours => Place(
            Svg.Path("M-14,-18L14,-18L10,0L-11,0Z", colours[1]) + Mitten(colours[0]) + Svg.Line("M-5,10L-5,16M1,11L1,17", Palette.Dark(colours[0]), 1.6)))
    ];

    private static string Mitten(string colour) => Svg.Put(Svg.Path(Open, colour), -.6, -1, 1.16);

    private static string Place(string drawing) => Svg.Put(drawing, 0, -Palm, Unit);
}
