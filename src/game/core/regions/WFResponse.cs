/*
 * Subscribes to a socket at creation and passes its events through private Hear methods to empty
 * hooks that subclasses override. Each Hear method checks Enabled when its event comes, so the
 * subscriptions stay in place while this is off, and what happened meanwhile is not told later.
 */
namespace Wrenfold.Core;

/// <summary>Stands beside a socket and turns its events into hooks, which are silent while it is switched off.</summary>
public abstract class WFResponse : WFBehaviour
{
    IResponse? eventsObject;

    /// <summary>
    /// Keeps the found object for as long as Live yields it, and searches again after that. The
    /// cast throws if the object is not a T.
    /// </summary>
    public T? GetObject<T>() where T : class => (T?)(eventsObject.Live() ?? (eventsObject = Object.First<IResponse>()));

    /// <summary>
    /// Looks only at what GetObject has stored, without a search or a Live check, so it is false
    /// until a search has found something.
    /// </summary>
    public bool FillInteractiveObject<T>(out T? found) where T : class => (found = (T?)eventsObject) != null;

    public static implicit operator WFSocket?(WFResponse response) => response.GetObject<WFSocket>();

    protected override void Created()
    {
        // Without a WFSocket nothing is subscribed, and the hooks stay silent.
        if (GetObject<IResponse>() is not WFSocket socket) return;
        socket.OnBeforeDiscardObject += HearBeforeDiscard;
        socket.OnDestroyEvent += HearDestroy;
        // The captured socket is the one subscribed to, even if eventsObject has since been
        // replaced.
        AtEnd(() =>
        {
            socket.OnBeforeDiscardObject -= HearBeforeDiscard;
            socket.OnDestroyEvent -= HearDestroy;
        });
        Sockets.Hear(this, socket, HearReceived, HearRemoved, before: HearBeforeReceived, discard: HearDiscard);
        // The five handlers share one signature, so two in the wrong order would still compile.
        Sockets.HearOver(this, socket, HearEnterOver, HearOver, HearHoldOver, HearExitOver, HearDropOver);
    }

    /// <summary>
    /// WFSocket.Discard raises its event for this while the thing is still held. Removal follows,
    /// and the discard event comes last, after BeginDrop.
    /// </summary>
    protected virtual void OnBeforeDiscardObject(object sender, WFDraggableObject draggable) { }
    /// <summary>
    /// The thing is already in the socket's list but not yet moved. Taking it out with
    /// RemoveOnBeforeRecieveObject makes Receive return false.
    /// </summary>
    protected virtual void OnBeforeReceivedObject(object sender, WFDraggableObject draggable) { }
    protected virtual void OnBeforeDestroyEvent(object sender) { }
    protected virtual void OnDiscardObject(object sender, WFDraggableObject draggable) { }
    protected virtual void OnDraggableOverMe(object sender, WFDraggableObject draggable, Vector2 position) { }
    protected virtual void OnDraggableDropOverMe(object sender, WFDraggableObject draggable, Vector2 position) { }
    protected virtual void OnDraggableEnterOverMe(object sender, WFDraggableObject draggable, Vector2 position) { }
    protected virtual void OnDraggableExitOverMe(object sender, WFDraggableObject draggable, Vector2 position) { }
    protected virtual void OnDraggableHoldOverMe(object sender, WFDraggableObject draggable, Vector2 position) { }
    /// <summary>
    /// For a thing that glides in, the socket raises this at the end of the way, after Receive has
    /// returned true.
    /// </summary>
    protected virtual void OnReceivedObject(object sender, WFDraggableObject draggable) { }
    protected virtual void OnRemovedObject(object sender, WFDraggableObject draggable) { }

    void HearBeforeDiscard(object sender, WFDraggableObject draggable) { if (Enabled) OnBeforeDiscardObject(sender, draggable); }
    void HearBeforeReceived(object sender, WFDraggableObject draggable) { if (Enabled) OnBeforeReceivedObject(sender, draggable); }
    void HearDestroy(object sender) { if (Enabled) OnBeforeDestroyEvent(sender); }
    void HearDiscard(object sender, WFDraggableObject draggable) { if (Enabled) OnDiscardObject(sender, draggable); }
    void HearOver(object sender, WFDraggableObject draggable, Vector2 position) { if (Enabled) OnDraggableOverMe(sender, draggable, position); }
    void HearDropOver(object sender, WFDraggableObject draggable, Vector2 position) { if (Enabled) OnDraggableDropOverMe(sender, draggable, position); }
    void HearEnterOver(object sender, WFDraggableObject draggable, Vector2 position) { if (Enabled) OnDraggableEnterOverMe(sender, draggable, position); }
    void HearExitOver(object sender, WFDraggableObject draggable, Vector2 position) { if (Enabled) OnDraggableExitOverMe(sender, draggable, position); }
    void HearHoldOver(object sender, WFDraggableObject draggable, Vector2 position) { if (Enabled) OnDraggableHoldOverMe(sender, draggable, position); }
    void HearReceived(object sender, WFDraggableObject draggable) { if (Enabled) OnReceivedObject(sender, draggable); }
    void HearRemoved(object sender, WFDraggableObject draggable) { if (Enabled) OnRemovedObject(sender, draggable); }
}
