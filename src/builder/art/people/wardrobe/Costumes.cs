using static Wrenfold.Builder.Art.Palette;

namespace Wrenfold.Builder.Art;

/// <summary>Costumes for the stage, the catwalk and whoever likes to be something else for a day.</summary>
static class Costumes
{
    const string Feather = "M-9,-10C-13,6 -6,20 0,24C6,20 13,6 9,-10Z";
    const string Wings = "M-34,10C-92,10 -104,-26 -78,-36C-56,-42 -34,-18 -26,0ZM34,10C92,10 104,-26 78,-36C56,-42 34,-18 26,0Z";
    const string Smile = "M-16,-16a5,6 0 1 0 .1,0ZM16,-16a5,6 0 1 0 .1,0ZM-22,4C-10,24 10,24 22,4C10,12 -10,12 -22,4Z";

    public static readonly IReadOnlyList<Garment> All =
    [
        new("flower-girl", [Tones.White, Tones.Pink, Tones.Green], (t, c) =>
            t.Skirt(.52f, Dark(c[0], .5), 22) + t.Hem(.5f, 20, 5, i => Flower(i % 2 == 0 ? c[1] : Tones.Yellow)) + t.Skirt(.4f, c[0], 17) + t.Shirt(c[0], 0, .68f, 2.5f, .12f)
            + t.Arms(0, .22f, Dark(c[0], .5), 5) + t.Trunk(.58f, .68f, c[2], 3.5f) + t.Badge(Signs.Flower, c[1], .63f, .9f) + t.Dots(Tones.Yellow, 4, (0, .63f))),
        new("berry", [Tones.Red, Tones.Green, "#FFE08A"], (t, c) =>
            t.Skirt(.46f, Dark(c[0]), 23) + t.Skirt(.42f, c[0], 23) + t.Shirt(c[0], .16f, .8f, 4)
            + t.Dots(c[2], 3.4f, (-.5f, .5f), (.1f, .46f), (.6f, .6f), (-.2f, .74f), (.4f, .86f), (-.7f, .9f), (0, 1.04f), (.7f, 1.1f), (-.5f, 1.18f), (.3f, 1.26f))
            + t.Leaves(c[1])),
        new("galaxy", ["#4A4AA8", Tones.Yellow], (t, c) =>
            t.Trousers(c[0], .95f, 5, c[1]) + t.Skirt(.14f, c[0], 7) + t.Shirt(c[0], .93f, 1.04f, 5) + t.Spots(c[1], 4) + t.Cuffs(c[1], .84f, .93f, 7) + t.Collar(c[1])
            + t.Badge(Signs.Star, c[1], .54f, 1.2f)),
        new("cloud", ["#7CC4F5", Tones.White, Tones.Yellow], (t, c) =>
            t.Trousers(Lite(c[0], .65)) + t.Skirt(.4f, c[0], 12) + t.Shirt(c[0], .9f, 1, 5) + t.Cuffs(c[1], .8f, .93f, 8)
            + t.Hem(.42f, 15, 6, _ => Svg.Put(Svg.Path(Signs.Drop, "#4F9DEB"), 0, 17, .5))
            + t.Hem(.39f, 15, 5, _ => Svg.Put(Svg.Path(Signs.Cloud, c[1]), 0, 0, 1.15)) + t.Dots(c[1], 10, (-.5f, .08f), (-.2f, .17f), (.2f, .17f), (.5f, .08f))
            + t.Dots(c[2], 4.5f, (0, .42f), (0, .62f), (0, .82f))),
        new("rainbow", [Tones.Red, Tones.Orange, Tones.Yellow, Tones.Green, Tones.Sky, Tones.Violet], (t, c) =>
            string.Concat(c.Select((colour, i) => t.Skirt(.72f - i * .11f, colour, 26 - i * 3))) + t.Shirt(c[5], .3f, .7f, 2.5f, .12f) + t.Trunk(.6f, .68f, Tones.White, 3.5f)
            + t.Badge(Signs.Cloud, Tones.White, .42f, .9f)),
        new("swan", [Tones.White, "#DCE6F8", Tones.Gold], (t, c) =>
            t.Trousers(c[1], .95f, 1.5f)
            + t.BehindArms(t.Plate(c[1], 2.2f, Svg.Path(Feather, c[1])) + t.Plate(c[0], 2, Svg.Path(Feather, c[0])) + t.Plate(Mix(c[0], c[1], .5), 1.4f))
            + t.Trunk(.07f, 1.04f, c[0], 2, scoop: .1f) + t.Seam(c[0], -.52f, .02f, .22f, 6) + t.Seam(c[0], .52f, .02f, .22f, 6) + t.Arms(.02f, .2f, c[0], 5)
            + t.Trunk(.7f, .76f, c[2], 3) + t.Dots(c[2], 3, (0, .4f), (0, .52f))),
        new("bee", [Tones.Yellow, Tones.Ink, Tones.White], (t, c) =>
            t.Badge(Wings, c[2], .2f) + t.Trousers(c[1], .97f, 3) + t.Arms(0, .95f, c[1], 3)
            + t.Ball(c[0], 1.22f, .54f, .62f, string.Concat(new[] { .36f, .64f, .92f }.Select(top => t.Trunk(top, top + .14f, c[1], 30))))
            + t.Collar(c[2])),
        new("robot", ["#DCC09A", Tones.Grey, Tones.Teal], (t, c) =>
            t.Trousers(c[1], .96f, 4) + t.Rings(Dark(c[1]), .05f, 4.5f, .3f, .5f, .7f) + t.Arms(0, .94f, c[1], 4) + t.Arms(.3f, .36f, Dark(c[1]), 5)
            + t.Arms(.54f, .6f, Dark(c[1]), 5)
            + t.Panel(Dark(c[0]), (-1.12f, .1f), (1.16f, .1f), (1.3f, 1.12f), (-1.26f, 1.12f)) + t.Panel(c[0], (-1.12f, .1f), (1, .1f), (1.14f, 1.08f), (-1.26f, 1.08f))
            + t.Panel(Tones.White, (-.66f, .3f), (.3f, .3f), (.3f, .6f), (-.66f, .6f)) + t.Seam(Tones.Red, -.2f, .56f, .38f, 4) + t.Dots(Tones.Red, 5, (.66f, .36f))
            + t.Dots(Tones.Yellow, 5, (.66f, .54f))
            + t.Dots(c[2], 9, (-.46f, .82f), (.1f, .82f)) + t.Dots(Tones.White, 3.6f, (-.46f, .82f), (.1f, .82f)) + t.Badge(Signs.Heart, Tones.Pink, .82f, .62f, .72f)),
        new("pumpkin", [Tones.Orange, Tones.Green, Tones.Violet], (t, c) =>
            t.Legs(0, .95f, c[2], 2) + t.Rings(Lite(c[2], .5), .08f, 2.5f, .5f, .66f, .82f) + t.Arms(0, .93f, c[2], 2.5f)
            + t.Ball(Dark(c[0], .7), 1.4f, .56f, .66f) + t.Ball(c[0], 1.04f, .57f, .66f) + t.Ball(Lite(c[0], .2), .5f, .58f, .66f) + t.Badge(Smile, Tones.Brown, .7f, 1.2f)
            + t.Leaves(c[1])),
        new("cupcake", [Tones.Pink, Tones.Teal, Tones.Cream], (t, c) =>
            t.Skirt(.4f, Dark(c[1]), 15, .8f, t.Hem(.36f, 13, 7, i => Svg.Rect(-4.5, -62, 9, 66, i % 2 == 0 ? c[1] : Lite(c[1], .45), 4))) + t.Trunk(.1f, .9f, c[0]) + t.Arms(0, .24f, c[0], 6)
            + t.Ball(c[0], 1.24f, .2f, .8f) + t.Ball(Lite(c[0], .25), 1.08f, .22f, .56f) + t.Ball(c[0], .9f, .2f, .3f)
            + t.Dots(c[2], 3.4f, (-.5f, .36f), (.6f, .56f), (-.9f, .8f)) + t.Dots(Tones.Sky, 3.4f, (.3f, .4f), (-.4f, .62f), (.9f, .82f))
            + t.Dots(Tones.Yellow, 3.4f, (0, .56f), (-.2f, .84f), (.4f, .8f))),
        new("cow", [Tones.White, Tones.Brown, Tones.Gold], (t, c) =>
            t.Trousers(c[0], .97f, 6) + t.Feet("M-46,33C-56,-6 -44,-44 0,-44C40,-44 78,0 72,26C70,33 66,33 62,33Z", c[1]) + t.Shirt(c[0], .95f, 1.12f, 7)
            + t.Cuffs(c[1], .84f, .95f, 8)
            + t.Patch(c[1], (-1.1f, .3f, false), (-.5f, .28f, false), (-.36f, .52f, false), (-.7f, .7f, false), (-1.16f, .6f, false))
            + t.Patch(c[1], (.2f, .66f, false), (.7f, .6f, false), (1.06f, .84f, false), (.7f, 1.04f, false), (.3f, .92f, false))
            + t.Patched(Side.Left, c[1], .42f) + t.Patched(Side.Right, c[1], .72f) + t.Collar(Tones.Red) + t.Badge("M-9,-8C-9,-18 9,-18 9,-8L13,8L-13,8Z", c[2], .36f)
            + t.Dots(Dark(c[2]), 3.6f, (0, .45f)))
    ];

    /// <summary>A collar of pointed leaves.</summary>
    static string Leaves(this Tailor t, string colour) => t.Patch(colour, (-.84f, .02f, true), (-.94f, .26f, true), (-.5f, .16f, false), (-.34f, .4f, true), (0, .2f, false),
        (.34f, .4f, true), (.5f, .16f, false), (.94f, .26f, true), (.84f, .02f, true), (0, .08f, false));

    /// <summary>A cow's spot on a leg.</summary>
    static string Patched(this Tailor t, Side side, string colour, float down)
    {
        var place = t.Bones.Leg(side).At(down);
        return Svg.Put(Svg.Path("M-15,-4C-17,-17 2,-20 10,-13C20,-8 17,8 8,13C-3,20 -13,9 -15,-4Z", colour), place.X, place.Y, t.Unit);
    }

    static string Flower(string colour) => Svg.Path(Signs.Flower, colour) + Svg.Oval(0, 0, 4.5, 4.5, Tones.White);
}
