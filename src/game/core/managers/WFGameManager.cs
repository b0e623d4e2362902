namespace Wrenfold.Core;

/// <summary>
/// The root of a location. It drives the manager assets, decides whether the world is saved at all, restores the world
/// behind a cover when the location opens or the app comes back, and saves it when the app goes to the background.
/// </summary>
public sealed partial class WFGameManager : SceneSingleton<WFGameManager>
{
    const int LeastMemory = 1550, LeastFreeStorage = 100;
    const int MostFramesForOthers = 300;
    const float TimeForReferences = 2.6f;

    public SceneObject? fullscreen;
    public SceneObject? loadObject;
    public string GameName = "default";
    [Unsaved] public uint gameHash;
    public List<DataAsset> managers = [];
    public Camera? gameCamera;
    public bool enableSharing;
    [Unsaved] public bool IsPaused;
    [Unsaved] public bool gameStarted;
    [Unsaved] public bool listenToFocusUnfocus = true;
    public readonly TimedEventsDispatcher eventsDispatcher = new();
    Routine? loadingData;

    public event Delegate? focused;
    public event Delegate? unfocused;
    public event Delegate? onBeforeReset;

    /// <summary>The name of the game that is open; empty between two locations.</summary>
    internal static string ThisGame => Instance?.GameName ?? "";

    /// <summary>A location is open, and all its managers are ready.</summary>
    public static bool HasStarted => Instance is { gameStarted: true };

    public bool GameStarted => gameStarted;
    internal bool IsLoading => loadingData is { HasEnded: false };

    protected override int Rank => 0;

    public static bool IsLowEndDevice()
    {
        var memory = Device.Facts.MemoryMb;
        var level = AndroidVersion.SDK_INT;
        // Where there is no Android, the level says nothing about the device.
        var isOld = level >= 0 && level < AndroidVersion.VersionCodes.Marshmallow;
        if (memory >= LeastMemory && !isOld) return false;
        Log.Info($"##### This is a low end device!!! -> It has {memory} RAM -> It is running on android OS: {level}");
        return true;
    }

    /// <summary>The first manager of exactly this class.</summary>
    public T? GetManager<T>() where T : class
    {
        foreach (var manager in managers)
            if (manager.GetType() == typeof(T)) return manager as T;
        return null;
    }

    public bool GetManager<T>(out T? manager) where T : class => (manager = GetManager<T>()) != null;

    protected override void Created()
    {
        base.Created();
        ApplicationEvents.Instance.Pause.Add(100, ApplicationPause);
        ApplicationEvents.Instance.Unpause.Add(100, ApplicationUnpause);
        if (loadObject.Live() is { } cover) cover.Active = false;

        if (IsLowEndDevice() || Device.Facts.FreeStorageMb < LeastFreeStorage)
        {
            WFCDebugLogDisplayer.OwnPrinter("Low disk space, disabling sharing!");
            enableSharing = false;
        }
        gameHash = WFUtilities.Hash(GameName);

        for (var i = 0; i < managers.Count; i++)
        {
            if (managers[i].Live() is IManager manager)
            {
                manager.HandleAwake();
                continue;
            }
            Log.Error("Please reselect the manager in inspector to update references!", this);
            managers.RemoveAt(i--);
        }
        if (enableSharing) WFSharing.Instance.SetupSharing();
    }

    protected override void Started() => Run(YStart());

    Steps YStart()
    {
        var identities = WFIdentifier.GetIdentifierDictionary();
        RObject.AssignAllObjects(identities);
        RComponent.AssignAllComponents(identities);

        foreach (var manager in managers) ((IManager)manager).HandleStart();
        if (enableSharing) yield return TimeForReferences;
        gameStarted = true;
        IsPaused = true;
        ApplicationUnpause();
    }

    protected override void Frame()
    {
        for (var i = 0; i < managers.Count; i++) ((IManager)managers[i]).HandleUpdate();
        eventsDispatcher.Update();
    }

    protected override void LateFrame()
    {
        for (var i = 0; i < managers.Count; i++) ((IManager)managers[i]).HandleLateUpdate();
    }

    protected override void SwitchedOff()
    {
        for (var i = 0; i < managers.Count; i++) ((IManager)managers[i]).HandleDisable();
    }

    protected override void Removed()
    {
        base.Removed();
        if (!ApplicationEvents.Exists) return;
        ApplicationEvents.Instance.Pause.Remove(ApplicationPause);
        ApplicationEvents.Instance.Unpause.Remove(ApplicationUnpause);
    }

    public void ApplicationPause()
    {
        var stop = false;
        ApplicationPause(ref stop);
    }

    public void ApplicationPause(ref bool stopNextCallbacks)
    {
        if (!listenToFocusUnfocus || IsLoading || !gameStarted || IsPaused) return;
        try
        {
            LeaveRooms();
        }
        catch (Exception error)
        {
            // Whoever fails at the end of the day must not cost all that was played.
            Log.Exception(error, this);
        }
        WFSharing.Instance.Save(this);
        IsPaused = true;
    }

    void LeaveRooms()
    {
        unfocused?.Invoke(this);
        if (enableSharing) ShowCover();
        // The room before the mirror has no menu to go back to.
        if (WFCameraManager.Instance is not { } cameras || WFGeneralGameManager.Instance?.startRoom is not { } startRoom) return;
        PutDown(cameras);
        cameras.GoToRoom(startRoom, 0.5f, 0);
        gameCamera.Live()?.DrawNow();
    }

    /// <summary>As in the save that follows: what a finger still holds goes into no mouth and no bin.</summary>
    static void PutDown(WFCameraManager cameras)
    {
        WFSharing.beforeSave = true;
        try
        {
            cameras.DropAllObjects();
        }
        finally
        {
            WFSharing.beforeSave = false;
        }
    }

    protected override void QuitRequested() => WFSharing.Instance.SaveIfMissed(this);

    public void ApplicationUnpause()
    {
        var stop = false;
        ApplicationUnpause(ref stop);
    }

    public void ApplicationUnpause(ref bool stopNextCallbacks)
    {
        if (!listenToFocusUnfocus || IsLoading || !gameStarted || !IsPaused) return;
        focused?.Invoke(this);
        loadingData = Run(LoadData());
        IsPaused = false;
    }

    /// <summary>A forgotten window that is taken up again goes on from what was played in others, as if it had been hidden meanwhile.</summary>
    protected override void AppFocused(bool focused)
    {
        if (!focused || IsPaused || WFSharing.Instance is { HasNews: false, IsForgotten: false }) return;
        // The press that comes with it was meant for the old picture.
        Input.IgnoreSecondTap();
        ApplicationPause();
        ApplicationUnpause();
    }

    /// <summary>Restores the world behind the cover, then tells everybody which room shows.</summary>
    public Steps LoadData()
    {
        if (enableSharing)
        {
            ShowCover();
            yield return Wait.EndOfFrame;
            gameCamera.Live()?.DrawNow();
            yield return Wait.Frame;
            gameCamera.Live()?.DrawNow();
            yield return Wait.Frame;
            // Another app may still be saving.
            for (var left = MostFramesForOthers; left > 0 && !WFSharing.Instance.TryLock(); left--) yield return Wait.Frame;
            WFSharing.Instance.Load(this);
            if (loadObject.Live() is { } cover) cover.Active = false;
        }
        WFCameraManager.Instance?.SendRoomChangedEvent();
        if (enableSharing)
        {
            if (!WFSharing.Instance.HasWorld) Run(LoadLater());
            yield break;
        }
        // Those who wait for a load hear of one that had nothing to bring.
        yield return Wait.EndOfFrame;
        WFSharing.Instance.Load(this);
    }

    /// <summary>Somebody else holds the folder for long. The world comes as soon as they let go; until then nothing is kept.</summary>
    Steps LoadLater()
    {
        do yield return 1;
        while (IsPaused || IsLoading || !WFSharing.Instance.TryLock());
        loadingData = Run(LoadData());
    }

    void ShowCover()
    {
        if (loadObject.Live() is not { } cover) return;
        cover.Active = true;
        if (cover.First<SpriteDisplay>() is not { } display) return;
        display.SortingLayer = SortingLayer.L_DRAGGABLE;
        display.SortingOrder = 32767;
    }

    /// <summary>Forgets everything that was saved and opens the location anew. False when that could not be done: then play goes on with the world as it was.</summary>
    public bool ResetGame()
    {
        if (!WFSharing.Instance.DeleteAllSavesOfGames()) return false;
        onBeforeReset?.Invoke(this);
        Tweens.StopAll();
        WFSoundManager.Instance?.PlayGiftSound("Reset");
        if (WFSaveManager.Instance is { } saves)
        {
            saves.roomInformations.lastRoom = "";
            saves.Save();
        }
        Scenes.Reload();
        return true;
    }

    public static void Reset() => Instance?.ResetGame();
}
