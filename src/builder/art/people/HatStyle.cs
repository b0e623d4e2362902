/*
 * Paints hats as SVG and turns them into figure parts, one as worn and for some a second as they
 * lie. The recipes in All work in head units around the middle of the head. When Parts is
 * enumerated, Of wraps each recipe: Worn moves the middle of the crown to the origin, Sunk
 * flattens a soft hat, and Layer adds name, frame and the scaling by Heads.Place. Nothing is
 * painted until a part's Draw calls its Paint with colours. Figure hangs a hat at its head anchor
 * moved by Crown * Heads.Unit, which undoes the shift of Worn.
 */
namespace Wrenfold.Builder.Art;

/// <summary>A hat, in head units. Most hide the hair above their brim.</summary>
public sealed record HatStyle(string Name, IReadOnlyList<string> Colours, Func<IReadOnlyList<string>, string> Paint, bool HidesHair = true)
{
    /// <summary>Hats hang in the middle of their crown, so far above the middle of the head. So they stand on a shelf by their own foot.</summary>
    public const float Crown = -90;

    /// <summary>How it lies, when it does more than sink together.</summary>
    Func<IReadOnlyList<string>, string>? Lying { get; init; }

    /// <summary>
    /// One frame serves all hats, worn or lying. It is measured from the hanging point, after Worn
    /// and Heads.Place, so its numbers cannot be compared directly with those in the outlines. To
    /// check a new hat, add 90 to its y values and then apply the scale of Heads.Place. The stem of
    /// the cherry hat, for example, goes up to y = -226 and so stands 136 head units above the
    /// origin, while the veil hangs down to y = 138, which is 228 below it. Sideways nothing
    /// shifts.
    /// </summary>
    static readonly Field Field = new(-120, -115, 120, 180);

    /// <summary>
    /// Later shapes cover earlier ones, so the order within a recipe matters. Each c[i] needs an
    /// entry in the hat's own colour list, since Draw passes just as many as that list holds: a
    /// crown given one colour keeps its own second and third. Arcs such as "M0,-172a11,11 0 1 0
    /// .1,0Z" are circles hanging from their starting point; they end .1 aside because SVG drops an
    /// arc whose ends coincide. The flowers take turns through three colours: five blossoms get 0,
    /// 1, 2, 0, 1 and their middles 1, 2, 0, 1, 2.
    /// </summary>
    public static readonly IReadOnlyList<HatStyle> All =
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
            + Svg.Path("M0,-148a12,8 0 1 0 .1,0ZM-90,-50C-74,-84 74,-84 90,-50C106,-26 96,-14 82,-20C44,-42 -44,-42 -82,-20C-96,-14 -106,-26 -90,-50Z", Palette.Dark(c[0], 1.4))),
        Peaked("police", [Tones.Navy, Tones.Ink, Tones.Gold], Signs.Star),
        Peaked("pilot", [Tones.White, Tones.Navy, Tones.Gold], Signs.Wings),
        new("hard", [Tones.Yellow], c =>
            Svg.Path("M-98,-44C-102,-114 -56,-142 0,-142C56,-142 102,-114 98,-44Z", c[0])
            + Svg.Path("M-14,-147C-6,-151 6,-151 14,-147L17,-50L-17,-50Z", Palette.Lite(c[0], .4))
            + Svg.Line("M-50,-122C-60,-100 -62,-80 -62,-60M50,-122C60,-100 62,-80 62,-60", Palette.Dark(c[0]), 6)
            + Svg.Path("M-114,-36C-110,-58 110,-58 114,-36C106,-26 -106,-26 -114,-36Z", Palette.Dark(c[0]))),
        new("straw", ["#F4D58A", Tones.Red], c =>
            Svg.Path("M-146,-42C-126,-74 126,-74 146,-42C126,-16 -126,-16 -146,-42Z", Palette.Dark(c[0], .7))
            + Svg.Path("M-80,-52C-86,-132 -50,-146 0,-146C50,-146 86,-132 80,-52C40,-42 -40,-42 -80,-52Z", c[0])
            + Svg.Path("M-82,-76C-40,-64 40,-64 82,-76L80,-52C40,-41 -40,-41 -80,-52Z", c[1])),
        new("witch", [Tones.Ink, Tones.Violet, Tones.Gold], c =>
            Svg.Path("M-138,-40C-118,-70 118,-70 138,-40C118,-16 -118,-16 -138,-40Z", Palette.Lite(c[0], .14))
            + Svg.Path("M-86,-50C-74,-118 -38,-186 26,-220C44,-222 50,-206 36,-194C46,-150 74,-112 86,-50C36,-40 -36,-40 -86,-50Z", c[0])
            + Svg.Path("M-81,-76C-34,-64 34,-64 80,-76L87,-50C36,-39 -36,-39 -87,-50Z", c[1]) + Svg.Rect(-15, -71, 30, 26, c[2], 6) + Svg.Rect(-7, -64, 14, 12, c[1], 3)),
        new("pirate", [Tones.Ink, Tones.Gold, Tones.White], c =>
            Svg.Path("M-132,-40C-142,-92 -84,-116 -56,-120C-40,-158 40,-158 56,-120C84,-116 142,-92 132,-40C80,-66 -80,-66 -132,-40Z", c[0])
            + Svg.Line("M-126,-46C-130,-90 -84,-106 -52,-110C-34,-146 34,-146 52,-110C84,-106 130,-90 126,-46", c[1], 6)
            + Svg.Put(Svg.Path(Signs.Heart, c[2]), 0, -94, 1.1)),
        new("party", [Tones.Sky, Tones.Yellow, Tones.Pink], c =>
            Svg.Path("M-50,-84L-6,-186C-3,-192 3,-192 6,-186L50,-84C20,-74 -20,-74 -50,-84Z", c[0])
            + Svg.Line("M-34,-112C-12,-102 14,-104 36,-114M-22,-142C-8,-136 10,-136 23,-143", c[1], 9)
            + Svg.Put(Svg.Path(Signs.Pompon, c[2]), 0, -190), HidesHair: false),
        new("top", [Tones.Ink, Tones.Red], c =>
            Svg.Path("M-116,-44C-100,-66 100,-66 116,-44C100,-24 -100,-24 -116,-44Z", Palette.Lite(c[0], .14))
            + Svg.Path("M-86,-50C-84,-100 -86,-140 -92,-172C-44,-188 44,-188 92,-172C86,-140 84,-100 86,-50C42,-38 -42,-38 -86,-50Z", c[0])
            + Svg.Path("M-85,-78C-42,-66 42,-66 85,-78L86,-50C42,-37 -42,-37 -86,-50Z", c[1])),
        new("cowboy", [Tones.Brown, Tones.Cream], c =>
            Svg.Path("M-76,-50C-84,-120 -64,-156 -36,-152C-20,-150 -10,-140 0,-140C10,-140 20,-150 36,-152C64,-156 84,-120 76,-50Z", c[0])
            + Svg.Path("M-78,-80C-40,-68 40,-68 78,-80L78,-54C40,-42 -40,-42 -78,-54Z", c[1])
            + Svg.Path("M-150,-70C-120,-50 -80,-62 0,-62C80,-62 120,-50 150,-70C152,-34 80,-26 0,-26C-80,-26 -152,-34 -150,-70Z", Palette.Dark(c[0]))),
        new("beret", [Tones.Red], c =>
            Svg.Path("M-6,-150C-8,-162 8,-162 6,-150Z", Palette.Dark(c[0]))
            + Svg.Path("M-102,-54C-136,-108 -60,-150 20,-148C104,-146 142,-96 100,-52C50,-74 -50,-74 -102,-54Z", c[0])
            + Svg.Path("M-102,-54C-50,-76 50,-76 100,-52C98,-42 96,-40 92,-38C44,-58 -44,-58 -94,-40C-98,-44 -100,-48 -102,-54Z", Palette.Dark(c[0]))),
        new("bicycle", [Tones.Teal, Tones.Yellow], c =>
            Svg.Path("M-100,-40C-108,-112 -60,-144 0,-144C60,-144 108,-112 100,-40C50,-58 -50,-58 -100,-40Z", c[0])
            + Svg.Line("M0,-126L0,-84M-40,-120C-48,-108 -50,-96 -50,-80M40,-120C48,-108 50,-96 50,-80", Palette.Dark(c[0], 2), 14)
            + Svg.Line("M-96,-46C-50,-62 50,-62 96,-46", c[1], 8)),
        new("surgeon", ["#8FD6C4"], c =>
            Svg.Path("M-100,-40C-110,-112 -60,-140 0,-140C60,-140 110,-112 100,-40C50,-62 -50,-62 -100,-40Z", c[0])
            + Svg.Line("M-98,-46C-50,-68 50,-68 98,-46", Palette.Dark(c[0]), 9)),
        new("shower", [Tones.Sky, Tones.White], c =>
            Svg.Path("M-96,-44C-134,-70 -110,-126 -72,-132C-48,-162 48,-162 72,-132C110,-126 134,-70 96,-44C50,-62 -50,-62 -96,-44Z", c[0])
            + string.Concat(new[] { (-66, -100), (-20, -128), (28, -122), (70, -94), (-32, -86), (16, -84) }.Select(dot => Svg.Oval(dot.Item1, dot.Item2, 8, 8, c[1])))
            + Svg.Line("M-98,-42C-50,-60 50,-60 98,-42", Palette.Dark(c[0]), 10)),
        new("graduation", [Tones.Navy, Tones.Gold], c =>
            Svg.Path("M-90,-48L-84,-100L84,-100L90,-48C44,-64 -44,-64 -90,-48Z", Palette.Dark(c[0]))
            + Svg.Path("M-8,-150C-3,-152 3,-152 8,-150L126,-112C134,-108 134,-104 126,-100L8,-70C3,-68 -3,-68 -8,-70L-126,-100C-134,-104 -134,-108 -126,-112Z", c[0])
            + Svg.Line("M0,-110L96,-96L98,-56", c[1], 5) + Svg.Rect(90, -62, 16, 24, c[1], 5)),
        new("holiday", [Tones.Red, Tones.White], c =>
            Svg.Path("M-94,-60C-96,-130 -30,-178 44,-160C100,-146 132,-96 126,-50C110,-52 100,-84 84,-96C92,-84 94,-72 94,-60Z", c[0]) + Svg.Oval(124, -40, 20, 20, c[1])
            + Svg.Line("M-84,-56C-40,-70 40,-70 84,-56", c[1], 34)),
        new("ghost", [Tones.White], c =>
            Svg.Path("M0,-128C82,-128 116,-66 114,8C114,74 92,128 0,132C-92,128 -114,74 -114,8C-116,-66 -82,-128 0,-128ZM0,-74C-54,-74 -84,-38 -84,8C-84,60 -48,92 0,92C48,92 84,60 84,8C84,-38 54,-74 0,-74Z", c[0], holes: true))
        {
            Lying = c =>
                Svg.Path("M-114,52C-126,36 -106,26 -104,2C-102,-54 -56,-88 0,-90C56,-88 102,-54 104,2C106,26 126,36 114,52C80,60 -80,60 -114,52Z", c[0])
                + Svg.Path("M0,-52C-46,-52 -74,-26 -74,2C-74,28 -44,38 0,38C44,38 74,28 74,2C74,-26 46,-52 0,-52Z", Palette.Dark(c[0]))
                + Svg.Path("M0,-52C-46,-52 -74,-26 -74,2C-74,8 -72,13 -69,17C-62,-10 -36,-28 0,-28C36,-28 62,-10 69,17C72,13 74,8 74,2C74,-26 46,-52 0,-52Z", Palette.Dark(c[0], 2))
                + Svg.Line("M-84,36C-70,46 -50,49 -30,50M84,36C70,46 50,49 30,50", Palette.Dark(c[0], .6), 6)
        },
        new("astronaut", [Tones.White, Tones.White], c =>
            Svg.Oval(0, -10, 138, 138, c[1], .12) + Svg.Ring(0, -10, 138, c[0], 14) + Svg.Line("M-104,-56C-92,-86 -70,-104 -44,-114", Tones.White, 10, .8)
            + Svg.Rect(-70, 112, 140, 26, c[0], 13), HidesHair: false),
        new("headphones", [Tones.Pink, Tones.Slate], c =>
            Svg.Line("M-106,6C-116,-76 -68,-110 0,-110C68,-110 116,-76 106,6", c[1], 12) + Svg.Rect(-126, -14, 32, 58, c[0], 15)
            + Svg.Rect(94, -14, 32, 58, c[0], 15), HidesHair: false),
        new("cat-ears", [Tones.Ink, Tones.Pink], c =>
            Svg.Line("M-88,-52C-74,-90 -40,-103 0,-103C40,-103 74,-90 88,-52", c[0], 9)
            + Ears("M-82,-74C-98,-112 -98,-140 -90,-152C-72,-150 -44,-128 -32,-100Z", c[0])
            + Ears("M-80,-90C-86,-112 -86,-126 -82,-134C-70,-130 -56,-118 -48,-108Z", c[1]), HidesHair: false),
        new("rabbit-ears", [Tones.White, Tones.Pink], c =>
            Svg.Line("M-88,-52C-74,-90 -40,-103 0,-103C40,-103 74,-90 88,-52", c[0], 9)
            + Ears("M-62,-88C-92,-150 -84,-214 -58,-216C-32,-216 -18,-156 -26,-98Z", c[0])
            + Ears("M-54,-112C-70,-150 -68,-194 -56,-196C-42,-196 -36,-152 -38,-114Z", c[1]), HidesHair: false),
        new("flowers", [Tones.Pink, Tones.Yellow, Tones.White], c =>
            Svg.Line("M-92,-50C-70,-88 -36,-100 0,-100C36,-100 70,-88 92,-50", Tones.Green, 10)
            + string.Concat(new[] { (-88, -54), (-56, -86), (-8, -100), (42, -94), (80, -66) }.Select((place, i) => Svg.Put(Svg.Path(Signs.Flower, c[i % 3])
            + Svg.Oval(0, 0, 5, 5, c[(i + 1) % 3]), place.Item1, place.Item2, 1.2))), HidesHair: false),
        new("bow", [Tones.Red], c => Svg.Put(Svg.Path(Signs.Bow, c[0]) + Svg.Oval(0, 0, 7, 7, Palette.Dark(c[0])), 46, -98, 2.1, 18), HidesHair: false),
        new("tiara", ["#DDE6F5", Tones.Sky], c =>
            Svg.Path("M-64,-78C-60,-96 -48,-100 -40,-100C-34,-120 -18,-126 0,-146C18,-126 34,-120 40,-100C48,-100 60,-96 64,-78C30,-92 -30,-92 -64,-78Z", c[0])
            + Svg.Oval(0, -112, 8, 10, c[1]) + Svg.Oval(-36, -94, 5, 6, c[1]) + Svg.Oval(36, -94, 5, 6, c[1]), HidesHair: false),
        new("bandage", [Tones.White, Tones.Red], c =>
            Svg.Path("M-99,-24C-102,-50 -96,-70 -88,-82C-40,-98 40,-98 88,-82C96,-70 102,-50 99,-24C50,-46 -50,-46 -99,-24Z", c[0])
            + Svg.Line("M-92,-56C-40,-78 40,-74 95,-50", Tones.Grey, 4) + Svg.Put(Svg.Path(Signs.Heart, c[1]), 46, -70, .8), HidesHair: false),
        new("dinosaur", [Tones.Green, Tones.Orange, Tones.White], c =>
            Svg.Path("M-30,-132L-14,-170L8,-140ZM4,-140L28,-172L42,-130ZM38,-130L68,-150L70,-110Z", c[1])
            + Svg.Path("M0,-140C84,-140 120,-70 116,8C112,74 80,124 0,128C-80,124 -112,74 -116,8C-120,-70 -84,-140 0,-140ZM0,-62C-54,-62 -84,-34 -84,8C-84,60 -48,92 0,92C48,92 84,60 84,8C84,-34 54,-62 0,-62Z", c[0], holes: true)
            + Svg.Path("M-58,-58L-46,-40L-32,-62ZM-26,-63L-12,-44L0,-64ZM4,-64L16,-44L28,-63ZM34,-61L48,-40L58,-58Z", c[2])
            + Svg.Oval(-46, -100, 13, 13, c[2]) + Svg.Oval(46, -100, 13, 13, c[2]) + Svg.Oval(-44, -98, 6, 7, Tones.Ink) + Svg.Oval(44, -98, 6, 7, Tones.Ink)),
        new("fin", ["#7FE0C8", Tones.Teal, Tones.Gold], c =>
            Svg.Path("M0,-150C-30,-176 -84,-168 -86,-222C-56,-236 -20,-228 0,-206C20,-228 56,-236 86,-222C84,-168 30,-176 0,-150Z", c[0])
            + Svg.Path("M-70,-84C-50,-112 -22,-126 -15,-170L15,-170C22,-126 50,-112 70,-84C30,-74 -30,-74 -70,-84Z", c[1]) + Svg.Put(Svg.Path(Signs.Star, c[2]), 0, -102, 1.1), HidesHair: false),
        new("knight", ["#B9C3D9", Tones.Red], c =>
            Svg.Path("M-4,-136C-10,-180 40,-206 92,-190C74,-184 76,-172 84,-162C64,-168 50,-160 54,-146C40,-152 16,-150 4,-134Z", c[1])
            + Svg.Path("M0,-138C76,-138 112,-80 112,0C112,40 104,70 92,90L66,70C80,50 84,20 84,-6L84,-30L-84,-30L-84,-6C-84,20 -80,50 -66,70L-92,90C-104,70 -112,40 -112,0C-112,-80 -76,-138 0,-138Z", c[0])
            + Svg.Path("M-116,-30C-110,-52 110,-52 116,-30C112,-18 -112,-18 -116,-30Z", Palette.Dark(c[0])) + Svg.Line("M-60,-84L60,-84", Palette.Dark(c[0]), 7)),
        new("nightcap", [Tones.Sky, Tones.White], c =>
            Svg.Path("M-92,-60C-90,-126 -30,-172 40,-150C96,-134 136,-80 134,-20C116,-32 104,-72 86,-92C92,-80 94,-70 94,-60Z", c[0]) + Svg.Line("M-34,-134C-20,-110 -16,-90 -16,-72M26,-148C44,-122 50,-96 50,-72", c[1], 9)
            + Svg.Oval(130, -12, 17, 17, c[1]) + Svg.Line("M-86,-54C-40,-70 40,-70 86,-54", c[1], 24)),
        new("pillbox", [Tones.Red, Tones.Gold], c =>
            Svg.Path("M-62,-84L-58,-138C-20,-152 20,-152 58,-138L62,-84C24,-70 -24,-70 -62,-84Z", c[0])
            + Svg.Path("M-61,-100C-24,-86 24,-86 61,-100L62,-84C24,-70 -24,-70 -62,-84Z", c[1])
            + Svg.Oval(0, -148, 10, 8, c[1]) + Svg.Line("M-58,-138C-20,-126 20,-126 58,-138", Palette.Dark(c[0]), 5), HidesHair: false),
        new("trilby", ["#B98552", Tones.Brown], c =>
            Svg.Path("M-92,-48C-98,-124 -66,-152 -32,-148C-14,-138 14,-138 32,-148C66,-152 98,-124 92,-48C50,-48 -50,-48 -92,-48Z", c[0])
            + Svg.Path("M-94,-78C-50,-92 50,-92 94,-78L93,-50C50,-62 -50,-62 -93,-50Z", c[1])
            + Svg.Path("M-130,-38C-122,-58 -60,-66 0,-66C60,-66 122,-58 130,-38C90,-26 50,-42 0,-42C-50,-42 -90,-26 -130,-38Z", Palette.Dark(c[0]))),
        new("boater", ["#F4D58A", Tones.Red, Tones.White], c =>
            Svg.Path("M-84,-52L-84,-118C-40,-134 40,-134 84,-118L84,-52C40,-40 -40,-40 -84,-52Z", c[0])
            + Svg.Path("M-84,-92C-40,-78 40,-78 84,-92L84,-56C40,-42 -40,-42 -84,-56Z", c[1])
            + Svg.Line("M-84,-72C-40,-58 40,-58 84,-72", c[2], 7) + Svg.Path("M-136,-42C-120,-62 120,-62 136,-42C120,-22 -120,-22 -136,-42Z", Palette.Dark(c[0], .7))),
        new("turban", [Tones.White, Tones.Sky], c =>
            Svg.Path("M-104,-32C-124,-106 -76,-160 -6,-168C66,-174 122,-112 104,-32C60,-60 -60,-60 -104,-32Z", c[0])
            + Svg.Path("M-100,-42C-72,-110 0,-142 62,-152C22,-120 -30,-90 -54,-54ZM104,-34C90,-60 42,-66 8,-62C42,-92 90,-94 106,-70Z", Palette.Lite(c[1], .6))),
        new("racing", [Tones.Red, Tones.White, Tones.Ink], Racing)
        {
            Lying = c => Svg.Put(
                Svg.Path("M-90,-44L90,-44C96,16 94,46 84,66C40,78 -40,78 -84,66C-94,46 -96,16 -90,-44Z", Palette.Dark(c[0], 3))
                + Svg.Path("M-90,-44L90,-44L88,-16C50,-4 -50,-4 -88,-16Z", Palette.Dark(c[0], 4))
                + Svg.Line("M-76,58C-38,68 38,68 76,58", Palette.Dark(c[0], 1.6), 12) + Racing(c), 0, -Crown)
        },
        new("diver", ["#D9824A", "#CFEAFD", "#F0C878"], c =>
            Svg.Rect(-24, -166, 48, 26, c[2], 9)
            + Svg.Path("M0,-150C90,-150 142,-90 142,-4C142,60 116,108 86,132L-86,132C-116,108 -142,60 -142,-4C-142,-90 -90,-150 0,-150ZM0,-84C-58,-84 -94,-44 -94,10C-94,64 -58,100 0,100C58,100 94,64 94,10C94,-44 58,-84 0,-84Z", c[0], holes: true)
            + Svg.Path("M-92,112C-40,128 40,128 92,112L98,130C40,147 -40,147 -98,130Z", Palette.Dark(c[0])) + Svg.Oval(0, 8, 96, 94, c[1], .16) + Svg.Ring(0, 8, 98, c[2], 15)
            + string.Concat(Enumerable.Range(0, 8).Select(i => (i + .5f) * MathF.Tau / 8).Select(turn => Svg.Oval(98 * MathF.Sin(turn), 8 - 98 * MathF.Cos(turn), 5.5, 5.5, Palette.Dark(c[2]))))
            + Svg.Line("M-66,-28C-56,-46 -42,-56 -26,-62", Tones.White, 9, .8)),
        new("feelers", [Tones.Ink, Tones.Yellow], c =>
            Svg.Line("M-88,-52C-74,-90 -40,-103 0,-103C40,-103 74,-90 88,-52", c[0], 9) + Svg.Line("M-34,-99C-40,-138 -52,-156 -68,-166M34,-99C40,-138 52,-156 68,-166", c[0], 8)
            + Svg.Oval(-72, -172, 17, 17, c[1]) + Svg.Oval(72, -172, 17, 17, c[1]) + Svg.Oval(-77, -178, 5, 5, Tones.White, .7)
            + Svg.Oval(67, -178, 5, 5, Tones.White, .7), HidesHair: false),
        new("colander", ["#C3CEE4", Tones.Red], c =>
            Svg.Line("M-100,-62C-136,-84 -140,-34 -104,-40M100,-62C136,-84 140,-34 104,-40", c[1], 11)
            + Svg.Path("M-102,-40C-110,-118 -60,-146 0,-146C60,-146 110,-118 102,-40C50,-54 -50,-54 -102,-40Z", c[0])
            + string.Concat(new[] { (-66, -84), (-34, -108), (0, -118), (34, -108), (66, -84), (-34, -78), (0, -87), (34, -78) }.Select(hole => Svg.Oval(hole.Item1, hole.Item2, 8, 8, Palette.Dark(c[0], 3))))
            + Svg.Line("M-78,-106C-64,-124 -46,-132 -28,-135", Tones.White, 8, .8) + Svg.Line("M-104,-42C-50,-58 50,-58 104,-42", Palette.Dark(c[0]), 13)),
        new("stalk", [Tones.Orange, Tones.Green], c =>
            Svg.Path("M-100,-44C-118,-104 -66,-138 0,-138C66,-138 118,-104 100,-44C50,-62 -50,-62 -100,-44Z", c[0])
            + Svg.Path("M-38,-52C-54,-100 -30,-134 0,-138C30,-134 54,-100 38,-52C12,-58 -12,-58 -38,-52Z", Palette.Lite(c[0], .2))
            + Svg.Path("M-13,-130C-10,-152 -22,-168 -6,-178C6,-184 14,-176 12,-166C10,-154 13,-142 15,-130C6,-122 -6,-122 -13,-130Z", c[1])
            + Svg.Path("M12,-140C30,-170 66,-170 78,-150C62,-132 34,-128 12,-140Z", Palette.Lite(c[1], .2))),
        new("cherry", [Tones.Pink, Tones.Red, Tones.Yellow], c =>
            Svg.Line("M4,-196C8,-214 20,-224 34,-226", Tones.Green, 6) + Svg.Oval(0, -178, 23, 22, c[1]) + Svg.Oval(-8, -186, 6, 5, Tones.White, .7)
            + Svg.Path("M-52,-126C-58,-152 -28,-166 0,-166C28,-166 58,-152 52,-126Z", c[0])
            + Svg.Path("M-82,-92C-92,-126 -48,-138 0,-138C48,-138 92,-126 82,-92Z", Palette.Lite(c[0], .25))
            + Svg.Path("M-102,-44C-122,-92 -60,-108 0,-108C60,-108 122,-92 102,-44C50,-62 -50,-62 -102,-44Z", c[0])
            + Svg.Line("M-56,-76L-46,-70M-6,-84L6,-84M44,-72L54,-78M-30,-118L-22,-114M24,-116L33,-119", c[2], 7)),
        new("cow", [Tones.White, Tones.Brown, Tones.Pink], c =>
            Ears("M-88,-70C-122,-98 -152,-84 -152,-66C-146,-42 -116,-36 -90,-48Z", c[1]) + Ears("M-96,-64C-118,-80 -136,-76 -138,-66C-132,-54 -114,-50 -96,-54Z", c[2])
            + Svg.Path("M-100,-42C-108,-112 -60,-136 0,-136C60,-136 108,-112 100,-42C50,-60 -50,-60 -100,-42Z", c[0])
            + Svg.Path("M10,-136C58,-134 96,-116 102,-72C78,-64 66,-90 44,-92C20,-94 4,-112 10,-136Z", c[1])
            + Ears("M-66,-112C-88,-126 -90,-152 -80,-168C-68,-160 -48,-144 -38,-124Z", Tones.Wood)),
        new("veil", [Tones.White, Tones.Pink], c =>
            Svg.Path("M0,-130C88,-130 128,-68 130,6C134,60 146,96 139,138C116,147 104,122 99,84C104,40 106,-30 88,-62C64,-96 34,-108 0,-108C-34,-108 -64,-96 -88,-62C-106,-30 -104,40 -99,84C-104,122 -116,147 -139,138C-146,96 -134,60 -130,6C-128,-68 -88,-130 0,-130Z", c[0], .85)
            + Svg.Line("M-114,0C-113,56 -124,96 -122,126M114,0C113,56 124,96 122,126", Tones.Grey, 3.5)
            + Svg.Line("M-88,-62C-64,-94 -34,-106 0,-106C34,-106 64,-94 88,-62", c[0], 12)
            + string.Concat(new[] { (-76, -74), (-42, -98), (0, -108), (42, -98), (76, -74) }.Select((place, i) => Svg.Put(Svg.Path(Signs.Flower, i % 2 == 0 ? c[1] : c[0]) + Svg.Oval(0, 0, 5, 5, Tones.Yellow), place.Item1, place.Item2, 1.15))), HidesHair: false)
    ];

    /// <summary>
    /// Shared by the worn helmet and its lying form, which paints a dark inside first and then this
    /// on top. The shell is one arch: its outline runs down to y = 74 at both sides and returns on
    /// the inner side up to y = -40, so the face, or that dark inside, shows between without a
    /// cut-out. The visor, in the third colour, is painted after the stripe and covers its lower
    /// end. It dips to about y = -41 in the middle, just above the opening, and so stays clear of
    /// the face. Changing the opening means changing the dark shape in Lying too.
    /// </summary>
    static string Racing(IReadOnlyList<string> c) =>
        Svg.Path("M0,-146C78,-146 114,-92 112,-10C112,30 106,58 96,74L74,58C84,40 88,16 86,-16L84,-40L-84,-40L-86,-16C-88,16 -84,40 -74,58L-96,74C-106,58 -112,30 -112,-10C-114,-92 -78,-146 0,-146Z", c[0])
        + Svg.Path("M-17,-145C-6,-147 6,-147 17,-145L22,-84L-22,-84Z", c[1]) + Svg.Path("M-108,-52C-104,-96 104,-96 108,-52C104,-38 -104,-38 -108,-52Z", c[2])
        + Svg.Line("M-78,-62C-66,-72 -48,-75 -34,-76", Palette.Lite(c[2], .5), 8);

    /// <summary>Turned this far, a nightcap lies on its brim and its bobble, not on the bobble alone.</summary>
    const double TipOnFloor = -13;

    /// <summary>The soft ones also as they lie: sunk together.</summary>
    public static IEnumerable<FigurePart> Parts => All.SelectMany(Of);

    /// <summary>
    /// Gives one or two parts, the worn one first. The branches exclude each other, so no hat gets
    /// two lying layers: "rain" gives a worn layer and "hat/rain/lying", "ghost" gives its own
    /// lying drawing, and "cap" gives just the worn layer. As an iterator it runs while Parts is
    /// being enumerated, and each new enumeration builds new parts from the same entries of All.
    /// The local functions below capture the hat, so a part keeps its recipe and can be drawn at
    /// any later time, and repeatedly with other colours.
    /// </summary>
    static IEnumerable<FigurePart> Of(HatStyle hat)
    {
        // This layer exists for every entry of All, whereas a lying one is optional, so code that
        // looks for "/lying" has to reckon with hats that have none, such as "top" or "straw".
        // Worn is handed over as a function and not called here; it runs when the part is drawn,
        // with the full list of colours that Draw has put together.
        yield return Layer("", Worn);
        // A hat's own lying drawing comes before the names, and gets neither Worn nor Sunk. The
        // others are chosen by their literal names, so renaming one in All silently loses its
        // lying layer. The nightcap is turned about the crown before it sinks. Worn, its bobble is
        // centred at (130, 78) with radius 17 and reaches down to 95, far below the brim. Turned
        // by -13 degrees, the centre rises to about y = 47 and the bobble's lower edge to 64,
        // while the left end of the brim drops from 36 to about 54, so both come to rest nearly
        // level.
        if (hat.Lying != null) yield return Layer("/lying", hat.Lying);
        else if (hat.Name is "rain" or "toque" or "bobble") yield return Layer("/lying", colours => Sunk(Worn(colours)));
        else if (hat.Name == "nightcap") yield return Layer("/lying", colours => Sunk(Svg.Put(Worn(colours), -18, 0, 1, TipOnFloor)));

        // Crown is negative, so this moves the drawing down by 90: the middle of the crown at y =
        // -90 comes to 0, and the lowest edge of the rain hat goes from -22 to 68. It has to
        // happen exactly once, before Sunk or Heads.Place, because the distance is in head units.
        // The lying drawings that hats bring themselves do not pass through here. The ghost's is
        // therefore written around the hanging point from the start, while the racing helmet's,
        // which reuses head coordinates, makes the same move itself.
        string Worn(IReadOnlyList<string> colours) => Svg.Put(hat.Paint(colours), 0, -Crown);

        // Takes a drawing that Worn has already moved. A point (x, y) goes to (1.05 * x, .7 * y +
        // 15), so the hat gets a little wider and much flatter. The height y = 50, near the brim,
        // stays where it is: 50 * .7 + 15 = 50. What lies above it comes down, as the top of the
        // rain hat does from -50 to -20, and what lies below rises slightly, as its lowest edge
        // does from 68 to 62.6. The 15 thus keeps the hat resting near its old foot; changing the
        // .7 alone would lift or lower it.
        static string Sunk(string drawing) => Svg.Stretch(drawing, 0, 15, 1.05, .7);

        // Joins name and state into the key of the part, such as "hat/rain/lying". Both layers of
        // a hat get the same colour list, so one choice of colours fits it worn and lying, and a
        // lying painter may use no index beyond that list. Heads.Place comes last, around whatever
        // the painter returns, so that the distances in Worn and Sunk and in the recipes can all
        // stay in head units. A painter that called it too would be scaled twice.
        FigurePart Layer(string state, Func<IReadOnlyList<string>, string> paint) => new("hat/" + hat.Name + state, Field, hat.Colours, colours => Heads.Place(paint(colours)));
    }

    /// <summary>
    /// Builds the common form of the police and pilot hats, which differ in name, colours and
    /// badge. It needs three colours: the first for the top and, darkened, for the band, the second
    /// for the peak and the third for the sign. The order of painting closes the seams: the band
    /// starts above the lower edge of the top, at about y = -94 against -89 in the middle, and the
    /// peak starts above the lower edge of the band. The sign comes last, centred at y = -108 and
    /// enlarged by 1.2, so it lies over both top and band. HidesHair keeps its default, true.
    /// </summary>
    static HatStyle Peaked(string name, string[] colours, string sign) => new(name, colours, c =>
        Svg.Path("M-116,-106C-104,-156 104,-156 116,-106C104,-84 -104,-84 -116,-106Z", c[0])
            + Svg.Path("M-96,-102C-50,-92 50,-92 96,-102L93,-52C50,-66 -50,-66 -93,-52Z", Palette.Dark(c[0]))
        + Svg.Path("M-90,-58C-60,-76 60,-76 90,-58C98,-36 60,-28 0,-28C-60,-28 -98,-36 -90,-58Z", c[1]) + Svg.Put(Svg.Path(sign, c[2]), 0, -108, 1.2));

    /// <summary>
    /// Takes the outline of the left ear in head units, with negative x, and adds its mirror image
    /// about the middle of the head: a corner at (-82, -74) appears again at (82, -74). Both get
    /// the same colour, so an ear with an inner side takes two calls, the outer one first, or the
    /// inner one would be covered. The cow uses it for its horns as well. There the place in the
    /// sum matters: its ears come before the cap, which hides their roots, and its horns after it.
    /// </summary>
    static string Ears(string left, string colour) => Svg.Path(left, colour) + Svg.Put(Svg.Path(left, colour), 0, 0, mirrored: true);
}
