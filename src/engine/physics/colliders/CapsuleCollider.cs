/*
 * Gives Refresh a piece of two points and a radius, from which Solid builds a box with a circle at
 * each end.
 */
namespace Wrenfold.Engine;

public enum CapsuleDirection { Vertical, Horizontal }

/// <summary>A box whose two short ends are round.</summary>
public sealed class CapsuleCollider : Collider
{
    [Stored] public CapsuleDirection Direction { get; set { field = value; Changed(); } }
    [Stored] public Vector2 Size { get; set { field = value; Changed(); } } = new(0.5f, 1);
    [Stored] public bool UsedByComposite { get; set; }

    private protected override void Shape(in Placement placement, ConvexShapeList pieces)
    {
        Vector2 along = placement.Up * Size.Y, across = placement.Right * Size.X;
        if (Direction == CapsuleDirection.Horizontal) (along, across) = (across, along);
        var radius = across.Length() / 2;
        // Size includes the round ends: 0.5 by 1 unscaled gives radius 0.25 and points 0.25 from
        // the centre. Wider than long, both points fall on the centre.
        var reach = Maths.Direction(along) * Math.Max(0, along.Length() / 2 - radius);
        pieces.Next(radius).Add(placement.Centre - reach).Add(placement.Centre + reach).End();
    }
}
