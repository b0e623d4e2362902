namespace Wrenfold.Engine;

public sealed class CircleCollider : Collider
{
    float radius = 0.5f;

    [Stored]
    public float Radius
    {
        get => radius;
        set
        {
            radius = value;
            Changed();
        }
    }

    private protected override void Shape(in Placement placement, ConvexShapeList pieces) =>
        pieces.Next(radius * placement.Scale).Add(placement.Centre).End();
}
