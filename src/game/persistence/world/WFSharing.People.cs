namespace Wrenfold.Core;

/// <summary>
/// People: each game keeps a file with its own, so that the others can take them over, and an index that tells where each begins.
/// </summary>
public sealed partial class WFSharing
{
    const string ObjectsExtension = ".objects", IndexExtension = ".objects.meta";

    /// <summary>Where people wait who were brought in and have no place yet.</summary>
    static readonly Vector3 Below = new(0, -10, 0);

    /// <summary>One person in the file of a game.</summary>
    readonly record struct BinaryData(long Position, ShareInformation Infos);

    static string IndexOf(string game) => At(SharedObjects, game + IndexExtension);

    /// <summary>The indexes of all games but this one.</summary>
    static IEnumerable<string> OtherIndexes() => Files.GetFiles(At(SharedObjects), IndexExtension).Where(static path => path != IndexOf(GameName));

    static string ObjectsOf(string index) => index[..^(IndexExtension.Length - ObjectsExtension.Length)];

    /// <summary>Whoever is here and was taken by a child belongs to this game from now on, and leaves the files of the others.</summary>
    void SaveSharableObjects(List<WFShareItem> shareItems)
    {
        var mine = new List<WFShareItem>();
        foreach (var item in shareItems)
        {
            if (item.Live() == null || !item.Fill<WFECharacterController>(out var person)) continue;
            if (!item.shareInformations.BelongToThisGame())
            {
                // Only a visitor in the tray: she is kept by the game that has her.
                person.RemoveFromMenu();
                item.Object.RemoveNow();
            }
            else if (!person.forcedHidden) mine.Add(item);
        }
        shareItems.RemoveAll(static item => item.Live() is not { ImDone: false } || item.Object.IsLeaving);
        foreach (var item in shareItems) item.shareInformations.currentGame = GameName;

        DeleteItemsFromSharable(new ListOfSharedItems(mine).ContainsTemplate);
        DeleteItemFromLists(new ListOfSharedItems(shareItems).ContainsTemplate);

        var index = new List<BinaryData>();
        Write(At(SharedObjects, GameName + ObjectsExtension), output =>
        {
            foreach (var item in mine)
            {
                index.Add(new(output.StreamPosition, item.shareInformations));
                var size = output.BeginSizeTrack();
                WriteTree(output, item.Object);
                output.WriteSizeTrack(size);
            }
        });
        WriteIndex(IndexOf(GameName), index);
    }

    static void WriteIndex(string path, List<BinaryData> index)
    {
        using var writer = new BinaryWriter(Files.CreateFile(path));
        foreach (var (position, infos) in index)
        {
            writer.Write(position);
            writer.Write(infos.currentGame);
            writer.Write(infos.originGame);
            writer.Write(infos.objectID);
            writer.Write(infos.staticObjectID);
        }
    }

    /// <summary>Empty when the file is damaged.</summary>
    static List<BinaryData> ReadIndex(string path)
    {
        var index = new List<BinaryData>();
        try
        {
            using var reader = new BinaryReader(new MemoryStream(Files.ReadAllBytes(path)));
            while (reader.BaseStream.Position < reader.BaseStream.Length)
            {
                var position = reader.ReadInt64();
                index.Add(new(position, new()
                {
                    currentGame = reader.ReadString(),
                    originGame = reader.ReadString(),
                    objectID = reader.ReadInt32(),
                    staticObjectID = reader.ReadInt32(),
                }));
            }
            return index;
        }
        catch (Exception error) when (error is IOException or FormatException or UnauthorizedAccessException)
        {
            Log.Warning($"{path} is damaged: {error.Message}");
            return [];
        }
    }

    /// <summary>Takes people out of the files of the other games.</summary>
    static void DeleteItemsFromSharable(Predicate<ShareInformation> shouldDelete)
    {
        foreach (var path in OtherIndexes())
        {
            var index = ReadIndex(path);
            if (!index.Exists(person => shouldDelete(person.Infos))) continue;
            var old = Files.FileExists(ObjectsOf(path)) ? Files.ReadAllBytes(ObjectsOf(path)) : [];
            var rest = new List<BinaryData>();
            using var objects = new MemoryStream();
            foreach (var (position, infos) in index)
            {
                if (shouldDelete(infos) || !TryFindRecord(old, position, out var record)) continue;
                rest.Add(new(objects.Position, infos));
                objects.Write(record);
            }
            WriteIndex(path, rest);
            Files.WriteAllBytes(ObjectsOf(path), objects.ToArray());
        }
    }

    /// <summary>The bytes of one person with the size before them; false when they do not lie within the file.</summary>
    static bool TryFindRecord(byte[] objects, long position, out ReadOnlySpan<byte> record)
    {
        record = default;
        if (position < 0 || position > objects.Length - sizeof(int)) return false;
        var size = BitConverter.ToInt32(objects, (int)position);
        if (size < 0 || size > objects.Length - sizeof(int) - position) return false;
        record = objects.AsSpan((int)position, sizeof(int) + size);
        return true;
    }

    /// <summary>Brings in the people of all games who are not here. They wait in the tray, and stay with their game until a child takes them.</summary>
    void LoadSharableObjects(List<WFShareItem> shareItems)
    {
        var gaps = _reusableInput.Gaps = new();
        var succession = new Succession(gaps);
        foreach (var path in Files.GetFiles(At(SharedObjects), IndexExtension))
        {
            var isOwn = path == IndexOf(GameName);
            var wanted = ReadIndex(path).Where(person => !IsSentAway(person.Infos) && !IsHere(shareItems, person.Infos)).ToList();
            if (wanted.Count == 0) continue;
            if (!Files.FileExists(ObjectsOf(path)))
            {
                Log.Warning("Invalid target file, this should never happen. Aborting");
                continue;
            }
            using var objects = Files.OpenFileReadOnly(ObjectsOf(path));
            foreach (var person in wanted)
            {
                if (!TryRead(objects, ObjectsOf(path), input => ReadPerson(input, person.Position), out var thing) || thing == null) continue;
                // A damaged index may say anything.
                if (thing.First<WFShareItem>()?.shareInformations is not { } infos || IsHere(shareItems, infos))
                {
                    thing.RemoveNow();
                    continue;
                }
                succession.Complete(thing);
                if (isOwn) ReplaceOriginal(shareItems, infos);
                renewal?.Welcome(thing, isReturning: !isOwn && infos.IsFromThisGame());
                Guard(() => Receive(thing), thing);
                var brought = thing.AllBelow<WFShareItem>();
                if (isOwn && brought.Count > 0) brought[0].UpdateCurrentGame();
                shareItems.AddRange(brought);
            }
        }
        _reusableInput.Gaps = null;
    }

    SceneObject? ReadPerson(SerializerInput input, long position)
    {
        input.SetPosition(position);
        return input.BeginReadSize(out _) ? ReadTree(input) : null;
    }

    /// <summary>Whether somebody is in the scene as she was last saved; the one that a new room began with does not count.</summary>
    bool IsHere(List<WFShareItem> shareItems, ShareInformation infos) =>
        shareItems.Exists(item => item.Live() is { ImDone: false } one && one.shareInformations == infos && (!IsOriginal(one) || !infos.BelongToThisGame()));

    bool IsOriginal(WFShareItem item) =>
        !loadedFirstTime && (renewal?.IsNew(item.Object) == true || !restored.Exists(hierarchy => WFUtilities.IsChildOf(item.Object, hierarchy)));

    bool IsReplaced(WFShareItem item) => nursery.Live() is { } old && item.Transform.IsWithin(old.Transform);

    /// <summary>A room that begins anew has people in it who went to another one since.</summary>
    void RemoveDoubles(List<WFShareItem> shareItems)
    {
        // Those of a room that was replaced go with it, and hand out nothing before.
        foreach (var person in shareItems.FindAll(item => IsOriginal(item) && item.Object.Has<WFECharacterController>() && !IsReplaced(item)))
            if (shareItems.Exists(item => item.shareInformations == person.shareInformations && !IsOriginal(item))) person.ProperDestroy();
    }

    /// <summary>With the clothes: whoever comes has their own on.</summary>
    static void ReplaceOriginal(List<WFShareItem> shareItems, ShareInformation infos)
    {
        foreach (var item in shareItems)
            if (item.Live() is { } one && one.shareInformations == infos) one.Object.RemoveNow();
    }

    static void Receive(SceneObject thing)
    {
        WFUtilities.SetParent(thing, WFGameManager.Instance!.Object);
        thing.Transform.Position = Below;
        thing.Transform.Angles = default;
        if (thing.First<WFDraggableObject>() is { } draggable) draggable.CurrentPlacementParent = null;
        if (thing.First<WFECharacterController>() is not { Enabled: true } person) return;
        person.ForceUpdatePositions();
        if (thing.First<PhysicsBody>() is { } body) body.Kind = BodyKind.Kinematic;
        if (person.addToMenu) person.ForceAddToMenu(toClosest: false, snap: true, putInAnyCategory: false);
    }
}
