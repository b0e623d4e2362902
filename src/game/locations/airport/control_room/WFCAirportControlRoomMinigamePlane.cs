namespace Wrenfold.Custom.Airport;

/// <summary>
/// A craft on the radar table, seen from above. It announces itself at the edge and flies on and on, along the way that a finger
/// draws for it; where that ends on a place of its kind, it lands.
/// </summary>
public sealed class WFCAirportControlRoomMinigamePlane : WFInteractive
{
    const int MostPoints = 50, Passes = 3, Calls = 3;
    const float Nose = 0.15f, LookAhead = 0.3f, Turning = 6, SafeTime = 3, MarkerInside = 0.25f, BlinkTime = 0.5f, Pause = 0.1f;

    /// <summary>Between two points of a finger, so that a slow one gets as far as a quick one, and what a quick one draws can be followed.</summary>
    const float LeastStep = 0.2f, MostStep = 0.4f;

    /// <summary>All that are in play.</summary>
    public static readonly List<WFCAirportControlRoomMinigamePlane> planes = [];

    /// <summary>Shown at the edge before it comes, and around it while another one is near.</summary>
    public SceneObject? spawnWarning, crashWarning;

    /// <summary>Units a second.</summary>
    public float speed = 0.1f;

    /// <summary>So near two of them crash; at twice as much they are warned.</summary>
    public float radius = 0.45f;
    public WFCAirportLandZone.ZoneType compatibleLandingZone;
    [Unsaved] public WCFAirportControlRoomMiniGame? game;

    readonly List<Vector2> TempPoints = [];
    List<Vector2> points = [];
    LineDisplay? line;
    PolygonCollider? gameCollider;
    Collider? own;
    float timeSinceSpawn;

    Vector2 Ahead => Maths.DirectionOf(WorldRotation + 90);

    protected override void Created()
    {
        base.Created();
        planes.Add(this);
        (line, own) = (Object.FirstBelow<LineDisplay>(inactiveToo: true), Object.First<Collider>());
        spawnWarning.Live()?.Active = false;
        crashWarning.Live()?.Active = false;
        UpdateRenderer([]);
    }

    protected override void Removed()
    {
        base.Removed();
        planes.Remove(this);
    }

    /// <summary>Outside of any edge, looking in. The upper right corner stays free.</summary>
    public void Spawn()
    {
        gameCollider = game!.coll!;
        var (least, most, away) = (gameCollider.Bounds.Min.Flat(), gameCollider.Bounds.Max.Flat(), 2 * radius);
        (WorldPosition, WorldRotation) = Chance.Int(0, 4) switch
        {
            0 => (new Vector2(least.X - away, Height(1)), Chance.Float(-135, -45)),
            1 => (new(most.X + away, Height(2)), Chance.Float(45, 135)),
            2 => (new(Across(2), most.Y + away), Chance.Float(135, 225)),
            _ => (new(Across(1), least.Y - away), Chance.Float(-45, 45)),
        };
        Run(PreFlight());

        float Across(float free) => Chance.Float(least.X + 1, most.X - free);
        float Height(float free) => Chance.Float(least.Y + 1, most.Y - free);
    }

    Steps PreFlight()
    {
        if (spawnWarning.Live() is { } marker)
        {
            var place = WorldPosition;
            var edge = Vector2.Clamp(place, gameCollider!.Bounds.Min.Flat(), gameCollider.Bounds.Max.Flat());
            marker.Transform.Position = (edge + Maths.Direction(edge - place) * MarkerInside).At(marker.Transform.Position.Z);
            marker.Transform.Angles = Vector3.Zero;
            marker.Active = true;
            for (var i = 0; i < Calls; i++)
            {
                game.Live()?.PlaySpawnSound();
                Glide.Alpha(this, marker, 1, BlinkTime, Ease.Linear);
                yield return BlinkTime + Pause;
                Glide.Alpha(this, marker, 0, BlinkTime, Ease.Linear);
                yield return BlinkTime;
            }
            marker.Active = false;
        }
        yield return Wait.Inner(Fly());
    }

    Steps Fly()
    {
        while (game.Live() != null)
        {
            WorldPosition += Ahead * speed * Clock.FrameTime;
            timeSinceSpawn += Clock.FrameTime;
            if (timeSinceSpawn > SafeTime && gameCollider!.GapTo(own!).Distance > radius)
            {
                Object.Remove();
                yield break;
            }
            if (Meets())
            {
                game!.StopGame();
                yield break;
            }
            if (points.Count > 2 && FollowWay()) yield break;
            UpdateRenderer(points);
            yield return Wait.Frame;
        }
    }

    /// <summary>Whether it has bumped into another one.</summary>
    bool Meets()
    {
        var isNear = false;
        foreach (var other in planes)
        {
            if (other == this) continue;
            var distance = Vector2.Distance(WorldPosition, other.WorldPosition);
            if (distance < radius && gameCollider!.Contains(WorldPosition)) return true;
            isNear |= distance < 2 * radius;
        }
        crashWarning.Live()?.Active = isNear;
        if (isNear) game!.PlayWarningSound();
        return false;
    }

    /// <summary>Whether it has landed.</summary>
    bool FollowWay()
    {
        var nose = WorldPosition + Ahead * Nose;
        var (passed, least) = (0, float.MaxValue);
        for (var i = 0; i < points.Count - 1; i++)
        {
            var distance = Vector2.Distance(NearestPointOnFiniteLine(points[i], points[i + 1], nose), nose);
            if (distance < least) (passed, least) = (i, distance);
        }
        points.RemoveRange(0, passed);
        if (points.Count <= 2)
        {
            if (TryLand()) return true;
            // Past its way it flies straight on, and drags no line behind it.
            points.Clear();
            return false;
        }
        // Toward a place a little ahead: the nearest one lies beside it.
        var next = 0;
        while (next < points.Count - 1 && Vector2.Distance(points[next], nose) <= LookAhead) next++;
        var goal = points[next];
        WorldRotation = Maths.BlendAngle(WorldRotation, Maths.AngleOf(goal - nose) - 90, Turning * Clock.FrameTime);
        return false;
    }

    bool TryLand()
    {
        foreach (var zone in WFCAirportLandZone.LandingZones)
        {
            if (zone.zoneType != compatibleLandingZone || zone.MyCollider is not { } place || !place.Overlaps(own!) || !zone.CandLand(Maths.DirectionOf(WorldRotation))) continue;
            if (zone.zoneType == WFCAirportLandZone.ZoneType.LandingPad) game!.PlayPlaneLandedSound();
            else game!.PlayHeliLandedSound();
            game.LandedPlane();
            Object.Remove();
            return true;
        }
        return false;
    }

    /// <summary>It keeps its way until the finger has drawn another one.</summary>
    protected override void OnPointerDown(object sender, Vector2 position) => TempPoints.Clear();

    protected override void OnPointerDrag(object sender, Vector2 position)
    {
        if (TempPoints.Count >= MostPoints || gameCollider.Live()?.Contains(position) != true) return;
        var last = TempPoints.Count > 0 ? TempPoints[^1] : position;
        var way = Vector2.Distance(last, position);
        if (TempPoints.Count > 0 && way < LeastStep) return;
        var steps = Math.Max(1, (int)MathF.Ceiling(way / MostStep));
        for (var i = 1; i <= steps && TempPoints.Count < MostPoints; i++) TempPoints.Add(Vector2.Lerp(last, position, i / (float)steps));
        if (TempPoints.Count <= 2) return;
        points = Chaikin(TempPoints, Passes);
        UpdateRenderer(points);
    }

    protected override void OnPointerUp(object sender, Vector2 position) => TempPoints.Clear();

    /// <summary>The same way with its corners cut, as often as is said.</summary>
    public static List<Vector2> Chaikin(List<Vector2> pts, int count)
    {
        for (var pass = 0; pass < Math.Max(1, count); pass++)
        {
            var smooth = new List<Vector2>(2 * pts.Count) { pts[0] };
            for (var i = 1; i < pts.Count - 1; i++)
            {
                smooth.Add(Vector2.Lerp(pts[i - 1], pts[i], 0.75f));
                smooth.Add(Vector2.Lerp(pts[i], pts[i + 1], 0.25f));
            }
            smooth.Add(pts[^1]);
            pts = smooth;
        }
        return pts;
    }

    public static Vector2 NearestPointOnFiniteLine(Vector2 start, Vector2 end, Vector2 pnt)
    {
        var way = end - start;
        var direction = Maths.Direction(way);
        return start + direction * Math.Clamp(Vector2.Dot(pnt - start, direction), 0, way.Length());
    }

    /// <summary>From the craft on; too short a way is none.</summary>
    public void UpdateRenderer(List<Vector2> points)
    {
        if (line.Live() is not { } drawn) return;
        drawn.PointCount = points.Count < 2 ? 0 : points.Count + 1;
        if (points.Count < 2) return;
        drawn.SetPoint(0, WorldPosition.At(0));
        for (var i = 0; i < points.Count; i++) drawn.SetPoint(i + 1, points[i].At(0));
    }
}
