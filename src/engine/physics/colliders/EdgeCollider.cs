namespace Wrenfold.Engine;

/// <summary>A line through several points, such as a floor. It has no inside.</summary>
public sealed class EdgeCollider : Collider
{
    [Stored] public Vector2[] Points { get; set { field = value; Changed(); } } = [new(-0.5f, 0), new(0.5f, 0)];
    [Stored] public float EdgeRadius { get; set { field = value; Changed(); } }

    private protected override bool HasInside => false;

    private protected override void Shape(in Placement placement, ConvexShapeList pieces)
    {
        for (var i = 0; i + 1 < Points.Length; i++)
            pieces.Next(EdgeRadius * placement.Scale).Add(placement.Point(Points[i])).Add(placement.Point(Points[i + 1])).End();
    }
}
