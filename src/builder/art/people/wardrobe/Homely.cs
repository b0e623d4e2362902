using static Wrenfold.Builder.Art.Palette;

namespace Wrenfold.Builder.Art;

/// <summary>Clothes for night, bath and bed. Underwear stays on below them all.</summary>
static class Homely
{
    public static readonly IReadOnlyList<Garment> All =
    [
        new("underwear", ["#BFDDF6"], (t, c) => t.Trousers(Dark(c[0], .5), .2f, 1) + t.Trunk(.08f, .98f, c[0], 1, scoop: .1f)),
        new("pyjamas", ["#8FCBF5", Tones.Navy], (t, c) =>
            t.Trousers(c[0], .93f, 4, c[1]) + t.Shirt(c[0], .93f, 1.1f, 4) + t.Cuffs(c[1]) + t.Spots(Tones.White, 3.4f) + t.Seam(c[1], 0, .12f, 1.08f) + t.Lapels(c[1])),
        new("romper", ["#FFB6C8", Tones.White], (t, c) =>
            t.Trousers(c[0], .97f, 3) + t.Feet("M-46,33C-56,-6 -44,-44 0,-44C40,-44 78,0 72,26C70,33 66,33 62,33Z", Dark(c[0], .5))
            + t.Shirt(c[0], .93f, 1.1f, 3) + t.Cuffs(c[1], .84f)
            + t.Patch(c[1], (0, .42f, false), (.56f, .66f, false), (.4f, .98f, false), (-.4f, .98f, false), (-.56f, .66f, false))
            + t.Badge(Signs.Heart, Tones.Red, .74f, .8f)),
        new("nightgown", ["#C9B6F2", Tones.White], (t, c) =>
            t.Skirt(.74f, c[1], 13) + t.Skirt(.7f, c[0], 13) + t.Shirt(c[0], .6f, .66f, 3.5f) + t.Cuffs(c[1], .54f, .61f) + t.Collar(c[1])
            + t.Badge(Signs.Moon, Tones.Yellow, .52f) + t.Dots(c[1], 3.4f, (-.6f, .8f), (.5f, .86f), (-.3f, 1.1f), (.7f, 1.3f), (-.8f, 1.4f), (.1f, 1.5f))),
        new("bathrobe", [Tones.White, Tones.Sky], (t, c) =>
            t.Skirt(.56f, c[0], 9) + t.Shirt(c[0], .9f, 1, 6, print: t.Trunk(.68f, .78f, c[1], 6.5f)) + t.Cuffs(c[1], .8f, .91f, 7) + t.Neckline(Lite(c[1], .6), .5f)
            + t.Seam(c[1], -.3f, .04f, .46f, 8) + t.Seam(c[1], .3f, .04f, .46f, 8) + t.Seam(c[1], 0, .5f, 1.5f, 5)
            + t.Panel(c[1], (-.1f, .76f), (.08f, .76f), (-.1f, 1.08f), (-.26f, 1.06f))),
        new("swimsuit", [Tones.Pink, Tones.Yellow], (t, c) =>
            t.Trousers(c[0], .21f, 1.8f) + t.Trunk(.07f, 1, c[0], 1.8f, scoop: .1f)
            + t.Trunk(.6f, .7f, c[1], 2) + t.Dots(c[1], 3.4f, (-.4f, .42f), (.4f, .42f), (0, .5f), (-.4f, .86f), (.4f, .86f))),
        new("trunks", [Tones.Blue, Tones.White], (t, c) =>
            t.Trousers(c[0], .34f) + t.Legs(.28f, .34f, c[1], 3) + t.Trunk(.07f, .86f, c[1], 2, scoop: .1f) + t.Trunk(.4f, .52f, c[0], 2) + t.Trunk(.82f, .9f, Dark(c[0]), 3)
            + t.Seam(c[1], -.06f, .88f, 1.02f) + t.Seam(c[1], .06f, .88f, .99f)),
        new("patient", ["#BFE8DC", Tones.Teal], (t, c) =>
            t.Skirt(.5f, c[0], 8) + t.Shirt(c[0], .5f, .7f, 4, .12f) + t.Arms(.45f, .5f, c[1], 5)
            + t.Dots(c[1], 2.6f, (-.5f, .3f), (.1f, .34f), (.55f, .5f), (-.3f, .56f), (.3f, .74f), (-.6f, .8f), (0, .96f), (.6f, 1.04f), (-.5f, 1.16f), (.2f, 1.24f)))
    ];
}
