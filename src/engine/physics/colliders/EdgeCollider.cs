namespace Wrenfold.Engine;

/// <summary>A line through several points, such as a floor. It has no inside.</summary>
public sealed class EdgeCollider : Collider
{
    Vector2[] points = [new(-0.5f, 0), new(0.5f, 0)];
    float edgeRadius;

    [Stored]
    public Vector2[] Points
    {
        get => points;
        set
        {
            points = value;
            Changed();
        }
    }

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

    private protected override bool HasInside => false;

    private protected override void Shape(in Placement placement, ConvexShapeList pieces)
    {
        for (var i = 0; i + 1 < points.Length; i++)
            pieces.Next(edgeRadius * placement.Scale).Add(placement.Point(points[i])).Add(placement.Point(points[i + 1])).End();
    }
}
