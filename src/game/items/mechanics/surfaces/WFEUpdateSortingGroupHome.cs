namespace Wrenfold.Extensions;

/// <summary>People and pets that bump into it belong to it, and are drawn with it. A lid that shuts lets them out.</summary>
public sealed class WFEUpdateSortingGroupHome : WFBehaviour
{
    protected override void SwitchedOff() => StandingRoom.LetOut(Object);

    protected override void ContactBegan(Contact contact)
    {
        if (contact.Object.Has<WFECharacterController>() || contact.Object.Has<WFEPetController>()) WFUtilities.SetParent(contact.Object, Object);
    }
}
