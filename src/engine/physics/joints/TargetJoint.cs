using nkast.Aether.Physics2D.Dynamics.Joints;
using LibraryJoint = nkast.Aether.Physics2D.Dynamics.Joints.Joint;

namespace Wrenfold.Engine;

/// <summary>Pulls a point of its body towards a place of the world, like a spring on a finger.</summary>
public sealed class TargetJoint : Joint
{
    Vector2 anchor, target;
    float maxForce = 10_000, dampingRatio = 1, frequency = 5;
    bool autoTarget = true;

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

    [Stored]
    public Vector2 Target
    {
        get => target;
        set
        {
            target = value;
            autoTarget = false;
            Adjusted();
        }
    }

    /// <summary>The target is where the anchor lies when the joint begins to pull. Setting a target ends that.</summary>
    [Stored]
    public bool AutoTarget
    {
        get => autoTarget;
        set
        {
            autoTarget = value;
            Retied();
        }
    }

    [Stored]
    public float MaxForce
    {
        get => maxForce;
        set
        {
            maxForce = value;
            Adjusted();
        }
    }

    [Stored]
    public float DampingRatio
    {
        get => dampingRatio;
        set
        {
            dampingRatio = value;
            Adjusted();
        }
    }

    /// <summary>How often a second the spring would swing.</summary>
    [Stored]
    public float Frequency
    {
        get => frequency;
        set
        {
            frequency = value;
            Adjusted();
        }
    }

    private protected override LibraryJoint Tie(Mover own, Mover? partner)
    {
        var point = Transform.ToWorld(anchor.At(0)).Flat();
        if (autoTarget) target = point;
        return new FixedMouseJoint(own.Body, point.ToLibrary());
    }

    private protected override void Adjust(LibraryJoint tie)
    {
        var spring = (FixedMouseJoint)tie;
        spring.MaxForce = maxForce;
        spring.DampingRatio = dampingRatio;
        spring.Frequency = frequency;
        spring.WorldAnchorB = target.ToLibrary();
    }
}
