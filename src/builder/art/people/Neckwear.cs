/*
 * Builds figure parts for the neck from a table of names, default colours and drawing functions.
 * Layer puts the "neckwear/" folder before each name and passes the drawing on unscaled, so the
 * numbers here are used as they stand, unlike those in Headwear. Pieces joined later in an entry
 * are painted over earlier ones, which is how a pendant covers its ribbon. Entries ending in
 * "/hanging" are separate parts with their own outlines, so a change to a worn piece has to be
 * repeated there by hand.
 */
namespace Wrenfold.Builder.Art;

/// <summary>
/// What hangs around a neck, drawn for shoulders 46 wide on each side. (0, 0) is the throat. Some are drawn once more as they
/// hang from a hook at (0, 0).
/// </summary>
public static class Neckwear
{
    /// <summary>
    /// Has to hold the worn and the hanging drawings alike. The lowest strokes are the fringe of
    /// "scarf/hanging", which ends at y 79, and that scarf also reaches x 46 on the right.
    /// </summary>
    static readonly Field Field = new(-60, -40, 60, 90);

    /// <summary>
    /// The list is built anew at each read, and c follows the order of the colours beside the name.
    /// The flowers step through three colours, with the middle one ahead of the petals: flower 0 is
    /// pink with yellow, 1 yellow with white, 2 white with pink. In the boa even puffs keep the
    /// colour and odd ones are lighter; seven go round the neck, then three hang on each side. The
    /// hanging pearls sit on an oval round (0, 24), 16 wide and 25 high to each side: bead 0 is at
    /// y -1, bead 7 at 49, along the string beneath.
    /// </summary>
    public static IEnumerable<FigurePart> Parts =>
    [
        Layer("stethoscope", [Tones.Slate, Tones.Grey], c => Svg.Line("M-17,-2C-20,22 -12,34 -4,40C-2,52 8,58 14,52M17,-2C20,16 16,28 14,34", c[0], 4)
            + Svg.Oval(14, 48, 7, 7, c[1]) + Svg.Oval(14, 48, 3.5, 3.5, c[0])),
        Layer("kerchief", [Tones.Red], c => Svg.Path("M-24,-8C-10,4 10,4 24,-8C30,2 20,10 8,12L14,30L0,20L-14,30L-8,12C-20,10 -30,2 -24,-8Z", c[0])),
        Layer("scarf", [Tones.Orange, Tones.White], c => Svg.Path("M10,4L26,8L30,56L12,58Z", Palette.Dark(c[0]))
            + Svg.Path("M-30,-14C-16,-4 16,-4 30,-14C42,-4 38,12 26,15C10,20 -10,20 -26,15C-38,12 -42,-4 -30,-14Z", c[0]) + Svg.Line("M14,46L29,45", c[1], 4)),
        Layer("pearls", [Tones.White], c => string.Concat(
            new[] { (-19, 0), (-15, 7), (-8, 12), (0, 14), (8, 12), (15, 7), (19, 0) }.Select(place => Svg.Oval(place.Item1, place.Item2, 3.6, 3.6, c[0])))),
        Layer("gold-chain", [Tones.Gold], c => Svg.Line("M-18,-3C-14,22 14,22 18,-3", c[0], 4) + Svg.Put(Svg.Path(Signs.Heart, c[0]), 0, 24, .5)),
        Layer("bow-tie", [Tones.Red], c => Svg.Put(Svg.Path(Signs.Bow, c[0]) + Svg.Oval(0, 0, 5, 5, Palette.Dark(c[0])), 0, 9)),
        Layer("tie", [Tones.Blue, Tones.Yellow], c => Svg.Path("M-7,4L7,4L4,14L9,54L0,62L-9,54L-4,14Z", c[0]) + Svg.Line("M-5,28L5,34M-6,40L6,46", c[1], 3)),
        Layer("medal", [Tones.Blue, Tones.Gold], c => Svg.Line("M-17,-2L0,40L17,-2", c[0], 6) + Svg.Oval(0, 50, 14, 14, Palette.Dark(c[1]))
            + Svg.Oval(0, 50, 11, 11, c[1]) + Svg.Put(Svg.Path(Signs.Star, Tones.White), 0, 50, .45)),
        Layer("whistle", [Tones.Ink, Tones.Red], c => Svg.Line("M-17,-2L0,34L17,-2", c[0], 3)
            + Svg.Path("M-4,32L16,32L16,39L7,40C8,50 -8,52 -9,42C-9,36 -7,33 -4,32Z", c[1])),
        Layer("pass", [Tones.Teal, Tones.White], c => Svg.Line("M-17,-2L0,34L17,-2", c[0], 3.5) + Svg.Rect(-12, 32, 24, 30, c[1], 4)
            + Svg.Oval(0, 43, 5, 5, Tones.Orange) + Svg.Line("M-6,54L6,54", Tones.Slate, 3)),
        Layer("flowers", [Tones.Pink, Tones.Yellow, Tones.White], c => string.Concat(
            new[] { (-24, -2), (-20, 14), (-11, 27), (0, 33), (11, 27), (20, 14), (24, -2) }.Select((place, i) => Svg.Put(Svg.Path(Signs.Flower, c[i % 3])
            + Svg.Oval(0, 0, 4, 4, c[(i + 1) % 3]), place.Item1, place.Item2, .55)))),
        Layer("neck-pillow", [Tones.Violet], c => Svg.Path("M-34,-20C-46,-4 -36,22 -18,24C-8,24 -8,12 -16,4C-8,-4 8,-4 16,4C8,12 8,24 18,24C36,22 46,-4 34,-20C20,-12 -20,-12 -34,-20Z", c[0])),
        Layer("boa", [Tones.Pink], c => string.Concat(
            new[] { (-30, -8), (-26, 6), (-14, 12), (0, 14), (14, 12), (26, 6), (30, -8), (-30, 20), (-32, 34), (-30, 48), (30, 20), (32, 34), (30, 48) }.Select((place, i) => Svg.Oval(place.Item1, place.Item2, 10, 10, i % 2 == 0 ? c[0] : Palette.Lite(c[0], .3))))),
        Layer("bib", [Tones.White, Tones.Sky], c => Svg.Path("M-22,-6C-10,6 10,6 22,-6C34,4 34,40 24,50C12,56 -12,56 -24,50C-34,40 -34,4 -22,-6Z", c[1])
            + Svg.Path("M-19,0C-8,10 8,10 19,0C28,8 28,36 20,44C10,49 -10,49 -20,44C-28,36 -28,8 -19,0Z", c[0]) + Svg.Put(Svg.Path(Signs.Heart, Tones.Pink), 0, 28, .6)),
        // A loop with both ends below it looks as right on the floor as on a hook.
        Layer("scarf/hanging", [Tones.Orange, Tones.White], c => Svg.Line("M-33,62L-38,67M-27,68L-32,73M-21,74L-26,79", Palette.Dark(c[0]), 4)
            + Svg.Path("M10,41L22,48L-18,78L-36,58Z", Palette.Dark(c[0])) + Svg.Line("M-28,53L-11,72", c[1], 4) + Svg.Line("M40,58L46,61M36,65L42,68M32,72L38,75", c[0], 4)
            + Svg.Path("M0,-10C22,-10 33,4 33,20C33,33 27,41 17,48L2,40C11,34 16,29 16,21C16,12 10,6 0,6C-10,6 -16,12 -16,21C-16,30 -6,35 4,39L42,55L30,78L-8,59C-24,51 -33,39 -33,20C-33,4 -22,-10 0,-10Z", c[0])
            + Svg.Line("M35,52L23,74", c[1], 4)),
        Layer("pearls/hanging", [Tones.White], c => Svg.Line("M0,-1C21,-1 21,49 0,49C-21,49 -21,-1 0,-1", Palette.Dark(c[0]), 2) + string.Concat(
            Enumerable.Range(0, 14).Select(i => i * MathF.Tau / 14).Select(turn => Svg.Oval(16 * MathF.Sin(turn), 24 - 25 * MathF.Cos(turn), 4.4, 4.4, c[0])))),
        Layer("bow-tie/hanging", [Tones.Red], c => Svg.Line("M0,36C-16,18 -10,0 0,0C10,0 16,18 0,36", Palette.Dark(c[0]), 4)
            + Svg.Put(Svg.Path(Signs.Bow, c[0]) + Svg.Oval(0, 0, 5, 5, Palette.Dark(c[0])), 0, 38)),
        Layer("medal/hanging", [Tones.Blue, Tones.Gold], c => Svg.Line("M0,44C-18,20 -10,0 0,0C10,0 18,20 0,44", c[0], 6) + Svg.Oval(0, 56, 17, 17, Palette.Dark(c[1]))
            + Svg.Oval(0, 56, 13.5, 13.5, c[1]) + Svg.Put(Svg.Path(Signs.Star, Tones.White), 0, 56, .55))
    ];

    /// <summary>
    /// Callers give the name without its folder: "scarf" becomes "neckwear/scarf". The paint
    /// function goes to the part directly, with no Heads.Place around it, so a stroke written 4
    /// wide stays 4 wide before the figure itself is scaled.
    /// </summary>
    static FigurePart Layer(string name, string[] colours, Func<IReadOnlyList<string>, string> paint) => new("neckwear/" + name, Field, colours, paint);
}
