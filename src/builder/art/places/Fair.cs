/*
 * Draws the rides in named parts and marks with points where other pieces belong. The wheel, the
 * cabins and the horses are separate because they move differently: a cabin drawn into the wheel
 * would tip over as it turns. Cabin and RideWagon split into back and front around a "seat" point,
 * so a rider can be drawn between them. RollerCoaster is one fixed picture without points.
 */
using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>The rides of a fair at dusk, with all their lamps.</summary>
static class Fair
{
    /// <summary>The wheel turns around its hub; the cabins hang upright from the points.</summary>
    public static Piece FerrisWheel(double r = 270)
    {
        // The height of the hub. It leaves 130 below the rim, and a cabin reaches 128 below the
        // point it hangs from, so at the lowest place it still clears the ground by 2.
        var h = r + 130;
        // Twelve points, 30 degrees apart, starting at the right; y grows downwards, so they go
        // clockwise. Y already includes the hub's height, which is why the lamps add h before
        // scaling by .81 and take it off again.
        var rim = Enumerable.Range(0, 12).Select(i => (X: r * Math.Cos(i * Math.PI / 6), Y: -h + r * Math.Sin(i * Math.PI / 6))).ToArray();
        var piece = new Piece()
            .Part("stand", Shadow(r * 1.4) + Line($"M{-r * .5},-10 L0,{-h} L{r * .5},-10", "plum", 26)
                + Line($"M{-r * .5 - 6},-14 L-4,{-h}", Lite("plum", .2), 8))
            .Part("wheel", Each(rim, p => Line($"M0,{-h} L{p.X},{p.Y}", "fog", 7, .9)) + Ring(0, -h, r, "fog", 14) + Ring(0, -h, r * .62, "fog", 7)
                + Each(12, i => Glow(rim[i].X * .81, -h + (rim[i].Y + h) * .81, 7, i % 2 == 0 ? "sun" : "pink"))
                + Oval(0, -h, 34, 34, "honey") + StarAt(0, -h, 1.2, "white"), 0, -h);
        // Every second rim point, 60 degrees apart, gets a cabin: with r = 270, cabin-1 is at
        // 270,-400.
        for (var i = 0; i < 6; i++) piece.Point($"cabin-{i + 1}", rim[i * 2].X, rim[i * 2].Y);
        return piece;
    }

    /// <summary>Hangs from 0. Who rides sits between its back and its front.</summary>
    public static Piece Cabin(string c = "rose") => new Piece()
        .Part("back", Line("M0,0 v38", "plum", 7) + Rect(-44, 36, 88, 50, "#FFE9C2"))
        .Part("front", Path("M-50,74 h100 l-10,46 q-2,8 -12,8 h-56 q-10,0 -12,-8z", Deep(c))
            + Path("M-50,74 h90 l-10,46 q-2,8 -12,8 h-46 q-10,0 -12,-8z", c) + Rect(-46, 32, 7, 46, "white") + Rect(39, 32, 7, 46, "white")
            + Path("M-56,40 q8,-32 56,-34 q48,2 56,34z", c))
        .Point("seat", 0, 78);

    /// <summary>Horses go up and down on their poles, between the middle and the roof.</summary>
    public static Piece Carousel(double w = 540)
    {
        // The width of one of ten roof stripes. The roof juts out 30 on each side, so w = 540
        // gives 60.
        double u = (w + 60) / 10;
        var piece = new Piece()
            .Part("back", Shadow(w * 1.08, .2) + Body(-84, -420, 168, 370, "lilac", 8, 20)
                + Each([-44, 26], x => Oval(x, -330, 26, 40, "honey") + Oval(x, -330, 19, 32, "#FFF3D6"))
                + Each([-w * .33, 0, w * .33], x => Rect(x - 6, -430, 12, 380, "sun", 4)))
            .Part("floor", Body(-w / 2, -66, w, 66, "rose", 20) + Each(9, i => Glow(-w / 2 + 34 + i * (w - 76) / 8, -32, 8)))
            .Part("roof", Each(10, i => Path($"M{-w / 2 - 30 + i * u},-420 L0,-580 L{-w / 2 - 30 + (i + 1) * u},-420 v14 a{u / 2},26 0 0 1 {-u},0z", i % 2 == 0
                ? "honey" : "brick")) + Path($"M{w / 2 + 30},-420 L0,-580 L{w * .2},-420z", "night", .10)
                + Each(11, i => Glow(-w / 2 - 30 + i * u, -414, 7)) + Line("M0,-580 v-48", "plum", 8)
                + Board("sun", 3, (5, -626), (54, -608), (5, -590)));
        // The x values repeat those of the poles in "back"; change both together. The middle horse
        // is 26 higher, at -176 against -150.
        for (var i = 0; i < 3; i++) piece.Point($"horse-{i + 1}", (i - 1) * w * .33, -150 - i % 2 * 26);
        return piece;
    }

    /// <summary>Far behind: part of the view.</summary>
    public static Piece RollerCoaster(string c = "#A873B4")
    {
        const string way = "M0,-60 C120,-60 160,-420 300,-420 S450,-120 560,-120 S720,-340 840,-340 S1000,-160 1080,-120";
        // Pairs by index: the post at places[i] is tops[i] high. The heights follow the curve in
        // way by hand, such as 415 at x = 300 where the track is at 420, so a new curve needs new
        // heights.
        double[] tops = [250, 380, 415, 385, 260, 150, 120, 150, 240, 320, 335, 300, 210], places = [180, 240, 300, 360, 420, 490, 560, 630, 700, 770, 840, 910, 970];
        // Posts come first so that the track, 22 wide, hides their upper ends. The 13 must not
        // exceed the length of either array.
        return Each(13, i => Line($"M{places[i]},0 V{-tops[i]}", c, 9)) + Line(way, c, 22) + Line(way, "#D9A3C8", 9);
    }

    /// <summary>A wagon of the roller coaster; who rides sits between its parts.</summary>
    public static Piece RideWagon(string c = "rose") => new Piece()
        .Part("back", Shadow(140) + Rect(-58, -92, 116, 40, Deep(c, .4), 14))
        .Part("front", Path("M-70,-76 q0,-10 10,-10 h18 q8,30 42,30 h60 q14,0 14,14 v16 q0,12 -12,12 h-118 q-14,0 -14,-14z", c)
            + Rect(-62, -28, 118, 9, "white", 4.5) + Sides(s => Oval(s * 40, -12, 12, 12, "night") + Oval(s * 40, -12, 5, 5, "stone")))
        .Point("seat", -10, -66);
}
