using nkast.Aether.Physics2D.Dynamics.Joints;
using LibraryJoint = nkast.Aether.Physics2D.Dynamics.Joints.Joint;

namespace Wrenfold.Engine;

/// <summary>
/// A pin with a motor and a range of angles. Angles and speeds count clockwise for the own body, from the angle that the
/// two had when they were first tied.
/// </summary>
public sealed class HingeJoint : AnchoredJoint
{
    /// <summary>In degrees a second.</summary>
    [Stored] public float MotorSpeed { get; set { field = value; Adjusted(); } }
    [Stored] public float MaxMotorTorque { get; set { field = value; Adjusted(); } } = 10_000;
    [Stored] public bool UseMotor { get; set { field = value; Adjusted(); } }
    [Stored] public float LowerAngle { get; set { field = value; Adjusted(); } }
    [Stored] public float UpperAngle { get; set { field = value; Adjusted(); } } = 359;
    [Stored] public bool UseLimits { get; set { field = value; Adjusted(); } }

    /// <summary>The angle between the two, in degrees, from which the others count.</summary>
    public float Zero { get; set; }

    float AngleBetween => Angle(Partner?.Transform) - Angle(Transform);

    static float Angle(Transform? of) => of?.Angles.Z ?? 0;

    private protected override void Measure()
    {
        base.Measure();
        Zero = AngleBetween;
    }

    private protected override LibraryJoint Tie(Mover own, Mover? partner)
    {
        var hinge = (RevoluteJoint)base.Tie(own, partner);
        // Of the angles that look the same, the one that lies within its range.
        var middle = UseLimits ? (LowerAngle + UpperAngle) / 2 : 0;
        var angle = AngleBetween - Zero;
        angle -= 360 * MathF.Round((angle - middle) / 360);
        hinge.ReferenceAngle -= angle * Maths.ToRadians;
        return hinge;
    }

    private protected override void Adjust(LibraryJoint tie)
    {
        var hinge = (RevoluteJoint)tie;
        hinge.MotorSpeed = MotorSpeed * Maths.ToRadians;
        hinge.MaxMotorTorque = MaxMotorTorque;
        hinge.MotorEnabled = UseMotor;
        hinge.SetLimits(Math.Min(LowerAngle, UpperAngle) * Maths.ToRadians, Math.Max(LowerAngle, UpperAngle) * Maths.ToRadians);
        hinge.LimitEnabled = UseLimits;
    }
}
