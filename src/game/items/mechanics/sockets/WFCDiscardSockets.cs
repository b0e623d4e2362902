namespace Wrenfold.Custom.Hospital;

/// <summary>Whoever is laid here lets go of some of what they wear or hold, and gets nothing new there until they leave.</summary>
public class WFCDiscardSockets : WFInteractive
{
    public bool hat, mask, glasses, leftHand, rightHand, leftGlove, rightGlove, accessory;

    readonly ClosedSlots closed = new();

    protected override void Started()
    {
        AtEnd(closed.Open);
        if (!Fill<WFSocket>(out var socket)) return;
        if (socket.FirstChild is { } there) Discard(there);
        Sockets.Hear(this, socket, before: HandleRecieve, leave: HandleRemove);
    }

    public void Discard(WFDraggableObject guest)
    {
        if (guest.Object.First<WFECharacterController>() is not { socketData: var slots }) return;
        closed.Close(leftHand ? slots.leftHand : null, rightHand ? slots.rightHand : null, leftGlove ? slots.gloveLeft : null, rightGlove ? slots.gloveRight : null,
            accessory ? slots.accesory : null, mask ? slots.mask : null, glasses ? slots.glasses : null, hat ? slots.hat : null);
    }

    void HandleRecieve(object sender, WFDraggableObject guest) => Discard(guest);

    void HandleRemove(object sender, WFDraggableObject guest) => closed.Open();
}
