using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>What makes a bedroom a place to grow quiet in.</summary>
static class Bedtime
{
    /// <summary>Rocks around the middle of its runners; who is read to sits before the back.</summary>
    public static Piece RockingChair(string c = "oak", string cushion = "teal") => new Piece()
        .Part("back", Shadow(230) + Sides(s => Line($"M{s * 62},-110 L{s * 70},-300", Deep(c, .12), 17))
            + Each(3, i => Line($"M{-30 + i * 30},-120 L{-33 + i * 33},-290", Deep(c, .04), 11)) + Rect(-86, -326, 172, 46, Deep(c, .14), 23)
            + Rect(-86, -326, 164, 40, c, 20) + Rect(-64, -262, 128, 116, Deep(cushion, .12), 34) + Rect(-64, -262, 120, 110, cushion, 32)
            + StarAt(-4, -206, 1, Lite(cushion, .5)), 0, -20)
        .Part("seat", Line("M-66,-100 L-84,-26 M66,-100 L84,-26", Deep(c, .25), 16) + Rect(-86, -126, 172, 32, Deep(c, .2), 16)
            + Rect(-78, -142, 156, 32, Deep(cushion, .12), 16) + Rect(-78, -142, 150, 23, Lite(cushion, .12), 11.5), 0, -20)
        .Part("runners", Line("M-126,-34 q126,46 252,0", Deep(c, .3), 17) + Line("M-126,-38 q126,46 252,0", c, 13)
            + Sides(s => Line($"M{s * 78},-112 V-176 M{s * 94},-182 h{-s * 34}", Deep(c, .1), 16)), 0, -20)
        .Point("seat", 0, -132);

    /// <summary>A small moon that glows through the night.</summary>
    public static Piece MoonLamp(string c = "sun") => new Piece()
        .Part("light", Oval(0, -66, 150, 140, "#FFF3B0", .16) + Oval(0, -66, 96, 90, "#FFF3B0", .24), 0, -66)
        .Part("lamp", Shadow(80) + Body(-34, -18, 68, 18, "violet", 9, 8) + Rect(-5, -34, 10, 20, Deep("violet", .2), 3)
            + Path("M14,-116 a52,52 0 1 0 30,78 a44,44 0 0 1 -30,-78z", Deep(c, .12)) + Path("M10,-116 a50,50 0 1 0 26,76 a44,44 0 0 1 -26,-76z", c)
            + Oval(-22, -70, 5, 6, Deep(c, .45)) + Line("M-26,-52 q8,8 16,3", Deep(c, .45), 4) + StarAt(30, -86, .5, Lite(c, .4), 12));

    /// <summary>Stars and a moon of paper, on threads from the ceiling.</summary>
    public static Piece PaperStars(double w = 460) => new Piece()
        .Part("", Each([(0, 150, 0), (.2, 86, 1), (.4, 196, 2), (.62, 112, 3), (.82, 172, 4), (1, 70, 5)], p =>
        {
            var x = -w / 2 + w * p.Item1;
            var paper = p.Item3 == 2 ? Put(Path("M12,-38 a40,40 0 1 0 22,62 a36,36 0 0 1 -22,-62z", "cream"), x, p.Item2 + 36)
                : StarAt(x, p.Item2 + 22, 1.1 + p.Item3 % 3 * .25, new[] { "#FFE9B8", "#FFD3DC", "", "#D6F1FF", "#FFE9B8", "#E9DCFF" }[p.Item3], p.Item3 * 14);
            return Line($"M{x},0 V{p.Item2}", "white", 4, .5) + paper;
        }));

    /// <summary>Woven like a nest, on a rope from the ceiling: 0 is its lowest edge.</summary>
    public static Piece HangingNest(double rope = 360, string c = "wood", string cushion = "rose") => new Piece()
        .Part("back", Line($"M0,-372 V{-372 - rope}", "snow", 9) + Oval(0, -372, 16, 16, "honey")
            + Path("M-128,-150 q-6,-226 128,-226 q134,0 128,226 q-4,150 -128,150 q-124,0 -128,-150z", Deep(c, .12))
            + Path("M-104,-150 q-4,-198 104,-198 q108,0 104,198 q-4,124 -104,124 q-100,0 -104,-124z", Deep(c, .4))
            + Each(4, i => Line($"M-100,{-250 + i * 44} q100,30 200,0", Deep(c, .28), 7)) + Oval(0, -98, 92, 44, Deep(cushion, .1)) + Oval(-3, -104, 88, 40, cushion), 0, -372 - rope)
        .Part("front", Path("M-126,-128 q126,66 252,0 q-8,128 -126,128 q-118,0 -126,-128z", Deep(c, .12)) + Path("M-126,-128 q126,66 242,4 q-8,118 -118,118 q-116,0 -124,-122z", c)
            + Each(3, row => Each(6 - row, i => Line($"M{-84 + i * 30 + row * 12},{-72 + row * 22} h15", Lite(c, .35), 6)))
            + Line("M-122,-126 q122,64 244,0", Lite(c, .35), 13), 0, -372 - rope)
        .Point("seat", 0, -104);
}
