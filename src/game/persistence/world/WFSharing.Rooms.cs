namespace Wrenfold.Core;

/// <summary>Rooms: one file for each, with all that lies below its save hierarchy.</summary>
public sealed partial class WFSharing
{
    const string RoomExtension = ".roominfo";

    /// <summary>What the present load brought back, as opposed to what the scene began with.</summary>
    readonly List<SceneObject> restored = [];

    /// <summary>All games that have a shared room use one file for it.</summary>
    static string PathOf(WFRoom room) =>
        room.SharedRoom ? At(room.RoomTag.RoomName + RoomExtension) : At(GameName, room.RoomTag.RoomName + RoomExtension);

    void SaveGameState(List<WFShareItem> shareItems)
    {
        UpdateOtherObjectsList(shareItems);
        SaveListOfSharedItems(At(GameName, SHARED_LIST), new(shareItems));
        foreach (var room in WFRoom.rooms.ToArray())
        {
            if (room.SaveHierarchy.Live() is not { } hierarchy) continue;
            Raise(beforeRoomSave, subscriber => subscriber(room));
            var path = PathOf(room);
            Write(path, output => WriteTree(output, hierarchy));
            Raise(afterRoomSave, subscriber => subscriber(room, path));
        }
    }

    /// <summary>Small pictures that come with the rooms share a few atlases.</summary>
    void LoadRooms()
    {
        SpriteSerializer.AtlassBuilder = new(AtlassSize, AtlassSize);
        try
        {
            LoadGameState();
        }
        finally
        {
            SpriteSerializer.AtlassBuilder = null;
        }
    }

    /// <summary>A room without a file, or with a damaged one, stays as the scene has it. Those that live on are left alone, unless they say otherwise.</summary>
    void LoadGameState()
    {
        restored.Clear();
        lost.Clear();
        var saved = new List<(WFRoom Room, SceneObject Hierarchy)>();
        foreach (var room in WFRoom.rooms.ToArray())
        {
            if (loadedFirstTime && !room.ForceLoad || !ShouldLoad(room)) continue;
            if (TryRead(PathOf(room), isOwn: true, ReadTree, out var hierarchy) && hierarchy != null) saved.Add((room, hierarchy));
            else if (room.SaveHierarchy.Live() is { } begins) lost.Add(begins);
        }
        if (saved.Count == 0) lost.Clear();
        if (!loadedFirstTime && saved.Count > 0 && IsUpdate) CarryOver(saved);
        else foreach (var (room, hierarchy) in saved) Replace(room, hierarchy);
    }

    void Replace(WFRoom room, SceneObject hierarchy)
    {
        if (room.SaveHierarchy.Live() is { } old)
        {
            if (loadedFirstTime || lost.Count == 0) old.RemoveNow();
            else
            {
                old.Transform.Put(nursery!.Transform, Keep.World);
                begun.Add((room, old));
            }
        }
        hierarchy.Transform.Put(room.Transform, Keep.Local);
        hierarchy.Transform.LocalPosition = default;
        room.SaveHierarchy = hierarchy;
        restored.Add(hierarchy);
    }

    static bool ShouldLoad(WFRoom room)
    {
        var should = true;
        Raise(shouldLoad, predicate => should &= predicate(room));
        return should;
    }
}
