namespace Wrenfold.Core;

/// <summary>How long something can roll on.</summary>
public static class RollingSurface
{
    /// <summary>Whether there is more of a surface in the direction of travel.</summary>
    /// <param name="margin">How far before the end of a line it stops.</param>
    public static bool GoesOn(Collider? surface, Vector2 place, bool goesLeft, float margin) => surface.Live() switch
    {
        // At the very back of a floor it reaches over it.
        PolygonCollider area => area.Contains(place with { Y = MathF.Min(place.Y, area.Bounds.Top - 0.01f) }),
        EdgeCollider line when goesLeft => line.Bounds.Left < place.X - margin,
        EdgeCollider line => line.Bounds.Right > place.X + margin,
        _ => false,
    };

    /// <summary>
    /// Of the edges only the one ahead keeps anything away, so that what stands at the other one can roll off from there. Out of
    /// view it would roll against a wall for ever.
    /// </summary>
    public static bool LeavesView(float x, bool goesLeft, float margin) =>
        WFCameraBounds.Instance?.Rect is { } view && (x < view.xMin + (goesLeft ? margin : 0) || x > view.xMax - (goesLeft ? 0 : margin));
}
