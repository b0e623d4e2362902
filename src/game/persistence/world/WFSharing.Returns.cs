namespace Wrenfold.Core;

/// <summary>Returns: what leaves play in another game waits in a folder of the game that it came from.</summary>
public sealed partial class WFSharing
{
    /// <summary>What this game has taken in since its last save.</summary>
    readonly List<string> readTemplates = [];
    readonly List<Action<WFShareItem>> onLoadedFromRestore = [];

    public void StartListenLoadObjectFromRestore(Action<WFShareItem> callback)
    {
        if (!onLoadedFromRestore.Contains(callback)) onLoadedFromRestore.Add(callback);
    }

    public void StopListenLoadObjectFromRestore(Action<WFShareItem> callback) => onLoadedFromRestore.Remove(callback);

    public void LoadObjectFromRestoreCallback(WFShareItem item)
    {
        onLoadedFromRestore.RemoveAll(static callback => callback.Target is EngineObject { IsRemoved: true });
        foreach (var callback in onLoadedFromRestore.ToArray()) Raise(callback, listener => listener(item));
    }

    /// <summary>Sends a thing to the game that it came from, with all that it holds. False when that could not be done: then it stays.</summary>
    public bool SaveToRestoreFolder(WFShareItem shareItem)
    {
        var info = shareItem.shareInformations;
        if (!SafeFile.IsPlainName(info.originGame)) return false;
        return Change(() =>
        {
            var home = At(info.originGame);
            foreach (var folder in new[] { home, Path.Combine(home, Restore) })
                if (!Files.DirectoryExists(folder)) Files.CreateDirectory(folder);
            Write(Path.Combine(home, Restore, $"{info}_{Guid.NewGuid():N}{TEMPLATE_EXTENSION}"), output => WriteTree(output, shareItem.Object));
            DeleteItemFromLists(other => other == info);
            var list = Path.Combine(home, SHARED_LIST);
            if (!Files.FileExists(list)) return;
            var things = LoadListOfSharedItems(list);
            things.AddRange([info]);
            SaveListOfSharedItems(list, things);
        });
    }

    void LoadTemplatesFromRestore(List<WFShareItem> shareItems)
    {
        var stayed = shareItems.ToArray();
        foreach (var path in Files.GetFiles(At(GameName, Restore), TEMPLATE_EXTENSION))
        {
            if (readTemplates.Contains(path) || !TryRead(path, isOwn: true, ReadTree, out var thing) || thing == null) continue;
            readTemplates.Add(path);
            Guard(() => TakeBack(thing, stayed, shareItems), thing);
        }
    }

    /// <summary>The copy of it that stayed here gives way.</summary>
    void TakeBack(SceneObject thing, WFShareItem[] stayed, List<WFShareItem> shareItems)
    {
        WFUtilities.FreeTransform(thing);
        thing.Transform.LocalScale = Vector3.One;
        var loaded = thing.AllBelow<WFShareItem>(inactiveToo: true);
        foreach (var item in loaded)
        {
            Array.Find(stayed, copy => !copy.ImDone && copy.shareInformations == item.shareInformations)?.ProperDestroy();
            item.shareInformations.currentGame = GameName;
        }
        thing.First<WFECharacterController>()?.ForceAddToMenu(toClosest: true, snap: false, putInAnyCategory: false);
        thing.First<WFDraggableObject>()?.ResetToInitialPosition(toSocket: true);
        if (loaded.Count == 0) return;
        shareItems.AddRange(loaded);
        LoadObjectFromRestoreCallback(loaded[0]);
    }

    /// <summary>Deletes what was taken in and is part of a room now; something that came since then stays for the next load.</summary>
    void DeleteTemplatesInRestoreFolder()
    {
        foreach (var path in readTemplates) Files.DeleteFile(path);
    }
}
