namespace Wrenfold.Engine;

/// <summary>
/// A shape without dents in the world, grown by a radius: one corner makes a circle, two a line or a capsule, more a
/// polygon. Every collider and every probe is made of these, so that all questions have one answer.
/// </summary>
sealed class ConvexShape
{
    internal const int MostCorners = 8;

    /// <summary>Shapes nearer than this touch.</summary>
    internal const float Touch = 1e-4f;

    /// <summary>A polygon thinner than this is treated as the line that is left of it.</summary>
    const float Thin = 1e-5f;

    readonly Vector2[] corners = new Vector2[MostCorners];
    readonly Vector2[] normals = new Vector2[MostCorners];
    int count;
    bool isUpright;

    internal float Radius { get; private set; }
    internal Vector2 Min { get; private set; }
    internal Vector2 Max { get; private set; }

    internal ReadOnlySpan<Vector2> Corners => corners.AsSpan(0, count);

    /// <summary>One for each side: a line has two of them, a point none.</summary>
    internal ReadOnlySpan<Vector2> Normals => normals.AsSpan(0, count == 1 ? 0 : count);

    internal bool HasArea => count > 2;

    internal Vector2 Centre => (Min + Max) / 2;

    internal ConvexShape Begin(float radius = 0)
    {
        count = 0;
        Radius = radius;
        return this;
    }

    internal ConvexShape Add(Vector2 corner)
    {
        corners[count++] = corner;
        return this;
    }

    /// <summary>Puts the corners in counter-clockwise order and measures them.</summary>
    internal ConvexShape End()
    {
        if (count > 1) Flatten();
        if (count > 2 && TwiceArea() < 0) Array.Reverse(corners, 0, count);
        Vector2 min = corners[0], max = corners[0];
        isUpright = count == 4 && Radius == 0;
        for (var i = 0; i < count; i++)
        {
            min = Vector2.Min(min, corners[i]);
            max = Vector2.Max(max, corners[i]);
            if (count == 1) break;
            var side = corners[(i + 1) % count] - corners[i];
            normals[i] = Vector2.Normalize(new(side.Y, -side.X));
            isUpright &= side.X == 0 || side.Y == 0;
        }
        Min = min - new Vector2(Radius);
        Max = max + new Vector2(Radius);
        return this;
    }

    internal ConvexShape SetCircle(Vector2 centre, float radius) => Begin(radius).Add(centre).End();

    internal ConvexShape SetBox(Vector2 centre, Vector2 size, float angle = 0)
    {
        var half = size / 2;
        var other = new Vector2(half.X, -half.Y);
        if (angle != 0) (half, other) = (Maths.Turn(half, angle), Maths.Turn(other, angle));
        return Begin().Add(centre - half).Add(centre + other).Add(centre + half).Add(centre - other).End();
    }

    internal bool Contains(Vector2 point) => (HasArea || Radius > 0) && DistanceTo(point) <= Radius;

    internal bool Overlaps(ConvexShape other, float touch = Touch)
    {
        if (Min.X > other.Max.X + touch || Max.X < other.Min.X - touch || Min.Y > other.Max.Y + touch || Max.Y < other.Min.Y - touch) return false;
        if (isUpright && other.isUpright) return true;
        var reach = Radius + other.Radius + touch;
        var apart = Math.Max(AlongNormals(other, reach, out _, out _), other.AlongNormals(this, reach, out _, out _));
        if (apart > reach) return false;
        if (apart < CrossingBelow(other)) return true;
        Nearest(other, out var here, out var there);
        return Vector2.DistanceSquared(here, there) <= reach * reach;
    }

    /// <summary>How far apart the two are, or how deep one is in the other, and where.</summary>
    internal Gap GapTo(ConvexShape other)
    {
        var mine = AlongNormals(other, float.PositiveInfinity, out var mySide, out var otherCorner);
        var others = other.AlongNormals(this, float.PositiveInfinity, out var otherSide, out var myCorner);
        var apart = Math.Max(mine, others);
        Vector2 here, there, normal;
        if (apart < CrossingBelow(other))
        {
            if (mine >= others)
            {
                normal = normals[mySide];
                there = other.corners[otherCorner];
                here = there - normal * apart;
            }
            else
            {
                normal = -other.normals[otherSide];
                here = corners[myCorner];
                there = here + normal * apart;
            }
        }
        else
        {
            Nearest(other, out here, out there);
            apart = Vector2.Distance(here, there);
            normal = apart > Thin ? (there - here) / apart
                : mine >= others && count > 1 ? normals[mySide]
                : other.count > 1 ? -other.normals[otherSide]
                : Vector2.UnitY;
        }
        return new(apart - Radius - other.Radius, normal, here + normal * Radius, there - normal * other.Radius);
    }

    /// <summary>Moves this piece along a direction until it meets another: how far it gets, where they meet, and which way the other faces there.</summary>
    internal bool Meets(ConvexShape other, Vector2 direction, float most, out float distance, out Vector2 point, out Vector2 normal)
    {
        distance = most;
        point = normal = default;
        if (PassesBy(other, direction)) return false;

        var reach = Radius + other.Radius;
        var met = false;
        for (var i = 0; i < count; i++)
            for (var j = 0; j < other.Sides; j++)
            {
                other.Side(j, out var a, out var b);
                if (!Reaches(corners[i], direction, a, b, reach, ref distance)) continue;
                met = true;
                var corner = corners[i] + direction * distance;
                var near = Outline.Nearest(a, b, corner);
                normal = Facing(corner - near, a, b, direction);
                point = near + normal * other.Radius;
            }
        for (var i = 0; i < other.count; i++)
            for (var j = 0; j < Sides; j++)
            {
                Side(j, out var a, out var b);
                if (!Reaches(other.corners[i], -direction, a, b, reach, ref distance)) continue;
                met = true;
                var moved = direction * distance;
                normal = Facing(Outline.Nearest(a + moved, b + moved, other.corners[i]) - other.corners[i], a, b, direction);
                point = other.corners[i] + normal * other.Radius;
            }
        return met;
    }

    int Sides => count > 2 ? count : 1;

    void Side(int index, out Vector2 a, out Vector2 b)
    {
        a = corners[index];
        b = corners[index + 1 < count ? index + 1 : 0];
    }

    /// <summary>
    /// The measure along the sides below which two shapes cross. Lines that touch end to end measure 0 on every side,
    /// so they must cross by more than rounding; points never cross anything thin.
    /// </summary>
    float CrossingBelow(ConvexShape other) => HasArea || other.HasArea ? 0 : count + other.count == 4 ? -Thin : float.NegativeInfinity;

    /// <summary>The widest gap that a side of this piece leaves towards the other; stops at the first that is wide enough.</summary>
    float AlongNormals(ConvexShape other, float enough, out int side, out int corner)
    {
        var widest = float.NegativeInfinity;
        side = corner = 0;
        for (var i = 0; i < Normals.Length; i++)
        {
            var nearest = float.PositiveInfinity;
            var nearestCorner = 0;
            for (var j = 0; j < other.count; j++)
            {
                var gap = Vector2.Dot(normals[i], other.corners[j] - corners[i]);
                if (gap >= nearest) continue;
                nearest = gap;
                nearestCorner = j;
            }
            if (nearest <= widest) continue;
            (widest, side, corner) = (nearest, i, nearestCorner);
            if (widest > enough) break;
        }
        return widest;
    }

    void Nearest(ConvexShape other, out Vector2 here, out Vector2 there)
    {
        here = there = default;
        var least = float.PositiveInfinity;
        for (var i = 0; i < count; i++)
            for (var j = 0; j < other.Sides; j++)
            {
                other.Side(j, out var a, out var b);
                var near = Outline.Nearest(a, b, corners[i]);
                var squared = Vector2.DistanceSquared(near, corners[i]);
                if (squared < least) (least, here, there) = (squared, corners[i], near);
            }
        for (var i = 0; i < other.count; i++)
            for (var j = 0; j < Sides; j++)
            {
                Side(j, out var a, out var b);
                var near = Outline.Nearest(a, b, other.corners[i]);
                var squared = Vector2.DistanceSquared(near, other.corners[i]);
                if (squared < least) (least, here, there) = (squared, near, other.corners[i]);
            }
    }

    /// <summary>0 inside the corners; the radius is not counted.</summary>
    float DistanceTo(Vector2 point)
    {
        var isInside = HasArea;
        for (var i = 0; i < count && isInside; i++) isInside = Vector2.Dot(normals[i], point - corners[i]) <= 0;
        if (isInside) return 0;
        var least = float.PositiveInfinity;
        for (var i = 0; i < Sides; i++)
        {
            Side(i, out var a, out var b);
            least = Math.Min(least, Outline.Distance(a, b, point));
        }
        return least;
    }

    /// <summary>Whether the other lies wholly beside the lane that this piece would sweep.</summary>
    bool PassesBy(ConvexShape other, Vector2 direction)
    {
        var across = new Vector2(-direction.Y, direction.X);
        Extent(across, out var min, out var max);
        other.Extent(across, out var otherMin, out var otherMax);
        return min > otherMax || max < otherMin;
    }

    void Extent(Vector2 axis, out float min, out float max)
    {
        min = float.PositiveInfinity;
        max = float.NegativeInfinity;
        foreach (var corner in Corners)
        {
            var along = Vector2.Dot(corner, axis);
            min = Math.Min(min, along);
            max = Math.Max(max, along);
        }
        min -= Radius;
        max += Radius;
    }

    /// <summary>Whether a point on its way comes within reach of a line sooner than at <paramref name="distance"/>.</summary>
    static bool Reaches(Vector2 point, Vector2 direction, Vector2 a, Vector2 b, float reach, ref float distance)
    {
        var found = false;
        var side = b - a;
        var length = side.Length();
        if (length > 0)
        {
            var normal = new Vector2(side.Y, -side.X) / length;
            var height = Vector2.Dot(point - a, normal);
            if (height < 0) (normal, height) = (-normal, -height);
            var closing = -Vector2.Dot(direction, normal);
            if (closing > 1e-7f && height >= reach)
            {
                var way = (height - reach) / closing;
                var along = Vector2.Dot(point + direction * way - a, side) / length;
                if (way < distance && along >= -Thin && along <= length + Thin)
                {
                    distance = way;
                    found = true;
                }
            }
        }
        if (reach > 0) found = ReachesEnd(point, direction, a, reach, ref distance) | ReachesEnd(point, direction, b, reach, ref distance) | found;
        return found;
    }

    static bool ReachesEnd(Vector2 point, Vector2 direction, Vector2 end, float reach, ref float distance)
    {
        var from = point - end;
        var half = Vector2.Dot(from, direction);
        var rest = from.LengthSquared() - reach * reach;
        var root = half * half - rest;
        if (half > 0 || rest < 0 || root < 0) return false;
        var way = -half - MathF.Sqrt(root);
        if (way >= distance) return false;
        distance = way;
        return true;
    }

    static Vector2 Facing(Vector2 apart, Vector2 a, Vector2 b, Vector2 direction)
    {
        var length = apart.Length();
        if (length > Touch) return apart / length;
        var side = b - a;
        var normal = Maths.Direction(new Vector2(side.Y, -side.X));
        return Vector2.Dot(normal, direction) > 0 ? -normal : normal;
    }

    /// <summary>Leaves out corners that fall together, and makes a line of what has no width, as a scale of 0 does.</summary>
    void Flatten()
    {
        var kept = 1;
        for (var i = 1; i < count; i++)
            if (Vector2.DistanceSquared(corners[i], corners[kept - 1]) > Thin * Thin && (i < count - 1 || Vector2.DistanceSquared(corners[i], corners[0]) > Thin * Thin))
                corners[kept++] = corners[i];
        count = kept;
        if (count < 3) return;

        int first = 0, last = 0;
        for (var i = 1; i < count; i++)
        {
            if (Earlier(corners[i], corners[first])) first = i;
            if (Earlier(corners[last], corners[i])) last = i;
        }
        Vector2 a = corners[first], b = corners[last];
        if (Math.Abs(TwiceArea()) > Thin * Vector2.Distance(a, b)) return;
        (corners[0], corners[1], count) = (a, b, 2);

        static bool Earlier(Vector2 one, Vector2 other) => one.X != other.X ? one.X < other.X : one.Y < other.Y;
    }

    float TwiceArea()
    {
        var area = 0f;
        for (var i = 1; i < count - 1; i++) area += Outline.Side(corners[0], corners[i], corners[i + 1]);
        return area;
    }
}

/// <summary>
/// The shortest way between two shapes. Below 0 they overlap by so much. The normal points from the first to the second.
/// </summary>
public readonly record struct Gap(float Distance, Vector2 Normal, Vector2 OnFirst, Vector2 OnSecond);
