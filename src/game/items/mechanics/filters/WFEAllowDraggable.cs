namespace Wrenfold.Extensions;

/// <summary>Lets the socket beside it take only things with certain notes, or all but those.</summary>
public sealed class WFEAllowDraggable : AllowedNotes
{
    protected override void Started()
    {
        if (Fill<WFSocket>(out var socket)) SocketFilter.Refuse(this, socket, thing => Refuses(thing.Object));
    }
}
