namespace Wrenfold.Custom.Hospital;

/// <summary>Finds people of a size in the world. Gender 0 is any, 1 male, 2 female.</summary>
public sealed class WFCGetRandomCharacter : WFBehaviour
{
    /// <param name="removeSocket">Takes everybody found out of their seats and beds.</param>
    public WFECharacterController[] GetAllCharacters(CharacterBodyType bodyType, int gender, bool removeSocket)
    {
        var found = WFECharacterController.characters.FindAll(person => Fits(person, bodyType, gender)).ToArray();
        if (removeSocket) Array.ForEach(found, TakeOut);
        return found;
    }

    public WFDraggableObject[]? GetAllDraggables(CharacterBodyType bodyType, int gender, bool removeSocket) =>
        GetAllCharacters(bodyType, gender, removeSocket) is { Length: > 0 } found ? Array.ConvertAll(found, static person => person.DraggableObject) : null;

    public SceneObject[]? GetAllObjects(CharacterBodyType bodyType, int gender, bool removeSocket) =>
        GetAllCharacters(bodyType, gender, removeSocket) is { Length: > 0 } found ? Array.ConvertAll(found, static person => person.Object) : null;

    /// <summary>The first one.</summary>
    public WFECharacterController? GetAllCharacter(CharacterBodyType bodyType, int gender, bool removeSocket)
    {
        var found = WFECharacterController.characters.Find(person => Fits(person, bodyType, gender));
        if (removeSocket && found != null) TakeOut(found);
        return found;
    }

    public WFDraggableObject? GetAllDraggable(CharacterBodyType bodyType, int gender, bool removeSocket) => GetAllCharacter(bodyType, gender, removeSocket)?.DraggableObject;

    public SceneObject? GetAllObject(CharacterBodyType bodyType, int gender, bool removeSocket) => GetAllCharacter(bodyType, gender, removeSocket)?.Object;

    /// <summary>Any of them; nobody else leaves their place.</summary>
    public WFDraggableObject? GetRandomDraggable(CharacterBodyType bodyType, int gender, bool removeSocket)
    {
        if (GetAllCharacters(bodyType, gender, false) is not { Length: > 0 } found) return null;
        var chosen = Chance.Pick(found);
        if (removeSocket) TakeOut(chosen);
        return chosen.DraggableObject;
    }

    static bool Fits(WFECharacterController person, CharacterBodyType bodyType, int gender) =>
        person.bodyType == bodyType && (gender == 0 || gender == 1 && person.gender == CharacterGender.Male || gender == 2 && person.gender == CharacterGender.Female);

    static void TakeOut(WFECharacterController person) => person.DraggableObject.CurrentSocketParent?.Remove(person.DraggableObject);
}
