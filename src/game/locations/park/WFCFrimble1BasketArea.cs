/*
 * Measures how fast a dragged object moves while it is over this area and, when it is dropped,
 * pushes its physics body accordingly. Entering starts Measure, which renews velocity frame by
 * frame; the drop reads the last value.
 */
namespace Wrenfold.Custom;

/// <summary>Whatever is let go here flies on as fast as the hand was.</summary>
public sealed class WFCFrimble1BasketArea : WFResponse
{
    public float forceMultiplier = 100;
    public Vector2 minForce = new(-10), maxForce = new(10);
    readonly List<WFDraggableObject> draggables = [];
    WFSocket? socket;
    Vector2 velocity;

    protected override void Started()
    {
        socket = Object.FirstOwn<WFSocket>();
        // With room for no items, the socket does not hold what is dropped.
        if (socket.Live() is { } area) area.maxAcceptedItems = 0;
    }

    protected override void OnDraggableEnterOverMe(object sender, WFDraggableObject draggable, Vector2 position)
    {
        draggables.Add(draggable);
        Run(Measure(draggable));
    }

    protected override void OnDraggableExitOverMe(object sender, WFDraggableObject draggable, Vector2 position) => draggables.Remove(draggable);

    Steps Measure(WFDraggableObject draggable)
    {
        var last = draggable.WorldPosition;
        velocity = Vector2.Zero;
        // Leaves a frame between last and the first measurement.
        yield return Wait.Frame;
        while (draggable.Live() is { IsMoving: true })
        {
            velocity = (draggable.WorldPosition - last) / Clock.FrameTime;
            last = draggable.WorldPosition;
            yield return Wait.Frame;
        }
    }

    protected override void OnDraggableDropOverMe(object sender, WFDraggableObject draggable, Vector2 position)
    {
        draggable.Physics.Kinematic = false;
        // Vector2.Min compares x and y separately, so maxForce caps each axis by itself.
        draggable.Object.First<PhysicsBody>()?.Push(Vector2.Min(maxForce, minForce + velocity * forceMultiplier));
    }
}
