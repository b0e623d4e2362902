/*
 * Answers questions about points, rays, lines, circles and boxes against the colliders held in
 * ColliderRow. A question sets up one shared convex shape, then hands it with a way and a distance
 * to First or All. Both let Near pick candidates by bounds, sift them with Counts, test the real
 * outline in Meets and order by Hit.Compare. The shape and the row's result are overwritten by
 * later questions, so one question has to be finished before another begins.
 */
namespace Wrenfold.Engine;

/// <summary>
/// Questions to the world: what lies at a place, or on a way. Each has a form that gives the nearest hit, and one that
/// fills a list with all of them, the nearest first. A place, or a way without a direction, finds all that contain or
/// touch it. A probe that starts inside something meets it there, at distance 0.
/// </summary>
public static class Probe
{
    /// <summary>All layers but those where things are put to be out of the way.</summary>
    public static readonly LayerBits Usual = ~Layers.Mask("Ignore", "Closed");

    /// <summary>
    /// Refilled by each question, so what it holds counts only until the next one.
    /// </summary>
    static readonly ConvexShape shape = new();

    /// <summary>
    /// A circle of radius 0 with no way, so a hit has distance 0 and, among several, depth and then
    /// instance number decide.
    /// </summary>
    public static Hit Point(Vector2 place, LayerBits? layers = null, bool triggers = true) =>
        First(shape.SetCircle(place, 0), default, 0, layers, triggers);

    public static void Point(List<Hit> hits, Vector2 place, LayerBits? layers = null, bool triggers = true) =>
        All(hits, shape.SetCircle(place, 0), default, 0, layers, triggers);

    public static Hit Ray(Vector2 from, Vector2 direction, float distance = float.PositiveInfinity, LayerBits? layers = null, bool triggers = true) =>
        First(shape.SetCircle(from, 0), direction, distance, layers, triggers);

    public static void Ray(List<Hit> hits, Vector2 from, Vector2 direction, float distance = float.PositiveInfinity, LayerBits? layers = null, bool triggers = true) =>
        All(hits, shape.SetCircle(from, 0), direction, distance, layers, triggers);

    /// <summary>
    /// The length is passed on its own because the way serves only for its direction. If both ends
    /// are the same, it asks about that one place.
    /// </summary>
    public static Hit Line(Vector2 from, Vector2 to, LayerBits? layers = null, bool triggers = true) =>
        First(shape.SetCircle(from, 0), to - from, Vector2.Distance(from, to), layers, triggers);

    public static void Line(List<Hit> hits, Vector2 from, Vector2 to, LayerBits? layers = null, bool triggers = true) =>
        All(hits, shape.SetCircle(from, 0), to - from, Vector2.Distance(from, to), layers, triggers);

    public static Hit Circle(Vector2 centre, float radius, Vector2 direction = default, float distance = float.PositiveInfinity, LayerBits? layers = null, bool triggers = true) =>
        First(shape.SetCircle(centre, radius), direction, distance, layers, triggers);

    public static void Circle(List<Hit> hits, Vector2 centre, float radius, Vector2 direction = default, float distance = float.PositiveInfinity, LayerBits? layers = null, bool triggers = true) =>
        All(hits, shape.SetCircle(centre, radius), direction, distance, layers, triggers);

    /// <summary>Whether a circle touches one collider, be that switched on or not.</summary>
    public static bool Touches(Collider collider, Vector2 centre, float radius) => collider.Overlaps(shape.SetCircle(centre, radius));

    public static Hit Box(Vector2 centre, Vector2 size, float angle = 0, Vector2 direction = default, float distance = float.PositiveInfinity, LayerBits? layers = null, bool triggers = true) =>
        First(shape.SetBox(centre, size, angle), direction, distance, layers, triggers);

    public static void Box(List<Hit> hits, Vector2 centre, Vector2 size, float angle = 0, Vector2 direction = default, float distance = float.PositiveInfinity, LayerBits? layers = null, bool triggers = true) =>
        All(hits, shape.SetBox(centre, size, angle), direction, distance, layers, triggers);

    static Hit First(ConvexShape probe, Vector2 way, float distance, LayerBits? layers, bool triggers)
    {
        // The empty hit has distance 0 and no collider, so IsHit must be asked before comparing:
        // it would beat real hits, or fail on a tie.
        var first = default(Hit);
        var direction = Maths.Direction(way);
        foreach (var collider in Near(probe, direction, distance, layers))
            if (Counts(collider, triggers) && Meets(probe, collider, direction, distance, out var hit) && (!first.IsHit || Hit.Compare(hit, first) < 0))
                first = hit;
        return first;
    }

    static void All(List<Hit> hits, ConvexShape probe, Vector2 way, float distance, LayerBits? layers, bool triggers)
    {
        // Old hits go even when nothing new is met.
        hits.Clear();
        var direction = Maths.Direction(way);
        foreach (var collider in Near(probe, direction, distance, layers))
            if (Counts(collider, triggers) && Meets(probe, collider, direction, distance, out var hit))
                hits.Add(hit);
        // The comparison ends with the instance number, so equal distances and depths still give a
        // settled order.
        if (hits.Count > 1) hits.Sort(Hit.Compare);
    }

    /// <summary>
    /// Gives those whose bounds touch the box swept by the probe. A way of (-5, 0) moves the left
    /// edge 5 further left and leaves the right edge in place.
    /// </summary>
    static ReadOnlySpan<Collider> Near(ConvexShape probe, Vector2 direction, float distance, LayerBits? layers)
    {
        // Nothing times without end would be no number.
        var way = new Vector2(direction.X == 0 ? 0 : direction.X * distance, direction.Y == 0 ? 0 : direction.Y * distance);
        // Without this margin the bounds would drop colliders that Meets still counts as touched.
        var touch = new Vector2(ConvexShape.Touch);
        return ColliderRow.Near(probe.Min + Vector2.Min(way, default) - touch, probe.Max + Vector2.Max(way, default) + touch, (layers ?? Usual).Mask);
    }

    static bool Counts(Collider collider, bool triggers) =>
        (triggers || !collider.IsTrigger) && collider.IsFound;

    static bool Meets(ConvexShape probe, Collider collider, Vector2 direction, float distance, out Hit hit)
    {
        hit = default;
        // Only a probe that stays in place gets the margin; one with a way must truly overlap
        // here, or be met along the way.
        if (collider.Overlaps(probe, direction == default ? ConvexShape.Touch : 0))
        {
            hit = new(collider, probe.Centre, -direction, 0);
            return true;
        }
        if (direction == default) return false;
        var met = false;
        // Each hit shortens the distance for the pieces after it: met at 6 of 10, the next is
        // asked only up to 6. The hit is replaced without comparing, so this relies on the shape's
        // Meets keeping to the distance given.
        foreach (var piece in collider.Pieces)
        {
            if (!probe.Meets(piece, direction, distance, out var way, out var point, out var normal)) continue;
            (distance, met) = (way, true);
            hit = new(collider, point, normal, way);
        }
        return met;
    }
}
