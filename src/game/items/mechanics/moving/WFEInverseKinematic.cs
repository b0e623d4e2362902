namespace Wrenfold.Extensions;

/// <summary>An arm of two parts that reaches for something. Its own object is the shoulder, the first child the elbow.</summary>
public sealed class WFEInverseKinematic : Behaviour
{
    /// <summary>What it reaches for.</summary>
    public RObject RtargetPos = new();

    /// <summary>It bends the other way.</summary>
    public bool invert;

    /// <summary>The arm moves; else the angles are only worked out.</summary>
    public bool toggleIK;

    /// <summary>The lengths of the upper and the lower part.</summary>
    public float d1, d2;

    /// <summary>The target was too far away, or too near, the last time.</summary>
    [Unsaved] public bool outOfRange;

    /// <summary>The angles of the two joints, in radians.</summary>
    [Unsaved] public float theta1, theta2;

    Transform? firstChild, targetPos;

    /// <summary>It has been told that there is nothing to reach for.</summary>
    bool isMissed;

    public Transform? TargetPos
    {
        get
        {
            if (targetPos.Live() is { } known) return known;
            if (RtargetPos.Target is { } target) return target.Transform;
            if (!isMissed) WFCDebugLogDisplayer.OwnPrinter(Name + " target pos is not assigned.", this);
            isMissed = true;
            return null;
        }
    }

    public Transform? Firstchild
    {
        get
        {
            if (firstChild.Live() is { } known) return known;
            if (Transform.Children.Count > 0) return firstChild = Transform.Children[0];
            WFCDebugLogDisplayer.OwnPrinterError(Name + " has no children", this);
            return null;
        }
    }

    protected override void Started() => UpdateBones();

    /// <summary>After a load the target may be another object.</summary>
    public void UpdateBones()
    {
        if (RtargetPos.Target is { } target) targetPos = target.Transform;
    }

    /// <summary>Content calls it whenever the arm should follow.</summary>
    public void MoveBones()
    {
        if (TargetPos is not { } target || Firstchild is not { } elbow) return;
        var way = (target.Position - Transform.Position).Flat();
        var bend = (way.LengthSquared() - d1 * d1 - d2 * d2) / (2 * d1 * d2);
        outOfRange = MathF.Abs(bend) > 1;
        theta2 = MathF.Acos(Math.Clamp(bend, -1, 1));
        if (invert) theta2 = -theta2;
        var (along, across) = (d1 + d2 * MathF.Cos(theta2), d2 * MathF.Sin(theta2));
        theta1 = way == Vector2.Zero ? 0 : MathF.Atan2(way.Y * along - way.X * across, way.X * along + way.Y * across);
        if (!toggleIK) return;
        Transform.LocalAngles = new(0, 0, theta1 * Maths.ToDegrees);
        elbow.LocalAngles = new(0, 0, theta2 * Maths.ToDegrees);
    }
}
