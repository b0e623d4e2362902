using nkast.Aether.Physics2D.Dynamics.Joints;
using LibraryJoint = nkast.Aether.Physics2D.Dynamics.Joints.Joint;

namespace Wrenfold.Engine;

/// <summary>Holds a point of its own body on a point of another one, or of the world; both turn freely about it.</summary>
public class AnchoredJoint : Joint
{
    Vector2 connectedAnchor;

    [Stored] public PhysicsBody? ConnectedBody { get => field.Live(); set { field = value; Retied(); } }

    /// <summary>In the space of its own object.</summary>
    [Stored] public Vector2 Anchor { get; set { field = value; Retied(); } }

    /// <summary>In the space of the other object, or of the world.</summary>
    [Stored] public Vector2 ConnectedAnchor { get => connectedAnchor; set { connectedAnchor = value; Retied(); } }

    /// <summary>The other anchor is where the own one lies when they are tied.</summary>
    [Stored] public bool AutoConnectedAnchor { get; set { field = value; Retied(); } } = true;

    /// <summary>Whether the two bodies run into each other.</summary>
    [Stored] public bool CollideConnected { get; set { field = value; Retied(); } }

    private protected override PhysicsBody? Partner => ConnectedBody;

    private protected Vector2 OwnPoint => Transform.ToWorld(Anchor.At(0)).Flat();

    private protected Vector2 PartnerPoint => Partner is { } partner ? partner.Transform.ToWorld(connectedAnchor.At(0)).Flat()
        : AutoConnectedAnchor ? OwnPoint : connectedAnchor;

    private protected override void Measure()
    {
        if (AutoConnectedAnchor && Partner is { } partner) connectedAnchor = partner.Transform.ToLocal(OwnPoint.At(0)).Flat();
    }

    private protected override LibraryJoint Tie(Mover own, Mover? partner)
    {
        var other = partner?.Body ?? Mover.Ground;
        return new RevoluteJoint(own.Body, other, own.Body.GetLocalPoint(OwnPoint.ToLibrary()), other.GetLocalPoint(PartnerPoint.ToLibrary()), false)
        {
            CollideConnected = CollideConnected,
        };
    }

    private protected override void Adjust(LibraryJoint tie) { }
}
