namespace Wrenfold.Custom;

/// <summary>A press turns its beam on and off, and a finger that goes on turns its head.</summary>
public sealed class WFCFashionShowReflectorRotating : WFBehaviour
{
    const float Lowest = -10, Highest = 45;

    public RObject rotatingPart = new(), lightt = new();

    /// <summary>It looks to the left, and knows two directions only.</summary>
    public bool isFlipped;

    protected override void Started()
    {
        if (!Fill<WFClickableObject>(out var clickable)) return;
        _ = new TapSwitch(this, clickable, lightt.Target is { Active: true }, on =>
        {
            if (lightt.Target is { } beam) beam.Active = on;
        });
        Touches.Hear(this, clickable, drag: TurnTo);
    }

    void TurnTo(object sender, Vector2 position)
    {
        if (rotatingPart.Target?.Transform is not { } head) return;
        var angle = Maths.AngleOf(position - head.Position.Flat());
        angle = isFlipped ? angle < -Lowest ? -Lowest : -Highest : Math.Clamp(angle, Lowest, Highest);
        head.Angles = new(0, 0, angle);
    }
}
