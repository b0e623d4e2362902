namespace Wrenfold.Engine;

/// <summary>What a tween does at its end: stop, run again from its start, or go back and forth.</summary>
public enum Loop { None, Again, BackAndForth }

/// <summary>
/// How a tween runs. Two that are equal in everything are one: asking again for what still runs changes nothing.
/// </summary>
public record struct TweenPlan()
{
    /// <summary>The coordinates that change; the others stay with whoever sets them.</summary>
    public float? X, Y, Z;

    /// <summary>Seconds of one run. 0 is at the end at once.</summary>
    public float Time = 1;

    /// <summary>Units or degrees a second, instead of a time.</summary>
    public float Speed;

    public float Delay;
    public Ease Ease;

    /// <summary>Takes the place of the ease: the share of the way after a share of the time.</summary>
    public Curve? Curve;

    public Loop Loop;
    public string? Name;

    /// <summary>In relation to the parent instead of the world.</summary>
    public bool Local;

    /// <summary>Goes on while game time stands still.</summary>
    public bool IgnoresTimeScale;

    /// <summary>Leaves the colours of the objects below as they are.</summary>
    public bool Alone;

    /// <summary>Ends the tween with its own removal, as its target does.</summary>
    public Component? Owner;

    /// <summary>Called when it begins (after the delay), after each step, and after each run. A tween that is stopped or replaced calls nothing more.</summary>
    public Action? Begun, Stepped, Then;

    /// <summary>All three coordinates at once.</summary>
    public Vector3 To
    {
        readonly get => new(X ?? 0, Y ?? 0, Z ?? 0);
        set => (X, Y, Z) = (value.X, value.Y, value.Z);
    }

    /// <summary>The coordinates of the plane; depth is left alone.</summary>
    public Vector2 InPlane
    {
        readonly get => new(X ?? 0, Y ?? 0);
        set => (X, Y) = (value.X, value.Y);
    }
}
