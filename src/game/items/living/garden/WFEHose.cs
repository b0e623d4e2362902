namespace Wrenfold.Extensions;

/// <summary>
/// A hose that sags between where it begins and its nozzle. The part near its beginning lies behind what stands there, the
/// rest before it.
/// <code>{ "template": "Hose", "WFEHose": { "end": "pump/nozzle" } }</code>
/// </summary>
public class WFEHose : WFBehaviour
{
    const float SettleTime = 1.5f;
    const int Smoothness = 3;

    /// <summary>Both lie on this object.</summary>
    public LineDisplay? backLine, frontLine;

    /// <summary>Kept for saves.</summary>
    public float ysin, xcos, ampx, ampy;

    /// <summary>It sags no lower, seen from where it begins.</summary>
    public float minPoint;
    public SpriteLayer layerName;
    public int layerOrder;

    /// <summary>The nozzle.</summary>
    public WFDraggableObject? end;

    /// <summary>As far from its beginning it lies behind.</summary>
    public float cutRadius = 1;
    public float lineWidth = 0.5f;
    public bool isFlowing;
    [Unsaved] public ParticleEffect? particle;

    readonly List<Vector3> points = [];
    readonly OneRun following;
    Vector2 drawn = new(float.NaN);
    SaggingLine? line;

    public WFEHose() => following = new(this);

    /// <summary>Where it lies in the world.</summary>
    public List<Vector3> Points => points.ConvertAll(point => point + WorldPosition3);

    protected override void Started()
    {
        if (end.Live() is not { } nozzle) return;
        Touches.Hear(this, nozzle, hold: HandleHold, up: HandleRelease);
        // It may also be pulled off, as by a car that drives away.
        nozzle.OnRemovedFromSocket += HandlePulledOff;
        AtEnd(() => nozzle.OnRemovedFromSocket -= HandlePulledOff);
        particle = particle.Live() ?? nozzle.Object.FirstBelow<ParticleEffect>();
        SaveCare.Of(this).Refresh(_ => FollowNozzle());
    }

    /// <summary>What the nozzle sits on may move: somebody's face, or a car on a lift.</summary>
    protected override void LateFrame()
    {
        if (end.Live() is not { } nozzle || nozzle.WorldPosition - WorldPosition is var way && way == drawn) return;
        drawn = way;
        MoveRope(way);
    }

    void HandleHold(object sender, Vector2 position) => FollowNozzle();

    void HandleRelease(object sender, Vector2 position) => following.Start(YFollow());

    void HandlePulledOff(object sender, WFSocket socket) => following.Start(YFollow());

    /// <summary>Until the nozzle has come to rest, on the ground or on its hook.</summary>
    Steps YFollow()
    {
        for (var left = SettleTime; left > 0 && end.Live() is { IsMoving: false } nozzle;)
        {
            if (nozzle.Physics.IsOnGround || nozzle.HaveASocketParent()) left -= Clock.FrameTime;
            FollowNozzle();
            yield return Wait.Frame;
        }
    }

    void FollowNozzle()
    {
        if (end.Live() is { } nozzle) MoveRope(nozzle.WorldPosition - WorldPosition);
    }

    /// <summary>Draws it to a nozzle at a place, seen from where it begins.</summary>
    public virtual void MoveRope(Vector2 endpos)
    {
        line ??= new(frontLine, Transform, end.Live()?.Transform, backLine);
        (line.Lowest, line.Cut) = (minPoint, cutRadius);
        MakeSmoothCurve([Vector2.Zero, line.Bend(endpos), endpos], Smoothness, points);
        Dress(backLine, layerOrder);
        Dress(frontLine, end.Live()?.SortingOrder ?? layerOrder);
        line.Draw(WorldPosition, endpos);
        SetParticle();
    }

    void Dress(LineDisplay? line, int order)
    {
        if (line.Live() is not { } stroke) return;
        stroke.SortingLayer = (SortingLayer)IRequireOrderAndLayerUpdate.SortingLayerIdentifiers[(int)layerName];
        stroke.SortingOrder = order;
        stroke.Width = lineWidth;
    }

    /// <summary>Puts the nozzle to a place of the world.</summary>
    public void MoveRopeEnd(Vector2 endpos, bool isKinematic)
    {
        if (end.Live() is not { } nozzle) return;
        nozzle.Physics.Kinematic = isKinematic;
        nozzle.WorldPosition = endpos;
        FollowNozzle();
    }

    /// <summary>A curve that begins at the first point, ends at the last one and is drawn to those between.</summary>
    public static void MakeSmoothCurve(ReadOnlySpan<Vector2> arrayToCurve, float smoothness, List<Vector3> curve)
    {
        curve.Clear();
        var count = arrayToCurve.Length * Math.Max(1, (int)MathF.Round(smoothness));
        Span<Vector2> row = stackalloc Vector2[arrayToCurve.Length];
        for (var i = 0; i < count; i++)
        {
            var share = i / (count - 1f);
            arrayToCurve.CopyTo(row);
            for (var left = row.Length - 1; left > 0; left--)
                for (var j = 0; j < left; j++) row[j] = Vector2.Lerp(row[j], row[j + 1], share);
            curve.Add(row[0].At(0));
        }
    }

    public void SetParticle(bool flow)
    {
        isFlowing = flow;
        SetParticle();
    }

    public void SetParticle()
    {
        if (end.Live() is { } nozzle) SetParticle(nozzle.SortingOrder);
    }

    public void SetParticle(int order)
    {
        if (particle.Live() is not { } jet) return;
        if (jet.IsEmitting && !isFlowing) jet.Stop();
        else if (!jet.IsEmitting && isFlowing) jet.Play();
        if (jet.Object.First<ParticleDisplay>() is { } display) display.SortingOrder = order;
    }
}
