/*
 * Gives Refresh one point with a radius, which grows by the larger scale of the object.
 */
namespace Wrenfold.Engine;

public sealed class CircleCollider : Collider
{
    [Stored] public float Radius { get; set { field = value; Changed(); } } = 0.5f;

    private protected override void Shape(in Placement placement, ConvexShapeList pieces) =>
        pieces.Next(Radius * placement.Scale).Add(placement.Centre).End();
}
