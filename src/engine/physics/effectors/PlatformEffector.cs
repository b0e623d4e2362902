namespace Wrenfold.Engine;

/// <summary>Makes the colliders of its object that are marked for it hold from above only: things rise through them and land on them.</summary>
public sealed class PlatformEffector : Behaviour
{
    [Stored] public bool OneWay { get; set; } = true;
    [Stored] public bool OneWayGrouping { get; set; }
    [Stored] public bool SideFriction { get; set; }
    [Stored] public bool SideBounce { get; set; }

    /// <summary>How many degrees of directions, half on each side of straight up, count as above.</summary>
    [Stored] public float SurfaceArc { get; set; } = 180;

    [Stored] public float SideArc { get; set; } = 1;

    /// <summary>Turns what counts as up, counter-clockwise.</summary>
    [Stored] public float RotationalOffset { get; set; }

    [Stored] public bool UseColliderMask { get; set; } = true;
    [Stored] public int ColliderMask { get; set; } = -1;

    internal static bool IsOneWay(Collider platform) => platform.Object.First<PlatformEffector>() is { IsOn: true, OneWay: true };

    /// <summary>Whether something that comes into touch with a platform stops there, or passes through.</summary>
    internal static bool Holds(Collider platform, Vector2 towardsOther, PhysicsBody? other)
    {
        var effector = platform.Object.First<PlatformEffector>()!;
        var up = Maths.Turn(platform.Transform.Up, effector.RotationalOffset);
        if (other != null && Vector2.Dot(other.VelocityBefore, up) > 0.01f) return false;
        return Math.Abs(Maths.AngleBetween(up, towardsOther)) <= effector.SurfaceArc / 2 + 0.01f;
    }
}
