namespace Wrenfold.Custom.Airport;

/// <summary>Whoever comes into the socket beside it drops what is named here, and can take nothing like it until he leaves: hats off!</summary>
public sealed class WFCAirportDiscardSockets : WFInteractive
{
    public bool hat, mask, glasses, leftHand, rightHand, leftGlove, rightGlove, accessory;

    readonly ClosedSlots closed = new();

    protected override void Started()
    {
        if (!Fill<WFSocket>(out var socket)) return;
        DelegateDraggable come = (_, thing) => Discard(thing), leave = (_, thing) => closed.Open();
        socket.OnBeforeReceivedObject += come;
        socket.OnRemovedObject += leave;
        AtEnd(() =>
        {
            socket.OnBeforeReceivedObject -= come;
            socket.OnRemovedObject -= leave;
            closed.Open();
        });
        if (socket.FirstChild is { } guest) Discard(guest);
    }

    void Discard(WFDraggableObject thing)
    {
        if (thing.Object.First<WFECharacterController>()?.socketData is not { } slots) return;
        closed.Close(
            leftHand ? slots.leftHand : null, rightHand ? slots.rightHand : null, leftGlove ? slots.gloveLeft : null, rightGlove ? slots.gloveRight : null,
            accessory ? slots.accesory : null, mask ? slots.mask : null, glasses ? slots.glasses : null, hat ? slots.hat : null);
    }
}
