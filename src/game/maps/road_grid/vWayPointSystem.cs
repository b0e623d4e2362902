namespace Wrenfold.Custom;

/// <summary>Crossings side by side. A finger drawn along them plans a way, from each one to the next beside, above or below.</summary>
public sealed class vWayPointSystem(int sizeX, int sizeY, float size, Vector2 offset)
{
    /// <summary>So near to the finger, whoever follows it has arrived; so near to a crossing, it has passed it.</summary>
    const float NearFinger = 1.5f, NearPoint = 0.3f;

    public sealed class vWayPoint(int x, int y, Vector2 point)
    {
        public Vector2 point = point;
        public int x = x, y = y;
    }

    public int sizeX = sizeX, sizeY = sizeY;

    /// <summary>How near to a crossing a finger means it.</summary>
    public float size = size;
    public Vector2 offset = offset;
    public vWayPoint?[,] waypoints = new vWayPoint?[sizeX, sizeY];

    /// <summary>The way as planned. What lies behind is empty.</summary>
    public List<vWayPoint?> schedule = [];

    /// <summary>The number of the one to go to; -1 without a plan.</summary>
    public int next = -1;

    /// <summary>Where the finger and the car were last.</summary>
    public Vector2 mp, cp;
    public vWayPoint? closest1, closest2;

    public void AddWaypoint(int x, int y, Vector2 point) => waypoints[x, y] = new(x, y, point + offset);

    public void Begin()
    {
        End();
        Next();
    }

    public void Next()
    {
        if (next++ >= 0 && next <= schedule.Count) schedule[next - 1] = null;
    }

    public void End()
    {
        schedule.Clear();
        next = -1;
    }

    public vWayPoint? GetClosestPoint(Vector2 point, vWayPoint? exclude) => Nearest(point, one => one != exclude);

    public void Update(Vector2 pointer, Vector2 car)
    {
        (mp, cp) = (pointer, car);
        foreach (var one in waypoints)
        {
            if (one == null || Vector2.Distance(one.point, pointer) > size) continue;
            var at = schedule.IndexOf(one);
            if (at >= 0) schedule.RemoveRange(at + 1, schedule.Count - at - 1);
            else if (schedule.Count == 0 || schedule[^1] is { } last && Math.Abs(last.x - one.x) + Math.Abs(last.y - one.y) == 1) schedule.Add(one);
            else return;
        }
    }

    public Vector2 GetNextDestination(Vector2 pointer, Vector2 position, Vector2 dir)
    {
        cp = position;
        if (Vector2.Distance(pointer, position) <= NearFinger)
        {
            Begin();
            return position;
        }
        if (next >= 0 && next < schedule.Count && schedule[next] is { } planned)
        {
            if (Vector2.Distance(position, planned.point) <= NearPoint) Next();
            return next < schedule.Count ? schedule[next]?.point ?? position : position;
        }
        if (Towards(pointer, position) is not { } chosen) return position;
        Log.Info(FormattableString.Invariant($"{chosen.x} {chosen.y} {chosen.point}"));
        return chosen.point;
    }

    /// <summary>The nearest crossing on the side on which the finger is.</summary>
    vWayPoint? Towards(Vector2 pointer, Vector2 position)
    {
        var way = pointer - position;
        return MathF.Abs(way.X) > MathF.Abs(way.Y)
            ? Nearest(position, one => way.X > 0 ? one.point.X > position.X : one.point.X < position.X)
            : Nearest(position, one => way.Y > 0 ? one.point.Y > position.Y : one.point.Y < position.Y);
    }

    /// <summary>Finds the two crossings between which a place lies; at the edge there is only one.</summary>
    public void GetBetween(Vector2 point)
    {
        closest2 = null;
        if ((closest1 = GetClosestPoint(point, null)) is not { } nearest) return;
        var way = Maths.Direction(point - nearest.point);
        var (x, y) = MathF.Abs(way.X) > MathF.Abs(way.Y) ? (nearest.x + (way.X < 0 ? 1 : -1), nearest.y) : (nearest.x, nearest.y + (way.Y < 0 ? 1 : -1));
        if (x >= 0 && x < sizeX && y >= 0 && y < sizeY) closest2 = waypoints[x, y];
    }

    vWayPoint? Nearest(Vector2 point, Predicate<vWayPoint> counts)
    {
        vWayPoint? nearest = null;
        foreach (var one in waypoints)
            if (one != null && counts(one) && (nearest == null || Vector2.Distance(one.point, point) < Vector2.Distance(nearest.point, point))) nearest = one;
        return nearest;
    }
}
