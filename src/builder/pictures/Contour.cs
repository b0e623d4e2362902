using Wrenfold.Engine;

namespace Wrenfold.Builder;

/// <summary>Draws a line of few points around what can be seen of a picture, for its collider.</summary>
static class Contour
{
    /// <summary>Shadows and the light around lamps are paler than this.</summary>
    const int Solid = 100;

    /// <summary>
    /// A rounded thing gets the tight hull around it, which bodies like best. A thing with deep hollows, such as a chair from
    /// the side, gets its own shape. Points are in pixels from the lower left corner, counter-clockwise.
    /// </summary>
    public static Vector2[] Of(Raster raster)
    {
        var hull = Outline.Hull(Edges(raster));
        if (hull.Length < 3) return [new(0, 0), new(raster.Width, 0), new(raster.Width, raster.Height), new(0, raster.Height)];

        var rim = Walk(raster);
        var inOnePiece = Area(rim) >= 0.95f * raster.Pixels.Count(IsSolid);
        var hollow = Area(rim) < 0.7f * Area(hull);
        if (inOnePiece && hollow && Simplify(rim, 16) is var shape && !CrossesItself(shape)) return shape;
        return Widen([.. hull], 8, raster);
    }

    static bool IsSolid(uint pixel) => pixel >> 24 >= Solid;

    /// <summary>The corners of the first and last solid pixel of each row.</summary>
    static Vector2[] Edges(Raster raster)
    {
        var corners = new List<Vector2>();
        for (var y = 0; y < raster.Height; y++)
        {
            var row = raster.Pixels.AsSpan(y * raster.Width, raster.Width);
            var left = 0;
            while (left < row.Length && !IsSolid(row[left])) left++;
            if (left == row.Length) continue;
            var right = row.Length;
            while (!IsSolid(row[right - 1])) right--;
            corners.AddRange([new(left, y), new(right, y), new(left, y + 1), new(right, y + 1)]);
        }

        return [.. corners];
    }

    /// <summary>Follows the rim of the lowest piece, with the solid pixels on the left hand.</summary>
    static List<Vector2> Walk(Raster raster)
    {
        var first = Array.FindIndex(raster.Pixels, IsSolid);
        var start = (X: first % raster.Width, Y: first / raster.Width);
        var (x, y, dx, dy) = (start.X, start.Y, 1, 0);
        var rim = new List<Vector2>();
        do
        {
            rim.Add(new(x, y));
            x += dx;
            y += dy;

            // The two pixels ahead of this corner, seen in the direction of the walk.
            var left = At(x + (dx - dy - 1) / 2, y + (dy + dx - 1) / 2);
            var right = At(x + (dx + dy - 1) / 2, y + (dy - dx - 1) / 2);
            if (!left) (dx, dy) = (-dy, dx);
            else if (right) (dx, dy) = (dy, -dx);
        }
        while ((x, y) != start);

        return rim;

        bool At(int column, int row) =>
            (uint)column < (uint)raster.Width && (uint)row < (uint)raster.Height && IsSolid(raster.Pixels[row * raster.Width + column]);
    }

    /// <summary>
    /// Leaves out edges, so that their neighbours meet further out, always where least area is added. All of the picture
    /// stays inside, a flat foot stays flat, and nothing reaches beyond the picture's rectangle.
    /// </summary>
    static Vector2[] Widen(List<Vector2> hull, int most, Raster raster)
    {
        var negligible = Area(hull) * 0.002f;
        while (hull.Count > 4)
        {
            var (edge, corner, least) = (-1, Vector2.Zero, hull.Count > most ? float.PositiveInfinity : negligible);
            for (var i = 0; i < hull.Count; i++)
            {
                var (before, from, to, after) = (hull[(i + hull.Count - 1) % hull.Count], hull[i], hull[(i + 1) % hull.Count], hull[(i + 2) % hull.Count]);
                var bend = Cross(from - before, after - to);
                if (bend <= 0) continue;

                var meeting = from + (from - before) * (Cross(to - from, after - to) / bend);
                if (meeting.X < 0 || meeting.Y < 0 || meeting.X > raster.Width || meeting.Y > raster.Height) continue;

                var added = Math.Abs(Outline.Side(from, to, meeting)) / 2;
                if (added < least) (edge, corner, least) = (i, meeting, added);
            }

            if (edge < 0) break;
            hull[edge] = corner;
            hull.RemoveAt((edge + 1) % hull.Count);
        }

        return [.. hull];
    }

    static Vector2[] Simplify(List<Vector2> rim, int most)
    {
        for (var tolerance = 0.75f; ; tolerance *= 1.3f)
        {
            var simple = Simplify(rim, tolerance);
            if (simple.Count <= most) return [.. simple];
        }
    }

    /// <summary>Leaves out every point that lies nearer than the tolerance to the line without it.</summary>
    static List<Vector2> Simplify(List<Vector2> rim, float tolerance)
    {
        // Two points far apart surely stay: the first, and the one farthest from it.
        var far = Enumerable.Range(0, rim.Count).MaxBy(i => Vector2.DistanceSquared(rim[0], rim[i]));
        var kept = new List<Vector2>();
        Keep(0, far);
        Keep(far, rim.Count);
        return kept;

        void Keep(int from, int to)
        {
            var (start, end) = (rim[from], rim[to % rim.Count]);
            var (farthest, distance) = (-1, tolerance);
            for (var i = from + 1; i < to; i++)
            {
                var away = Outline.Distance(start, end, rim[i]);
                if (away > distance) (farthest, distance) = (i, away);
            }

            if (farthest < 0)
            {
                kept.Add(start);
                return;
            }

            Keep(from, farthest);
            Keep(farthest, to);
        }
    }

    /// <summary>Few points along a thin curl may cut across it.</summary>
    static bool CrossesItself(Vector2[] shape)
    {
        for (var i = 0; i < shape.Length; i++)
            for (var j = i + 2; j < shape.Length - (i == 0 ? 1 : 0); j++)
            {
                var (a, b, c, d) = (shape[i], shape[i + 1], shape[j], shape[(j + 1) % shape.Length]);
                if (Outline.Side(a, b, c) * Outline.Side(a, b, d) <= 0 && Outline.Side(c, d, a) * Outline.Side(c, d, b) <= 0) return true;
            }

        return false;
    }

    static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    static float Area(IReadOnlyList<Vector2> polygon)
    {
        var sum = 0f;
        for (var i = 0; i < polygon.Count; i++) sum += Cross(polygon[i], polygon[(i + 1) % polygon.Count]);
        return sum / 2;
    }
}
