using static Wrenfold.Builder.Art.Palette;

namespace Wrenfold.Builder.Art;

/// <summary>A garment: its own colours, and how to sew it in these on any body. A long one falls over the shoes.</summary>
public sealed record Garment(string Name, IReadOnlyList<string> Colours, Func<Tailor, IReadOnlyList<string>, string> Sew, bool Long = false);

/// <summary>The wardrobe. Each garment is drawn for every size, standing, sitting and lying, and folded for the shelf.</summary>
public static class Outfits
{
    private static readonly Field Worn = new(-150, -150, 150, 210);
    private static readonly Field Folded = new(-60, -80, 60, 10);

    public static readonly IReadOnlyList<Garment> All =
    [
        new("underwear", ["#BFDDF6"], (t, c) => t.Trousers(Dark(c[0], .5), .2f, 1) + t.Trunk(.08f, .98f, c[0], 1, scoop: .1f)),
        new("tee", [Tones.Red, Tones.Blue, Tones.Yellow], (t, c) =>
            t.Trousers(c[1], turned: Lite(c[1], .4)) + t.Shirt(c[0], print: t.Badge(Signs.Star, c[2], .5f, 1.1f))),
        new("dress", [Tones.Teal, Tones.Yellow], (t, c) =>
            t.Skirt(.46f, c[1], 13) + t.Skirt(.4f, c[0], 12) + t.Shirt(c[0], .26f, .66f) + t.Trunk(.6f, .7f, c[1], 3)),
        new("pyjamas", ["#8FCBF5", Tones.Navy], (t, c) =>
            t.Trousers(c[0], .93f, 4, c[1]) + t.Shirt(c[0], .93f, 1.1f, 4) + t.Cuffs(c[1]) + t.Spots(Tones.White, 3.4f) + t.Seam(c[1], 0, .12f, 1.08f) + t.Lapels(c[1])),
        new("raincoat", [Tones.Yellow, Tones.Amber], (t, c) =>
            t.Trousers(Tones.Navy) + t.Skirt(.34f, c[0], 9) + t.Shirt(c[0], .93f, 1, 5) + t.Cuffs(c[1], ease: 6) + t.Seam(c[1], 0, .1f, 1.3f) + t.Collar(c[1])
            + t.Dots(Tones.White, 3.6f, (.2f, .34f), (.2f, .62f), (.2f, .9f)) + t.Box(c[1], -.85f, .92f, -.35f, .98f) + t.Box(c[1], .35f, .92f, .8f, .98f)),
        new("firefighter", [Tones.Navy, Tones.Yellow], (t, c) =>
            t.Trousers(c[0], .94f, 4) + t.Legs(.53f, .62f, c[1], 4.5f)
            + t.Skirt(.12f, c[0], 5) + t.Shirt(c[0], .93f, 1.06f, 5, print: t.Trunk(.62f, .74f, c[1], 5)) + t.Cuffs(c[1], .64f, .76f, 6)
            + t.Seam(Lite(c[0]), 0, .1f, 1.2f) + t.Box(Tones.Red, -.72f, .3f, -.25f, .44f) + t.Collar(Dark(c[0], 2))),
        new("doctor", [Tones.White, Tones.Teal], (t, c) =>
            t.Trousers(c[1]) + t.Skirt(.34f, c[0], 7) + t.Shirt(c[0], .93f, 1, 4) + t.Seam(Tones.Grey, 0, .5f, 1.36f) + t.Neckline(c[1])
            + t.Box(Tones.Grey, -.85f, .95f, -.3f, 1) + t.Box(Tones.Grey, .3f, .95f, .85f, 1) + t.Dots(Tones.Grey, 2.6f, (.14f, .7f), (.14f, .9f))),
        new("chef", [Tones.White, Tones.Slate], (t, c) =>
            t.Trousers(c[1]) + t.Skirt(.12f, c[0], 4) + t.Shirt(c[0], .93f, 1.05f, 4) + t.Cuffs(Tones.Grey, ease: 5) + t.Seam(Tones.Grey, .42f, .1f, 1.16f)
            + t.Dots(c[1], 3, from across in (float[])[-.12f, .26f] from down in (float[])[.34f, .54f, .74f, .94f] select (across, down))),
        new("princess", [Tones.Violet, Tones.Gold], (t, c) =>
            t.Skirt(.95f, c[1], 20) + t.Skirt(.9f, c[0], 19) + t.Skirt(.62f, Lite(c[0], .35), 8) + t.Shirt(c[0], 0, .66f, 2.5f, .13f)
            + t.Arms(0, .25f, Lite(c[0], .35), 4.5f) + t.Trunk(.58f, .67f, c[1], 3.5f) + t.Dots(c[1], 4, (0, .34f)), Long: true),
        new("romper", ["#FFB6C8", Tones.White], (t, c) =>
            t.Trousers(c[0], .97f, 3) + t.Feet("M-46,30C-56,-6 -44,-44 0,-44C40,-44 78,0 72,24C70,30 66,30 62,30Z", Dark(c[0], .5))
            + t.Shirt(c[0], .93f, 1.1f, 3) + t.Cuffs(c[1], .84f)
            + t.Patch(c[1], (0, .42f, false), (.56f, .66f, false), (.4f, .98f, false), (-.4f, .98f, false), (-.56f, .66f, false)) + t.Badge(Signs.Heart, Tones.Red, .74f, .8f)),
        new("dungarees", [Tones.Blue, Tones.Orange], (t, c) =>
            t.Shirt(c[1], .46f, 1, print: t.Trunk(.2f, .27f, Tones.White, 2.5f) + t.Trunk(.34f, .41f, Tones.White, 2.5f)) + t.Trousers(c[0], turned: Lite(c[0], .4))
            + t.Trunk(.44f, 1, c[0], 3, -.66f, .66f) + t.Seam(c[0], -.5f, .04f, .5f, 7) + t.Seam(c[0], .5f, .04f, .5f, 7)
            + t.Dots(Tones.Yellow, 3.4f, (-.5f, .5f), (.5f, .5f)) + t.Box(Dark(c[0]), -.32f, .58f, .32f, .76f)),
        new("hoodie", [Tones.Green, Tones.Slate], (t, c) =>
            t.Trousers(c[1]) + t.Shirt(c[0], .93f, 1.08f, 4) + t.Trunk(1, 1.1f, Dark(c[0]), 4) + t.Cuffs(Dark(c[0]), ease: 4.5f) + t.Collar(Dark(c[0]))
            + t.Patch(Dark(c[0]), (-.44f, .72f, true), (.44f, .72f, true), (.62f, .96f, true), (-.62f, .96f, true))
            + t.Seam(Tones.White, -.16f, .17f, .38f, 3) + t.Seam(Tones.White, .16f, .17f, .34f, 3)),
        new("cardigan", ["#C9577E", Tones.Cream, "#5F6FA8"], (t, c) =>
            t.Skirt(.62f, c[2], 6) + t.Shirt(c[1], 0, 1) + t.Trunk(.02f, 1.1f, c[0], 4, -1, -.3f) + t.Trunk(.02f, 1.1f, c[0], 4, .3f) + t.Arms(0, .93f, c[0], 4.5f)
            + t.Dots(Tones.Yellow, 3, (.42f, .4f), (.42f, .62f), (.42f, .84f)))
    ];

    public static IEnumerable<Part> Parts => All.SelectMany(garment => Size.All
        .SelectMany(size => Posture.All.Select(posture => new Part($"outfit/{garment.Name}/{size.Name}/{posture.Name}", Worn, garment.Colours, colours => garment.Sew(new(new(size, posture)), colours))))
        .Append(new($"outfit/{garment.Name}/folded", Folded, garment.Colours, colours => Fold(garment, colours))));

    /// <summary>The chest of the garment on top of two folds; it stands on (0, 0).</summary>
    private static string Fold(Garment garment, IReadOnlyList<string> colours)
    {
        const string Window = "<clipPath id=\"fold\"><rect x=\"-41\" y=\"-108\" width=\"82\" height=\"52\" rx=\"9\"/></clipPath>";
        var chest = garment.Sew(new(new(Size.Grown, Posture.Sitting)), colours);
        return Svg.Rect(-45, -17, 90, 17, Dark(colours[Math.Min(1, colours.Count - 1)]), 8) + Svg.Rect(-45, -30, 90, 18, Dark(colours[0]), 8)
            + Svg.Put(Window + $"<g clip-path=\"url(#fold)\">{Svg.Rect(-41, -108, 82, 52, colours[0])}{chest}</g>", 0, 33, 1.1);
    }
}
