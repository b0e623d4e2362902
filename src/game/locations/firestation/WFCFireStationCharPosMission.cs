namespace Wrenfold.Custom.FireStation;

/// <summary>A place for somebody who needs help. Hands that shall rest hold nothing there.</summary>
public sealed class WFCFireStationCharPosMission : WFBehaviour
{
    readonly ClosedSlots hands = new();

    protected override void Started()
    {
        WhileHeld.In(this, Object.First<WFSocket>(), DisableSockets, _ => EnableSockets(), static thing => thing.Object.Has<WFECharacterController>());
        AtEnd(EnableSockets);
    }

    void DisableSockets(WFDraggableObject patient)
    {
        var places = patient.Object.First<WFECharacterController>()!.socketData;
        hands.Close(places.leftHand, places.rightHand);
    }

    void EnableSockets() => hands.Open();
}
