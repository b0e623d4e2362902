namespace Wrenfold.Core;

/// <summary>
/// Lost rooms: one may begin as content has it although the world was saved before, because it is new or its file is lost. What
/// a child had carried elsewhere stays there, and nothing is there twice.
/// </summary>
public sealed partial class WFSharing
{
    /// <summary>Rooms that stay as content has them, for want of a file.</summary>
    readonly List<SceneObject> lost = [];

    /// <summary>What the other rooms began with, until it is known whether something of it is missing.</summary>
    readonly List<(WFRoom Room, SceneObject Hierarchy)> begun = [];

    /// <summary>
    /// Once everybody is here. Somebody who went from a lost room to another one stands only there; what had gone into a lost room
    /// is back where it began.
    /// </summary>
    void MakeGoodLostRooms()
    {
        var present = new HashSet<int>();
        foreach (var top in Scenes.Active.Tops)
            if (top.Object != nursery) AddIdentities(top.Object, present, butNotOf: lost);
        foreach (var room in lost) GiveWay(room, room, present);
        foreach (var room in lost) AddIdentities(room, present);
        // What was in a saved room and is not there any more is in another game, or used up.
        present.UnionWith(renewal!.Kept);
        foreach (var (room, hierarchy) in begun)
        {
            if (room.SaveHierarchy.Live() is { } restoredRoom)
            {
                GiveWay(hierarchy, restoredRoom, present);
                foreach (var missing in WFShareItem.NearestBelow(hierarchy)) BringBack(missing, restoredRoom);
            }
            hierarchy.RemoveNow();
        }
        begun.Clear();
        lost.Clear();
    }

    /// <summary>Takes out what is present elsewhere. What lay in it and is nowhere else stays in the room.</summary>
    static void GiveWay(SceneObject above, SceneObject room, HashSet<int> present)
    {
        foreach (var thing in WFShareItem.NearestBelow(above))
        {
            GiveWay(thing.Object, room, present);
            if (thing.Object.First<WFIdentifier>() is not { } identity || !present.Contains(identity.ID)) continue;
            if (!thing.Object.Has<WFECharacterController>())
                foreach (var inner in WFShareItem.NearestBelow(thing.Object)) BringBack(inner, room);
            thing.Object.RemoveNow();
        }
    }

    static void BringBack(WFDraggableObject thing, SceneObject room)
    {
        thing.Transform.Put(room.Transform, Keep.World);
        Guard(() => thing.ResetToInitialPosition(toSocket: true), thing);
    }

    static void AddIdentities(SceneObject one, HashSet<int> found, List<SceneObject>? butNotOf = null)
    {
        if (butNotOf?.Contains(one) == true) return;
        if (one.Has<WFDraggableObject>() && one.First<WFIdentifier>() is { ID: not 0 } identity) found.Add(identity.ID);
        foreach (var child in one.Transform.Children) AddIdentities(child.Object, found, butNotOf);
    }
}
