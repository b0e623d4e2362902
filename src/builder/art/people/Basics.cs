namespace Wrenfold.Builder.Art;

/// <summary>The pieces that most garments share.</summary>
public static class Basics
{
    public static string Shirt(this Tailor tailor, string colour, float sleeve = .46f, float hem = 1.06f, float ease = 2.5f, float scoop = .08f, string print = "") =>
        tailor.Trunk(.02f, hem, colour, ease, scoop: scoop) + print + tailor.Arms(0, sleeve, colour, ease + .5f);

    /// <summary>Trousers down to the end of the leg (1 is the ankle), with a turned-up rim if it has a colour.</summary>
    public static string Trousers(this Tailor tailor, string colour, float end = .94f, float ease = 2.5f, string? turned = null) =>
        tailor.Trunk(.86f, 1.2f, colour, ease) + tailor.Legs(0, end, colour, ease) + (turned == null ? "" : tailor.Legs(end - .08f, end, turned, ease + 1));

    public static string Cuffs(this Tailor tailor, string colour, float start = .86f, float end = .93f, float ease = 4) => tailor.Arms(start, end, colour, ease);

    public static string Collar(this Tailor tailor, string colour) => tailor.Patch(colour,
        (-.84f, -.03f, false), (-.62f, .13f, false), (0, .24f, false), (.62f, .13f, false), (.84f, -.03f, false), (.42f, 0, false), (0, .12f, false), (-.42f, 0, false));

    /// <summary>The two pointed wings of a shirt's or a jacket's collar.</summary>
    public static string Lapels(this Tailor tailor, string colour) => tailor.Patch(colour,
        (-.42f, 0, true), (0, .18f, true), (.42f, 0, true), (.5f, .08f, false), (.1f, .24f, false), (-.1f, .24f, false), (-.5f, .08f, false));

    /// <summary>What shows of the shirt in an open jacket.</summary>
    public static string Neckline(this Tailor tailor, string colour, float depth = .56f) => tailor.Patch(colour,
        (-.42f, .02f, true), (0, .06f, false), (.42f, .02f, true), (.04f, depth, true), (-.04f, depth, true));

    public static string Tie(this Tailor tailor, string colour, float length = .6f) =>
        tailor.Panel(colour, (-.13f, .08f), (.13f, .08f), (.07f, .17f), (.13f, length - .06f), (0, length + .04f), (-.13f, length - .06f), (-.07f, .17f));

    public static string Belt(this Tailor tailor, string colour, string buckle, float down = .92f, float ease = 4) =>
        tailor.Trunk(down, down + .08f, colour, ease) + tailor.Box(buckle, -.13f, down - .005f, .13f, down + .085f);

    /// <summary>Bands around the chest, from the shoulders to the hips.</summary>
    public static string Stripes(this Tailor tailor, string colour, int count, float width = .08f, float ease = 4) =>
        string.Concat(Enumerable.Range(0, count).Select(i => .22f + i * .8f / count).Select(top => tailor.Trunk(top, top + width, colour, ease)));

    /// <summary>Bands around both trouser legs.</summary>
    public static string Rings(this Tailor tailor, string colour, float width, float ease, params IEnumerable<float> tops) =>
        string.Concat(tops.Select(top => tailor.Legs(top, top + width, colour, ease)));

    /// <summary>Cords from button to button across the chest.</summary>
    public static string Braid(this Tailor tailor, string colour, params IEnumerable<float> heights) => string.Concat(heights.Select(down =>
        tailor.Box(colour, -.5f, down - .018f, .5f, down + .018f) + tailor.Dots(colour, 4, (-.5f, down), (.5f, down), (0, down))));

    /// <summary>Two rows of squares around the chest, as on the flag at the finish.</summary>
    public static string Chequers(this Tailor tailor, string colour, float down, float size) => string.Concat(
        from row in Enumerable.Range(0, 2) from column in Enumerable.Range(0, 5) let left = -1 + column * .4f + row * .2f
        select tailor.Box(colour, left, down + row * size, left + .2f, down + row * size + size));
}
