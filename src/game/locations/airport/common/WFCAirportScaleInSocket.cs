namespace Wrenfold.Custom.Airport;

/// <summary>Gives a thing another size as long as the socket beside it holds that.</summary>
public sealed class WFCAirportScaleInSocket : WFResponse
{
    public Vector2 scale;

    /// <summary>It has that size already on its way there.</summary>
    public bool beforeReceive;

    protected override void Started() => SocketPose.In(this, GetObject<WFSocket>(), _ => new(Scale: scale));

    protected override void OnBeforeReceivedObject(object sender, WFDraggableObject draggable)
    {
        if (beforeReceive) draggable.Scale = scale;
    }
}
