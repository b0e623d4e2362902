namespace Wrenfold.Extensions;

/// <summary>An area in which nothing stays: free things are pushed out of it, to the side that is nearer.</summary>
public sealed class WFERepelObject : Behaviour
{
    /// <summary>The share of half its width by which a thing moves in each physics step.</summary>
    public float power = 0.1f;

    /// <summary>The area itself moves.</summary>
    public bool interactive;
    public bool affectDraggables = true;
    public List<WFDraggableObject> excludeDraggables = [];

    float xMid, xMin, xMax;

    protected override LayerBits TriggerLayersHeard => new(PhysicsLayer.InteractiveMask);

    protected override void Created()
    {
        Object.Layer = PhysicsLayer.L_NON_FLOOR();
        Measure();
    }

    void Measure()
    {
        if (Object.First<PolygonCollider>() is not { } area) return;
        area.IsTrigger = true;
        (xMin, xMax) = (float.PositiveInfinity, float.NegativeInfinity);
        foreach (var point in area.Points)
        {
            var x = Transform.Position.X + point.X;
            (xMin, xMax) = (MathF.Min(xMin, x), MathF.Max(xMax, x));
        }
        xMid = xMin + (xMax - xMin) * 0.5f;
    }

    protected override void TriggerLasts(Collider other)
    {
        if (interactive) Measure();
        if (other.Object.Layer != PhysicsLayer.L_INTERACTIVE() || other.Transform.Root.Object == WFGameManager.Instance?.gameCamera.Live()?.Object) return;
        if (other.Object.First<WFDraggableObject>() is not { } thing || thing.HaveASocketParent() || excludeDraggables.Contains(thing)) return;
        thing.WorldPositionX += ((thing.WorldPositionX > xMid ? xMax : xMin) - xMid) * power;
    }
}
