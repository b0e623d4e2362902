namespace Wrenfold.Engine;

/// <summary>
/// Where the members of a <see cref="SortGroup"/> show, whatever they are made of and whoever joins them: within a shape that
/// goes along with an object. Nothing else is cut by it. What is drawn over the world, and pictures of a single thing, show all.
/// </summary>
public sealed class ClipWindow
{
    const float Far = 50;

    ClipWindow(Transform at, Sprite shape, Rect place) => (At, Shape, Place) = (at, shape, place);

    internal Transform At { get; }
    internal Sprite Shape { get; }

    /// <summary>What the shape covers, seen from the object.</summary>
    internal Rect Place { get; }

    /// <summary>Within the picture of a body, such as that of a car with a roof.</summary>
    public static ClipWindow Within(Transform at, Sprite shape) => new(at, shape, shape.Local);

    /// <summary>Above a floor.</summary>
    public static ClipWindow Above(Transform at, float floor) => new(at, new(Texture.White), new(-Far, floor, 2 * Far, Far));
}
