using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>What people lie in. The cover is a part of its own, drawn over the sleeper: flat on an empty bed, and once more with a body under it.</summary>
static class Beds
{
    /// <summary>For babies only. Its near side is let down, so that nothing hides who lies in it.</summary>
    public static Piece Cot(double w = 340, string c = "white", string cover = "mint") => new Piece()
        .Part("back", Shadow(w * 1.04) + Rect(-w / 2 + 16, -292, w - 32, 190, Lite(cover, .62), 14)
            + Each(6, i => Rect(-w / 2 + 40 + i * (w - 92) / 5, -280, 12, 160, Lite(cover, .3), 6)) + Plank(-w / 2 + 6, -306, w - 12, 26, c)
            + Rect(-w / 2 + 18, -168, w - 36, 62, "white", 22) + Rect(-w / 2 + 26, -272, 142, 126, "#D5E6FA", 46) + Rect(-w / 2 + 32, -266, 126, 112, "#E9F3FE", 42))
        .Part("front", Rect(-w / 2 + 20, -136, w - 40, 90, Lite(cover, .3)) + Each(7, i => Rect(-w / 2 + 34 + i * (w - 82) / 6, -136, 14, 90, c, 6))
            + Plank(-w / 2 + 6, -150, w - 12, 26, c)
            + Body(-w / 2 + 8, -68, w - 16, 40, c, 14, 8) + Sides(s => Body(s * (w / 2 - 14) - 14, -330, 28, 316, c, 14, 7)
            + Oval(s * (w / 2 - 14), -12, 16, 16, "honey") + Oval(s * (w / 2 - 14), -12, 6, 6, "white"))
            + StarAt(0, -46, .7, "honey"));
}
