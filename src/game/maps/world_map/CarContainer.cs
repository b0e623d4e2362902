/*
 * Keeps two stored lists in step, passenger ids and seat names, from the events of the seats below
 * the car. Created finds the seats and doors and starts listening, so it has to run before the
 * other methods. MoveCharactersOut empties the seats without touching the lists, and
 * MoveCharactersIn later uses them to put each person it finds back in the seat of that name.
 */
namespace Wrenfold.GPS;

/// <summary>Remembers who sits in which seat of a car, and can take them all out of sight and bring them back.</summary>
public sealed class CarContainer : Behaviour
{
    [Unsaved] SceneObject? car;
    [Stored] List<int> charactersIDs = [];
    [Stored] List<string> socketNames = [];
    [Unsaved] WFSocket[] carSockets = [];
    [Unsaved] WFEClickObjectAnimation[] doors = [];
    bool isHiding;

    protected override void Created()
    {
        car = Object;
        doors = [.. Object.AllBelow<WFEClickObjectAnimation>(inactiveToo: true)];
        carSockets = [.. Object.AllBelow<WFSocket>()];
        foreach (var seat in carSockets) Sockets.Hear(this, seat, HandleCarSocketReceive, HandleCarSocketRemove);
    }

    /// <summary>Each passenger stands beside the name of the seat.</summary>
    void HandleCarSocketReceive(object sender, WFDraggableObject draggable)
    {
        if (draggable.Object.First<WFShareItem>() is not { } identity || sender is not WFSocket seat) return;
        // An id already listed keeps its entry, so a passenger put back by MoveCharactersIn is not
        // listed twice.
        if (!charactersIDs.Contains(identity.shareInformations.Key))
        {
            charactersIDs.Add(identity.shareInformations.Key);
            socketNames.Add(seat.Object.Name);
        }
        WFCDebugLogDisplayer.OwnPrinter($"characters socket ADD: {charactersIDs.Count}");
    }

    /// <summary>Those who are only out of sight keep their seats.</summary>
    void HandleCarSocketRemove(object sender, WFDraggableObject draggable)
    {
        if (isHiding || draggable.Object.First<WFShareItem>() is not { } identity) return;
        if (charactersIDs.IndexOf(identity.shareInformations.Key) is >= 0 and var index)
        {
            // Both lists lose the same index: with ids 7, 9 and seats A, B, removing 7 leaves 9
            // beside B.
            charactersIDs.RemoveAt(index);
            socketNames.RemoveAt(index);
        }
        WFCDebugLogDisplayer.OwnPrinter($"characters socket REMOVE: {charactersIDs.Count}");
    }

    public void HandleDoors()
    {
        foreach (var door in doors) door.ResetAnimation(false);
    }

    public void MoveCharactersIn()
    {
        var people = GPSMapCar.StaticIdToCharacterMap();
        // Works on a copy, because Receive can lead back into the handlers that change both lists.
        foreach (var (id, name) in charactersIDs.Zip(socketNames).ToArray())
        {
            // A passenger who is not found, or whose seat name matches no socket, is skipped but
            // stays listed.
            if (!people.TryGetValue(id, out var person) || Array.Find(carSockets, seat => seat.Object.Name == name) is not { } seat) continue;
            person.ShowCharacter();
            seat.Receive(person.DraggableObject);
        }
        WFCDebugLogDisplayer.OwnPrinter("moved characters in the car");
    }

    public void MoveCharactersOut()
    {
        // Set before the first Discard, so that HandleCarSocketRemove ignores removals until the
        // loop is done.
        isHiding = true;
        foreach (var person in car!.AllBelow<WFECharacterController>(inactiveToo: true))
        {
            person.DraggableObject.CurrentSocketParent?.Discard(person.DraggableObject);
            person.ChangeToStanding();
            person.HideCharacter();
        }
        isHiding = false;
        WFCDebugLogDisplayer.OwnPrinter("moved characters out of the car");
    }
}
