namespace Wrenfold.Custom;

/// <summary>The clip at the end of a cable: upright in a hand, askew where it bites. It reaches as far as its cable.</summary>
public sealed class WFCGarageChargeCliper : WFBehaviour, ITethered
{
    const float Askew = 17;

    public SceneObject? sprite;

    /// <summary>Corners of the box that the cable spans.</summary>
    public Transform? minPoints, maxPoints;

    protected override void Started()
    {
        if (!Fill<WFDraggableObject>(out var clip)) return;
        Touches.Hear(this, clip, down: (_, _) => Turn(0), up: (_, _) => Turn(Askew));
        if (minPoints.Live() is { } corner && maxPoints.Live() is { } opposite) DragLimits.On(this, clip, DragLimits.Between(corner, opposite));
    }

    void Turn(float angle) => sprite.Live()?.Transform.LocalAngles = new(0, 0, angle);
}
