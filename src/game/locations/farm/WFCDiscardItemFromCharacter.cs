namespace Wrenfold.Custom.FarmHouse;

/// <summary>Whoever sits in its socket lets go of everything, and has no hand free until they leave.</summary>
public sealed class WFCDiscardItemFromCharacter : WFResponse
{
    [Unsaved] public WFECharacterController? character;

    readonly ClosedSlots hands = new();

    protected override void OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        if (draggable.Object.First<WFECharacterController>() is not { } guest) return;
        Leave();
        character = guest;
        hands.Close([.. guest.socketData.Hands]);
        guest.OnBecameInvisible += BecameInvisible;
    }

    protected override void OnRemovedObject(object sender, WFDraggableObject draggable)
    {
        if (draggable.Object.First<WFECharacterController>() is { } guest && guest == character) Leave();
    }

    protected override void Removed()
    {
        base.Removed();
        Leave();
    }

    void BecameInvisible(object sender) => Leave();

    void Leave()
    {
        hands.Open();
        if (character.Live() is { } guest) guest.OnBecameInvisible -= BecameInvisible;
        character = null;
    }
}
