using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>What lets light in: windows with their views and curtains, mirrors, gates of glass. They hang with their lower edge on 0.</summary>
static class Windows
{
    public static Piece Porthole(double r = 86, string c = "honey", string view = "day") =>
        Oval(4, -r + 8, r + 22, r + 22, "night", .08) + Oval(0, -r, r + 20, r + 20, Deep(c, .1)) + Oval(-3, -r - 3, r + 17, r + 17, c)
        + Within(Frame(-r, -2 * r, 2 * r, 2 * r, r), Put(View(2 * r, 2 * r, view), -r, -2 * r));

    /// <summary>With lamps on its frame it is a mirror to dress up before.</summary>
    public static Piece Mirror(double w = 170, double h = 220, string c = "honey", int lamps = 0) =>
        Oval(5, -h / 2 + 8, w / 2 + 14, h / 2 + 14, "night", .08) + Oval(0, -h / 2, w / 2 + 14, h / 2 + 14, Deep(c, .12))
        + Oval(-3, -h / 2 - 3, w / 2 + 11, h / 2 + 11, c) + Oval(0, -h / 2, w / 2, h / 2, "#DDF4FF")
        + Path($"M{-w * .34},{-h * .40} l{w * .38},{-h * .36} l{w * .14},{h * .06} l{-w * .46},{h * .46}z", "white", .8)
        + Each(lamps, i => Glow(Math.Sin(2 * Math.PI * i / lamps) * (w / 2 + 8), -h / 2 - Math.Cos(2 * Math.PI * i / lamps) * (h / 2 + 8), 9));

    /// <summary>Hills and a sun, as they are seen through a window.</summary>
    static string View(double w, double h, string time) => time switch
    {
        "day" => Rect(0, 0, w, h, "#C4EAFF") + Oval(w * .74, h * .26, 30, 30, "sun") + Sky.Puff(w * .30, h * .36, .42)
            + Oval(w * .2, h, w * .45, h * .38, "#C9EDB5") + Oval(w * .8, h * 1.05, w * .6, h * .36, "#AEDF95"),
        "evening" => Rect(0, 0, w, h, "#FFC9A3") + Oval(w * .5, h * .98, w * .9, h * .72, "#FFDDA6")
            + Oval(w * .5, h * 1.02, w * .75, h * .5, "#FFEDBE")
            + Oval(w * .66, h * .60, 56, 56, "white", .35) + Oval(w * .66, h * .60, 38, 38, "sun") + Sky.Puff(w * .28, h * .34, .42, "#FFE9DC")
            + Sky.Puff(w * .80, h * .22, .3, "#FFE9DC")
            + Oval(w * .15, h * 1.02, w * .5, h * .34, "#D8B6DE") + Oval(w * .85, h * 1.06, w * .62, h * .34, "#B9C98F"),
        "night" => Rect(0, 0, w, h, "#5A5BA8") + Oval(w * .70, h * .28, 34, 34, "cream") + Oval(w * .70 - 14, h * .28 - 8, 28, 28, "#5A5BA8")
            + Each(6, i => StarAt(w * (.12 + i * .37 % .8), h * (.14 + i * .23 % .5), .3, "cream", i * 20))
            + Oval(w * .2, h, w * .45, h * .38, "#4A4A90") + Oval(w * .8, h * 1.05, w * .6, h * .36, "#3E3D7C"),
        "inside" => Rect(0, 0, w, h, "#FFE9B0")
            + Path($"M0,0 h{w * .26} q-6,{h * .6} {-w * .26},{h * .8}z M{w},0 h{-w * .26} q6,{h * .6} {w * .26},{h * .8}z", "rose", .85)
            + Rect(w * .52, h * .66, 44, 60, "brick", 8)
            + Each(5, i => Put(Path("M0,0 q-20,-34 0,-70 q20,36 0,70z", i % 2 == 0 ? "leaf" : "lime"), w * .52 + 22, h * .68, 1, (i - 2) * 32)),
        _ => throw new ArgumentException($"no view is called \"{time}\": there are day, evening, night, inside"),
    };
}
