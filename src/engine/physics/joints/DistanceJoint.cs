using nkast.Aether.Physics2D.Dynamics.Joints;
using LibraryJoint = nkast.Aether.Physics2D.Dynamics.Joints.Joint;

namespace Wrenfold.Engine;

/// <summary>Keeps two points at a distance, like a rod; or no further apart than that, like a rope.</summary>
public sealed class DistanceJoint : AnchoredJoint
{
    float distance = 1;

    /// <summary>Takes the distance that the two have when they are tied.</summary>
    [Stored] public bool AutoDistance { get; set { field = value; Retied(); } } = true;
    [Stored] public float Distance { get => distance; set { distance = value; Adjusted(); } }
    [Stored] public bool MaxDistanceOnly { get; set { field = value; Retied(); } }

    private protected override void Measure()
    {
        base.Measure();
        if (AutoDistance) distance = Vector2.Distance(OwnPoint, PartnerPoint);
    }

    private protected override LibraryJoint Tie(Mover own, Mover? partner)
    {
        var other = partner?.Body ?? Mover.Ground;
        var here = own.Body.GetLocalPoint(OwnPoint.ToLibrary());
        var there = other.GetLocalPoint(PartnerPoint.ToLibrary());
        LibraryJoint tie = MaxDistanceOnly ? new RopeJoint(own.Body, other, here, there, false) : new nkast.Aether.Physics2D.Dynamics.Joints.DistanceJoint(own.Body, other, here, there, false);
        tie.CollideConnected = CollideConnected;
        return tie;
    }

    private protected override void Adjust(LibraryJoint tie)
    {
        // The library cannot hold two points closer than this without trembling.
        var length = Math.Max(distance, 0.005f);
        if (tie is RopeJoint rope) rope.MaxLength = length;
        else ((nkast.Aether.Physics2D.Dynamics.Joints.DistanceJoint)tie).Length = length;
    }
}
