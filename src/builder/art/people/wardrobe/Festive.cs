using static Wrenfold.Builder.Art.Palette;

namespace Wrenfold.Builder.Art;

/// <summary>Clothes for feasts, play and sport.</summary>
static class Festive
{
    public static readonly IReadOnlyList<Garment> All =
    [
        new("princess", [Tones.Violet, Tones.Gold], (t, c) =>
            t.Skirt(.95f, c[1], 20) + t.Skirt(.9f, c[0], 20) + t.Skirt(.62f, Lite(c[0], .35), 8) + t.Shirt(c[0], 0, .66f, 2.5f, .13f)
            + t.Arms(0, .25f, Lite(c[0], .35), 4.5f) + t.Trunk(.58f, .67f, c[1], 3.5f) + t.Dots(c[1], 4, (0, .34f)), Long: true),
        new("ballerina", ["#FF9EC0", Tones.White], (t, c) =>
            t.Legs(0, .95f, "#FFE3EC", 1) + t.Skirt(.24f, Dark(c[0], .6), 30) + t.Skirt(.19f, Lite(c[0], .45), 27) + t.Skirt(.13f, c[0], 20)
            + t.Trunk(.07f, .72f, c[0], 2.5f, scoop: .1f)
            + t.Seam(c[0], -.5f, .02f, .22f, 5) + t.Seam(c[0], .5f, .02f, .22f, 5) + t.Trunk(.62f, .68f, c[1], 3) + t.Dots(c[1], 3, (0, .34f), (0, .44f))),
        new("bride", [Tones.White, "#F3DDE9"], (t, c) =>
            t.Skirt(.97f, c[1], 28) + t.Skirt(.92f, c[0], 28) + t.Skirt(.6f, Mix(c[0], c[1], .5), 12) + t.Shirt(c[0], .9f, .68f, 2.5f, .12f, t.Trunk(.6f, .67f, c[1], 3.5f))
            + t.Dots(c[1], 3.2f, (-.34f, .34f), (0, .4f), (.34f, .34f), (0, .52f)), Long: true),
        new("tailcoat", [Tones.Ink, Tones.Ink, Tones.Red], (t, c) =>
            t.Trousers(c[1]) + t.Tails(.5f, c[2], 4) + t.Trousers(c[1], .8f, 1) + t.Shirt(c[0], .93f, 1.02f, 4) + t.Arms(.89f, .94f, Tones.White, 2.5f)
            + t.Panel(Tones.White, (-.42f, .02f), (.42f, .02f), (.3f, .92f), (-.3f, .92f)) + t.Panel(Lite(c[0], .16), (-.44f, .01f), (-.1f, .66f), (-.54f, .4f))
            + t.Panel(Lite(c[0], .16), (.44f, .01f), (.1f, .66f), (.54f, .4f))
            + t.Dots(c[0], 2.6f, (0, .44f), (0, .6f), (0, .76f)) + t.Badge(Signs.Bow, c[2], .14f)),
        new("superhero", [Tones.Blue, Tones.Red, Tones.Yellow], (t, c) =>
            t.Legs(0, .97f, c[0], 1.5f) + t.Shirt(c[0], .95f, 1, 1.5f, print: t.Trousers(c[1], .1f, 2) + t.Trunk(.7f, .89f, c[2], 3) + t.Box(c[1], -.16f, .7f, .16f, .89f))
            + t.Legs(.7f, .97f, c[1], 3) + t.Arms(.72f, .95f, c[1], 3)
            + t.Badge("M-21,-15L21,-15L24,-4L0,21L-24,-4Z", c[2], .42f) + t.Badge(Signs.Flash, c[1], .4f, .8f)),
        new("pirate", [Tones.Red, Tones.White, Tones.Ink], (t, c) =>
            t.Trousers(c[2], .62f, 4) + t.Shirt(c[1], .9f, .94f, 4, print: t.Stripes(c[0], 5)) + t.Arms(.3f, .4f, c[0], 4.5f) + t.Arms(.54f, .64f, c[0], 4.5f)
            + t.Trunk(.04f, 1.08f, c[2], 4.5f, -1, -.42f) + t.Trunk(.04f, 1.08f, c[2], 4.5f, .42f)
            + t.Trunk(.82f, .97f, c[0], 5) + t.Dots(Tones.Gold, 6, (0, .9f)) + t.Panel(c[0], (.5f, .94f), (.8f, .94f), (.92f, 1.3f), (.6f, 1.26f))),
        new("witch", [Tones.Violet, Tones.Ink, Tones.Orange], (t, c) =>
            t.Skirt(.84f, Dark(c[1]), 17) + t.Skirt(.8f, c[1], 17) + t.Shirt(c[1], .93f, .68f, 4, print: t.Belt(c[0], Tones.Gold, .62f)) + t.Cuffs(c[0], .8f, .94f, 7) + t.Collar(c[0])
            + t.Badge(Signs.Star, c[2], 1.1f, .7f, -.5f) + t.Badge(Signs.Moon, c[2], 1.3f, .8f, .5f) + t.Badge(Signs.Star, c[2], 1.56f, .6f, -.3f), Long: true),
        new("clown", [Tones.Yellow, Tones.Red, Tones.Sky], (t, c) =>
            t.Trousers(c[1], .9f, 9) + t.Legs(.83f, .9f, c[2], 10) + t.Shirt(c[0], .9f, 1.08f, 8) + t.Cuffs(c[2], .82f, .91f, 10) + t.Spots(c[2], 5)
            + t.Badge(Signs.Pompon, c[1], .4f, .5f) + t.Badge(Signs.Pompon, c[1], .64f, .5f) + t.Badge(Signs.Pompon, c[1], .88f, .5f)
            + t.Patch(Tones.White, (-1.1f, .02f, false), (-.8f, .16f, false), (-.4f, .13f, false), (0, .22f, false), (.4f, .13f, false), (.8f, .16f, false), (1.1f, .02f, false), (0, -.02f, false))),
        new("thief", [Tones.Ink, Tones.White], (t, c) =>
            t.Trousers(c[0]) + t.Shirt(c[1], .93f, 1.08f, 3.5f, print: t.Stripes(c[0], 5)) + t.Arms(.16f, .26f, c[0], 4) + t.Arms(.38f, .48f, c[0], 4)
            + t.Arms(.6f, .7f, c[0], 4) + t.Arms(.82f, .93f, c[0], 4)),
        new("ghost", [Tones.White, Tones.Grey], (t, c) =>
            t.Skirt(.8f, c[1], 13) + t.Skirt(.76f, c[0], 13) + t.Arms(0, .97f, c[0], 9) + t.Trunk(-.04f, .7f, c[0], 6) + t.Badge(Signs.Heart, Tones.Pink, .46f, .7f)),
        new("cave", ["#E39A4A", "#8A4F2A"], (t, c) =>
            t.Skirt(.34f, c[1], 9) + t.Skirt(.3f, c[0], 9) + t.Panel(c[0], (-.92f, .04f), (-.34f, .04f), (.96f, .42f), (.98f, .8f), (-.98f, .8f))
            + t.Dots(c[1], 5, (-.5f, .3f), (.2f, .5f), (-.4f, .62f), (.5f, .78f), (-.2f, .94f), (.7f, 1.06f), (-.7f, 1.08f)) + t.Trunk(.66f, .72f, c[1], 3.5f)),
        new("football", [Tones.Green, Tones.White, Tones.White], (t, c) =>
            t.Legs(.6f, .96f, c[0], 2) + t.Legs(.6f, .65f, c[2], 2.5f) + t.Trousers(c[1], .4f, 4)
            + t.Shirt(c[0], .5f, 1.08f, 3.5f, print: t.Trunk(.34f, .54f, c[2], 3.5f)) + t.Arms(.43f, .5f, c[2], 4.5f) + t.Lapels(c[2])),
        new("tracksuit", [Tones.Sky, Tones.Navy, Tones.White], (t, c) =>
            t.Trousers(c[1], ease: 3.5f, turned: c[2]) + t.Shirt(c[0], .93f, 1.08f, 4, print: t.Trunk(.3f, .4f, c[2], 4) + t.Trunk(1.01f, 1.08f, c[1], 4.5f)) + t.Arms(.3f, .4f, c[2], 4.5f)
            + t.Cuffs(c[1]) + t.Seam(c[1], 0, .1f, 1.04f, 3) + t.Collar(c[1])),
        new("judo", [Tones.White, Tones.Ink], (t, c) =>
            t.Trousers(c[0], .9f, 5) + t.Skirt(.16f, c[0], 5) + t.Shirt(c[0], .78f, 1.04f, 5, print: t.Trunk(.78f, .87f, c[1], 6)) + t.Neckline(Tones.Grey, .4f) + t.Seam(Tones.Grey, -.24f, .04f, .4f, 6)
            + t.Seam(Tones.Grey, .24f, .04f, .4f, 6)
            + t.Panel(c[1], (-.1f, .84f), (.06f, .84f), (-.14f, 1.1f), (-.32f, 1.07f))
            + t.Panel(c[1], (-.06f, .84f), (.1f, .84f), (.32f, 1.07f), (.14f, 1.1f))),
        new("wetsuit", [Tones.Slate, Tones.Sky], (t, c) =>
            t.Legs(0, .96f, c[0], 1.5f) + t.Trousers(c[0], .2f, 2) + t.Shirt(c[0], .95f, 1, 1.5f, print: t.Trunk(.34f, .44f, c[1], 2)) + t.Arms(.1f, .8f, c[1], 2) + t.Arms(.2f, .72f, c[0], 2.2f)
            + t.Seam(Tones.Grey, 0, .06f, .34f) + t.Legs(.62f, .68f, c[1], 2)),
        new("dinosaur", [Tones.Green, "#C9F2A5", Tones.Orange], (t, c) =>
            t.Trousers(c[0], .97f, 6) + t.Feet("M-46,33C-56,-6 -44,-44 0,-44C40,-44 78,0 72,26C70,33 66,33 62,33Z", Dark(c[0], .6)) + t.Shirt(c[0], .95f, 1.12f, 7)
            + t.Patch(c[1], (0, .16f, false), (.6f, .46f, false), (.56f, .96f, false), (0, 1.12f, false), (-.56f, .96f, false), (-.6f, .46f, false))
            + t.Panel(Dark(c[1], .5), (-.5f, .48f), (.5f, .48f), (.5f, .51f), (-.5f, .51f)) + t.Panel(Dark(c[1], .5), (-.54f, .7f), (.54f, .7f), (.54f, .73f), (-.54f, .73f))
            + t.Panel(Dark(c[1], .5), (-.46f, .92f), (.46f, .92f), (.46f, .95f), (-.46f, .95f))),
        new("knight", ["#B9C3D9", Tones.Red, Tones.Gold], (t, c) =>
            t.Held(Side.Right, Sword(c), -24) + t.Trousers(c[0], .97f, 4) + t.Legs(.46f, .56f, Dark(c[0]), 5) + t.Shirt(c[0], .94f, 1, 5) + t.Arms(.42f, .52f, Dark(c[0]), 6) + t.Skirt(.3f, c[2], 5, .7f) + t.Skirt(.27f, c[1], 5, .7f)
            + t.Trunk(.06f, .94f, c[1], 3, -.8f, .8f) + t.Belt(Tones.Brown, c[2], .8f, 5) + t.Badge(Signs.Crown, c[2], .44f, 1.1f)
            + t.Held(Side.Left, Shield(c))),
        new("mermaid", [Tones.Teal, "#7FE0C8", Tones.Violet], (t, c) =>
            t.Skirt(.93f, c[0], -2) + t.Fin("M-40,-10L40,-10L34,15L-34,15Z", Dark(c[1])) + t.Fin("M0,-50C-34,-44 -84,-44 -86,7C-56,20 -22,20 0,3C22,20 56,20 86,7C84,-44 34,-44 0,-50Z", c[1])
            + t.Trunk(.07f, .66f, c[2], 2.5f, scoop: .1f) + t.Seam(c[2], -.5f, .02f, .24f, 5) + t.Seam(c[2], .5f, .02f, .24f, 5)
            + t.Trunk(.62f, .74f, c[1], 4) + t.Badge(Signs.Star, Tones.Gold, .38f, .7f)
            + t.Dots(c[1], 4, (-.5f, .9f), (0, .9f), (.5f, .9f), (-.25f, 1.06f), (.25f, 1.06f)))
    ];

    /// <summary>A wooden one: nobody gets hurt.</summary>
    static string Sword(IReadOnlyList<string> c) =>
        Svg.Rect(-8, -98, 16, 96, Tones.Wood, 8) + Svg.Rect(-8, -98, 10, 96, Lite(Tones.Wood, .3), 5) + Svg.Line("M-17,-14L17,-14", c[1], 9) + Svg.Line("M0,-8L0,14", Tones.Brown, 10);

    static string Shield(IReadOnlyList<string> c)
    {
        const string Outline = "M-32,-36C-12,-30 12,-30 32,-36C38,2 24,34 0,46C-24,34 -38,2 -32,-36Z";
        return Svg.Path(Outline, c[2]) + Svg.Put(Svg.Path(Outline, c[1]), 0, 0, .8) + Svg.Line("M0,-22L0,28M-20,-6L20,-6", c[2], 8);
    }
}
