namespace Wrenfold.Custom.Grandparents;

/// <summary>The laid-out hose: it sags from here to its nozzle, first behind what stands here and then before it.</summary>
public sealed class WFCGrandparentsHose : WFBehaviour
{
    const float SettleTime = 1.5f;

    [Unsaved] public Vector3[] points = [];
    [Unsaved] public bool repeat;

    /// <summary>The nozzle.</summary>
    public WFDraggableObject? end;
    public LineDisplay? backLine, frontLine;
    public float ySin, xCos, ampX, ampY;

    /// <summary>It sags no lower, seen from here.</summary>
    public float minPoint;
    public float cutRadius = 1, lineWidth = 0.5f;
    public SpriteLayer layerName;
    public int layerOrder;

    readonly List<Vector3> curve = [];
    readonly OneRun settling;
    SaggingLine? line;
    bool isHeld;

    public WFCGrandparentsHose() => settling = new(this);

    public Vector3[] Points => [.. points.Select(point => point + WorldPosition3)];

    protected override void Started()
    {
        if (end.Live() is not { } nozzle) return;
        line = new(frontLine, Transform, nozzle.Transform, backLine) { Lowest = minPoint, Cut = cutRadius };
        Touches.Hear(this, nozzle, hold: HandleOnPointerHold, up: HandleOnPointerUp);
        SaveCare.Of(this).Refresh(_ => Follow());
    }

    void HandleOnPointerHold(object sender, Vector2 position) => isHeld = true;

    /// <summary>The nozzle has been put back inside its limits by now.</summary>
    protected override void LateFrame()
    {
        if (!isHeld) return;
        isHeld = false;
        Follow();
    }

    void HandleOnPointerUp(object sender, Vector2 position) => settling.Start(YMoveRope());

    /// <summary>Until the nozzle hangs in its holder, or lies somewhere.</summary>
    Steps YMoveRope()
    {
        repeat = true;
        for (var left = SettleTime; left > 0 && end.Live() is { } nozzle;)
        {
            if (nozzle.HaveASocketParent() || nozzle.Physics.IsOnGround) left -= Clock.FrameTime;
            Follow();
            yield return Wait.Frame;
        }
        repeat = false;
    }

    void Follow()
    {
        if (end.Live() is { } nozzle) MoveRope(nozzle.WorldPosition - WorldPosition);
    }

    /// <param name="endpos">Where the nozzle is, seen from here.</param>
    public void MoveRope(Vector2 endpos)
    {
        if (line == null) return;
        WFEHose.MakeSmoothCurve([Vector2.Zero, line.Bend(endpos), endpos], 3, curve);
        points = [.. curve];
        Dress(backLine, layerOrder);
        Dress(frontLine, end.Live()?.SortingOrder ?? layerOrder);
        line.Draw(WorldPosition, endpos);
    }

    void Dress(LineDisplay? part, int order)
    {
        if (part.Live() is not { } stroke) return;
        stroke.SortingLayer = (SortingLayer)IRequireOrderAndLayerUpdate.SortingLayerIdentifiers[(int)layerName];
        (stroke.SortingOrder, stroke.Width) = (order, lineWidth);
    }
}
