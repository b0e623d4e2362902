namespace Wrenfold.Extensions;

/// <summary>Everybody comes along home in what they wear now, and the pets that they have set down too.</summary>
public sealed class WFLeaveCharacterBuilder : SideSceneExit
{
    protected override void Leave()
    {
        foreach (var pet in Scenes.All<WFEPetController>())
            if (pet.Object.Parent?.FirstAbove<Creature>() == null) GiveToSomebody(pet);
        foreach (var person in Scenes.All<WFECharacterController>()) person.ForceAddToChar(false, true, false);
        WFSharing.Instance.Save(this);
        base.Leave();
    }

    /// <summary>Pets travel only in somebody's hand.</summary>
    static void GiveToSomebody(WFEPetController pet)
    {
        // Out of view it would go back to its place in this room.
        pet.PullOutFromMenu();
        var thing = pet.DraggableObject;
        foreach (var person in WFECharacterController.characters.OrderBy(person => Vector2.Distance(person.WorldPosition, pet.WorldPosition)))
            foreach (var hand in person.socketData.Hands)
                if (person.addToMenu && hand.FirstChild == null && !hand.draggableIgnoreInterogations.Invoke(thing, hand.WorldPosition) && hand.Receive(thing)) return;
    }
}
