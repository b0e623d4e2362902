using System.Diagnostics;

namespace Wrenfold.Core;

/// <summary>
/// Saves the world of a location into the folder that all apps of the family share, and brings it back. People who were left
/// behind in one app wait in the trays of the others. Rooms, people, lists and returns each have a part of this class.
/// </summary>
public sealed partial class WFSharing
{
    const string SHARED_LIST = "SharedObjectsList.json", SHARED_LIST2 = "ImportedSharedObjectsList.json";
    const string TEMPLATE_EXTENSION = ".template", STATICS_FILENAME = "Other.data", LAST_SAVE = "LastSave.data", SharedObjects = "SharedObjects", Restore = "Restore";

    const int Pause = 15;

    /// <summary>How often a new scene asks for a world that can neither be read nor set aside.</summary>
    const int MostFailures = 3;

    const string NotSaved = "not-saved";

    static WFSharing? instance;

    /// <summary>How long a save may keep everything waiting for another app that is at work, in milliseconds.</summary>
    internal static int Patience = 3000;

    /// <summary>While those who have to settle before a save do so.</summary>
    public static bool beforeSave;

    /// <summary>While things are put into the scene that a save brought back.</summary>
    public static bool isLoading;

    RuntimeAssetDatabase? _assetDatabase;

    /// <summary>Whether the scene shows the saved world. Until then nothing is saved: what the scene began with must not replace it.</summary>
    bool loadedFirstTime;
    bool isWhole, hasMissedSave;
    int failures;

    /// <summary>The save that the scene goes on from, the last one of all games by then, and how often a finger had come down.</summary>
    string? lastSave, lastOfAll;
    int presses;

    /// <summary>How often everything had been forgotten when the scene took in its world.</summary>
    int? resets;

    /// <summary>The last save could not be done, and the folder is older than the scene.</summary>
    internal bool HasMissedSave => hasMissedSave;

    /// <summary>False while the folder could not be read yet. When that fails for good, play goes on with what the scene shows.</summary>
    public bool HasWorld => loadedFirstTime || failures >= MostFailures;

    public static event Action? onBeforeSave;
    public static event Action? onAfterSave;
    public static event Action? onBeforeLoad;
    public static event Action? onAfterLoad;

    /// <summary>Answers false for a room that shall stay as the scene has it.</summary>
    public static event Predicate<WFRoom>? shouldLoad;

    public static event Action<WFRoom>? beforeRoomSave;

    /// <summary>Tells the path of the file too.</summary>
    public static event Action<WFRoom, string>? afterRoomSave;

    /// <summary>
    /// The same place is open in a second window, and was saved from there. This one then writes nothing over it. As long as a
    /// save could not be done, the scene is newer than the folder.
    /// </summary>
    internal bool IsBehind => loadedFirstTime && !hasMissedSave && ReadLastSave(At(GameName, LAST_SAVE), lastSave) != lastSave;

    /// <summary>Another window was saved since, of this place or any other.</summary>
    internal bool HasNews => loadedFirstTime && ReadLastSave(At(LAST_SAVE), lastOfAll) != lastOfAll;

    /// <summary>The scene shows a world that was forgotten in another place since.</summary>
    internal bool IsForgotten => loadedFirstTime && WFSaveManager.CountResets() > resets;

    public static WFSharing Instance => instance ??= new();

    public RuntimeAssetDatabase AssetDatabase
    {
        get
        {
            if (_assetDatabase == null) SetupSharing();
            return _assetDatabase!;
        }
    }

    static bool IsOn => WFGameManager.Instance is { enableSharing: true };

    static string GameName => WFGameManager.Instance!.GameName;

    static IFileInterface Files => AppFileInterface.FileInterface;

    static string At(params ReadOnlySpan<string> names) => Path.Combine([Files.BasePath, .. names]);

    static string MyGameDirectory => At(GameName);

    static WFSharing() => World.Ended += static () =>
    {
        // Managers outlive their scenes and listen to the end; a later world must not hear them, nor keep what they know.
        instance = null;
        onBeforeSave = onAfterSave = onBeforeLoad = onAfterLoad = null;
        shouldLoad = null;
        beforeRoomSave = null;
        afterRoomSave = null;
    };

    /// <summary>Begins the run of a scene. Where nothing can be written, it is played without saves.</summary>
    public void SetupSharing()
    {
        loadedFirstTime = hasMissedSave = false;
        failures = 0;
        _assetDatabase?.UnlockDatabaseFile();
        _assetDatabase = new(At("assetsData.assets"), At("assetsData.lock"));
        try
        {
            foreach (var folder in new[] { MyGameDirectory, At(SharedObjects), At(GameName, Restore) })
                if (!Files.DirectoryExists(folder)) Files.CreateDirectory(folder);
            var trial = At(GameName, "Trial");
            Files.CreateFile(trial).Dispose();
            Files.DeleteFile(trial);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Nothing is saved: {error.Message}");
            WFGameManager.Instance!.enableSharing = false;
        }
    }

    /// <summary>Keeps the other apps out until <see cref="Unlock"/>; false while one of them is at work.</summary>
    public bool TryLock()
    {
        if (!AssetDatabase.TryLockDatabaseFile()) return false;
        try
        {
            AppFileInterface.Stage(new ChangeList(Files).CarryOut());
            AssetDatabase.LoadChanges();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The shared folder does not answer: {error.Message}");
            Unlock();
            return false;
        }
    }

    public void Unlock() => AssetDatabase.UnlockDatabaseFile();

    bool WaitForLock()
    {
        for (var left = Patience / Pause; !TryLock(); left--)
        {
            if (left <= 0)
            {
                Log.Warning("Another app is at work in the shared folder.");
                return false;
            }
            Thread.Sleep(Pause);
        }
        return true;
    }

    /// <summary>Writes the whole world, or leaves the old one as it was: then play goes on, and the next chance is taken.</summary>
    public void Save(object sender)
    {
        if (!IsOn) return;
        if (!loadedFirstTime)
        {
            SettleAnd(static () => { });
            return;
        }
        var watch = Stopwatch.StartNew();
        var (next, hasNews) = (lastSave, false);
        hasMissedSave = !Change(() =>
        {
            hasNews = HasNews;
            // A window that nobody touched has nothing to tell to one in which a child played.
            if (!IsForgotten && !IsBehind && (!hasNews || Input.Presses != presses)) next = SaveWorld();
        });
        if (hasMissedSave)
        {
            TellParents();
            return;
        }
        (lastSave, presses) = (next, Input.Presses);
        if (!hasNews)
        {
            lastOfAll = next;
            NoteLoads();
        }
        // Nobody has to hear of what is good again.
        if (Notification.Instance.Live() is { values: var notes }) notes.Remove(NotSaved);
        readTemplates.Clear();
        Log.Info($"Saved in {watch.ElapsedMilliseconds} milliseconds.");
    }

    static void TellParents()
    {
        if (Notification.Instance.Live() is { values: var notes } && !notes.Contains(NotSaved)) notes.Add(NotSaved);
    }

    /// <summary>The next chance after a save that could not be done.</summary>
    public void SaveIfMissed(object sender)
    {
        if (hasMissedSave) Save(sender);
    }

    /// <returns>What tells this save from all others.</returns>
    string SaveWorld()
    {
        var save = Guid.NewGuid().ToString();
        PullOutPeople();
        // Cars may have gone on from elsewhere, with all that is on them.
        if (HasNews) Unload();
        SettleAnd(() =>
        {
            var shareItems = WFShareItem.FindAllShareItems(Scenes.Active);
            WFShareItem.TellCopiesApart(shareItems);
            StaticSaverBase.TellCopiesApart();
            if (HasNews) shareItems.RemoveAll(IsInSharedRoom);
            Timed("Write shareables {0} milliseconds!", () => SaveSharableObjects(shareItems));
            SaveGameState(shareItems);
            Timed("Save static data {0} milliseconds!", SaveStatics);
            DeleteTemplatesInRestoreFolder();
        });
        if (WFSaveManager.Instance is { } saves)
        {
            saves.versioning.lastAppId = Device.Facts.AppIdentifier;
            if (saves.versioning.IsUpdateInstall()) saves.versioning.AddCurrentGameVersion();
            saves.Save();
        }
        foreach (var path in new[] { At(GameName, LAST_SAVE), At(LAST_SAVE) }) Write(path, output => output.WriteString(save));
        return save;
    }

    /// <summary>None after a reset. One that cannot be read is no news.</summary>
    string? ReadLastSave(string path, string? known)
    {
        if (!Files.FileExists(path)) return null;
        return TryRead(path, isOwn: false, static input => input.ReadString(), out var save) ? save : known;
    }

    static void SettleAnd(Action write)
    {
        beforeSave = true;
        WFSocket.EndArrivals();
        // Whoever puts something in its place finds nothing around it squeezed by a tap.
        Animators.Settle();
        Raise(onBeforeSave);
        SaveCare.BeforeSave();
        Animators.Settle();
        beforeSave = false;
        try
        {
            write();
        }
        finally
        {
            Raise(onAfterSave);
            SaveCare.AfterSave();
        }
    }

    static void TellAfterLoad()
    {
        Raise(onAfterLoad);
        SaveCare.AfterLoad();
    }

    /// <summary>Carries out changes in the shared folder, all of them or none; false when it was none.</summary>
    bool Change(Action change)
    {
        if (Files is FileInterfaceSandbox)
        {
            change();
            return true;
        }
        var wasLocked = AssetDatabase.IsLocked();
        if (!wasLocked && !WaitForLock()) return false;
        var folder = Files;
        var staged = new FileInterfaceSandbox(folder);
        try
        {
            AppFileInterface.Stage(staged);
            change();
            // The files name identities: those have to be there first.
            AssetDatabase.WriteCounters();
            folder = staged.Finish();
            return true;
        }
        catch (Exception error)
        {
            Log.Exception(error);
            WFSaveManager.Instance?.WriteAgain();
            return false;
        }
        finally
        {
            AppFileInterface.Stage(folder);
            if (!wasLocked) Unlock();
        }
    }

    /// <summary>Brings back what was saved: the whole world when the scene is new, else only what came from outside since.</summary>
    public void Load(object sender)
    {
        if (!IsOn || !WaitForLock())
        {
            TellParents();
            TellAfterLoad();
            return;
        }
        var watch = Stopwatch.StartNew();
        try
        {
            Timed("Load : WFSaveManager.Instance.Load : {0}", static () =>
            {
                WFSaveManager.Instance?.Load();
                PullOutPeople();
            });
            if (MustBeginAnew())
            {
                Scenes.Reload();
                return;
            }
            SaveIfMissed(sender);
            isLoading = true;
            Timed("Load : onBeforeLoad : {0}", static () => Raise(onBeforeLoad));
            // As long as it could not be saved, the scene is newer than the folder.
            if (!hasMissedSave) LoadWorld();
            Timed("Load : onAfterLoad : {0}", TellAfterLoad);
        }
        finally
        {
            isLoading = false;
            Unlock();
        }
        Log.Info($"Load:{watch.Elapsed.TotalSeconds:0.00}");
    }

    /// <summary>Whether the scene shows a world that is not the one in the folder any more.</summary>
    bool MustBeginAnew()
    {
        if (!loadedFirstTime || WFSaveManager.Instance is not { versioning.lastAppId: var last }) return false;
        var isMine = last == "" || last == Device.Facts.AppIdentifier;
        return !isMine || IsForgotten || IsBehind;
    }

    void LoadWorld()
    {
        isWhole = true;
        waits = ChangeList.Patience / Pause;
        if (!loadedFirstTime) readTemplates.Clear();
        try
        {
            if (!loadedFirstTime) (lastSave, presses, resets) = (ReadLastSave(At(GameName, LAST_SAVE), null), Input.Presses, WFSaveManager.CountResets());
            lastOfAll = ReadLastSave(At(LAST_SAVE), null);
            Timed("Load : gameState : {0}", () => SpriteSerializer.IntoAtlasses(LoadGameState));
            // Some savers come with the rooms.
            if (!loadedFirstTime) Timed("Load : LoadStatics : {0}", LoadStatics);
            var shareItems = WFShareItem.FindAllShareItems(Scenes.Active);
            Timed("Load : Loading : {0}", () => LoadTravellers(shareItems));
            NoteLoads();
            Timed("Load : References : {0}", () => JoinReferences(shareItems));
            Timed("Load :  Garbage Collect : {0}", () =>
            {
                Resources.UnloadUnused();
                AssetDatabase.CleanCacheData();
                // They have grown with the largest room, and nothing is read for a long time.
                _reusableInput = new(InputCapacity);
                serializer.Reader.GiveBack();
            });
        }
        catch (Exception error)
        {
            Log.Error($"Fatal error: {error}");
            isWhole = false;
        }
        loadedFirstTime |= isWhole;
        if (!loadedFirstTime && ++failures == MostFailures) TellParents();
    }

    /// <summary>Brings in whoever and whatever came from other games.</summary>
    void LoadTravellers(List<WFShareItem> shareItems)
    {
        foreach (var item in shareItems)
            if (IsSentAway(item.shareInformations)) item.ProperDestroy();
        RemoveDoubles(shareItems);
        LoadTemplatesFromRestore(shareItems);
        CheckIfSharableBelongsToScene(shareItems);
        LoadSharableObjects(shareItems);
        if (lost.Count > 0) MakeGoodLostRooms();
    }

    /// <summary>Lets everything find what it refers to.</summary>
    static void JoinReferences(List<WFShareItem> shareItems)
    {
        var identities = WFIdentifier.GetIdentifierDictionary();
        RObject.AssignAllObjects(identities);
        RComponent.AssignAllComponents(identities);
        AssignMachineVariables(identities);
        RShareItem.AssignAll(shareItems);
    }

    /// <summary>Forgets the worlds of all games. The others notice it when they come back. False when that could not be done: then they are all as they were.</summary>
    public bool DeleteAllSavesOfGames()
    {
        if (_assetDatabase == null) return true;
        if (!WaitForLock()) return false;
        try
        {
            if (!Change(DeleteWorlds))
            {
                Log.Error("Error while deleting all datas");
                WFSaveManager.Instance?.Load();
                return false;
            }
            // Only now that no world needs it any more.
            AssetDatabase.DeleteExistingDataAndReset();
            loadedFirstTime = false;
            return true;
        }
        finally
        {
            Unlock();
        }
    }

    static void DeleteWorlds()
    {
        foreach (var file in Files.GetFiles(Files.BasePath, null, SearchOption.AllDirectories))
            if (!IsKept(file)) Files.DeleteFile(file);
        if (WFSaveManager.Instance is not { } saves) return;
        saves.commonData.lastReset++;
        saves.versioning.lastReset = saves.commonData.lastReset;
        saves.commonData.sentAway.Clear();
        saves.Save();
    }

    static bool IsKept(string file) =>
        file.Contains("lbg_") || new[] { "Save.json", ".lock", ".assets", ".mgi" }.Any(ending => file.EndsWith(ending, StringComparison.Ordinal));

    /// <summary>Those who wait in the tray stand in their rooms for a save and a load.</summary>
    static void PullOutPeople()
    {
        var people = new List<Creature>();
        Scenes.All(people, inactiveToo: true);
        foreach (var person in people) Guard(person.PullOutFromMenu, person);
    }

    static void Raise(Action? raised) => Raise(raised, static subscriber => subscriber());

    static void Raise<T>(T? raised, Action<T> call) where T : Delegate
    {
        foreach (var subscriber in Delegate.EnumerateInvocationList(raised)) Guard(() => call(subscriber), subscriber.Target);
    }

    /// <summary>One that fails must not keep the others from their turn.</summary>
    internal static void Guard(Action step, object? about = null)
    {
        try
        {
            step();
        }
        catch (Exception error)
        {
            Log.Error($"Please stop testing sharing and wait for a bugfix of this error: {error.Message}", about);
            Log.Exception(error, about);
        }
    }

    static void Timed(string text, Action step)
    {
        var begin = Stopwatch.GetTimestamp();
        step();
        Log.Info(string.Format(text, (int)Stopwatch.GetElapsedTime(begin).TotalMilliseconds));
    }
}
