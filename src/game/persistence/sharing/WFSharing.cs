using System.Diagnostics;

namespace Wrenfold;

/// <summary>
/// Saves the world of a location into the folder that all apps of the family share, and brings it back. People who were left
/// behind in one app wait in the trays of the others. Rooms, people, lists and returns each have a part of this class.
/// </summary>
public sealed partial class WFSharing
{
    const string SHARED_LIST = "SharedObjectsList.json", SHARED_LIST2 = "ImportedSharedObjectsList.json";
    const string TEMPLATE_EXTENSION = ".template", STATICS_FILENAME = "Other.data", SharedObjects = "SharedObjects", Restore = "Restore";

    const int Pause = 15, AtlassSize = 1024;

    static WFSharing? instance;

    /// <summary>How long a save may keep everything waiting for another app that is at work, in milliseconds.</summary>
    internal static int Patience = 3000;

    /// <summary>While those who have to settle before a save do so.</summary>
    public static bool beforeSave;

    /// <summary>While things are put into the scene that a save brought back.</summary>
    public static bool isLoading;

    RuntimeAssetDatabase? _assetDatabase;
    bool loadedFirstTime, hasMissedLoad;

    public static event Action? onBeforeSave;
    public static event Action? onAfterSave;
    public static event Action? onBeforeLoad;
    public static event Action? onAfterLoad;

    /// <summary>Answers false for a room that shall stay as the scene has it.</summary>
    public static event Predicate<WFRoom>? shouldLoad;

    public static event Action<WFRoom>? beforeRoomSave;

    /// <summary>Tells the path of the file too.</summary>
    public static event Action<WFRoom, string>? afterRoomSave;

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

    WFSharing() => World.Ended += static () => instance = null;

    /// <summary>Begins the run of a scene.</summary>
    public void SetupSharing()
    {
        loadedFirstTime = hasMissedLoad = false;
        _assetDatabase?.UnlockDatabaseFile();
        _assetDatabase = new(At("assetsData.assets"), At("assetsData.lock"));
        foreach (var folder in new[] { MyGameDirectory, At(SharedObjects), At(GameName, Restore) })
            if (!Files.DirectoryExists(folder)) Files.CreateDirectory(folder);
    }

    /// <summary>Keeps the other apps out until <see cref="Unlock"/>; false while one of them is at work.</summary>
    public bool TryLock()
    {
        if (!AssetDatabase.TryLockDatabaseFile()) return false;
        FileInterfaceSandbox.FinishInterrupted(Files);
        return true;
    }

    public void Unlock() => AssetDatabase.UnlockDatabaseFile();

    bool WaitForLock()
    {
        for (var left = Patience / Pause; !TryLock(); left--)
        {
            if (left == 0) return false;
            Thread.Sleep(Pause);
        }
        return true;
    }

    /// <summary>Writes the whole world, or leaves the old one as it was: then an error is logged and play goes on.</summary>
    public void Save(object sender)
    {
        if (!IsOn) return;
        var watch = Stopwatch.StartNew();
        // What was never loaded must not be replaced by what the scene began with.
        if (hasMissedLoad) SettleAnd(static () => { });
        else if (Change(SaveWorld)) readTemplates.Clear();
        Log.Info($"Saved in {watch.ElapsedMilliseconds} milliseconds.");
    }

    void SaveWorld()
    {
        foreach (var person in People()) person.PullOutFromMenu();
        SettleAnd(() =>
        {
            var shareItems = WFShareItem.FindAllShareItems(Scenes.Active);
            SaveSharableObjects(shareItems);
            SaveGameState(shareItems);
            SaveStatics();
            DeleteTemplatesInRestoreFolder();
        });
        if (WFSaveManager.Instance is not { } saves) return;
        saves.versioning.lastAppId = Device.Facts.AppIdentifier;
        saves.Save();
    }

    static void SettleAnd(Action write)
    {
        beforeSave = true;
        Raise(onBeforeSave);
        beforeSave = false;
        try
        {
            write();
        }
        finally
        {
            Raise(onAfterSave);
        }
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
        if (!wasLocked && !WaitForLock())
        {
            Log.Warning("Another app is at work in the shared folder: nothing was written.");
            return false;
        }
        var folder = Files;
        var staged = new FileInterfaceSandbox(folder);
        try
        {
            AppFileInterface.Stage(staged);
            change();
            // The files name identities: those have to be there first.
            AssetDatabase.WriteCounters();
            staged.Finish();
            return true;
        }
        catch (Exception error)
        {
            Log.Exception(error);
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
        if (!IsOn)
        {
            Raise(onAfterLoad);
            return;
        }
        var watch = Stopwatch.StartNew();
        if (!WaitForLock())
        {
            Log.Warning("Another app is at work in the shared folder: the world is loaded next time.");
            hasMissedLoad = !loadedFirstTime;
            Raise(onAfterLoad);
            return;
        }
        try
        {
            hasMissedLoad = false;
            AssetDatabase.LoadChanges();
            WFSaveManager.Instance?.Load();
            foreach (var person in People()) person.PullOutFromMenu();
            if (MustBeginAnew())
            {
                Scenes.Reload();
                return;
            }
            isLoading = true;
            Raise(onBeforeLoad);
            LoadWorld();
            loadedFirstTime = true;
            Raise(onAfterLoad);
        }
        finally
        {
            isLoading = false;
            Unlock();
        }
        Log.Info($"Load: {watch.Elapsed.TotalSeconds:0.00}");
    }

    /// <summary>Whether the scene shows a world that is not the one in the folder any more.</summary>
    bool MustBeginAnew()
    {
        if (WFSaveManager.Instance is not { } saves) return false;
        var (mine, common) = (saves.versioning, saves.commonData);
        if (!loadedFirstTime) return RenewRooms(saves);
        if (mine.lastAppId == Device.Facts.AppIdentifier && mine.lastReset == common.lastReset) return false;
        mine.lastReset = common.lastReset;
        saves.Save();
        return true;
    }

    void LoadWorld()
    {
        if (!loadedFirstTime) LoadStatics();
        SpriteSerializer.AtlassBuilder = new(AtlassSize, AtlassSize);
        LoadGameState();
        SpriteSerializer.AtlassBuilder = null;
        var shareItems = WFShareItem.FindAllShareItems(Scenes.Active);
        LoadTemplatesFromRestore(shareItems);
        CheckIfSharableBelongsToScene(shareItems);
        LoadSharableObjects(shareItems);

        var identities = WFIdentifier.GetIdentifierDictionary();
        RObject.AssignAllObjects(identities);
        RComponent.AssignAllComponents(identities);
        AssignMachineVariables(identities);
        RShareItem.AssignAll(shareItems);
        Resources.UnloadUnused();
        AssetDatabase.CleanCacheData();
    }

    /// <summary>
    /// After an update that changed the rooms of this game, these begin anew with the new things in them. Its people come back
    /// with all they have, and what came from other games is sent home. True when there is something to begin anew.
    /// </summary>
    bool RenewRooms(WFSaveManager saves)
    {
        var builds = saves.versioning;
        var isUpdate = builds.recievedGameUpdates.Count > 0 && builds.IsUpdateInstall();
        if (builds.recievedGameUpdates.Count > 0 && !isUpdate) return false;
        if (isUpdate)
        {
            Log.Info($"Last version :{builds.LatestGameBuild()}");
            Log.Info($"Current version :{RuntimeGameInformations.Instance!.BuildDate}");
        }
        var isDone = Change(() =>
        {
            if (isUpdate) SendVisitorsHome();
            if (isUpdate) DeleteRooms();
            builds.AddCurrentGameVersion();
            saves.roomInformations.lastRoom = isUpdate ? "" : saves.roomInformations.lastRoom;
            saves.Save();
        });
        return isDone && isUpdate;
    }

    /// <summary>Forgets the worlds of all games. The others notice it when they come back.</summary>
    public void DeleteAllSavesOfGames()
    {
        if (_assetDatabase == null || !WaitForLock()) return;
        var isDone = Change(() =>
        {
            foreach (var file in Files.GetFiles(Files.BasePath, null, SearchOption.AllDirectories))
                if (!IsKept(file)) Files.DeleteFile(file);
            if (WFSaveManager.Instance is not { } saves) return;
            saves.commonData.lastReset++;
            saves.versioning.lastReset = saves.commonData.lastReset;
            saves.Save();
        });
        // Only when no world needs them any more.
        if (isDone) AssetDatabase.DeleteExistingDataAndReset();
        loadedFirstTime = false;
        Unlock();
    }

    static bool IsKept(string file) =>
        file.Contains("lbg_") || new[] { "Save.json", ".lock", ".assets", ".mgi" }.Any(ending => file.EndsWith(ending, StringComparison.Ordinal));

    static List<WFECharacterController> People()
    {
        var people = new List<WFECharacterController>();
        Scenes.All(people, inactiveToo: true);
        return people;
    }

    /// <summary>One subscriber that fails must not keep the others from settling.</summary>
    static void Raise(Action? raised)
    {
        foreach (var subscriber in Delegate.EnumerateInvocationList(raised))
        {
            try
            {
                subscriber();
            }
            catch (Exception error)
            {
                Log.Exception(error, subscriber.Target);
            }
        }
    }
}
