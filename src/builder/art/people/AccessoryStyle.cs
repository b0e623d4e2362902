namespace Wrenfold.Builder.Art;

/// <summary>What people carry on their backs and over their shoulders, drawn for shoulders 46 wide on each side around the upper trunk.</summary>
public sealed record AccessoryStyle(string Name, IReadOnlyList<string> Colours, Func<IReadOnlyList<string>, string> Paint, bool Behind = false)
{
    static readonly Field Field = new(-130, -90, 130, 180);

    public static readonly IReadOnlyList<AccessoryStyle> All =
    [
        new("backpack", [Tones.Red, Tones.Yellow], c => Svg.Line("M-14,-34C-14,-56 14,-56 14,-34", Palette.Dark(c[0]), 8)
            + Svg.Rect(-72, 14, 24, 46, c[1], 10) + Svg.Rect(48, 14, 24, 46, c[1], 10) + Svg.Rect(-60, -38, 120, 110, c[0], 34)
            + Svg.Path("M-60,-4C-60,-30 -44,-38 -26,-38L26,-38C44,-38 60,-30 60,-4C40,10 -40,10 -60,-4Z", Palette.Dark(c[0]))
            + Svg.Rect(-36, 22, 72, 38, c[1], 12) + Svg.Rect(-7, -4, 14, 18, c[1], 5), Behind: true),
        new("cape", [Tones.Red], c => Svg.Path("M-36,-34L36,-34C60,16 74,70 82,120C60,130 44,118 28,126C10,134 -10,134 -28,126C-44,118 -60,130 -82,120C-74,70 -60,16 -36,-34Z", c[0])
            + Svg.Path("M-20,-30C-30,26 -40,80 -44,120C-38,122 -34,124 -28,126C-20,80 -14,26 -12,-30ZM20,-30C30,26 40,80 44,120C38,122 34,124 28,126C20,80 14,26 12,-30Z", Palette.Dark(c[0])), Behind: true),
        new("fairy-wings", ["#CFEAFD", Tones.Pink], c => Strap(c[0]) + Wings("M-8,-4C-40,-76 -120,-78 -122,-30C-122,6 -70,20 -30,16C-70,24 -96,50 -80,78C-62,98 -24,60 -8,16Z", c[0])
            + Wings("M-24,-12C-50,-50 -98,-56 -100,-28C-98,-6 -60,4 -24,-2Z", c[1], .45), Behind: true),
        new("butterfly-wings", [Tones.Orange, Tones.Yellow], c => Strap(c[0]) + Wings("M-6,0C-30,-80 -110,-90 -124,-50C-132,-16 -90,8 -50,12C-90,20 -104,60 -76,82C-50,96 -16,60 -6,20Z", c[0])
            + Wings("M-92,-54a14,14 0 1 0 .1,0ZM-72,40a11,11 0 1 0 .1,0Z", c[1]), Behind: true),
        new("satchel", [Tones.Brown, Tones.Gold], c => Svg.Line("M-30,-26C-10,10 30,50 46,70", c[0], 7) + Svg.Rect(22, 56, 54, 42, c[0], 9)
            + Svg.Path("M22,66C22,58 26,56 32,56L66,56C72,56 76,58 76,66L74,78C60,84 38,84 24,78Z", Palette.Dark(c[0])) + Svg.Rect(44, 74, 10, 12, c[1], 3)),
        new("satchel/hanging", [Tones.Brown, Tones.Gold], c => Svg.Line("M-24,66C-20,30 -8,0 0,0C8,0 20,30 24,66", c[0], 6) + Svg.Rect(-31, 62, 62, 48, c[0], 9)
            + Svg.Path("M-31,72C-31,64 -27,62 -21,62L21,62C27,62 31,64 31,72L29,86C14,93 -14,93 -29,86Z", Palette.Dark(c[0])) + Svg.Rect(-6, 82, 12, 14, c[1], 3)),
        new("sash", [Tones.Pink, Tones.Gold], c => Svg.Path("M-36,-28L-18,-30L42,52L34,68Z", c[0]) + Svg.Put(Svg.Path(Signs.Star, c[1]), 6, 16, .6)),
        new("swim-ring", [Tones.Pink, Tones.White], c => Ring("M-74,52C-74,30 74,30 74,52C74,84 -74,84 -74,52Z", c) + Svg.Path("M-44,46C-30,38 30,38 44,46C30,52 -30,52 -44,46Z", Palette.Dark(c[0]))),
        // Its wearer stands in its hole, before the far rim.
        new("swim-ring/worn", [Tones.Pink, Tones.White], c => Ring("M-74,52C-74,44 -62,39 -44,38L-44,46C-30,52 30,52 44,46L44,38C62,39 74,44 74,52C74,84 -74,84 -74,52Z", c)),
        new("life-vest", [Tones.Orange, Tones.White], c => Svg.Path("M-38,-30C-30,-36 -20,-36 -16,-30L-8,0L-6,62C-20,66 -36,66 -42,60C-46,30 -46,0 -38,-30ZM38,-30C30,-36 20,-36 16,-30L8,0L6,62C20,66 36,66 42,60C46,30 46,0 38,-30Z", c[0])
            + Svg.Line("M-40,16L-10,16M10,16L40,16M-40,40L40,40", c[1], 7))
    ];

    public static IEnumerable<FigurePart> Parts => All.Select(accessory => new FigurePart("accessory/" + accessory.Name, Field, accessory.Colours, accessory.Paint));

    static string Wings(string left, string colour, double opacity = 1) => Svg.Path(left, colour, opacity)
            + Svg.Put(Svg.Path(left, colour, opacity), 0, 0, mirrored: true);

    static string Ring(string outline, IReadOnlyList<string> colours) => Svg.Path(outline, colours[0])
            + Places.Shapes.Within(outline, Svg.Path("M-50,30L-26,30L-30,80L-57,80ZM50,30L26,30L30,80L57,80Z", colours[1]));

    /// <summary>Holds both wings together. A back hides it.</summary>
    static string Strap(string colour) => Svg.Rect(-13, -4, 26, 20, Palette.Dark(colour), 8);
}
