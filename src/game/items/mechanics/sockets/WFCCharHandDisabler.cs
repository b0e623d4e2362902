namespace Wrenfold.Custom.Bakery;

/// <summary>Whoever is in this place puts away what they hold, and has no hand free until they leave.</summary>
public sealed class WFCCharHandDisabler : WFBehaviour
{
    public WFSocket? socket;

    readonly ClosedSlots hands = new();

    protected override void Started()
    {
        AtEnd(hands.Open);
        WhileHeld.In(this, socket, Close, _ => hands.Open(), static thing => thing.Object.Has<WFECharacterController>());
    }

    void Close(WFDraggableObject guest)
    {
        var places = guest.Object.First<WFECharacterController>()!.socketData;
        hands.Close(places.leftHand, places.rightHand);
    }
}
