/*
 * Turns a table of names, default colours and small drawing functions into figure parts for the
 * face. Each entry goes through Layer, which hands the chosen colours to the drawing function and
 * scales the result from head units to pixels with Heads.Place. Both supplies mirrored pairs such
 * as lenses, and Cucumber is shared by two masks. Within an entry the order of the joined strings
 * is the order of painting, so frames, glass and highlights have to stay in sequence.
 */
namespace Wrenfold.Builder.Art;

/// <summary>Glasses and masks, in head units around the middle of the eye line.</summary>
public static class Headwear
{
    /// <summary>
    /// Bounds in pixels, since the drawing has already been scaled when it meets them. The strap of
    /// "glasses/diving" ends at 100 units, which is 75 pixels and well inside 120.
    /// </summary>
    static readonly Field Field = new(-120, -90, 120, 110);

    /// <summary>
    /// The bridge and the two short side arms shared by the round and square frames. The bridge
    /// starts at y -1 and its control point at -8 lifts the middle to -4.5. The arms start at x 70,
    /// where both frames end, so moving a lens means moving these too.
    /// </summary>
    const string Temples = "M-11,-1Q0,-8 11,-1M-70,-4L-83,-6M70,-4L83,-6";

    /// <summary>
    /// The list is built anew at each read. The place of a colour in the array is its index in c,
    /// so an entry that uses c[1] needs two colours; tones written straight into a drawing, such as
    /// white highlights, do not follow a recolouring. The folder before the slash matters, because
    /// PeopleSheet picks glasses and masks by it. "mask/hero" and "mask/clay" pass holes: true so
    /// that their inner outlines become openings for eyes and mouth.
    /// </summary>
    public static IEnumerable<FigurePart> Parts =>
    [
        Layer("glasses/round", [Tones.Violet], c => Svg.Ring(-40, 3, 28, c[0], 7) + Svg.Ring(40, 3, 28, c[0], 7) + Svg.Line(Temples, c[0], 6)),
        Layer("glasses/square", [Tones.Ink], c => Svg.Line("M-66,-18L-16,-18L-18,22L-60,22ZM66,-18L16,-18L18,22L60,22Z", c[0], 8) + Svg.Line(Temples, c[0], 6)),
        Layer("glasses/sun", [Tones.Ink, Tones.Orange], c => Both(side => Svg.Path(Svg.Text($"M{side * 10},-20L{side * 74},-20C{side * 76},10 {side * 64},30 {side * 42},30C{side * 20},30 {side * 10},10 {side * 10},-20Z"), c[0]))
            + Svg.Line("M-58,-8L-44,12M22,-8L36,12", Tones.White, 5, .5) + Svg.Line("M-12,-14L12,-14M-74,-14L-88,-12M74,-14L88,-12", c[1], 8)),
        Layer("glasses/heart", [Tones.Pink, Tones.Red], c => Both(side => Svg.Put(Svg.Path(Signs.Heart, c[0]), side * 40, 4, 2) + Svg.Put(Svg.Path(Signs.Heart, c[1]), side * 40, 4, 1.45))
            + Svg.Line("M-8,-6L8,-6M-78,-10L-88,-10M78,-10L88,-10", c[0], 7)),
        Layer("glasses/star", [Tones.Yellow, Tones.Orange], c => Both(side => Svg.Put(Svg.Path(Signs.Star, c[0]), side * 40, 0, 2.3) + Svg.Put(Svg.Path(Signs.Star, c[1]), side * 40, 0, 1.4))
            + Svg.Line("M-8,-8L8,-8M-76,-8L-88,-8M76,-8L88,-8", c[0], 7)),
        Layer("glasses/swimming", [Tones.Blue, Tones.Sky], c => Svg.Line("M-68,0L-98,-10M68,0L98,-10M-12,0L12,0", c[0], 9)
            + Both(side => Svg.Oval(side * 40, 2, 33, 25, c[0]) + Svg.Oval(side * 40, 2, 24, 17, c[1])
            + Svg.Line(Svg.Text($"M{side * 40 - 12},4L{side * 40 - 4},-6"), Tones.White, 5))),
        Layer("glasses/diving", [Tones.Yellow, Tones.Sky], c => Svg.Line("M-80,0L-100,-8M80,0L100,-8", Tones.Ink, 12)
            + Svg.Path("M-82,-28C-40,-42 40,-42 82,-28C92,0 84,36 60,38C36,38 24,30 0,30C-24,30 -36,38 -60,38C-84,36 -92,0 -82,-28Z", c[0])
            + Svg.Path("M-70,-18C-36,-30 36,-30 70,-18C76,2 70,24 56,26C36,26 22,18 0,18C-22,18 -36,26 -56,26C-70,24 -76,2 -70,-18Z", c[1], .6)
            + Svg.Line("M-54,4L-42,-14M-42,10L-32,-4", Tones.White, 5, .8) + Svg.Line("M98,-70L98,40C98,66 70,70 40,66", c[0], 12)),
        Layer("glasses/patch", [Tones.Ink], c => Svg.Line("M-98,-36L96,-12", c[0], 6) + Svg.Path("M10,-26L70,-18C74,12 58,32 40,32C20,30 8,4 10,-26Z", c[0])),

        Layer("mask/doctor", ["#A9DDF3"], c => Svg.Line("M-58,28L-92,6L-54,58M58,28L92,6L54,58", Tones.White, 4)
            + Svg.Path("M-62,24C-40,22 -20,12 0,12C20,12 40,22 62,24C66,66 36,84 0,84C-36,84 -66,66 -62,24Z", c[0])
            + Svg.Line("M-46,40Q0,48 46,40M-42,56Q0,64 42,56", Palette.Dark(c[0]), 4)),
        Layer("mask/hero", [Tones.Red], c => Svg.Path(
            "M-94,-14C-64,-44 -20,-34 0,-22C20,-34 64,-44 94,-14C90,22 62,34 40,32C20,30 12,16 0,16C-12,16 -20,30 -40,32C-62,34 -90,22 -94,-14ZM-40,-19C-54,-19 -62,-10 -62,1C-62,13 -54,21 -40,21C-26,21 -19,13 -19,1C-19,-10 -26,-19 -40,-19ZM40,-19C26,-19 19,-10 19,1C19,13 26,21 40,21C54,21 62,13 62,1C62,-10 54,-19 40,-19Z", c[0], holes: true)),
        Layer("mask/clown-nose", [Tones.Red], c => Svg.Oval(0, 20, 17, 16, c[0]) + Svg.Oval(-5, 14, 5, 4.5, Tones.White, .7)),
        Layer("mask/moustache", [Tones.Brown], c => Svg.Path("M0,32C-12,22 -36,24 -46,36C-54,42 -64,38 -66,30C-74,50 -50,60 -30,54C-16,52 -6,46 0,40C6,46 16,52 30,54C50,60 74,50 66,30C64,38 54,42 46,36C36,24 12,22 0,32Z", c[0])),
        Layer("mask/cat", [Tones.Ink, Tones.Pink], c => Svg.Path("M-10,14C-4,10 4,10 10,14C8,24 2,28 0,28C-2,28 -8,24 -10,14Z", c[1])
            + Svg.Line("M-34,26L-78,16M-34,34L-80,36M34,26L78,16M34,34L80,36", c[0], 4)),
        Layer("mask/oxygen", ["#CDEBF7", Tones.Green], c => Svg.Line("M-30,40L-94,10M30,40L94,10", c[1], 5)
            + Svg.Path("M0,8C16,8 34,34 36,56C38,84 20,92 0,92C-20,92 -38,84 -36,56C-34,34 -16,8 0,8Z", c[0], .85)
            + Svg.Line("M-20,52C-18,40 -12,28 -6,22", Tones.White, 5) + Svg.Rect(-12, 84, 24, 20, c[1], 6)),
        Layer("mask/cucumber", ["#8CCB5E"], c => Cucumber(c[0])),
        Layer("mask/clay", ["#B9DDB0", "#8CCB5E"], c => Svg.Path(
            "M-80,-34C-50,-62 50,-62 80,-34C92,14 66,74 0,76C-66,74 -92,14 -80,-34ZM-34,51C-34,63 -18,68 0,68C18,68 34,63 34,51C34,40 18,35 0,35C-18,35 -34,40 -34,51Z", c[0], holes: true)
            + Svg.Line("M-62,-30Q-40,-42 -18,-42M-69,30Q-63,46 -50,56", Tones.White, 6, .6) + Cucumber(c[1]))
    ];

    /// <summary>
    /// One slice over each eye. A dark oval of radius 24 lies under a pale one of 20, which leaves
    /// a rim 4 wide. The four seeds are strokes only 2 long, set 7 to either side of the slice's
    /// middle.
    /// </summary>
    static string Cucumber(string peel) => Both(side => Svg.Oval(side * 40, 2, 24, 24, Palette.Dark(peel)) + Svg.Oval(side * 40, 2, 20, 20, "#E2F5B8")
        + Svg.Line(Svg.Text($"M{side * 40 - 7},-6L{side * 40 - 7},-4M{side * 40 + 7},-6L{side * 40 + 7},-4M{side * 40 - 7},9L{side * 40 - 7},11M{side * 40 + 7},9L{side * 40 + 7},11"), peel, 4));

    /// <summary>
    /// Draws for side -1, then for 1. Only what the callback multiplies by side is mirrored: a
    /// highlight from side * 40 - 12 to side * 40 - 4 slants the same way on both lenses.
    /// </summary>
    static string Both(Func<int, string> draw) => draw(-1) + draw(1);

    /// <summary>
    /// Takes the full name with its folder, and is the one place where head units become pixels: a
    /// lens at x 40 lands at 30. Scaling inside an entry as well would shrink it twice.
    /// </summary>
    static FigurePart Layer(string name, string[] colours, Func<IReadOnlyList<string>, string> paint) => new(name, Field, colours, c => Heads.Place(paint(c)));
}
