namespace Wrenfold.Engine;

/// <summary>How the picture of a line lies along it.</summary>
public enum LinePicture { Stretch, Tile, SharePerSegment, RepeatPerSegment }

/// <summary>Makes quads for a band along points, without gaps or overlaps at its corners.</summary>
sealed class Ribbon
{
    readonly record struct Knot(Vector2 Place, float Along, Vector2 Side, float HalfWidth, uint Color);

    /// <summary>A corner sticks out no further than this many half widths.</summary>
    const float MostReach = 2;

    /// <summary>
    /// Points as near to each other are one. Between them would be no more than what rounding has left far from the origin, and
    /// that points anywhere.
    /// </summary>
    const float SamePlace = 0.001f;

    /// <summary>In how many pieces the half disc at an end is cut.</summary>
    const int EndSteps = 8;

    readonly List<Vector2> points = [];
    readonly List<Knot> knots = [];
    Quad[] quads = [];
    int count;

    internal ReadOnlySpan<Quad> Quads => quads.AsSpan(0, count);

    internal void Clear()
    {
        points.Clear();
        count = 0;
    }

    internal void Add(Vector2 point)
    {
        if (points.Count == 0 || Vector2.DistanceSquared(points[^1], point) > SamePlace * SamePlace) points.Add(point);
    }

    /// <summary>Puts small steps in place of each corner.</summary>
    internal void RoundCorners(int steps, float radius, bool closed)
    {
        if (steps <= 0 || points.Count < 3) return;
        var sharp = points.ToArray();
        points.Clear();
        for (var i = 0; i < sharp.Length; i++)
        {
            if (!closed && (i == 0 || i == sharp.Length - 1))
            {
                points.Add(sharp[i]);
                continue;
            }
            var (before, corner, after) = (sharp[(i + sharp.Length - 1) % sharp.Length], sharp[i], sharp[(i + 1) % sharp.Length]);
            var from = corner + Maths.Direction(before - corner) * Math.Min(radius, Vector2.Distance(before, corner) / 2);
            var to = corner + Maths.Direction(after - corner) * Math.Min(radius, Vector2.Distance(after, corner) / 2);
            for (var step = 0; step <= steps; step++)
            {
                var share = step / (float)steps;
                Add(Vector2.Lerp(Vector2.Lerp(from, corner, share), Vector2.Lerp(corner, to, share), share));
            }
        }
    }

    /// <summary>Builds the band and answers its bounds.</summary>
    internal Box Build(Curve? widths, float width, Color begin, Color end, bool closed, bool roundStart, bool roundEnd, LinePicture picture, float depth)
    {
        count = 0;
        if (points.Count < 2) return default;
        if (closed) Add(points[0]);
        FillKnots(widths, width, begin, end, closed);

        var needed = knots.Count + 2 * EndSteps;
        if (quads.Length < needed) quads = new Quad[needed * 2];
        for (var i = 1; i < knots.Count; i++) AddQuad(knots[i - 1], knots[i], i, picture);
        if (roundStart && !closed) AddEnd(knots[0], knots[1], picture);
        if (roundEnd && !closed) AddEnd(knots[^1], knots[^2], picture);

        var bounds = Box.Empty;
        foreach (ref readonly var quad in Quads)
            bounds = bounds.With(new Vector3(quad.A.Place, depth)).With(new Vector3(quad.B.Place, depth)).With(new Vector3(quad.C.Place, depth)).With(new Vector3(quad.D.Place, depth));
        return bounds;
    }

    void FillKnots(Curve? widths, float width, Color begin, Color end, bool closed)
    {
        var length = 0f;
        for (var i = 1; i < points.Count; i++) length += Vector2.Distance(points[i - 1], points[i]);

        knots.Clear();
        var along = 0f;
        for (var i = 0; i < points.Count; i++)
        {
            if (i > 0) along += Vector2.Distance(points[i - 1], points[i]);
            var share = along / length;
            var half = width * (widths is { Count: > 0 } ? widths.At(share) : 1) / 2;
            var before = i > 0 ? points[i] - points[i - 1] : closed ? points[0] - points[^2] : default;
            var after = i + 1 < points.Count ? points[i + 1] - points[i] : closed ? points[1] - points[0] : default;
            AddKnots(new(points[i], along, default, half, Quad.Pack(Maths.Blend(begin, end, share))), LeftOf(before), LeftOf(after));
        }
    }

    /// <summary>The side is the way to the left edge for a half width of 1. A sharp corner has one for each segment, which cuts its tip.</summary>
    void AddKnots(in Knot knot, Vector2 first, Vector2 second)
    {
        if (first == default) first = second;
        if (second == default) second = first;
        var middle = Maths.Direction(first + second);
        var reach = Vector2.Dot(middle, first);
        if (reach >= 1 / MostReach) knots.Add(knot with { Side = middle / reach });
        else
        {
            knots.Add(knot with { Side = first });
            knots.Add(knot with { Side = second });
        }
    }

    static Vector2 LeftOf(Vector2 way)
    {
        way = Maths.Direction(way);
        return new(-way.Y, way.X);
    }

    void AddQuad(in Knot from, in Knot to, int number, LinePicture picture)
    {
        var (left, right) = picture switch
        {
            LinePicture.Stretch => (from.Along / knots[^1].Along, to.Along / knots[^1].Along),
            LinePicture.Tile => (from.Along, to.Along),
            LinePicture.SharePerSegment => ((number - 1) / (knots.Count - 1f), number / (knots.Count - 1f)),
            _ => (number - 1f, number),
        };
        ref var quad = ref quads[count++];
        quad.SetPlace(from.Place - from.Side * from.HalfWidth, to.Place - to.Side * to.HalfWidth, to.Place + to.Side * to.HalfWidth, from.Place + from.Side * from.HalfWidth);
        quad.SetPicture(new(left, 0, right, 1));
        (quad.A.Own, quad.D.Own) = (new(-from.HalfWidth, from.HalfWidth), new(from.HalfWidth));
        (quad.B.Own, quad.C.Own) = (new(-to.HalfWidth, to.HalfWidth), new(to.HalfWidth));
        quad.A.Color = quad.D.Color = from.Color;
        quad.B.Color = quad.C.Color = to.Color;
    }

    /// <summary>Half a disc beyond the end.</summary>
    void AddEnd(in Knot end, in Knot next, LinePicture picture)
    {
        var side = Maths.Direction(end.Side) * end.HalfWidth;
        var beyond = Maths.Direction(end.Place - next.Place) * end.HalfWidth;
        var at = picture == LinePicture.Stretch && end.Along > 0 ? 1 : 0;
        for (var step = 0; step < EndSteps; step++)
        {
            ref var quad = ref quads[count++];
            var (from, to) = (RimAt(end.Place, side, beyond, step), RimAt(end.Place, side, beyond, step + 1));
            quad.SetPlace(end.Place, from, to, to);
            quad.SetPicture(new(at, 0, at, 1));
            quad.A.Own = new(0, end.HalfWidth);
            quad.B.Own = quad.C.Own = quad.D.Own = new(end.HalfWidth);
            quad.SetColor(end.Color);
        }
    }

    static Vector2 RimAt(Vector2 middle, Vector2 side, Vector2 beyond, int step)
    {
        var (sin, cos) = MathF.SinCos(MathF.PI * step / EndSteps);
        return middle + side * cos + beyond * sin;
    }
}
