namespace Wrenfold.Builder;

/// <summary>Draws a line of few points around what can be seen of a picture, for its collider.</summary>
static class Outline
{
    const int Solid = 64;

    /// <summary>
    /// A rounded thing gets the tight hull around it, which bodies like best. A thing with deep hollows, such as a chair from
    /// the side, gets its own shape. Points are in pixels, y downwards, clockwise to the eye.
    /// </summary>
    public static Vector2[] Trace(Raster raster)
    {
        var hull = Hull(Edges(raster));
        if (hull.Count < 3) return [new(0, 0), new(raster.Width, 0), new(raster.Width, raster.Height), new(0, raster.Height)];

        var shape = Walk(raster);
        var inOnePiece = Area(shape) >= 0.95f * Count(raster);
        var hollow = Area(shape) < 0.7f * Area(hull);
        return inOnePiece && hollow ? Simplify(shape, 16) : Widen(hull, 8, raster);
    }

    static bool IsSolid(Raster raster, int x, int y) =>
        (uint)x < (uint)raster.Width && (uint)y < (uint)raster.Height && raster.Pixels[y * raster.Width + x] >> 24 >= Solid;

    static int Count(Raster raster) => raster.Pixels.Count(pixel => pixel >> 24 >= Solid);

    /// <summary>The corners of the first and last solid pixel of each row, from top to bottom.</summary>
    static List<Vector2> Edges(Raster raster)
    {
        var corners = new List<Vector2>();
        for (var y = 0; y < raster.Height; y++)
        {
            var left = 0;
            while (left < raster.Width && !IsSolid(raster, left, y)) left++;
            if (left == raster.Width) continue;
            var right = raster.Width;
            while (!IsSolid(raster, right - 1, y)) right--;
            corners.AddRange([new(left, y), new(right, y), new(left, y + 1), new(right, y + 1)]);
        }

        return corners;
    }

    static List<Vector2> Hull(List<Vector2> points)
    {
        points = [.. points.Distinct().OrderBy(point => point.X).ThenBy(point => point.Y)];
        var hull = new List<Vector2>();
        AddChain(points);
        points.Reverse();
        AddChain(points);
        return hull;

        void AddChain(List<Vector2> chain)
        {
            var start = hull.Count;
            foreach (var point in chain)
            {
                while (hull.Count >= start + 2 && Turn(hull[^2], hull[^1], point) <= 0) hull.RemoveAt(hull.Count - 1);
                hull.Add(point);
            }

            if (hull.Count > 0) hull.RemoveAt(hull.Count - 1);
        }
    }

    /// <summary>Follows the rim of the topmost piece, with the solid pixels on the right hand.</summary>
    static List<Vector2> Walk(Raster raster)
    {
        var first = Array.FindIndex(raster.Pixels, pixel => pixel >> 24 >= Solid);
        var (startX, startY) = (first % raster.Width, first / raster.Width);
        var (x, y, dx, dy) = (startX, startY, 1, 0);
        var rim = new List<Vector2>();
        do
        {
            rim.Add(new(x, y));
            x += dx;
            y += dy;

            // The two pixels ahead of this corner, seen in the direction of the walk.
            var left = IsSolid(raster, x + (dx + dy - 1) / 2, y + (dy - dx - 1) / 2);
            var right = IsSolid(raster, x + (dx - dy - 1) / 2, y + (dy + dx - 1) / 2);
            if (!right) (dx, dy) = (-dy, dx);
            else if (left) (dx, dy) = (dy, -dx);
        }
        while ((x, y) != (startX, startY));

        return rim;
    }

    /// <summary>
    /// Leaves out edges, so that their neighbours meet further out, always where least area is added. All of the picture
    /// stays inside and a flat foot stays flat. The hull ends at the picture's rim.
    /// </summary>
    static Vector2[] Widen(List<Vector2> hull, int most, Raster raster)
    {
        var enough = Area(hull) * 0.002f;
        while (hull.Count > 4)
        {
            var (edge, corner, least) = (-1, Vector2.Zero, hull.Count > most ? float.PositiveInfinity : enough);
            for (var i = 0; i < hull.Count; i++)
            {
                var (a, b, c, d) = (hull[(i + hull.Count - 1) % hull.Count], hull[i], hull[(i + 1) % hull.Count], hull[(i + 2) % hull.Count]);
                var bend = Cross(b - a, d - c);
                if (bend <= 0) continue;

                var meeting = b + (b - a) * (Cross(c - b, d - c) / bend);
                if (meeting.X < 0 || meeting.Y < 0 || meeting.X > raster.Width || meeting.Y > raster.Height) continue;

                var added = Math.Abs(Turn(b, c, meeting)) / 2;
                if (added < least) (edge, corner, least) = (i, meeting, added);
            }

            if (edge < 0) break;
            hull[edge] = corner;
            hull.RemoveAt((edge + 1) % hull.Count);
        }

        return [.. hull];
    }

    static Vector2[] Simplify(List<Vector2> shape, int most)
    {
        var size = shape.Max(point => point.X) + shape.Max(point => point.Y);
        for (var tolerance = Math.Max(0.75f, size * 0.004f); ; tolerance *= 1.3f)
        {
            var simple = Simplify(shape, tolerance);
            if (simple.Count <= most) return [.. simple];
        }
    }

    /// <summary>Leaves out every point that lies nearer than the tolerance to the line without it.</summary>
    static List<Vector2> Simplify(List<Vector2> shape, float tolerance)
    {
        // Two points far apart surely stay: the first, and the one farthest from it.
        var far = Enumerable.Range(0, shape.Count).MaxBy(i => Vector2.DistanceSquared(shape[0], shape[i]));
        var kept = new List<Vector2>();
        Keep(0, far);
        Keep(far, shape.Count);
        return kept;

        void Keep(int from, int to)
        {
            var (start, end) = (shape[from], shape[to % shape.Count]);
            var (farthest, distance) = (-1, tolerance);
            for (var i = from + 1; i < to; i++)
            {
                var away = Math.Abs(Turn(start, end, shape[i])) / Vector2.Distance(start, end);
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

    static float Turn(Vector2 a, Vector2 b, Vector2 c) => Cross(b - a, c - a);

    static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    static float Area(List<Vector2> shape)
    {
        var sum = 0f;
        for (var i = 0; i < shape.Count; i++)
        {
            var next = shape[(i + 1) % shape.Count];
            sum += shape[i].X * next.Y - next.X * shape[i].Y;
        }

        return Math.Abs(sum) / 2;
    }
}
