using nkast.Aether.Physics2D.Dynamics.Joints;
using LibraryJoint = nkast.Aether.Physics2D.Dynamics.Joints.Joint;

namespace Wrenfold.Engine;

/// <summary>Pulls a point of its body towards a place of the world, like a spring on a finger.</summary>
public sealed class TargetJoint : Joint
{
    Vector2 target;
    bool autoTarget = true;

    /// <summary>In the space of its own object.</summary>
    [Stored] public Vector2 Anchor { get; set { field = value; Retied(); } }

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
    [Stored] public bool AutoTarget { get => autoTarget; set { autoTarget = value; Retied(); } }
    [Stored] public float MaxForce { get; set { field = value; Adjusted(); } } = 10_000;
    [Stored] public float DampingRatio { get; set { field = value; Adjusted(); } } = 1;

    /// <summary>How often a second the spring would swing.</summary>
    [Stored] public float Frequency { get; set { field = value; Adjusted(); } } = 5;

    private protected override LibraryJoint Tie(Mover own, Mover? partner)
    {
        var point = Transform.ToWorld(Anchor.At(0)).Flat();
        if (autoTarget) target = point;
        return new FixedMouseJoint(own.Body, point.ToLibrary());
    }

    private protected override void Adjust(LibraryJoint tie)
    {
        var spring = (FixedMouseJoint)tie;
        spring.MaxForce = MaxForce;
        spring.DampingRatio = DampingRatio;
        spring.Frequency = Frequency;
        spring.WorldAnchorB = target.ToLibrary();
    }
}
