/*
 * Looks on its own object for a socket and for a draggable, and gives each one found a rule of
 * refusal. Both rules ask IgnorePet, which goes by the body type of the pet.
 */
namespace Wrenfold.Custom.Police;

/// <summary>Lets only some kinds of pet into a socket; or what pets wear only onto some kinds.</summary>
public sealed class WFCAllowPet : WFBehaviour
{
    public bool dog, cat, hamster, bird, lizard, sloth, bunny;

    protected override void Started()
    {
        // A thing without a pet controller yields false, so this rule does not refuse it.
        if (Object.First<WFSocket>() is { } socket) SocketFilter.Refuse(this, socket, thing => thing.Object.First<WFEPetController>() is { } pet && IgnorePet(pet));
        if (Object.First<WFDraggableObject>() is { } draggable) SocketFilter.Refuse(this, draggable, place => place.Object.FirstAbove<WFEPetController>() is { } pet && IgnorePet(pet));
    }

    /// <summary>
    /// True means refuse: with bird ticked a bird gives true, negated to false, and may enter. A
    /// body type not listed is refused.
    /// </summary>
    bool IgnorePet(WFEPetController pet) => !(pet.bodyType switch
    {
        WFEPetController.PetBodyType.Dog => dog,
        WFEPetController.PetBodyType.Cat => cat,
        WFEPetController.PetBodyType.Hamster => hamster,
        WFEPetController.PetBodyType.Bird => bird,
        WFEPetController.PetBodyType.Lizard => lizard,
        WFEPetController.PetBodyType.Sloth => sloth,
        WFEPetController.PetBodyType.Bunny => bunny,
        _ => false,
    });
}
