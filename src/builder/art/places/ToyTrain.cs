using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>The toy train and its line.</summary>
static class ToyTrain
{
    /// <summary>A low rail on wooden feet, to repeat. Wheels stand on 0.</summary>
    public static Piece Rail(string c = "wood") => Piece.Tile(0, -2, 120, 40,
        Each(2, i => Rect(18 + i * 60, 8, 24, 28, Deep(c, .2), 6)) + Rect(0, 8, 120, 14, Deep(c, .1)) + Rect(0, 0, 120, 9, "steel")
            + Rect(0, 0, 120, 4, "fog"));

    /// <summary>A hill with its opening on the right. The train drives in between its two parts.</summary>
    public static Piece Tunnel(string c = "leaf")
    {
        // Both halves of the hill take their shades from this one green, so they still match when
        // c changes.
        var green = Mix(c, "lime", .35);
        // The opening runs from x 96 to 164 and is 168 high. It is left open at the bottom: the
        // dark filling closes it with "z", while the stone rim is stroked without a line across
        // the track.
        const string mouth = "M96,0 v-84 q0,-84 34,-84 q34,0 34,84 v84";
        // The front outline follows the left half of the opening, from its crown at 130,-168 down
        // to 96,0. A train between the parts therefore shows in front of the dark opening and
        // vanishes to the left of that curve. If the mouth changes, the front outline and its two
        // rim lines must change with it.
        return new Piece()
            .Part("back", Shadow(350) + Path("M-60,0 V-212 Q-14,-236 30,-236 Q108,-228 148,-176 Q198,-116 194,0z", Deep(green)) + Path(mouth + "z", Deep("bark", .35)) + Line(mouth, "stone", 15))
            .Part("front", Path("M-170,0 q-6,-126 56,-176 q48,-62 116,-60 q72,0 128,68 q-34,0 -34,84 v84z", green)
                + Path("M-170,0 q-6,-126 56,-176 q30,-40 70,-53 q-78,76 -66,229z", Lite(green, .18))
                + Line("M96,-2 v-82 q0,-84 34,-84", "stone", 15) + Line("M93,-2 v-82 q0,-78 26,-86", "fog", 7)
                + Each([(-96, -60), (-38, -168), (44, -94)], p => Put(Each(5, i => Put(Oval(0, -9, 7, 8, "white"), 0, 0, 1, i * 72))
                + Oval(0, 0, 6, 6, "sun"), p.Item1, p.Item2, .9)));
    }

    /// <summary>
    /// Each wheel gets its radius twice, once for Spoked and once, negative, as the height of its
    /// part's point. Both must agree, or the point is no longer the hub: radius 32 goes with -32.
    /// The steam is tied to 62,-168, the middle of the chimney's upper rim.
    /// </summary>
    public static Piece Locomotive(string c = "red") => new Piece()
        .Part("body", Rect(-104, -48, 214, 20, "plum", 8) + Body(-100, -154, 92, 112, c, 14, 8) + Rect(-84, -136, 54, 44, "#D8F1FF", 10)
            + Path("M-74,-92 l26,-44 h12 l-26,44z", "white", .6) + Rect(-112, -168, 116, 20, Deep("honey", .2), 10)
            + Rect(-112, -168, 108, 13, "honey", 6.5)
            + Body(-14, -110, 112, 66, Lite(c, .12), 26, 10) + Rect(18, -110, 12, 66, "honey")
            + Path("M48,-108 v-34 l-10,-20 h48 l-10,20 v34z", "plum") + Rect(34, -168, 56, 12, Deep("honey", .1), 6) + Oval(104, -78, 13, 15, "sun")
            + Oval(106, -81, 5, 6, "white") + Path("M96,-42 h18 l24,34 h-42z", "honey"))
        .Part("steam", Oval(72, -194, 20, 18, "white", .9) + Oval(48, -220, 26, 22, "white", .75) + Oval(16, -250, 32, 26, "white", .5), 62, -168)
        .Part("wheel-1", Spoked(-62, 32), -62, -32).Part("wheel-2", Spoked(12, 24), 12, -24).Part("wheel-3", Spoked(68, 24), 68, -24);

    /// <summary>Small things ride between its two parts.</summary>
    public static Piece Wagon(string c = "blue") => new Piece()
        .Part("back", Rect(-78, -96, 156, 40, Deep(c, .45), 8))
        .Part("front", Line("M86,-36 h22", "steel", 9) + Rect(-90, -46, 180, 18, "plum", 8) + Body(-84, -88, 168, 46, c, 10, 8)
            + Rect(-84, -88, 160, 10, Lite(c, .45), 5) + StarAt(-4, -62, .55, "white"))
        .Part("wheel-1", Spoked(-48, 22), -48, -22).Part("wheel-2", Spoked(48, 22), 48, -22);

    /// <summary>The arm turns up around its post.</summary>
    public static Piece Crossing() => new Piece()
        .Part("post", Shadow(70) + Rect(-22, -12, 44, 12, "plum", 6) + Rect(-8, -150, 16, 142, "fog", 6) + Rect(-40, -176, 80, 40, "plum", 18)
            + Sides(s => Oval(s * 20, -156, 12, 12, Deep("red", .5))))
        .Part("arm", Rect(-20, -92, 190, 20, "white", 10) + Each(4, i => Rect(14 + i * 40, -92, 20, 20, "red"))
            + Oval(0, -82, 15, 15, "honey"), 0, -82)
        .Spare("light-left", Glow(-20, -156, 12, "red"), -20, -156).Spare("light-right", Glow(20, -156, 12, "red"), 20, -156);

    /// <summary>
    /// The box is drawn after the stick and reaches up to -44, so it hides the stick's foot and its
    /// point at -28, and the stick seems to come out of the slot.
    /// </summary>
    public static Piece Lever(string c = "red") => new Piece()
        .Part("stick", Line("M0,-28 v-78", "steel", 12) + Oval(0, -112, 21, 21, Deep(c, .25)) + Oval(-2, -114, 19, 19, c)
            + Oval(-8, -121, 6, 5, "white", .6), 0, -28)
        .Part("box", Shadow(120) + Body(-52, -44, 104, 44, "honey", 14, 8) + Rect(-30, -44, 54, 10, Deep("honey", .4), 5));

    /// <summary>
    /// Takes the place of the hub in x and the radius; the hub lies at -r, so the wheel stands on
    /// 0. Three bars through the middle, turned by 0, 60 and 120 degrees, look like six spokes.
    /// Each bar is centred on 0 before Put turns and moves it, and its length of 1.44 r just spans
    /// the inner disc.
    /// </summary>
    static string Spoked(double x, double r) =>
        Oval(x, -r, r, r, "night") + Oval(x, -r, r * .72, r * .72, "honey")
            + Each(3, i => Put(Rect(-r * .72, -2.5, r * 1.44, 5, Deep("honey", .3)), x, -r, 1, i * 60)) + Oval(x, -r, r * .22, r * .22, "plum");
}
