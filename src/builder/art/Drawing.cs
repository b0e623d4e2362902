namespace Wrenfold.Builder;

/// <summary>
/// One picture before it becomes pixels: SVG source without the outer element, in the measures of a view 1,080 high.
/// The pivot is where the sprite's own place lies.
/// </summary>
public sealed record Drawing(string Svg, float Left, float Top, float Width, float Height, Vector2 Pivot)
{
    /// <summary>What stays unstretched when the picture is sliced: left, bottom, right and top.</summary>
    public Vector4 Border { get; init; }

    /// <summary>It repeats side by side or is cut at its edges, so they must be full to the last pixel.</summary>
    public bool IsTile { get; init; }
}

/// <summary>Answers the names of drawings that content uses, such as "set/teddy-bear" or "people/adult-woman/standing/head".</summary>
public interface IDrawingSource
{
    /// <summary>Gives the drawing of that name, or null when this source has none.</summary>
    Drawing? Find(string name);

    /// <summary>All names, to suggest the nearest one for a name that nobody knows.</summary>
    IEnumerable<string> Names { get; }
}
