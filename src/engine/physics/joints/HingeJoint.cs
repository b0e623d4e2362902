using nkast.Aether.Physics2D.Dynamics.Joints;
using LibraryJoint = nkast.Aether.Physics2D.Dynamics.Joints.Joint;

namespace Wrenfold.Engine;

/// <summary>
/// A pin with a motor and a range of angles. Angles and speeds count clockwise for the own body, from the angle that the
/// two had when they were tied.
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
