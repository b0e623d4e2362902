namespace Wrenfold.Core;

/// <summary>
/// What a socket does not take, or what does not go into sockets. A refused thing finds no socket there at all: neither
/// sound nor preview. A filter ends with its owner, and refuses nothing while that is switched off.
/// <code>SocketFilter.Refuse(this, rack, thing => !thing.Object.Has&lt;WFEHat>());</code>
/// </summary>
public sealed class SocketFilter
{
    readonly Action leave;

    SocketFilter(Component owner, Action leave)
    {
        this.leave = leave;
        owner.AtEnd(leave);
    }

    /// <summary>Keeps things for which the test says yes out of one socket.</summary>
    public static SocketFilter Refuse(WFBehaviour owner, WFSocket socket, Predicate<WFDraggableObject> test)
    {
        Func<WFDraggableObject, Vector2, bool> veto = (draggable, _) => owner.Enabled && test(draggable);
        socket.draggableIgnoreInterogations += veto;
        return new(owner, () => socket.draggableIgnoreInterogations -= veto);
    }

    /// <summary>Keeps one thing out of all sockets for which the test says yes.</summary>
    public static SocketFilter Refuse(WFBehaviour owner, WFDraggableObject draggable, Predicate<WFSocket> test)
    {
        Func<WFSocket, bool> veto = socket => owner.Enabled && test(socket);
        draggable.socketIgnoreInterogations += veto;
        return new(owner, () => draggable.socketIgnoreInterogations -= veto);
    }

    /// <summary>Takes things for which the test says yes however large they are; others have to fit.</summary>
    public static SocketFilter TakeAnySize(WFBehaviour owner, WFSocket socket, Predicate<WFDraggableObject> test)
    {
        // Another finger may carry one of them on while the next is still over the socket.
        var over = new HashSet<WFDraggableObject>();
        WFBehaviour.DelegatePositionedDraggable enter = (_, thing, _) =>
        {
            if (test(thing) && over.Add(thing)) socket.RemoveIfDraggableIsBigger = false;
        };
        WFBehaviour.DelegatePositionedDraggable exit = (_, thing, _) =>
        {
            if (over.Remove(thing)) socket.RemoveIfDraggableIsBigger = over.Count == 0;
        };
        socket.OnDraggableEnterOverMe += enter;
        socket.OnDraggableExitOverMe += exit;
        return new(owner, () =>
        {
            socket.OnDraggableEnterOverMe -= enter;
            socket.OnDraggableExitOverMe -= exit;
        });
    }

    /// <summary>Refuses nothing any more. At the owner's end that comes by itself.</summary>
    public void Withdraw() => leave();
}
