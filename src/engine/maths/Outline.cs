namespace Wrenfold.Engine;

/// <summary>Points, lines and polygons in the plane.</summary>
public static class Outline
{
    /// <summary>Even-odd test. The lower end of an edge belongs to it, the upper one does not.</summary>
    public static bool Contains(ReadOnlySpan<Vector2> polygon, Vector2 point)
    {
        var inside = false;
        for (int i = 0, last = polygon.Length - 1; i < polygon.Length; last = i++)
        {
            Vector2 a = polygon[i], b = polygon[last];
            if (a.Y > point.Y == b.Y > point.Y) continue;
            if (point.X < (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y) + a.X) inside = !inside;
        }
        return inside;
    }

    /// <summary>The smallest polygon without dents around all points, counter-clockwise.</summary>
    public static Vector2[] Hull(ReadOnlySpan<Vector2> points)
    {
        var sorted = points.ToArray();
        Array.Sort(sorted, static (a, b) => a.X != b.X ? a.X.CompareTo(b.X) : a.Y.CompareTo(b.Y));
        if (sorted.Length < 3) return sorted;
        var hull = new Vector2[sorted.Length * 2];
        var count = 0;
        foreach (var point in sorted) Take(point, 0);
        var lower = count - 1;
        for (var i = sorted.Length - 2; i >= 0; i--) Take(sorted[i], lower);
        return hull[..Math.Max(1, count - 1)];

        void Take(Vector2 point, int begin)
        {
            while (count >= begin + 2 && Side(hull[count - 2], hull[count - 1], point) <= 0) count--;
            hull[count++] = point;
        }
    }

    /// <summary>Above 0 when the point is on the left of the line from a to b.</summary>
    public static float Side(Vector2 a, Vector2 b, Vector2 point) => (b.X - a.X) * (point.Y - a.Y) - (b.Y - a.Y) * (point.X - a.X);

    /// <summary>The point between a and b that is nearest to another one.</summary>
    public static Vector2 Nearest(Vector2 a, Vector2 b, Vector2 point)
    {
        var way = b - a;
        var squared = way.LengthSquared();
        return squared == 0 ? a : a + way * Math.Clamp(Vector2.Dot(point - a, way) / squared, 0, 1);
    }

    public static float Distance(Vector2 a, Vector2 b, Vector2 point) => Vector2.Distance(Nearest(a, b, point), point);

    /// <summary>How far a point lies outside of a polygon; 0 within.</summary>
    public static float Distance(ReadOnlySpan<Vector2> polygon, Vector2 point)
    {
        if (Contains(polygon, point)) return 0;
        var least = float.PositiveInfinity;
        for (int i = 0, last = polygon.Length - 1; i < polygon.Length; last = i++) least = Math.Min(least, Distance(polygon[last], polygon[i], point));
        return least;
    }
}
