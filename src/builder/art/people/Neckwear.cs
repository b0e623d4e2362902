namespace Wrenfold.Builder.Art;

/// <summary>What hangs around a neck, drawn for shoulders 46 wide on each side. (0, 0) is the throat.</summary>
public static class Neckwear
{
    private static readonly Field Field = new(-60, -40, 60, 90);

    public static IEnumerable<Part> Parts =>
    [
        Layer("stethoscope", [Tones.Slate, Tones.Grey], c => Svg.Line("M-17,-2C-20,22 -12,34 -4,40C-2,52 8,58 14,52M17,-2C20,16 16,28 14,34", c[0], 4)
            + Svg.Oval(14, 48, 7, 7, c[1]) + Svg.Oval(14, 48, 3.5, 3.5, c[0])),
        Layer("kerchief", [Tones.Red], c => Svg.Path("M-24,-8C-10,4 10,4 24,-8C30,2 20,10 8,12L14,30L0,20L-14,30L-8,12C-20,10 -30,2 -24,-8Z", c[0])),
        Layer("scarf", [Tones.Orange, Tones.White], c => Svg.Path("M10,4L26,8L30,56L12,58Z", Palette.Dark(c[0]))
            + Svg.Path("M-30,-14C-16,-4 16,-4 30,-14C42,-4 38,12 26,15C10,20 -10,20 -26,15C-38,12 -42,-4 -30,-14Z", c[0]) + Svg.Line("M14,46L29,45", c[1], 4)),
        Layer("pearls", [Tones.White], c => string.Concat(
            new[] { (-19, 0), (-15, 7), (-8, 12), (0, 14), (8, 12), (15, 7), (19, 0) }.Select(place => Svg.Oval(place.Item1, place.Item2, 3.6, 3.6, c[0]))))
    ];

    private static Part Layer(string name, string[] colours, Func<IReadOnlyList<string>, string> paint) => new("neckwear/" + name, Field, colours, paint);
}
