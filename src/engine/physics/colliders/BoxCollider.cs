/*
 * Gives Refresh a single piece of four corners, turned and scaled with the object; the setters
 * only mark the old one stale.
 */
namespace Wrenfold.Engine;

public sealed class BoxCollider : Collider
{
    [Stored] public Vector2 Size { get; set { field = value; Changed(); } } = Vector2.One;

    /// <summary>Rounds the corners and adds this much on each side.</summary>
    [Stored] public float EdgeRadius { get; set { field = value; Changed(); } }
    [Stored] public bool UsedByComposite { get; set; }
    [Stored] public bool AutoTiling { get; set; }

    private protected override void Shape(in Placement placement, ConvexShapeList pieces)
    {
        var half = Size / 2;
        // Unmirrored, the corners run counter-clockwise, and Solid.AddRound relies on that to push
        // each side outwards.
        pieces.Next(EdgeRadius * placement.Scale)
            .Add(placement.Point(-half)).Add(placement.Point(new(half.X, -half.Y)))
            .Add(placement.Point(half)).Add(placement.Point(new(-half.X, half.Y))).End();
    }
}
