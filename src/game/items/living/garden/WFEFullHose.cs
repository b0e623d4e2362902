namespace Wrenfold.Extensions;

/// <summary>A nozzle that reaches only so far, and goes back to its hook.</summary>
public sealed class WFEFullHose : WFInteractive, ITethered
{
    /// <summary>The upper right and the lower left corner of where it reaches.</summary>
    public Transform? maxPoints, minPoints;
    public WFSocketTag hoseSocketTag = new();

    /// <summary>Plays when it is picked up.</summary>
    public ParticleEffect? ps;
    public RComponent hoseSocket = new();

    protected override void OnPointerDown(object sender, Vector2 position) => ps.Live()?.Play();

    protected override void Started()
    {
        if (minPoints.Live() is { } low && maxPoints.Live() is { } high) DragLimits.On(this, eventsObject, DragLimits.Between(low, high));
        // In worlds begun earlier nothing limits it.
        else if (eventsObject.Live() is WFDraggableObject nozzle) DragLimits.StayInRoom(this, nozzle);
    }

    protected override void OnPointerUp(object sender, Vector2 position) =>
        hoseSocket.GetTarget<WFSocket>()?.Receive(GetObject<WFDraggableObject>()!, hoseSocketTag);
}
