namespace Wrenfold.Core;

/// <summary>
/// Hears what comes into a socket and what leaves it, until the owner ends. What is there already came before.
/// <code>Sockets.Hear(this, stove, Heat, leave: CoolDown);</code>
/// </summary>
public static class Sockets
{
    /// <param name="come">A thing has come to rest there.</param>
    /// <param name="leave">It was taken out, or fell out.</param>
    /// <param name="before">A thing is about to come, and can still be sent away.</param>
    /// <param name="discard">It was let fall, and has begun to: <paramref name="leave"/> has heard of it already.</param>
    public static void Hear(Component owner, WFSocket? socket,
        WFBehaviour.DelegateDraggable? come = null, WFBehaviour.DelegateDraggable? leave = null,
        WFBehaviour.DelegateDraggable? before = null, WFBehaviour.DelegateDraggable? discard = null)
    {
        if (socket.Live() is not { } place) return;
        place.OnReceivedObject += come;
        place.OnRemovedObject += leave;
        place.OnBeforeReceivedObject += before;
        place.OnDiscardObject += discard;
        owner.AtEnd(() =>
        {
            place.OnReceivedObject -= come;
            place.OnRemovedObject -= leave;
            place.OnBeforeReceivedObject -= before;
            place.OnDiscardObject -= discard;
        });
    }

    /// <summary>Somebody has left their place. Who is only tapped is lifted for a moment, and has not.</summary>
    public static void HearGone(Component owner, WFSocket? socket, Action<WFDraggableObject> gone) =>
        Hear(owner, socket, leave: (_, guest) => owner.Run(TellWhenGone(socket!, guest, gone)));

    static Steps TellWhenGone(WFSocket place, WFDraggableObject guest, Action<WFDraggableObject> gone)
    {
        while (guest is { IsRemoved: false, IsMoving: true, HasMovedOn: false }) yield return Wait.Frame;
        if (!place.DraggablesList.Contains(guest)) gone(guest);
    }

    /// <summary>A thing is carried over it: told when it comes, also from a hand that rests at once, and with each further movement.</summary>
    public static void HearOver(Component owner, WFSocket? socket, WFBehaviour.DelegatePositionedDraggable over)
    {
        if (socket.Live() is not { } place) return;
        place.OnDraggableEnterOverMe += over;
        place.OnDraggableDragOverMe += over;
        owner.AtEnd(() =>
        {
            place.OnDraggableEnterOverMe -= over;
            place.OnDraggableDragOverMe -= over;
        });
    }
}
