namespace Wrenfold.Builder.Art;

/// <summary>The layers of each hairstyle. "Short" is what shows under a hat.</summary>
public static class Hair
{
    private const string Brim = "<clipPath id=\"brim\"><rect x=\"-300\" y=\"-48\" width=\"600\" height=\"600\"/></clipPath>";

    public static IEnumerable<Part> Parts => HairStyle.All.SelectMany(Of);

    private static IEnumerable<Part> Of(HairStyle style)
    {
        yield return Layer("front", colour => Front(style, colour));
        yield return Layer("short", colour => $"{Brim}<g clip-path=\"url(#brim)\">{Front(style, colour)}</g>");
        if ((style.Back ?? style.BackShade) != null) yield return Layer("back", colour => Fill(style.Back, colour) + Fill(style.BackShade, Palette.Dark(colour)));
        if (style.Beard != null) yield return Layer("beard", colour => Fill(style.Beard, colour));
        if ((style.Shine ?? style.Ties) != null)
            yield return new($"hair/{style.Name}/trim", Heads.Field, [Tones.Pink], colours => Heads.Place(Fill(style.Shine, Tones.White, .2) + Fill(style.Ties, colours[0])));

        Part Layer(string layer, Func<string, string> paint) => new($"hair/{style.Name}/{layer}", Heads.Field, [Tones.White], colours => Heads.Place(paint(colours[0])));
    }

    private static string Front(HairStyle style, string colour) => Fill(style.Front, colour, 1, style.Open) + Fill(style.FrontShade, Palette.Dark(colour));

    private static string Fill(string? outline, string colour, double opacity = 1, bool open = false)
        => outline == null ? "" : Svg.Path(outline, colour, opacity, open);
}
