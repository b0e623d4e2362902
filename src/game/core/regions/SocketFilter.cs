namespace Wrenfold.Core;

/// <summary>
/// What a socket does not take, or what does not go into sockets. A refused thing finds no socket there at all: neither
/// sound nor preview. Without its owner a filter refuses nothing.
/// </summary>
public sealed class SocketFilter
{
    readonly Action leave;

    SocketFilter(Action leave) => this.leave = leave;

    /// <summary>Keeps things for which the test says yes out of one socket.</summary>
    public static SocketFilter Refuse(WFBehaviour owner, WFSocket socket, Predicate<WFDraggableObject> test)
    {
        Func<WFDraggableObject, Vector2, bool> veto = (draggable, _) => owner.Live() is { Enabled: true } && test(draggable);
        socket.draggableIgnoreInterogations += veto;
        return new(() => socket.draggableIgnoreInterogations -= veto);
    }

    /// <summary>Keeps one thing out of all sockets for which the test says yes.</summary>
    public static SocketFilter Refuse(WFBehaviour owner, WFDraggableObject draggable, Predicate<WFSocket> test)
    {
        Func<WFSocket, bool> veto = socket => owner.Live() is { Enabled: true } && test(socket);
        draggable.socketIgnoreInterogations += veto;
        return new(() => draggable.socketIgnoreInterogations -= veto);
    }

    /// <summary>Call it when the owner is removed.</summary>
    public void Withdraw() => leave();
}
