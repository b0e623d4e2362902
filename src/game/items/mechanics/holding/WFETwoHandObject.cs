namespace Wrenfold.Custom;

/// <summary>It takes both hands: whatever the other one held falls, and it holds nothing meanwhile.</summary>
public sealed class WFETwoHandObject : WFInteractive
{
    readonly ClosedSlots other = new();

    /// <summary>No save knows of the closed hand.</summary>
    protected override void Started()
    {
        if (GetObject<WFDraggableObject>()?.CurrentSocketParent is { } socket) OnOverSocketRecieve(this, socket);
    }

    protected override void Removed()
    {
        base.Removed();
        other.Open();
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        other.Open();
        if (OtherHand(socket) is { } hand) other.Close(hand);
    }

    protected override void OnRemovedFromSocket(object sender, WFSocket socket) => other.Open();

    static WFSocket? OtherHand(WFSocket socket)
    {
        if (socket.Object.FirstAbove<WFECharacterController>()?.socketData is not { } places) return null;
        return socket == places.leftHand ? places.rightHand : socket == places.rightHand ? places.leftHand : null;
    }
}
