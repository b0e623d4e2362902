using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>What lies behind a place outdoors: sky, sun, clouds, hills. It is stretched or repeated over the width of the room.</summary>
static class Sky
{
    /// <summary>A narrow strip of flat bands, paler towards the land; the scene stretches it to any width.</summary>
    public static Piece Air(string mood = "farm", double h = 764)
    {
        var (top, haze, _, _, _) = Mood.Named(mood);
        string[] bands = mood == "fair" ? [top, "#7353A3", "#9A5FAE", "#C96FAF", "#EE8BA0", haze]
            : [top, Mix(top, haze, .35), Mix(top, haze, .7), haze];
        return Piece.Tile(0, -h, 32, h, Each(bands.Length, i => Rect(0, -h
            + h * (i == 0 ? 0 : .34 + .66 * (i - 1) / (bands.Length - 1)), 32, h, bands[i])));
    }

    public static Piece Sun(double r = 70) => new Piece()
        .Part("rings", Oval(0, 0, r * 2.14, r * 2.14, "white", .22) + Oval(0, 0, r * 1.54, r * 1.54, "white", .22))
        .Part("sun", Oval(0, 0, r, r, "sun"));

    /// <summary>Far clouds are smaller and half as strong.</summary>
    public static Piece Cloud(double size = 1, string c = "white", double strength = 1) => Puff(0, 0, size, c, strength);

    /// <summary>A row of soft hills that begins and ends level, so that it can repeat.</summary>
    public static Piece Hills(string c = "#CDECB4", double w = 1200, double h = 160) =>
        Piece.Tile(0, -h, w, h
            + 2, Path($"M0,{-h * .3} C{w * .12},{-h * .3} {w * .16},{-h * .98} {w * .34},{-h * .98} S{w * .52},{-h * .42} {w * .62},{-h * .42} S{w * .72},{-h * .74} {w * .82},{-h * .74} S{w * .92},{-h * .3} {w},{-h * .3} V2 H0z", c));

    internal static string Puff(double x, double y, double size = 1, string c = "white", double opacity = 1) =>
        Put(Path("M-110,0 q-34,0 -34,-32 q0,-30 36,-32 q10,-44 58,-44 q38,0 52,30 q14,-12 34,-8 q32,4 32,34 q40,2 40,28 q0,24 -34,24z", c, opacity), x, y, size);
}
