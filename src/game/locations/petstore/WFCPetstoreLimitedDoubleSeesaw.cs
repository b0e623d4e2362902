/*
 * Welcomes a pet only if its body type is in acceptedPetTypes; any other guest of a pet socket is
 * discarded at once, without the base handler's balance and sound.
 */
namespace Wrenfold.Custom.Petstore;

/// <summary>A seesaw that throws off all pets but some kinds.</summary>
public sealed class WFCPetstoreLimitedDoubleSeesaw : WFCPetstoreDoubleSeesaw
{
    public List<WFEPetController.PetBodyType> acceptedPetTypes = [];

    protected override void PetHandleReceived(object sender, WFDraggableObject draggable)
    {
        if (draggable.Object.First<WFEPetController>() is { } pet && acceptedPetTypes.Contains(pet.bodyType)) base.PetHandleReceived(sender, draggable);
        else ((WFSocket)sender).Discard(draggable);
    }
}
