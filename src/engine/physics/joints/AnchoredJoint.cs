using nkast.Aether.Physics2D.Dynamics.Joints;
using LibraryJoint = nkast.Aether.Physics2D.Dynamics.Joints.Joint;

namespace Wrenfold.Engine;

/// <summary>Holds a point of its own body on a point of another one, or of the world; both turn freely about it.</summary>
public class AnchoredJoint : Joint
{
    PhysicsBody? connectedBody;
    Vector2 anchor, connectedAnchor;
    bool autoConnectedAnchor = true, collideConnected;

    [Stored]
    public PhysicsBody? ConnectedBody
    {
        get => connectedBody.Live();
        set
        {
            connectedBody = value;
            Retied();
        }
    }

    /// <summary>In the space of its own object.</summary>
    [Stored]
    public Vector2 Anchor
    {
        get => anchor;
        set
        {
            anchor = value;
            Retied();
        }
    }

    /// <summary>In the space of the other object, or of the world.</summary>
    [Stored]
    public Vector2 ConnectedAnchor
    {
        get => connectedAnchor;
        set
        {
            connectedAnchor = value;
            Retied();
        }
    }

    /// <summary>The other anchor is where the own one lies when they are tied.</summary>
    [Stored]
    public bool AutoConnectedAnchor
    {
        get => autoConnectedAnchor;
        set
        {
            autoConnectedAnchor = value;
            Retied();
        }
    }

    /// <summary>Whether the two bodies run into each other.</summary>
    [Stored]
    public bool CollideConnected
    {
        get => collideConnected;
        set
        {
            collideConnected = value;
            Retied();
        }
    }

    private protected override PhysicsBody? Partner => ConnectedBody;

    private protected Vector2 OwnPoint => Transform.ToWorld(anchor.At(0)).Flat();

    private protected Vector2 PartnerPoint => Partner is { } partner ? partner.Transform.ToWorld(connectedAnchor.At(0)).Flat()
        : autoConnectedAnchor ? OwnPoint : connectedAnchor;

    private protected override void Measure()
    {
        if (autoConnectedAnchor && Partner is { } partner) connectedAnchor = partner.Transform.ToLocal(OwnPoint.At(0)).Flat();
    }

    private protected override LibraryJoint Tie(Mover own, Mover? partner)
    {
        var other = partner?.Body ?? Mover.Ground;
        return new RevoluteJoint(own.Body, other, own.Body.GetLocalPoint(OwnPoint.ToLibrary()), other.GetLocalPoint(PartnerPoint.ToLibrary()), false)
        {
            CollideConnected = collideConnected,
        };
    }

    private protected override void Adjust(LibraryJoint tie) { }
}
