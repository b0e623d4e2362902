namespace Wrenfold.Custom;

/// <summary>Whatever the socket beside it receives slides on to another place, and nobody takes it on its way.</summary>
public sealed class WFCHomeSlideReceived : WFResponse
{
    public Transform? destination;

    /// <summary>The share of the way that it goes in a 30th of a second.</summary>
    public float speed = 0.1f;

    Ride? slide;

    Leg? Slope => destination.Live() is { } end ? new Leg(end.Position.Flat(), 1 / (30 * speed), Ease.Linear) : null;

    protected override void Started()
    {
        slide = new(this, GetObject<WFSocket>(), isLocked: true);
        if (Slope is { } slope) slide.PutAtEnd(slope);
    }

    protected override void OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        if (Slope is { } slope) slide?.Start(draggable, null, slope);
    }
}
