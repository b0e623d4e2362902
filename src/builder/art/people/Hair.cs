using Wrenfold.Builder.Art.Places;

namespace Wrenfold.Builder.Art;

/// <summary>
/// The layers of each hairstyle. What a hat would press down belongs to the front, so that the back fits under any hat;
/// "short" is what shows in place of the front then, or under a wig.
/// </summary>
public static class Hair
{
    /// <summary>Where a hat ends: it leaves what hangs down, and rounds off what stands out.</summary>
    const string Hang = "M-160,300V90C-148,66 -140,46 -140,20C-140,-20 -122,-48 -86,-48H86C122,-48 140,-20 140,20C140,46 148,66 160,90V300Z";

    const string Crown = "M-157,94C-145,68 -137,48 -137,22C-137,-18 -120,-44 -86,-44H86C120,-44 137,-18 137,22C137,48 145,68 157,94H300V-300H-300V94Z";

    /// <summary>The two locks before the ears.</summary>
    const string Locks = "M-90,-50H-80C-85,-30 -87,0 -88,26C-89,42 -94,52 -98,60C-104,36 -108,-20 -90,-50ZM90,-50H80C85,-30 87,0 88,26C89,42 94,52 98,60C104,36 108,-20 90,-50Z";

    const string Skull = "M0,-94C53,-94 92,-58 92,-2C92,60 60,94 0,94C-60,94 -92,60 -92,-2C-92,-58 -53,-94 0,-94Z";

    /// <summary>A wig lets the face through, and the neck. It has such locks too, which cover those of its wearer.</summary>
    const string Face = "M0,-100C48,-100 84,-62 84,-2C84,46 56,92 50,124C46,150 66,190 80,300H-80C-66,190 -46,150 -50,124C-56,92 -84,46 -84,-2C-84,-62 -48,-100 0,-100Z";

    public static IEnumerable<FigurePart> Parts => HairStyle.All.SelectMany(Of);

    static IEnumerable<FigurePart> Of(HairStyle style)
    {
        yield return Layer("front", colour => Shapes.Within(Crown, Around(Skull, Back(style, colour))) + Front(style, colour));
        // A headscarf stays whole.
        yield return Layer("short", colour => Shapes.Within(style.Open ? Hang : Locks, Front(style, colour)));
        if ((style.Back ?? style.BackShade) != null)
        {
            yield return Layer("back", colour => Shapes.Within(Hang, Back(style, colour)));
            yield return Layer("wig", colour => Svg.Path(Locks, colour) + Svg.Line(Locks, colour, 2) + Around(Face, Back(style, colour)) + Front(style, colour) + Fill(style.Shine, Tones.White, .2));
        }
        if (style.Beard != null) yield return Layer("beard", colour => Fill(style.Beard, colour));
        if ((style.Shine ?? style.Ties) != null)
            yield return new($"hair/{style.Name}/trim", Heads.Field, [Tones.Pink], colours => Heads.Place(Fill(style.Shine, Tones.White, .2) + Fill(style.Ties, colours[0])));

        FigurePart Layer(string layer, Func<string, string> paint) => new($"hair/{style.Name}/{layer}", Heads.Field, [Tones.White], colours => Heads.Place(paint(colours[0])));
    }

    static string Back(HairStyle style, string colour) => Fill(style.Back, colour) + Fill(style.BackShade, Palette.Dark(colour));

    static string Front(HairStyle style, string colour) => Fill(style.Front, colour, 1, style.Open) + Fill(style.FrontShade, Palette.Dark(colour));

    static string Fill(string? outline, string colour, double opacity = 1, bool open = false) =>
        outline == null ? "" : Svg.Path(outline, colour, opacity, open);

    /// <summary>The outlines to leave out turn like the hands of a clock.</summary>
    static string Around(string outline, string drawing) => Shapes.Within("M-300,-300V301H300V-300Z" + outline, drawing);
}
