namespace Wrenfold.Builder.Art;

/// <summary>
/// Bare heads. All that belongs to a head is drawn in units of a hundredth of half its width, (0, 0) in its middle, so
/// one drawing fits every head through the scale of its anchor.
/// </summary>
public static class Heads
{
    /// <summary>Pixels in a unit, on a head 150 wide.</summary>
    public const float Unit = .75f;

    public static readonly Field Field = new(-135, -165, 135, 150);

    static FigurePart Of(Kind kind) => new(kind.Name + "/head", Field, [Tones.White], colours => Place(Skull(kind.Cheek, colours[0]) + Ear(-1, colours[0]) + Ear(1, colours[0])));

    /// <summary>Of cloth and without ears: two seams, and a wooden knob on top.</summary>
    static FigurePart Dummy(Kind kind) => new(kind.Name + "/dummy-head", Field, [Tones.Cloth, Tones.Wood], colours => Place(
        Svg.Rect(-9, -116, 18, 24, Palette.Dark(colours[1]), 6) + Svg.Oval(0, -120, 17, 15, colours[1]) + Skull(kind.Cheek, colours[0])
            + Svg.Line("M0,-98C22,-50 22,50 0,98M-96,0C-50,20 50,20 96,0", Palette.Dark(colours[0]), 4)));

    public static IEnumerable<FigurePart> Parts =>
    [
        .. Kind.All.Select(Of), .. Kind.All.Select(Dummy),
        new("hearing-aid", Field, [Tones.Red], colours => Place(
            Svg.Line("M94,-4C106,-12 122,0 118,22", colours[0], 10) + Svg.Line("M118,22Q114,32 104,26", Palette.Lite(colours[0], .3), 4)))
    ];

    /// <summary>From head units to pixels.</summary>
    public static string Place(string drawing) => Svg.Put(drawing, 0, 0, Unit);

    static string Skull(float cheek, string skin) =>
        Svg.Path(Svg.Text($"M0,-100C56,-100 98,-62 98,-2C98,{cheek} {cheek},100 0,100C{-cheek},100 -98,{cheek} -98,-2C-98,-62 -56,-100 0,-100Z"), skin);

    static string Ear(int side, string skin) =>
        Svg.Oval(side * 97, 20, 14, 20, skin) + Svg.Line(Svg.Text($"M{side * 99},10Q{side * 106},17 {side * 99},28"), Tones.Flush(skin, 1.6), 5);
}
