namespace Wrenfold.Core;

/// <summary>Brings a close-up game in beside the rooms and moves the camera there, and back again. Nothing of it is ever saved.</summary>
public sealed class MinigameStarter : Behaviour
{
    const float Pause = 0.2f;

    public static MinigameStarter? Instance { get; private set; }

    [Unsaved] public MinigameData? currentGame;
    [Unsaved] public Vector3 originPosition;
    public Vector3 gamePosition = new(71.25f, 24, 0);
    public SceneObject? heartMenu;
    [Unsaved] public WFGeneralGameManager.RoomInformations? currentRoom;
    readonly HiddenMenus menus = new();
    bool couldSlide;
    Routine? start;

    protected override void Created()
    {
        Instance = this;
        WFSharing.onBeforeSave += Instance_onBeforeSave;
        AtEnd(() => WFSharing.onBeforeSave -= Instance_onBeforeSave);
        RoomChange.Hear(this, RoomChanged);
    }

    protected override void Removed()
    {
        if (Instance == this) Instance = null;
    }

    /// <summary>One at a time, however often it is tapped.</summary>
    public void StartMinigame(MinigameData? minigameData)
    {
        if (minigameData.Live() == null || currentGame.Live() != null || start is { HasEnded: false }) return;
        BottomMenu.Instance?.HideMenu(false);
        ShowPlace(false);
        start = Run(LoadMinigame(minigameData!));
    }

    void ShowPlace(bool shown)
    {
        if ((heartMenu.Live() ?? WFHeartsUI.Instance.Live()?.Object) is { } hearts) hearts.Active = shown;
        if (shown) menus.Show();
        else menus.Hide();
    }

    public Steps LoadMinigame(MinigameData minigameData)
    {
        yield return Pause;
        currentGame = minigameData;
        MiniGameUIManager.instance.Live()?.HideMinigameUI();
        if (Scenes.Load(minigameData.gameSceneName, added: true) is not { } load)
        {
            StopMinigame();
            yield break;
        }
        while (!load.IsDone) yield return Wait.Frame;
        // A save came in between: what was asked for is not wanted any more.
        if (currentGame != minigameData)
        {
            Scenes.Unload(minigameData.gameSceneName);
            yield break;
        }
        var cameras = WFCameraManager.Instance!;
        // What is in the hands stays in its room, or it would go with the game.
        cameras.DropAllObjects();
        // A tray that still closes would take the camera back down.
        BottomMenu.Instance?.HideMenu(true);
        originPosition = cameras.CameraTransform!.Position;
        MoveCamera(gamePosition);
        currentRoom = cameras.currentRoom;
        couldSlide = currentRoom is { DisableSliderInThisRoom: false };
        if (currentRoom != null) currentRoom.DisableSliderInThisRoom = true;
        // For one more frame a finger touches what was seen last.
        yield return Wait.Frame;
        cameras.DropAllObjects();
        if (currentGame != minigameData) yield break;
        Scenes.First<MinigameController>()?.StartGame();
    }

    static void MoveCamera(Vector3 place)
    {
        var cameras = WFCameraManager.Instance!;
        cameras.CameraTransform!.Position = place with { Z = cameras.CameraTransform.Position.Z };
        cameras.SetCameraXPosition(place.X);
    }

    public void StopMinigame()
    {
        WFCameraManager.Instance!.DropAllObjects();
        MiniGameUIManager.instance.Live()?.ShowMinigameUI();
        if (currentRoom != null) MoveCamera(originPosition);
        Run(UnloadMinigameScene());
    }

    public Steps UnloadMinigameScene()
    {
        ShowPlace(true);
        if (currentRoom != null && couldSlide) currentRoom.DisableSliderInThisRoom = false;
        currentRoom = null;
        if (currentGame.Live() is { } game) Scenes.Unload(game.gameSceneName);
        currentGame = null;
        yield return Wait.Frame;
    }

    /// <summary>Somebody may be on a ride that ends in another room, and takes the camera there: sideways, away from the game.</summary>
    void RoomChanged(WFGeneralGameManager.RoomInformations room)
    {
        if (currentRoom == null) return;
        BottomMenu.Instance?.HideMenu(true);
        Run(UnloadMinigameScene());
    }

    public void RestartMinigame()
    {
        var game = currentGame;
        StopMinigame();
        StartMinigame(game);
    }

    void Instance_onBeforeSave()
    {
        // Also one that was only asked for: it would begin when the child comes back.
        if (currentGame.Live() == null && start is not { HasEnded: false }) return;
        if (currentGame.Live() == null) start?.Stop();
        Run(UnloadMinigameScene());
    }
}
