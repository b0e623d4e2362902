using nkast.Aether.Physics2D.Dynamics.Joints;
using LibraryJoint = nkast.Aether.Physics2D.Dynamics.Joints.Joint;

namespace Wrenfold.Engine;

/// <summary>Keeps two points at a distance, like a rod; or no further apart than that, like a rope.</summary>
public sealed class DistanceJoint : AnchoredJoint
{
    float distance = 1;
    bool autoDistance = true, maxDistanceOnly;

    /// <summary>Takes the distance that the two have when they are tied.</summary>
    [Stored]
    public bool AutoDistance
    {
        get => autoDistance;
        set
        {
            autoDistance = value;
            Retied();
        }
    }

    [Stored]
    public float Distance
    {
        get => distance;
        set
        {
            distance = value;
            Adjusted();
        }
    }

    [Stored]
    public bool MaxDistanceOnly
    {
        get => maxDistanceOnly;
        set
        {
            maxDistanceOnly = value;
            Retied();
        }
    }

    private protected override void Measure()
    {
        base.Measure();
        if (autoDistance) distance = Vector2.Distance(OwnPoint, PartnerPoint);
    }

    private protected override LibraryJoint Tie(Mover own, Mover? partner)
    {
        var other = partner?.Body ?? Mover.Ground;
        var here = own.Body.GetLocalPoint(OwnPoint.ToLibrary());
        var there = other.GetLocalPoint(PartnerPoint.ToLibrary());
        LibraryJoint tie = maxDistanceOnly ? new RopeJoint(own.Body, other, here, there, false) : new nkast.Aether.Physics2D.Dynamics.Joints.DistanceJoint(own.Body, other, here, there, false);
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
