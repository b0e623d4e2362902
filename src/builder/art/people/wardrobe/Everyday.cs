using static Wrenfold.Builder.Art.Palette;

namespace Wrenfold.Builder.Art;

/// <summary>Clothes for any day.</summary>
static class Everyday
{
    public static readonly IReadOnlyList<Garment> All =
    [
        new("tee", [Tones.Red, Tones.Blue, Tones.Yellow], (t, c) =>
            t.Trousers(c[1], turned: Lite(c[1], .4)) + t.Shirt(c[0], print: t.Badge(Signs.Star, c[2], .5f, 1.1f))),
        new("dress", [Tones.Teal, Tones.Yellow], (t, c) =>
            t.Skirt(.46f, c[1], 13) + t.Skirt(.4f, c[0], 13) + t.Shirt(c[0], .26f, .66f) + t.Trunk(.6f, .7f, c[1], 3)),
        new("dungarees", [Tones.Blue, Tones.Orange], (t, c) =>
            t.Shirt(c[1], .46f, 1, print: t.Trunk(.2f, .27f, Tones.White, 2.5f) + t.Trunk(.34f, .41f, Tones.White, 2.5f)) + t.Trousers(c[0], turned: Lite(c[0], .4))
            + t.Trunk(.44f, 1, c[0], 3, -.66f, .66f) + t.Seam(c[0], -.5f, .04f, .5f, 7) + t.Seam(c[0], .5f, .04f, .5f, 7)
            + t.Dots(Tones.Yellow, 3.4f, (-.5f, .5f), (.5f, .5f)) + t.Box(Dark(c[0]), -.32f, .58f, .32f, .76f)),
        new("hoodie", [Tones.Green, Tones.Slate], (t, c) =>
            t.Trousers(c[1]) + t.Shirt(c[0], .93f, 1.08f, 4, print: t.Trunk(1, 1.1f, Dark(c[0]), 4)) + t.Cuffs(Dark(c[0]), ease: 4.5f) + t.Collar(Dark(c[0]))
            + t.Panel(Dark(c[0]), (-.44f, .72f), (.44f, .72f), (.62f, .96f), (-.62f, .96f))
            + t.Seam(Tones.White, -.16f, .17f, .38f, 3) + t.Seam(Tones.White, .16f, .17f, .34f, 3)),
        new("cardigan", ["#C9577E", Tones.Cream, "#5F6FA8"], (t, c) =>
            t.Skirt(.62f, c[2], 6) + t.Shirt(c[1], 0, 1) + t.Trunk(.02f, 1.1f, c[0], 4, -1, -.3f) + t.Trunk(.02f, 1.1f, c[0], 4, .3f) + t.Arms(0, .93f, c[0], 4.5f)
            + t.Dots(Tones.Yellow, 3, (.42f, .4f), (.42f, .62f), (.42f, .84f))),
        new("jumper", [Tones.Orange, Tones.Navy, Tones.Cream], (t, c) =>
            t.Trousers(c[1]) + t.Shirt(c[0], .93f, 1.08f, 4, print: t.Stripes(c[2], 4) + t.Trunk(1, 1.08f, Dark(c[0]), 4.5f)) + t.Arms(.3f, .42f, c[2], 4.5f) + t.Arms(.56f, .68f, c[2], 4.5f)
            + t.Cuffs(Dark(c[0])) + t.Collar(Dark(c[0]))),
        new("summer-dress", [Tones.Pink, Tones.White], (t, c) =>
            t.Skirt(.5f, Dark(c[0]), 19) + t.Skirt(.47f, c[0], 19) + t.Trunk(.07f, .68f, c[0], 2.5f, scoop: .1f) + t.Seam(c[0], -.52f, .02f, .22f, 6)
            + t.Seam(c[0], .52f, .02f, .22f, 6)
            + t.Trunk(.6f, .67f, c[1], 3)
            + t.Dots(c[1], 4, (-.5f, .36f), (.1f, .3f), (.55f, .46f), (-.1f, .5f), (-.7f, .86f), (0, .84f), (.7f, .9f), (-.4f, 1.08f), (.4f, 1.1f), (-.9f, 1.24f), (0, 1.3f), (.9f, 1.26f))),
        new("blouse", [Tones.White, Tones.Blue, Tones.Red], (t, c) =>
            t.Skirt(.48f, Dark(c[1]), 13) + t.Skirt(.45f, c[1], 13) + t.Shirt(c[0], .46f, .74f) + t.Trunk(.68f, .76f, c[1], 3)
            + t.Lapels(Dark(c[0], .6)) + t.Badge(Signs.Bow, c[2], .17f, .8f)),
        new("holiday-shirt", [Tones.Teal, "#E3BF8E", Tones.Yellow], (t, c) =>
            t.Trousers(c[1], .44f) + t.Shirt(c[0], .5f, 1.08f, 4) + t.Seam(Dark(c[0]), 0, .1f, 1.06f) + t.Lapels(Dark(c[0]))
            + t.Badge(Signs.Flower, c[2], .4f, .62f, -.5f) + t.Badge(Signs.Flower, Tones.White, .56f, .62f, .48f)
            + t.Badge(Signs.Flower, Tones.White, .82f, .62f, -.46f) + t.Badge(Signs.Flower, c[2], .92f, .62f, .5f)),
        new("winter-jacket", [Tones.Violet, Tones.Slate, Tones.Cream], (t, c) =>
            t.Trousers(c[1])
            + t.Shirt(c[0], .93f, 1.12f, 8, print: t.Trunk(.38f, .41f, Dark(c[0]), 8) + t.Trunk(.62f, .65f, Dark(c[0]), 8) + t.Trunk(.86f, .89f, Dark(c[0]), 8))
            + t.Cuffs(Dark(c[0]), ease: 8) + t.Seam(c[2], 0, .1f, 1.1f, 3)
            + t.Patch(c[2], (-.95f, -.02f, false), (-.7f, .16f, false), (0, .25f, false), (.7f, .16f, false), (.95f, -.02f, false), (0, .03f, false))),
        new("waistcoat", [Tones.Amber, Tones.Brown, Tones.White], (t, c) =>
            t.Trousers(c[1]) + t.Shirt(c[2], .93f, 1) + t.Cuffs(Dark(c[2], .6)) + t.Trunk(.08f, 1.08f, c[0], 3.5f, -.86f, -.2f)
            + t.Trunk(.08f, 1.08f, c[0], 3.5f, .2f, .86f)
            + t.Panel(c[0], (-.3f, .58f), (.3f, .58f), (.26f, 1.06f), (-.26f, 1.06f)) + t.Dots(Tones.Cream, 2.8f, (0, .66f), (0, .8f), (0, .94f)) + t.Lapels(c[2])),
        new("school", [Tones.Navy, Tones.Slate, Tones.White], (t, c) =>
            t.Trousers(c[1]) + t.Shirt(c[2], .93f, 1, print: t.Trunk(.06f, 1.06f, c[0], 4, -.94f, .94f, .2f) + t.Trunk(.98f, 1.06f, Dark(c[0]), 4.5f))
            + t.Arms(0, .84f, c[0], 4) + t.Collar(c[2]) + t.Neckline(c[2], .34f) + t.Tie(Tones.Red, .3f) + t.Badge(Signs.Star, Tones.Gold, .42f, .5f, .5f)),
        new("expecting", ["#F2A0B5", Tones.White], (t, c) =>
            t.Skirt(.46f, Dark(c[0]), 13) + t.Skirt(.43f, c[0], 13)
            + t.Shirt(c[0], .5f, .7f, 3.5f, print: t.Dots(Dark(c[0], .6), 39, (.02f, .83f)) + t.Dots(c[0], 38, (0, .8f)) + t.Trunk(.42f, .49f, c[1], 4))
            + t.Badge(Signs.Heart, c[1], .82f, .7f)),
        new("roomy", ["#F2A0B5", Tones.White], (t, c) =>
            t.Skirt(.46f, Dark(c[0]), 13) + t.Skirt(.43f, c[0], 13) + t.Shirt(c[0], .5f, .7f, 3.5f, print: t.Trunk(.42f, .49f, c[1], 4))
            + t.Badge(Signs.Heart, c[1], .82f, .7f)),
        new("kaftan", [Tones.Orange, Tones.Gold, Tones.Teal], (t, c) =>
            t.Skirt(.86f, c[1], 9) + t.Skirt(.82f, c[0], 9) + t.Shirt(c[0], .86f, .7f, 5) + t.Arms(.76f, .87f, c[1], 7) + t.Neckline(c[2], .5f)
            + t.Seam(c[1], -.26f, .04f, .46f, 5) + t.Seam(c[1], .26f, .04f, .46f, 5) + t.Dots(c[2], 4, (0, .62f), (0, .82f), (0, 1.02f), (0, 1.22f), (0, 1.42f)))
    ];
}
