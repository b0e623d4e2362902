namespace Wrenfold.Engine;

public sealed class BoxCollider : Collider
{
    Vector2 size = Vector2.One;
    float edgeRadius;

    [Stored]
    public Vector2 Size
    {
        get => size;
        set
        {
            size = value;
            Changed();
        }
    }

    /// <summary>Rounds the corners and adds this much on each side.</summary>
    [Stored]
    public float EdgeRadius
    {
        get => edgeRadius;
        set
        {
            edgeRadius = value;
            Changed();
        }
    }

    [Stored] public bool UsedByComposite { get; set; }
    [Stored] public bool AutoTiling { get; set; }

    private protected override void Shape(in Placement placement, ConvexShapeList pieces)
    {
        var half = size / 2;
        pieces.Next(edgeRadius * placement.Scale)
            .Add(placement.Point(-half)).Add(placement.Point(new(half.X, -half.Y)))
            .Add(placement.Point(half)).Add(placement.Point(new(-half.X, half.Y))).End();
    }
}
