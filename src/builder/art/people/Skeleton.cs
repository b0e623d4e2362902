namespace Wrenfold.Builder.Art;

/// <summary>The three joints of a limb.</summary>
public readonly record struct Joints(Vector2 Top, Vector2 Middle, Vector2 End)
{
    public Vector2 At(float t) => t < .5f ? Vector2.Lerp(Top, Middle, t * 2) : Vector2.Lerp(Middle, End, t * 2 - 1);
}

/// <summary>All joints of a size in a posture. (0, 0) lies between the hips.</summary>
public sealed class Skeleton
{
    readonly Joints rightArm, leftArm, rightLeg, leftLeg;

    public Skeleton(Size size, Posture posture)
    {
        Size = size;
        Posture = posture;
        Hip = new(posture.Shift * size.Trunk.Hip / 43, 0);
        Neck = new(0, -size.Torso);
        (rightArm, leftArm) = (Bend(Side.Right), Bend(Side.Left));
        (rightLeg, leftLeg) = (Step(Side.Right), Step(Side.Left));
    }

    public Size Size { get; }
    public Posture Posture { get; }
    public Vector2 Hip { get; }
    public Vector2 Neck { get; }

    public Joints Arm(Side side) => side == Side.Right ? rightArm : leftArm;
    public Joints Leg(Side side) => side == Side.Right ? rightLeg : leftLeg;

    Joints Bend(Side side)
    {
        var (upper, lower) = Posture.Arm(side);
        if (upper < 90) (upper, lower) = (upper + Size.Spread, lower + Size.Spread * 1.6f);
        var shoulder = new Vector2((int)side * (Size.Trunk.Shoulder - Size.Arm.Top * .47f), -Size.Torso * .8f - (int)side * Posture.Shift * .4f);
        var elbow = Reach(shoulder, side, upper, Size.ArmLength / 2);
        return new(shoulder, elbow, Reach(elbow, side, lower, Size.ArmLength / 2));
    }

    Joints Step(Side side)
    {
        var (thigh, shin) = Posture.Leg(side);
        var top = Hip + new Vector2((int)side * (Size.Trunk.Hip - Size.Leg.Top * .52f), 0);
        var knee = Reach(top, side, thigh + Size.Spread * .5f, Size.LegLength / 2 * Posture.Thigh);
        return new(top, knee, Reach(knee, side, shin, Size.LegLength / 2));
    }

    static Vector2 Reach(Vector2 from, Side side, float degrees, float length)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        return from + new Vector2((int)side * sin, cos) * length;
    }
}
