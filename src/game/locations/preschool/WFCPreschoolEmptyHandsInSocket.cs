namespace Wrenfold.Custom;

/// <summary>A seat at table: whoever sits there puts away what they hold, and needs their hands for the meal.</summary>
public sealed class WFCPreschoolEmptyHandsInSocket : WFResponse
{
    readonly ClosedSlots hands = new();

    protected override void OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        if (draggable.Object.FirstBelow<WFECharacterController>() is { } guest) hands.Close(guest.socketData.leftHand, guest.socketData.rightHand);
    }

    protected override void OnRemovedObject(object sender, WFDraggableObject draggable) => hands.Open();
}
