namespace Wrenfold.Extensions;

/// <summary>
/// A hose that sags between where it begins and its nozzle. The part near its beginning lies behind what stands there, the
/// rest before it.
/// <code>{ "template": "Hose", "WFEHose": { "end": "pump/nozzle" } }</code>
/// </summary>
public class WFEHose : WFBehaviour
{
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
    (Vector2 Way, int Order, SpriteLayer Layer) drawn = (new(float.NaN), 0, default);
    SaggingLine? line;

    /// <summary>Where it lies in the world.</summary>
    public List<Vector3> Points => points.ConvertAll(point => point + WorldPosition3);

    protected override void Started()
    {
        if (end.Live() is not { } nozzle) return;
        particle = particle.Live() ?? nozzle.Object.FirstBelow<ParticleEffect>();
    }

    /// <summary>However the nozzle moves: in a hand, in its fall, on somebody's face or on a car on a lift.</summary>
    protected override void LateFrame()
    {
        if (end.Live() is not { } nozzle) return;
        var now = (nozzle.WorldPosition - WorldPosition, nozzle.SortingOrder, layerName);
        if (now == drawn) return;
        drawn = now;
        MoveRope(drawn.Way);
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
        MoveRope(endpos - WorldPosition);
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
