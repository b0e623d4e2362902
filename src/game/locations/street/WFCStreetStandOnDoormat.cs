namespace Wrenfold.Custom.Street;

/// <summary>Whoever steps on it rings.</summary>
public sealed class WFCStreetStandOnDoormat : WFBehaviour
{
    public RComponent RClickable = new();

    protected override void ContactBegan(Contact contact)
    {
        // Whoever stood here overnight wakes on it, and has not come just now.
        if (contact.Other.Object.First<WFDraggableObject>() is { IsFalling: false }) return;
        if (RClickable.GetTarget<WFClickableObject>() is not { } bell) return;
        bell.SimulatePointerDown(WorldPosition);
        bell.SimulatePointerUp(WorldPosition);
    }
}
