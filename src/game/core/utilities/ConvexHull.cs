namespace Wrenfold.Core;

/// <summary>The outline around a cloud of points, counter-clockwise from the lowest one.</summary>
public static class ConvexHull
{
    const float NoAngle = 3600;

    public static List<Vector2> MakeConvexHull(List<Vector2> points)
    {
        var left = HullCull(points);
        if (left.Count < 2) return left;
        var start = left[0];
        foreach (var point in left)
            if (point.Y < start.Y || point.Y == start.Y && point.X < start.X) start = point;
        var hull = new List<Vector2> { start };
        left.Remove(start);

        for (var angle = 0f; left.Count > 0;)
        {
            var last = hull[^1];
            var (next, best) = (left[0], NoAngle);
            foreach (var point in left)
            {
                var turn = AngleValue(last.X, last.Y, point.X, point.Y);
                if (turn >= angle && turn < best) (next, best) = (point, turn);
            }
            var closing = AngleValue(last.X, last.Y, start.X, start.Y);
            if (angle <= closing && closing <= best) return hull;
            hull.Add(next);
            left.Remove(next);
            angle = best;
        }
        return hull;
    }

    /// <summary>Grows with the angle from one point to another, from 0 to 360, without any trigonometry.</summary>
    public static float AngleValue(float x1, float y1, float x2, float y2)
    {
        var (dx, dy) = (x2 - x1, y2 - y1);
        var sum = MathF.Abs(dx) + MathF.Abs(dy);
        var t = sum == 0 ? 40 : dy / sum;
        if (dx < 0) t = 2 - t;
        else if (dy < 0) t += 4;
        return t * 90;
    }

    /// <summary>Leaves out what lies within a box that the hull is known to surround.</summary>
    public static List<Vector2> HullCull(List<Vector2> points)
    {
        var box = GetMinMaxBox(points);
        return points.FindAll(point => !(point.X > box.X && point.X < box.Right && point.Y > box.Y && point.Y < box.Top));
    }

    /// <summary>Empty: within the bounds of all points, some may still lie on the hull.</summary>
    public static Rect GetMinMaxBox(List<Vector2> points) => default;
}
