namespace Wrenfold.Builder.Art.Places;

/// <summary>
/// One thing as it is drawn: parts from back to front, each a sprite of its own, so that doors open and people sit in between.
/// All parts share one field: (0, 0) is the middle of the thing on the line that it stands on, and y grows downwards.
/// </summary>
public sealed class Piece
{
    readonly List<Part> parts = [];

    public IReadOnlyList<Part> Parts => parts;

    /// <summary>Adds a part in front of the others. It turns and grows around its pivot.</summary>
    public Piece Part(string name, string svg, double pivotX = 0, double pivotY = 0) => Add(name, svg, pivotX, pivotY, true);

    /// <summary>Adds another state of a part, such as an open door: not seen in the picture of the whole.</summary>
    public Piece Spare(string name, string svg, double pivotX = 0, double pivotY = 0) => Add(name, svg, pivotX, pivotY, false);

    /// <summary>The exact field of a drawing that repeats side by side; all others are as large as what is drawn.</summary>
    public (double X, double Y, double Width, double Height)? Field { get; private init; }

    /// <summary>How much at the left, bottom, right and top keeps its shape when the picture is stretched.</summary>
    public Vector4 Border { get; init; }

    public static Piece Tile(double x, double y, double width, double height, string svg) =>
        new Piece { Field = (x, y, width, height) }.Part("", Shapes.Within(Shapes.Frame(x, y, width, height, 0), svg));

    /// <summary>What never comes apart is one part without a name.</summary>
    public static implicit operator Piece(string svg) => new Piece().Part("", svg);

    Piece Add(string name, string svg, double x, double y, bool shown)
    {
        parts.Add(new(name, svg, new((float)x, (float)y), shown));
        return this;
    }
}

/// <summary>A sprite of a piece. What is not shown is another state of a part that is.</summary>
public sealed record Part(string Name, string Svg, Vector2 Pivot, bool Shown);
