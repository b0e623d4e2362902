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
        WFBehaviour.DelegatePositionedDraggable enter = (_, thing, _) => SetStrict(thing, false), exit = (_, thing, _) => SetStrict(thing, true);
        socket.OnDraggableEnterOverMe += enter;
        socket.OnDraggableExitOverMe += exit;
        return new(owner, () =>
        {
            socket.OnDraggableEnterOverMe -= enter;
            socket.OnDraggableExitOverMe -= exit;
        });

        void SetStrict(WFDraggableObject thing, bool strict)
        {
            if (test(thing)) socket.RemoveIfDraggableIsBigger = strict;
        }
    }

    /// <summary>Refuses nothing any more. At the owner's end that comes by itself.</summary>
    public void Withdraw() => leave();
}
