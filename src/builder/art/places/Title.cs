/*
 * Sets the wordmark around x 0 from a table of stroke paths. Wordmark walks the table twice from
 * the same starting x: first to gather the pale underlay of the whole word in one part, then to
 * add a part per letter. The x left over from the second walk places the bird.
 */
using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>The name of the game: eight round letters, each with a part of its own, and a wren that sings on the last one.</summary>
static class Title
{
    /// <summary>
    /// Gap lies between the centre lines of neighbouring strokes, so 46 - 31 leaves 15 between the
    /// colours, while the white outlines, 61 thick, overlap by 15.
    /// </summary>
    const double Thick = 31, Gap = 46;

    static readonly (string Way, double Width, string Colour)[] Letters =
    [
        ("M0,-150 L36,-18 L72,-120 L108,-18 L144,-150", 144, "red"),
        ("M0,-106 V-18 M0,-66 q6,-44 48,-41", 48, "orange"),
        ("M1,-60 H91 q0,-48 -45,-48 q-46,0 -46,46 q0,46 46,46 q26,0 38,-16", 91, "gold"),
        ("M0,-106 V-18 M0,-62 q4,-46 42,-46 q40,0 40,46 V-18", 82, "lime"),
        ("M64,-150 q-42,-8 -42,38 V-18 M-2,-104 H60", 60, "teal"),
        ("M0,-62 a46,46 0 1 0 92,0 a46,46 0 1 0 -92,0", 92, "blue"),
        ("M0,-156 V-38 q0,20 18,20", 14, "violet"),
        ("M0,-62 a46,46 0 1 0 92,0 a46,46 0 1 0 -92,0 M92,-156 V-18", 92, "pink"),
    ];

    public static Piece Wordmark()
    {
        // The widths add up to 623 and the gaps to 322, so the word starts at -472.5. The 7 is one
        // less than the number of letters and must follow the table.
        var x = -(Letters.Sum(letter => letter.Width) + 7 * Gap) / 2;
        var piece = new Piece();
        var under = "";
        foreach (var (way, width, _) in Letters)
        {
            // All underlays go below the first letter; drawn letter by letter, each would darken
            // the neighbour before it.
            under += Put(Line(way, "plum", Thick + 32, .22), x, 12);
            x += width + Gap;
        }

        piece.Part("ground", under);
        // The first walk moved x to the far end, so it goes back to the start or the letters would
        // miss their underlay.
        x = -(Letters.Sum(letter => letter.Width) + 7 * Gap) / 2;
        for (var i = 0; i < Letters.Length; i++)
        {
            var (way, width, colour) = Letters[i];
            // From back to front: white outline, dark copy 4 lower, colour 2 higher, thin
            // highlight. The point given with the part is the middle of the letter on the base
            // line.
            piece.Part($"letter-{i + 1}", Put(Line(way, "white", Thick + 30), x, 0) + Put(Line(way, Deep(colour, .22), Thick), x, 4) + Put(Line(way, colour, Thick), x, -2)
                + Put(Line(way, Lite(colour, .45), 7, .8), x - 7, -9), x + width / 2, 0);
            x += width + Gap;
        }

        // After the loop x is one Gap too far; without it, x is 472.5, the upright stem of the
        // last letter. The bird's legs end 10 below its own 0, at -172, just over the stem's end
        // at -156.
        return piece.Part("wren", Put(Wren(), x - Gap, -182), x - Gap, -182);
    }

    /// <summary>A small round bird with its tail up.</summary>
    static string Wren() =>
        Path("M-30,-34 L-66,-84 q-6,-12 8,-12 l40,34z", Deep("oak", .25)) + Oval(0, -36, 42, 36, "oak") + Oval(10, -24, 28, 22, "cream")
            + Oval(24, -62, 27, 26, "oak") + Path("M8,-72 q18,-12 36,-4", "cream") + Line("M10,-74 q16,-10 32,-4", "cream", 6)
        + Oval(32, -62, 5, 6.5, "night") + Oval(34, -65, 2, 2.2, "white") + Path("M48,-66 l26,4 l-24,10z", "gold")
        + Path("M-22,-46 q26,-12 36,10 q-24,16 -36,-10z", Deep("oak", .2)) + Line("M-6,-4 v14 M14,-4 v14", "gold", 6);
}
