using static Wrenfold.Builder.Art.Palette;
using static Wrenfold.Builder.Art.Places.Shapes;
using static Wrenfold.Builder.Art.Svg;

namespace Wrenfold.Builder.Art.Places;

/// <summary>The name of the game: eight round letters, each with a part of its own, and a wren that sings on the last one.</summary>
static class Title
{
    const double Thick = 36;

    static readonly (string Way, double Width, string Colour)[] Letters =
    [
        ("M0,-142 L34,-18 L68,-112 L102,-18 L136,-142", 136, "red"),
        ("M0,-96 V-18 M0,-58 q6,-40 46,-38", 46, "orange"),
        ("M2,-56 H80 q0,-42 -39,-42 q-39,0 -39,42 q0,40 39,40 q22,0 34,-14", 80, "gold"),
        ("M0,-96 V-18 M0,-58 q4,-40 39,-40 q37,0 37,40 V-18", 76, "lime"),
        ("M62,-142 q-40,-8 -40,36 V-18 M-4,-94 H58", 58, "teal"),
        ("M0,-57 a40,40 0 1 0 80,0 a40,40 0 1 0 -80,0", 80, "blue"),
        ("M0,-146 V-38 q0,20 18,20", 14, "violet"),
        ("M0,-57 a40,40 0 1 0 80,0 a40,40 0 1 0 -80,0 M80,-146 V-18", 80, "pink"),
    ];

    public static Piece Wordmark()
    {
        var x = -(Letters.Sum(letter => letter.Width) + 7 * 48) / 2;
        var piece = new Piece();
        string under = "", over = "";
        foreach (var (way, width, _) in Letters)
        {
            under += Put(Line(way, "plum", Thick + 30, .22), x, 12);
            over += Put(Line(way, "white", Thick + 28), x, 0);
            x += width + 48;
        }

        piece.Part("ground", under + over);
        x = -(Letters.Sum(letter => letter.Width) + 7 * 48) / 2;
        for (var i = 0; i < Letters.Length; i++)
        {
            var (way, width, colour) = Letters[i];
            piece.Part($"letter-{i + 1}", Put(Line(way, Deep(colour, .22), Thick), x, 4) + Put(Line(way, colour, Thick), x, -2) + Put(Line(way, Lite(colour, .45), 7, .8), x - 7, -9), x + width / 2, 0);
            x += width + 48;
        }

        return piece.Part("wren", Put(Wren(), x - 48, -172), x - 48, -172);
    }

    /// <summary>A small round bird with its tail up.</summary>
    static string Wren() =>
        Path("M-30,-34 L-66,-84 q-6,-12 8,-12 l40,34z", Deep("oak", .25)) + Oval(0, -36, 42, 36, "oak") + Oval(10, -24, 28, 22, "cream") + Oval(24, -62, 27, 26, "oak") + Path("M8,-72 q18,-12 36,-4", "cream") + Line("M10,-74 q16,-10 32,-4", "cream", 6)
        + Oval(32, -62, 5, 6.5, "night") + Oval(34, -65, 2, 2.2, "white") + Path("M48,-66 l26,4 l-24,10z", "gold") + Path("M-22,-46 q26,-12 36,10 q-24,16 -36,-10z", Deep("oak", .2)) + Line("M-6,-4 v14 M14,-4 v14", "gold", 6);
}
