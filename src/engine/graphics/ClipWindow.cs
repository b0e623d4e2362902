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

    /// <summary>How high it reaches, in the world.</summary>
    public float Top => At.ToWorld(new(0, Place.Top, 0)).Y;

    /// <summary>Whether the rim of the shape, which is fainter, shows nothing either.</summary>
    internal bool LeavesRim { get; private init; }

    /// <summary>Within a picture, such as that of a pane.</summary>
    public static ClipWindow Within(Transform at, Sprite shape) => new(at, shape, shape.Local);

    /// <summary>Within a body whose front has the same outline, such as a car with a roof: no hair shines through that.</summary>
    public static ClipWindow Inside(Transform at, Sprite body) => new(at, body, body.Local) { LeavesRim = true };

    /// <summary>Above a floor.</summary>
    public static ClipWindow Above(Transform at, float floor) => new(at, new(Texture.White), new(-Far, floor, 2 * Far, Far));
}
