namespace Wrenfold.Extensions;

/// <summary>Lets the thing beside it go only into sockets with certain notes, or into all but those.</summary>
public sealed class WFEAllowSocket : AllowedNotes
{
    protected override void Started()
    {
        if (Fill<WFDraggableObject>(out var thing)) SocketFilter.Refuse(this, thing, socket => Refuses(socket.Object));
    }
}
