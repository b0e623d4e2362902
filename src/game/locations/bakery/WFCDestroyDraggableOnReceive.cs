namespace Wrenfold.Custom.Bakery;

/// <summary>Swallows whatever is put into a socket. It is back where it came from.</summary>
public sealed class WFCDestroyDraggableOnReceive : WFBehaviour
{
    /// <summary>The one beside it, if nothing is said.</summary>
    public WFSocket? socket;

    protected override void Started()
    {
        socket = socket.Live() ?? Object.First<WFSocket>();
        if (socket.Live() is { } mouth) SocketFilter.Refuse(this, mouth, static thing => thing.Object.FirstBelow<Creature>() != null);
        Bin.In(this, socket);
    }
}
