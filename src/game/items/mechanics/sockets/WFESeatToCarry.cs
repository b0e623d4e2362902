namespace Wrenfold.Extensions;

/// <summary>A seat that can be carried along. In somebody's hand it lets go of who sits there, and takes nobody until it stands again.</summary>
public sealed class WFESeatToCarry : WFInteractive
{
    public WFSocket? seat;
    readonly ClosedSlots closed = new();

    protected override void Started()
    {
        if (GetObject<WFDraggableObject>()?.CurrentSocketParent is { } place) CloseIn(place);
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket) => CloseIn(socket);

    protected override void OnRemovedFromSocket(object sender, WFSocket socket) => closed.Open();

    void CloseIn(WFSocket place)
    {
        if (place.Object.FirstAbove<WFECharacterController>() != null) closed.Close(seat);
    }
}
