namespace Wrenfold.Custom.Airport;

/// <summary>Turns the picture of a thing as long as the socket beside it holds that; the thing itself stays upright.</summary>
public sealed class WFCAirportRotateInSocket : WFBehaviour
{
    public float rotation;

    /// <summary>When the socket is about to take it, and not when it has arrived.</summary>
    public bool beforeReceive;

    protected override void Started()
    {
        if (!Fill<WFSocket>(out var socket)) return;
        DelegateDraggable turn = (_, thing) => Turn(thing, rotation), straighten = (_, thing) => Turn(thing, 0);
        if (beforeReceive) Sockets.Hear(this, socket, before: turn, leave: straighten);
        else Sockets.Hear(this, socket, turn, straighten);
        foreach (var held in socket.DraggablesList) Turn(held, rotation);
    }

    static void Turn(WFDraggableObject thing, float angle)
    {
        if (thing.Sprites is { } pictures) pictures.LocalRotation = angle;
    }
}
