using static Wrenfold.Builder.Art.Palette;

namespace Wrenfold.Builder.Art;

/// <summary>Clothes that say what somebody does.</summary>
static class Workwear
{
    public static readonly IReadOnlyList<Garment> All =
    [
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
        new("nurse", ["#6CC7D9", Tones.White], (t, c) =>
            t.Trousers(c[0]) + t.Shirt(c[0], .5f, 1.14f, 4) + t.Arms(.44f, .5f, c[1], 5) + t.Neckline(c[1], .26f) + t.Box(Dark(c[0]), .2f, .4f, .66f, .44f)
            + t.Box(Dark(c[0]), -.7f, .86f, -.2f, .9f) + t.Box(Dark(c[0]), .2f, .86f, .7f, .9f) + t.Badge(Signs.Heart, Tones.Red, .36f, .42f, -.45f)),
        new("police", ["#4A76C9", Tones.Navy, Tones.Gold], (t, c) =>
            t.Trousers(c[1]) + t.Shirt(c[0], .93f, 1.04f, 3.5f, print: t.Seam(Dark(c[0]), 0, .1f, .96f) + t.Belt(Tones.Ink, c[2])) + t.Cuffs(c[1]) + t.Tie(c[1]) + t.Lapels(Dark(c[0]))
            + t.Badge(Signs.Star, c[2], .5f, .62f, .42f) + t.Box(c[1], -.62f, .46f, -.2f, .5f) + t.Arms(.02f, .1f, c[1], 5)),
        new("pilot", [Tones.Navy, Tones.Navy, Tones.Gold], (t, c) =>
            t.Trousers(c[1]) + t.Skirt(.1f, c[0], 4) + t.Shirt(c[0], .93f, 1.04f, 4) + t.Arms(.74f, .78f, c[2], 5) + t.Arms(.83f, .87f, c[2], 5)
            + t.Neckline(Tones.White, .5f) + t.Tie(Tones.Ink, .4f)
            + t.Seam(Dark(c[0], 2), 0, .5f, 1.16f) + t.Dots(c[2], 3, (-.18f, .62f), (.18f, .62f), (-.18f, .82f), (.18f, .82f))
            + t.Badge(Signs.Wings, c[2], .36f, .62f, .56f)),
        new("steward", ["#E0527A", Tones.Navy, Tones.Yellow], (t, c) =>
            t.Skirt(.46f, c[1], 4) + t.Shirt(c[0], .93f, 1.02f, 3.5f) + t.Neckline(Tones.White, .36f) + t.Seam(Dark(c[0]), 0, .4f, 1) + t.Badge(Signs.Bow, c[2], .14f)
            + t.Dots(c[2], 3, (.14f, .52f), (.14f, .7f), (.14f, .88f)) + t.Cuffs(Dark(c[0]))),
        new("mechanic", ["#4D8FB8", Tones.Orange], (t, c) =>
            t.Trousers(c[0], .94f, 4, Dark(c[0])) + t.Shirt(c[0], .9f, 1.06f, 4.5f, print: t.Trunk(.88f, .95f, Dark(c[0]), 5)) + t.Cuffs(Dark(c[0]), .8f, .9f, 5.5f) + t.Seam(Tones.Grey, 0, .12f, 1.16f, 3)
            + t.Collar(Dark(c[0]))
            + t.Box(c[1], -.72f, .32f, -.26f, .46f) + t.Box(Dark(c[0]), .26f, .34f, .72f, .38f) + t.Legs(.46f, .56f, Dark(c[0]), 4.5f)),
        new("builder", [Tones.Orange, "#5F6FA8", "#FFE98A"], (t, c) =>
            t.Trousers(c[1], turned: Dark(c[1])) + t.Shirt(Tones.Grey, .93f, 1) + t.Trunk(.04f, 1.1f, c[0], 4.5f, -1, -.12f) + t.Trunk(.04f, 1.1f, c[0], 4.5f, .12f)
            + t.Trunk(.6f, .7f, c[2], 5, -1, -.12f) + t.Trunk(.6f, .7f, c[2], 5, .12f) + t.Trunk(.86f, .96f, c[2], 5, -1, -.12f) + t.Trunk(.86f, .96f, c[2], 5, .12f)
            + t.Seam(c[2], -.56f, .06f, .6f, 7) + t.Seam(c[2], .56f, .06f, .6f, 7)),
        new("detective", ["#D9B382", Tones.Slate, Tones.Brown], (t, c) =>
            t.Trousers(c[1]) + t.Skirt(.52f, c[0], 9) + t.Shirt(c[0], .93f, 1, 5, print: t.Seam(Dark(c[0]), .1f, .34f, 1.6f) + t.Belt(c[2], Tones.Gold, .7f, 6)) + t.Cuffs(Dark(c[0]), .78f, .84f, 6) + t.Neckline(Tones.White, .34f)
            + t.Tie(Tones.Red, .28f)
            + t.Panel(Dark(c[0]), (-.5f, 0), (-.1f, .36f), (-.7f, .3f), (-.8f, .02f)) + t.Panel(Dark(c[0]), (.5f, 0), (.1f, .36f), (.7f, .3f), (.8f, .02f))
            + t.Dots(c[2], 3.2f, (-.34f, .5f), (.4f, .5f), (-.34f, .9f), (.4f, .9f))),
        new("bellboy", [Tones.Red, Tones.Ink, Tones.Gold], (t, c) =>
            t.Trousers(c[1], turned: c[2]) + t.Shirt(c[0], .93f, 1.02f, 3.5f, print: t.Trunk(.96f, 1.02f, c[2], 4)) + t.Cuffs(c[2]) + t.Collar(c[2])
            + t.Arms(.02f, .1f, c[2], 5)
            + t.Dots(c[2], 3, from across in (float[])[-.36f, .36f] from down in (float[])[.34f, .5f, .66f, .82f] select (across, down))
            + t.Seam(Dark(c[0]), 0, .2f, .95f)),
        new("suit", [Tones.Slate, Tones.Slate, Tones.Red], (t, c) =>
            t.Trousers(c[1]) + t.Skirt(.1f, c[0], 4) + t.Shirt(c[0], .93f, 1.04f, 4) + t.Arms(.89f, .94f, Tones.White, 2.5f) + t.Neckline(Tones.White, .56f)
            + t.Tie(c[2], .5f) + t.Seam(Dark(c[0], 2), 0, .56f, 1.16f)
            + t.Panel(Lite(c[0], .12), (-.44f, .01f), (-.04f, .58f), (-.5f, .34f)) + t.Panel(Lite(c[0], .12), (.44f, .01f), (.04f, .58f), (.5f, .34f))
            + t.Dots(Tones.Ink, 2.8f, (.1f, .68f), (.1f, .84f)) + t.Box(Tones.White, .4f, .4f, .66f, .44f)),
        new("apron", [Tones.Cream, Tones.Teal, Tones.Slate], (t, c) =>
            t.Trousers(c[2]) + t.Shirt(c[1], .5f) + t.Seam(c[0], -.42f, .02f, .32f, 5) + t.Seam(c[0], .42f, .02f, .32f, 5) + t.Skirt(.38f, c[0], 3, .7f)
            + t.Trunk(.28f, .8f, c[0], 2.5f, -.6f, .6f) + t.Trunk(.68f, .75f, Dark(c[0]), 4)
            + t.Panel(Dark(c[0]), (-.44f, .96f), (.44f, .96f), (.4f, 1.22f), (-.4f, 1.22f)) + t.Badge(Signs.Heart, Tones.Red, .5f, .7f)),
        new("farmer", [Tones.Red, "#4D74B8", Tones.White], (t, c) =>
            t.Shirt(c[0], .93f, 1, 3.5f, print: t.Stripes(Lite(c[0], .35), 5, .04f)) + t.Seam(Lite(c[0], .35), -.5f, .1f, .5f, 3)
            + t.Seam(Lite(c[0], .35), .5f, .1f, .5f, 3) + t.Arms(.3f, .36f, Lite(c[0], .35), 4) + t.Arms(.6f, .66f, Lite(c[0], .35), 4)
            + t.Lapels(Dark(c[0])) + t.Trousers(c[1], ease: 4, turned: Lite(c[1], .4)) + t.Trunk(.52f, 1, c[1], 3.5f, -.7f, .7f) + t.Seam(c[1], -.5f, .02f, .56f, 7)
            + t.Seam(c[1], .5f, .02f, .56f, 7)
            + t.Dots(Tones.Gold, 3.4f, (-.5f, .58f), (.5f, .58f)) + t.Legs(.42f, .54f, Dark(c[1]), 4.5f)),
        new("astronaut", [Tones.White, Tones.Sky, Tones.Orange], (t, c) =>
            t.Trousers(c[0], .96f, 7) + t.Legs(.5f, .56f, c[1], 7.5f) + t.Shirt(c[0], .94f, 1.08f, 8, print: t.Trunk(.92f, 1, c[1], 8.5f)) + t.Cuffs(c[1], .86f, .94f, 8) + t.Arms(.42f, .48f, c[1], 8.5f)
            + t.Collar(c[1])
            + t.Box(Tones.Grey, -.5f, .44f, .5f, .78f) + t.Dots(c[2], 4.5f, (-.28f, .54f)) + t.Dots(Tones.Green, 4.5f, (.02f, .54f))
            + t.Dots(Tones.Yellow, 4.5f, (.3f, .54f)) + t.Box(c[1], -.36f, .65f, .36f, .7f)),
        new("waiter", [Tones.White, Tones.Slate, Tones.Red], (t, c) =>
            t.Trousers(c[1]) + t.Shirt(Tones.White, .93f, 1, 3.5f, print: t.Trunk(.07f, .96f, c[1], 3.5f, -.86f, .86f) + t.Skirt(.62f, c[0], 2, .82f) + t.Trunk(.8f, .88f, Dark(c[0], .6), 4.5f))
            + t.Cuffs(Tones.Grey, .87f) + t.Neckline(Tones.White, .46f) + t.Dots(Tones.Gold, 2.8f, (0, .56f), (0, .7f)) + t.Badge(Signs.Bow, c[2], .12f, .8f)
            + t.Seam(c[2], .42f, .92f, 1.1f, 4) + t.Seam(Tones.Gold, .6f, .95f, 1.1f, 4) + t.Panel(Dark(c[0], .6), (.2f, 1.04f), (.8f, 1.04f), (.76f, 1.24f), (.24f, 1.24f))),
        new("baker", [Tones.White, Tones.Sky, "#D98F4A"], (t, c) =>
            t.Trousers(Lite(c[1], .5), ease: 3) + t.Rings(c[1], .07f, 3.2f, .5f, .64f, .78f) + t.Shirt(Lite(c[1], .75), .44f, 1, 3) + t.Arms(.38f, .45f, c[1], 4) + t.Lapels(c[1])
            + t.Skirt(.46f, c[0], 4, .72f) + t.Trunk(.3f, .8f, c[0], 3, -.64f, .64f) + t.Seam(c[0], -.46f, .04f, .34f, 5) + t.Seam(c[0], .46f, .04f, .34f, 5)
            + t.Trunk(.72f, .78f, Dark(c[0], .6), 4) + t.Badge(Signs.Loaf, c[2], .52f, 1.25f)
            + t.Badge("M-12,-6L-8,-8L-3,2L-7,3ZM-2,-9L2,-9L6,1L2,2ZM8,-8L12,-6L13,0L10,1Z", Lite(c[2], .6), .52f)),
        new("life-guard", [Tones.Yellow, Tones.Red, Tones.White], (t, c) =>
            t.Trousers(c[1], .4f) + t.Legs(.34f, .4f, c[2], 3) + t.Shirt(c[0], .4f, 1.04f, 4) + t.Arms(.34f, .41f, c[1], 4.5f)
            + t.Trunk(.02f, .1f, c[1], 3.5f, scoop: .08f)
            + t.Dots(c[1], 17, (0, .5f)) + t.Badge("M9,-15L15,-9L7,-3L3,-7ZM-9,-15L-15,-9L-7,-3L-3,-7ZM9,15L15,9L7,3L3,7ZM-9,15L-15,9L-7,3L-3,7Z", c[2], .5f)
            + t.Dots(c[0], 7.5f, (0, .5f))),
        new("ringmaster", [Tones.Red, Tones.White, Tones.Gold], (t, c) =>
            t.Tails(.48f, Dark(c[0]), 6) + t.Trousers(c[1], .97f, 2) + t.Shirt(c[0], .93f, 1.04f, 4, print: t.Trunk(.98f, 1.05f, c[2], 4.5f)) + t.Cuffs(c[2], .82f, .93f, 5.5f) + t.Arms(.01f, .13f, c[2], 6)
            + t.Panel(c[1], (-.36f, .02f), (.36f, .02f), (.26f, .98f), (-.26f, .98f)) + t.Braid(c[2], .34f, .5f, .66f, .82f)
            + t.Badge(Signs.Bow, Tones.Ink, .13f, .9f)),
        new("fair", [Tones.White, Tones.Red, Tones.Teal], (t, c) =>
            t.Trousers(c[2], turned: Dark(c[2])) + t.Shirt(c[0], .93f, 1.06f, 4, print: string.Concat(new[] { -.82f, -.5f, .5f, .82f }.Select(across => t.Seam(c[1], across, .1f, 1.04f, 7))))
            + t.Arms(.14f, .26f, c[1], 4) + t.Arms(.4f, .52f, c[1], 4) + t.Arms(.66f, .78f, c[1], 4)
            + t.Neckline(Lite(c[2], .7), .6f) + t.Dots(c[2], 3, (0, .7f), (0, .86f)) + t.Badge(Signs.Bow, c[2], .13f)),
        new("racer", [Tones.Red, Tones.White, Tones.Ink], (t, c) =>
            t.Trousers(c[0], .95f, 4, c[2]) + t.Legs(.5f, .6f, c[1], 4.5f) + t.Shirt(c[0], .93f, 1.06f, 4.5f, print: t.Trunk(.5f, .68f, c[1], 5) + t.Chequers(c[2], .5f, .09f) + t.Trunk(.9f, .98f, c[2], 5))
            + t.Arms(.02f, .3f, c[1], 5) + t.Cuffs(c[2], .84f, .93f, 5) + t.Collar(c[2]) + t.Seam(c[1], 0, .22f, .48f, 3)),
        new("deep-diver", ["#F0C878", "#D9824A", Tones.Slate], (t, c) =>
            t.Trousers(c[0], .97f, 8) + t.Legs(.5f, .57f, Dark(c[0]), 8.5f) + t.Shirt(c[0], .94f, 1.1f, 8, print: t.Trunk(.84f, .96f, c[2], 9) + t.Box(c[1], -.74f, .81f, -.34f, .99f) + t.Box(c[1], .34f, .81f, .74f, .99f))
            + t.Cuffs(c[1], .85f, .94f, 9) + t.Arms(.44f, .5f, Dark(c[0]), 8.5f)
            + t.Patch(c[1], (-1, -.04f, false), (-1.02f, .2f, false), (0, .42f, false), (1.02f, .2f, false), (1, -.04f, false), (0, -.08f, false))
            + t.Dots(Lite(c[1], .5), 3.6f, (-.74f, .12f), (-.4f, .23f), (0, .28f), (.4f, .23f), (.74f, .12f)) + t.Badge(Signs.Heart, c[2], .6f, .8f))
    ];
}
