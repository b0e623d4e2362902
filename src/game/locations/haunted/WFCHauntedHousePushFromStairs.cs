namespace Wrenfold.Custom;

/// <summary>One of the ticklish stairs. Whatever lands on it slides off to the right, down to the next one.</summary>
public sealed class WFCHauntedHousePushFromStairs : WFBehaviour
{
    const float Push = 0.1f;

    /// <summary>Closer to its end, the stair would still catch what begins to fall, and draw it back.</summary>
    const float Gap = 0.05f;

    /// <summary>As far to the right in the world as it pushes.</summary>
    public float xLimit;

    /// <summary>Catches whoever slides off this one, if it is free.</summary>
    public WFSocket? landing;

    /// <summary>Laughs about it.</summary>
    public ContentMachine? tickled;

    protected override void Started()
    {
        if (!Fill<WFPlacementCollider>(out var colliderr)) return;
        colliderr.OnCollision += HandleOnCollision;
        AtEnd(() => colliderr.OnCollision -= HandleOnCollision);
        // What was on its way in the evening.
        foreach (var child in Transform.Children)
            if (child.Object.First<WFDraggableObject>() is { } left) Run(Slide(left, colliderr));
    }

    void HandleOnCollision(object sender, Contact collision)
    {
        if (collision.Object.First<WFDraggableObject>() is not { } draggable || draggable.WorldPositionX >= xLimit) return;
        tickled.Live()?.Send("ev0");
        Run(Slide(draggable, (WFPlacementCollider)sender));
    }

    Steps Slide(WFDraggableObject draggable, WFPlacementCollider stair)
    {
        // Pushed while it still sinks in or steps to the middle, it would fall through the stair down to the floor.
        for (var left = 30; left > 0 && draggable.Live() != null && !RestsOn(draggable, stair); left--) yield return Wait.Frame;
        while (draggable.Live() != null && draggable.CurrentPlacementParent == stair && draggable.WorldPositionX < xLimit)
        {
            draggable.WorldPositionX += Push;
            if (draggable.Physics.SupportCollider is not { } foot || foot.Bounds.Left > stair.Collider.Bounds.Right + Gap)
            {
                if (!draggable.IsCreature || landing.Live()?.Receive(draggable) != true) draggable.BeginDrop();
                yield break;
            }
            yield return Wait.Frame;
        }
    }

    static bool RestsOn(WFDraggableObject draggable, WFPlacementCollider stair) =>
        draggable.CurrentPlacementParent == stair && !draggable.IsSteppingAside && MathF.Abs(draggable.Physics.Velocity.Y) < 0.1f;
}
