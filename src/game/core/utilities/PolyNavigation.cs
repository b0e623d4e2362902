namespace Wrenfold.Core;

/// <summary>Keeps a thing that follows a finger inside the area that colliders of one layer cover, and lets it slide along the edge.</summary>
public static class PolyNavigation
{
    const float Step = 0.01f, Near = 0.15f;
    const int MostHits = 21;

    static readonly List<Vector2> crossings = [];
    static readonly List<Hit> hits = [];

    /// <summary>Where a straight way leaves the area, or its end when it is free.</summary>
    public static Hit GetLimitedDestinationInPolygon(Vector2 vDestiny, Vector2 vStart, LayerBits layer, bool draw = false)
    {
        var back = Maths.Direction(vStart - vDestiny);
        var from = vDestiny;
        var last = default(Hit);
        crossings.Clear();
        while (Vector2.Distance(from, vStart) > Step && crossings.Count < MostHits)
        {
            var hit = Cross(from, vStart, layer);
            if (Vector2.Distance(vDestiny, vStart) < Near || !hit.IsHit) break;
            crossings.Add(hit.Point);
            last = hit;
            from = hit.Point + back * Step;
        }
        for (var i = crossings.Count - 1; i >= 0; i--)
        {
            var leaves = !IsCovered(crossings[i] - back * Step, layer);
            if (leaves) last = last with { Point = crossings[i] };
            else if (i == 0) last = last with { Point = vDestiny };
            if (leaves) break;
        }
        return last.Point.LengthSquared() < 1e-10f ? last with { Point = from } : last;
    }

    /// <summary>The next place of a thing on its way to such an end.</summary>
    public static Vector2 GetSlidedDestinationInPolygon(Vector2 vStart, Hit hit, float normalSpeed, float slideSpeed, float margin, LayerBits layer, bool draw = false)
    {
        var target = hit.Point;
        if (Vector2.Distance(hit.Point, vStart) < margin && hit.Point != Vector2.Zero)
        {
            var way = Maths.Direction(hit.Point - vStart);
            var side = hit.Normal.X * way.Y - hit.Normal.Y * way.X;
            target = vStart + side * slideSpeed * new Vector2(-hit.Normal.Y, hit.Normal.X);
        }
        var next = vStart + Math.Clamp(normalSpeed, 0, 1) * (target - vStart);
        return IsCovered(next, layer) ? next : vStart;
    }

    /// <summary>The first edge on the way; what the way begins in does not count.</summary>
    static Hit Cross(Vector2 from, Vector2 to, LayerBits layer)
    {
        Probe.Line(hits, from, to, layer);
        foreach (var hit in hits)
            if (hit.Distance > 0) return hit;
        return default;
    }

    static bool IsCovered(Vector2 place, LayerBits layer) => Probe.Point(place, layer).IsHit;
}
