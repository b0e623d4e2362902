/*
 * Remembers one character from the socket as worker and holds the collider of their left hand
 * while they are visible. Come begins this, for an arrival or for somebody already there at the
 * start. Leave ends it when that character is removed or this behaviour ends.
 */
namespace Wrenfold.Custom.Bakery;

/// <summary>Whoever is in the place beside it keeps what they hold, but their left hand takes nothing new, unless they are in the tray.</summary>
public sealed class WFCBakeryDisableHand : WFResponse
{
    readonly Hold hand = new();
    WFECharacterController? worker;

    protected override void Started()
    {
        AtEnd(Leave);
        if (GetObject<WFSocket>()?.FirstChild is { } there) Come(there);
    }

    protected override void OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        base.OnReceivedObject(sender, draggable);
        Come(draggable);
    }

    protected override void OnRemovedObject(object sender, WFDraggableObject draggable)
    {
        base.OnRemovedObject(sender, draggable);
        if (draggable == worker.Live()?.DraggableObject) Leave();
    }

    void Come(WFDraggableObject draggable)
    {
        if (worker.Live() != null || draggable.Object.First<WFECharacterController>() is not { } person) return;
        // A worker that is gone may have left the hold on, and Close would then skip the
        // newcomer's hand.
        Leave();
        worker = person;
        person.OnBecameInvisible += Open;
        person.OnBecameVisible += Close;
        Close(person);
    }

    void Leave()
    {
        hand.Release();
        if (worker.Live() is not { } person) return;
        worker = null;
        person.OnBecameInvisible -= Open;
        person.OnBecameVisible -= Close;
    }

    void Close(object sender)
    {
        // Becoming visible again while the hold is on must not take the hand twice.
        if (!hand.IsOn && worker.Live()?.socketData.leftHand is { Collider: { } place }) hand.Take(place);
    }

    void Open(object sender) => hand.Release();
}
