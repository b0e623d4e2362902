using nkast.Aether.Physics2D.Dynamics.Joints;
using LibraryJoint = nkast.Aether.Physics2D.Dynamics.Joints.Joint;

namespace Wrenfold.Engine;

/// <summary>
/// A pin with a motor and a range of angles. Angles and speeds count clockwise for the own body, from the angle that the
/// two had when they were first tied.
/// </summary>
public sealed class HingeJoint : AnchoredJoint
{
    float motorSpeed, maxMotorTorque = 10_000, lowerAngle, upperAngle = 359;
    bool useMotor, useLimits;

    /// <summary>In degrees a second.</summary>
    [Stored]
    public float MotorSpeed
    {
        get => motorSpeed;
        set
        {
            motorSpeed = value;
            Adjusted();
        }
    }

    [Stored]
    public float MaxMotorTorque
    {
        get => maxMotorTorque;
        set
        {
            maxMotorTorque = value;
            Adjusted();
        }
    }

    [Stored]
    public bool UseMotor
    {
        get => useMotor;
        set
        {
            useMotor = value;
            Adjusted();
        }
    }

    [Stored]
    public float LowerAngle
    {
        get => lowerAngle;
        set
        {
            lowerAngle = value;
            Adjusted();
        }
    }

    [Stored]
    public float UpperAngle
    {
        get => upperAngle;
        set
        {
            upperAngle = value;
            Adjusted();
        }
    }

    [Stored]
    public bool UseLimits
    {
        get => useLimits;
        set
        {
            useLimits = value;
            Adjusted();
        }
    }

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
        var middle = useLimits ? (lowerAngle + upperAngle) / 2 : 0;
        var angle = AngleBetween - Zero;
        angle -= 360 * MathF.Round((angle - middle) / 360);
        hinge.ReferenceAngle -= angle * Maths.ToRadians;
        return hinge;
    }

    private protected override void Adjust(LibraryJoint tie)
    {
        var hinge = (RevoluteJoint)tie;
        hinge.MotorSpeed = motorSpeed * Maths.ToRadians;
        hinge.MaxMotorTorque = maxMotorTorque;
        hinge.MotorEnabled = useMotor;
        hinge.SetLimits(Math.Min(lowerAngle, upperAngle) * Maths.ToRadians, Math.Max(lowerAngle, upperAngle) * Maths.ToRadians);
        hinge.LimitEnabled = useLimits;
    }
}
