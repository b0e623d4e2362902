using static Wrenfold.Builder.Art.Palette;

namespace Wrenfold.Builder.Art;

/// <summary>A garment: its own colours, and how to sew it in these on any body. A long one falls over the shoes.</summary>
public sealed record Garment(string Name, IReadOnlyList<string> Colours, Func<Tailor, IReadOnlyList<string>, string> Sew, bool Long = false);

/// <summary>The wardrobe. Each garment is drawn for every size, standing, sitting and lying, and folded for the shelf.</summary>
public static class Outfits
{
    static readonly Field worn = new(-160, -220, 160, 220);
    static readonly Field Folded = new(-60, -110, 60, 10);

    public static readonly IReadOnlyList<Garment> All = [.. Everyday.All, .. Homely.All, .. Workwear.All, .. Festive.All, .. Costumes.All];

    public static IEnumerable<FigurePart> Parts => All.SelectMany(garment => Size.All
        .SelectMany(size => Posture.All.Select(posture => new FigurePart($"outfit/{garment.Name}/{size.Name}/{posture.Name}", worn, garment.Colours, colours => garment.Sew(new(new(size, posture)), colours))))
        .Append(new($"outfit/{garment.Name}/folded", Folded, garment.Colours, colours => Fold(garment, colours))));

    /// <summary>The chest of the garment on top of two folds; it stands on (0, 0).</summary>
    static string Fold(Garment garment, IReadOnlyList<string> colours)
    {
        const string Window = "<clipPath id=\"fold\"><rect x=\"-42\" y=\"-106\" width=\"84\" height=\"70\" rx=\"10\"/></clipPath>";
        var chest = garment.Sew(new(new(Size.Grown, Posture.Sitting)), colours);
        return Svg.Rect(-45, -17, 90, 17, Dark(colours[Math.Min(1, colours.Count - 1)]), 8) + Svg.Rect(-45, -30, 90, 18, Dark(colours[0]), 8)
            + Svg.Put(Window + $"<g clip-path=\"url(#fold)\">{Svg.Rect(-42, -106, 84, 70, colours[0])}{chest}</g>", 0, 12, 1.05);
    }
}
