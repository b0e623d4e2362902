namespace Wrenfold.Engine;

/// <summary>Cuts polygons without holes into triangles.</summary>
public static class Triangles
{
    /// <summary>Answers three point numbers a triangle, in the turning direction of the polygon.</summary>
    public static int[] Of(ReadOnlySpan<Vector2> polygon)
    {
        if (polygon.Length < 3) return [];
        var left = Enumerable.Range(0, polygon.Length).ToList();
        var turns = MathF.Sign(Area(polygon));
        var triangles = new List<int>();
        for (int at = 0, tries = 0; left.Count > 3 && tries < left.Count; tries++)
        {
            at %= left.Count;
            var (a, b, c) = (left[at], left[(at + 1) % left.Count], left[(at + 2) % left.Count]);
            if (!IsEar(polygon, left, turns, a, b, c))
            {
                at++;
                continue;
            }
            triangles.AddRange([a, b, c]);
            left.Remove(b);
            tries = -1;
        }
        if (left.Count == 3) triangles.AddRange(left);
        return [.. triangles];
    }

    /// <summary>Above 0 when the points run counter-clockwise.</summary>
    static float Area(ReadOnlySpan<Vector2> polygon)
    {
        var sum = 0f;
        for (int i = 0, last = polygon.Length - 1; i < polygon.Length; last = i++)
            sum += polygon[last].X * polygon[i].Y - polygon[i].X * polygon[last].Y;
        return sum;
    }

    static bool IsEar(ReadOnlySpan<Vector2> polygon, List<int> left, int turns, int a, int b, int c)
    {
        if (Side(polygon[a], polygon[b], polygon[c]) * turns <= 0) return false;
        foreach (var other in left)
        {
            if (other == a || other == b || other == c) continue;
            var point = polygon[other];
            if (Side(polygon[a], polygon[b], point) * turns >= 0 && Side(polygon[b], polygon[c], point) * turns >= 0
                && Side(polygon[c], polygon[a], point) * turns >= 0) return false;
        }
        return true;
    }

    static float Side(Vector2 a, Vector2 b, Vector2 point) => Outline.Side(a, b, point);
}
