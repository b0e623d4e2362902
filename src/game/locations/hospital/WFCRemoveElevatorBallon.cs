/*
 * Moves things whose number equals ballonID out of this object's sockets and surfaces onto the
 * floor that belongs to the current room. HandleRecieve decides and moves; it runs for what the
 * sockets hold at the start, for whatever they receive later and, if hasButtons is set, for what
 * lies on the surfaces when a button is tapped.
 */
namespace Wrenfold.Custom.Hospital;

/// <summary>
/// Balloons of one kind stay out of a lift: whatever of them comes into it belongs to the floor of the room that shows. What somebody
/// holds goes along.
/// </summary>
public sealed class WFCRemoveElevatorBallon : WFBehaviour
{
    public int ballonID;

    /// <summary>A room for each floor, and what lies there to stand on.</summary>
    public List<string> roomnames = [];
    /// <summary>
    /// Runs parallel to roomnames: the same index means the same floor.
    /// </summary>
    public RComponent[] roomcolliders = [];
    public bool hasButtons;
    public RComponent[] elevatorButtons = [];

    protected override void Started()
    {
        foreach (var socket in Object.AllOwn<WFSocket>(inactiveToo: true))
        {
            // Walks a copy, since HandleRecieve can take the thing out of this very list.
            foreach (var thing in socket.DraggablesList.ToArray()) HandleRecieve(thing);
            Sockets.Hear(this, socket, (_, thing) => HandleRecieve(thing));
        }
        if (hasButtons) RefWait.When(this, () =>
        {
            foreach (var button in elevatorButtons) Taps.Hear(this, button.GetTarget<WFClickableObject>(), CheckElevator);
        }, elevatorButtons);
    }

    void CheckElevator()
    {
        foreach (var surface in Object.AllBelow<WFPlacementCollider>(inactiveToo: true))
            foreach (var thing in surface.Object.AllBelow<WFDraggableObject>(inactiveToo: true)) HandleRecieve(thing);
    }

    void HandleRecieve(WFDraggableObject thing)
    {
        if (WFCameraManager.Instance is not { } cameras)
        {
            WFCDebugLogDisplayer.OwnPrinter("no camera", this);
            return;
        }
        if (roomnames is null || roomcolliders is null)
        {
            WFCDebugLogDisplayer.OwnPrinter("no list", this);
            return;
        }
        // The index found among the names is used on the colliders, so both lists must be equally
        // long.
        if (roomnames.Count == 0 || roomnames.Count != roomcolliders.Length)
        {
            WFCDebugLogDisplayer.OwnPrinterError("empty list", this);
            return;
        }
        if (thing.Object.First<WFEDataHolder>() is not { } kind || kind.ints != ballonID || cameras.currentRoom is not { } room) return;
        // An entry matches when it contains the current room's name, and the first match wins, so
        // order counts where one name is part of another.
        var index = roomnames.FindIndex(name => name.Contains(room.RoomName));
        if (index < 0 || roomcolliders[index].GetTarget<WFPlacementCollider>() is not { } floor) return;
        WFCDebugLogDisplayer.OwnPrinter($"found {Name} remove to{floor.Name}", this);
        // Leaves its old socket before the floor gets it; a thing without a socket skips this.
        thing.CurrentSocketParent?.Remove(thing);
        WFCHospitalBalloon.GiveTo(floor, thing);
    }
}
