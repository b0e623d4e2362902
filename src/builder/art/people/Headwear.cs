namespace Wrenfold.Builder.Art;

/// <summary>Hats, in head units. Most hide the hair above their brim.</summary>
public sealed record Hat(string Name, IReadOnlyList<string> Colours, Func<IReadOnlyList<string>, string> Paint, bool HidesHair = true);

/// <summary>What heads wear: hats, glasses and masks.</summary>
public static class Headwear
{
    private static readonly Field Field = new(-120, -180, 120, 110);

    public static readonly IReadOnlyList<Hat> Hats =
    [
        new("rain", [Tones.Yellow, Tones.Amber], c =>
            Svg.Path("M-94,-44C-98,-112 -52,-140 0,-140C52,-140 98,-112 94,-44Z", c[0])
            + Svg.Path("M-124,-22C-132,-50 -100,-60 -84,-60L84,-60C100,-60 132,-50 124,-22C90,-44 -90,-44 -124,-22Z", c[1])),
        new("helmet", [Tones.Red, Tones.Gold], c =>
            Svg.Path("M-98,-42C-102,-114 -56,-144 0,-144C56,-144 102,-114 98,-42Z", c[0])
            + Svg.Path("M-13,-148C-6,-152 6,-152 13,-148L16,-50L-16,-50Z", Palette.Dark(c[0]))
            + Svg.Path("M-126,-32C-122,-58 122,-58 126,-32C112,-22 -112,-22 -126,-32Z", Palette.Dark(c[0], 1.4))
            + Svg.Path("M0,-118C14,-108 26,-108 30,-108C32,-80 20,-64 0,-54C-20,-64 -32,-80 -30,-108C-26,-108 -14,-108 0,-118Z", c[1])
            + Svg.Path("M0,-100C8,-90 14,-84 12,-74C10,-66 -10,-66 -12,-74C-13,-82 -4,-84 0,-100Z", c[0])),
        new("toque", [Tones.White, Tones.Grey], c =>
            Svg.Path("M-94,-44L-88,-104C-134,-112 -124,-186 -72,-176C-54,-214 54,-214 72,-176C124,-186 134,-112 88,-104L94,-44Z", c[0])
            + Svg.Path("M-93,-78C-50,-70 50,-70 93,-78L97,-44C50,-34 -50,-34 -97,-44Z", c[1])
            + Svg.Path("M-40,-150C-36,-130 -34,-110 -34,-92L-40,-92C-42,-110 -44,-130 -46,-146ZM40,-150C36,-130 34,-110 34,-92L40,-92C42,-110 44,-130 46,-146Z", c[1])),
        new("crown", [Tones.Gold, Tones.Pink, Tones.Sky], c =>
            Svg.Path("M-62,-82L-74,-146L-38,-120L0,-160L38,-120L74,-146L62,-82C30,-72 -30,-72 -62,-82Z", c[0])
            + Svg.Path("M-66,-100C-30,-90 30,-90 66,-100L62,-82C30,-72 -30,-72 -62,-82Z", Palette.Dark(c[0]))
            + Svg.Path("M-74,-156a10,10 0 1 0 .1,0ZM0,-172a11,11 0 1 0 .1,0ZM74,-156a10,10 0 1 0 .1,0Z", c[0])
            + Svg.Path("M0,-122a11,12 0 1 0 .1,0Z", c[1]) + Svg.Path("M-36,-114a7,8 0 1 0 .1,0ZM36,-114a7,8 0 1 0 .1,0Z", c[2]), HidesHair: false),
        new("bobble", [Tones.Teal, Tones.White], c =>
            Svg.Path("M0,-186a27,27 0 1 0 .1,0Z", c[1])
            + Svg.Path("M-98,-50C-104,-116 -52,-142 0,-142C52,-142 104,-116 98,-50Z", c[0])
            + Svg.Path("M-96,-84C-50,-100 50,-100 96,-84L98,-66C50,-82 -50,-82 -98,-66Z", c[1])
            + Svg.Path("M-102,-66C-50,-82 50,-82 102,-66C108,-48 106,-36 100,-30C50,-46 -50,-46 -100,-30C-106,-36 -108,-48 -102,-66Z", Palette.Dark(c[0]))),
        new("cap", [Tones.Blue], c =>
            Svg.Path("M-98,-42C-102,-112 -54,-138 0,-138C54,-138 102,-112 98,-42Z", c[0])
            + Svg.Path("M-34,-132C-14,-140 14,-140 34,-132L40,-50L-40,-50Z", Palette.Lite(c[0], .3))
            + Svg.Path("M0,-148a12,8 0 1 0 .1,0ZM-90,-50C-74,-84 74,-84 90,-50C106,-26 96,-14 82,-20C44,-42 -44,-42 -82,-20C-96,-14 -106,-26 -90,-50Z", Palette.Dark(c[0], 1.4)))
    ];

    /// <summary>Glasses and masks hang at the eye line.</summary>
    public static IEnumerable<Part> Parts =>
    [
        .. Hats.Select(hat => new Part("hat/" + hat.Name, Field, hat.Colours, colours => Heads.Place(hat.Paint(colours)))),
        Layer("glasses/round", [Tones.Violet], c => Svg.Ring(-40, 3, 28, c[0], 7) + Svg.Ring(40, 3, 28, c[0], 7) + Svg.Line("M-11,-1Q0,-8 11,-1M-70,-4L-82,-6M70,-4L82,-6", c[0], 6)),
        Layer("mask/doctor", ["#A9DDF3"], c => Svg.Line("M-58,28L-92,6L-56,64M58,28L92,6L56,64", Tones.White, 4)
            + Svg.Path("M-62,24C-40,22 -20,12 0,12C20,12 40,22 62,24C66,74 36,96 0,96C-36,96 -66,74 -62,24Z", c[0]) + Svg.Line("M-46,44Q0,52 46,44M-42,62Q0,70 42,62", Palette.Dark(c[0]), 4))
    ];

    private static Part Layer(string name, string[] colours, Func<IReadOnlyList<string>, string> paint) => new(name, Field, colours, c => Heads.Place(paint(c)));
}
