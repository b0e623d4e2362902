namespace Wrenfold.Core;

/// <summary>Rooms: one file for each, with all that lies below its save hierarchy.</summary>
public sealed partial class WFSharing
{
    const string RoomExtension = ".roominfo";

    /// <summary>What the present load brought back, as opposed to what the scene began with.</summary>
    readonly List<SceneObject> restored = [];

    /// <summary>
    /// Whoever and whatever is also in a room that was saved later. The file of this one stayed when the others were replaced, or came
    /// back from a backup.
    /// </summary>
    readonly HashSet<WFShareItem> outdated = [];

    /// <summary>Rooms that all games share, and for which there is no file. What content has in them is nowhere else then, whatever the lists say.</summary>
    readonly List<WFRoom> begunForAll = [];

    /// <summary>What the folder knows to be in the rooms that all games share, on the cars above all.</summary>
    readonly HashSet<WFShareItem> loads = [];

    /// <summary>How the present load brought the saved rooms and those of content together.</summary>
    Renewal? renewal;

    /// <summary>All games that have a shared room use one file for it.</summary>
    static string PathOf(WFRoom room) =>
        room.SharedRoom ? At(room.RoomTag.RoomName + RoomExtension) : At(GameName, room.RoomTag.RoomName + RoomExtension);

    void SaveGameState(List<WFShareItem> shareItems)
    {
        UpdateOtherObjectsList(shareItems);
        SaveListOfSharedItems(At(GameName, SHARED_LIST), new(shareItems));
        Timed("Write rooms {0} milliseconds!", SaveRooms);
        // What was in them is in the others by now.
        foreach (var path in GoneRooms()) Files.DeleteFile(path);
    }

    void SaveRooms()
    {
        var editions = WFRoom.rooms.Select(static room => room.SaveHierarchy.Live()?.First<RoomEdition>()).OfType<RoomEdition>().ToList();
        // Also when the clock was set back.
        var now = editions.Aggregate(DateTime.UtcNow.Ticks, static (latest, edition) => Math.Max(latest, edition.savedAt + 1));
        foreach (var edition in editions) edition.savedAt = now;
        foreach (var room in WFRoom.rooms.ToArray())
        {
            if (room.SaveHierarchy.Live() is not { } hierarchy || room.SharedRoom && HasNews) continue;
            Raise(beforeRoomSave, subscriber => subscriber(room));
            var path = PathOf(room);
            Write(path, output => WriteTree(output, hierarchy));
            Raise(afterRoomSave, subscriber => subscriber(room, path));
        }
    }

    /// <summary>A room without a file, or with a damaged one, stays as the scene has it. Those that live on are left alone, unless they say otherwise.</summary>
    void LoadGameState()
    {
        restored.Clear();
        lost.Clear();
        renewal = null;
        var gaps = _reusableInput.Gaps = new();
        var rooms = new List<SavedRoom>();
        foreach (var room in WFRoom.rooms.ToArray())
        {
            if (loadedFirstTime && !room.ForceLoad || !ShouldLoad(room)) continue;
            TryRead(PathOf(room), isOwn: true, ReadTree, out var hierarchy);
            rooms.Add(new(room, hierarchy));
        }
        var gone = loadedFirstTime ? [] : ReadGoneRooms();
        _reusableInput.Gaps = null;
        begunForAll.Clear();
        begunForAll.AddRange(rooms.Where(static one => one is { IsNew: true, Room.SharedRoom: true }).Select(static one => one.Room));
        FindOutdated([.. rooms.Select(static one => one.Saved).OfType<SceneObject>(), .. gone]);
        if (rooms.TrueForAll(static one => one.Saved.Live() == null)) return;
        // On a first visit there is a world already, but nothing of this place in it.
        var isFirstVisit = !Files.FileExists(At(GameName, SHARED_LIST));
        if (loadedFirstTime || gone.Count == 0 && rooms.TrueForAll(one => one.IsCurrent || isFirstVisit && one.IsNew))
        {
            Replace([.. rooms.Where(static one => one.Saved.Live() != null).Select(static one => (one.Room, one.Saved!))]);
            return;
        }
        Log.Info("Rooms have changed since they were saved, and are renewed.");
        SettleAnd(() => renewal = new(rooms, gone, gaps, AsSavedNow));
        lost.AddRange(renewal!.Rooms.Where(one => rooms.Exists(saved => saved.Room == one.Room && saved.IsNew)).Select(static one => one.Hierarchy));
        Replace(renewal.Rooms);
        renewal.SetDown();
    }

    static bool IsInSharedRoom(WFShareItem item) => item.Object.FirstAbove<WFRoom>() is { SharedRoom: true };

    static IEnumerable<WFShareItem> InSharedRooms() =>
        WFRoom.rooms.Where(static room => room.SharedRoom).SelectMany(static room => room.SaveHierarchy.Live()?.AllBelow<WFShareItem>(inactiveToo: true) ?? []);

    void NoteLoads()
    {
        loads.Clear();
        loads.UnionWith(InSharedRooms());
    }

    /// <summary>Whatever was put into them since would be in no file, so it stays in this place. People get out by themselves.</summary>
    void Unload()
    {
        if (WFGeneralGameManager.Instance?.FirstPlayRoom is not { } first || !WFRoom.TryGet(out var room, one => one.RoomTag.RoomName == first.RoomName)) return;
        foreach (var item in InSharedRooms().Where(item => !loads.Contains(item)).ToList())
        {
            // What lies in a bag has left with the bag.
            if (!IsInSharedRoom(item) || item.Object.FirstAbove<WFECharacterController>() != null || !item.Fill<WFDraggableObject>(out var thing)) continue;
            thing.CurrentSocketParent?.Remove(thing);
            WFUtilities.SetParent(thing.Object, room!.SaveHierarchy);
            thing.WorldPositionX = Math.Clamp(thing.WorldPositionX, first.leftLimit + 1, first.rightLimit - 1);
            thing.DropSilently();
        }
    }

    void FindOutdated(List<SceneObject> saved)
    {
        outdated.Clear();
        var later = new HashSet<ShareInformation>();
        foreach (var together in saved.GroupBy(static room => room.First<RoomEdition>()?.savedAt ?? 0).OrderByDescending(static group => group.Key))
        {
            var items = together.SelectMany(static room => room.AllBelow<WFShareItem>(inactiveToo: true)).ToList();
            outdated.UnionWith(items.Where(item => later.Contains(item.shareInformations)));
            later.UnionWith(items.Select(static item => item.shareInformations));
        }
    }

    /// <summary>What was saved of rooms that this place had once.</summary>
    List<SceneObject> ReadGoneRooms()
    {
        var gone = new List<SceneObject>();
        foreach (var path in GoneRooms())
            if (TryRead(path, isOwn: true, ReadTree, out var hierarchy) && hierarchy != null) gone.Add(hierarchy);
        return gone;
    }

    static List<string> GoneRooms() =>
        [.. Files.GetFiles(MyGameDirectory, RoomExtension).Where(static path => !WFRoom.rooms.Exists(room => path == PathOf(room)))];

    /// <summary>A room of the scene as it would come back tomorrow, asleep.</summary>
    SceneObject AsSavedNow(SceneObject hierarchy)
    {
        using var memory = new MemoryStream();
        Write(memory, output => WriteTree(output, hierarchy));
        memory.Position = 0;
        _reusableInput.SetStream(memory);
        try
        {
            return ReadTree(_reusableInput)!;
        }
        finally
        {
            _reusableInput.SetStream(null);
        }
    }

    /// <summary>What was carried from one room to another wakes there once the room that it began in has gone, and is never there twice.</summary>
    void Replace(List<(WFRoom Room, SceneObject Hierarchy)> rooms)
    {
        var areLostOnesMadeGood = !loadedFirstTime && lost.Count > 0;
        foreach (var (room, _) in rooms)
        {
            if (room.SaveHierarchy.Live() is not { } old) continue;
            if (areLostOnesMadeGood)
            {
                old.Transform.Put(nursery!.Transform, Keep.World);
                begun.Add((room, old));
            }
            else old.RemoveNow();
        }
        StaticSaverBase.StandBack([.. begun.Select(static one => one.Hierarchy)], () =>
        {
            foreach (var (room, hierarchy) in rooms) BringIn(room, hierarchy);
        });
    }

    void BringIn(WFRoom room, SceneObject hierarchy)
    {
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
