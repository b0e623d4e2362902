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

    /// <summary>A thing is carried over it. One that is held still as soon as it is there enters, and does not drag.</summary>
    /// <param name="drag">It moves on.</param>
    /// <param name="hold">Each frame, also when it rests.</param>
    /// <param name="drop">It is let go there.</param>
    public static void HearOver(Component owner, WFSocket? socket,
        WFBehaviour.DelegatePositionedDraggable? enter = null, WFBehaviour.DelegatePositionedDraggable? drag = null,
        WFBehaviour.DelegatePositionedDraggable? hold = null, WFBehaviour.DelegatePositionedDraggable? exit = null,
        WFBehaviour.DelegatePositionedDraggable? drop = null)
    {
        if (socket.Live() is not { } place) return;
        place.OnDraggableEnterOverMe += enter;
        place.OnDraggableDragOverMe += drag;
        place.OnDraggableHoldOverMe += hold;
        place.OnDraggableExitOverMe += exit;
        place.OnDraggableDropOverMe += drop;
        owner.AtEnd(() =>
        {
            place.OnDraggableEnterOverMe -= enter;
            place.OnDraggableDragOverMe -= drag;
            place.OnDraggableHoldOverMe -= hold;
            place.OnDraggableExitOverMe -= exit;
            place.OnDraggableDropOverMe -= drop;
        });
    }

    /// <summary>The same for a region that takes nothing in.</summary>
    public static void HearOver(Component owner, WFHovering? region,
        WFBehaviour.DelegatePositionedDraggable? enter = null, WFBehaviour.DelegatePositionedDraggable? drag = null,
        WFBehaviour.DelegatePositionedDraggable? hold = null, WFBehaviour.DelegatePositionedDraggable? exit = null,
        WFBehaviour.DelegatePositionedDraggable? drop = null)
    {
        if (region.Live() is not { } place) return;
        place.OnDraggableEnterRegion += enter;
        place.OnDragOverRegion += drag;
        place.OnDraggableHoldHover += hold;
        place.OnDraggableLeaveRegion += exit;
        place.OnDraggableDropOverRegion += drop;
        owner.AtEnd(() =>
        {
            place.OnDraggableEnterRegion -= enter;
            place.OnDragOverRegion -= drag;
            place.OnDraggableHoldHover -= hold;
            place.OnDraggableLeaveRegion -= exit;
            place.OnDraggableDropOverRegion -= drop;
        });
    }
}
