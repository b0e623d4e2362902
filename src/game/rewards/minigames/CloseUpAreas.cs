/*
 * Opens and closes a game that shares the scene with the rooms. Open moves the camera, shows the
 * game, hides the menus, takes the back button and stops the room from sliding. CloseGame moves
 * the camera back and leaves the rest to PutAway, which also runs alone before a save, after a
 * load and on removal. The flag isOpen guards both ways, so repeated calls do nothing.
 */
namespace Wrenfold.Custom;

/// <summary>A press on it leads to a game that lies in the same scene, beside the rooms, and from there back into the room.</summary>
public abstract class CloseUpStart : Behaviour, IHandleBackButton
{
    /// <summary>Where the camera shows the game, and where the room.</summary>
    public Vector3 gamePos, roomPos;

    /// <summary>Hidden unless somebody plays.</summary>
    public SceneObject? game;
    [Unsaved] public WFGeneralGameManager.RoomInformations? currentRoom;
    readonly HiddenMenus menus = new();
    WFClickableObject? clickable;
    bool isOpen, couldSlide;

    protected override void Started()
    {
        clickable = Object.First<WFClickableObject>()!;
        clickable.OnPointerDown += Clickable_OnPointerDown;
        WFSharing.onBeforeSave += PutAway;
        WFSharing.onAfterLoad += HandleAfterLoad;
        if (Scenes.First<WFDayReward>() is { } calendar) calendar.shouldNotShow += () => isOpen;
    }

    protected override void Removed()
    {
        if (clickable.Live() is { } pressed) pressed.OnPointerDown -= Clickable_OnPointerDown;
        WFSharing.onBeforeSave -= PutAway;
        WFSharing.onAfterLoad -= HandleAfterLoad;
        // Removed while open, it would otherwise leave the menus hidden and the back button taken.
        PutAway();
    }

    void Clickable_OnPointerDown(object sender, Vector2 position)
    {
        if (!isOpen) Open();
    }

    protected virtual void Open()
    {
        isOpen = true;
        Look(gamePos);
        game!.Active = true;
        ShowMenus(false);
        BackButtonHandler.Handler.AddHandler(this, 1);
        currentRoom = WFCameraManager.Instance!.currentRoom;
        // True only if there is a room and it could slide. A room that was already fixed is not
        // touched, so closing does not free it by mistake.
        couldSlide = currentRoom is { DisableSliderInThisRoom: false };
        if (couldSlide) currentRoom!.DisableSliderInThisRoom = true;
    }

    public void CloseGame()
    {
        if (!isOpen) return;
        Look(roomPos);
        PutAway();
    }

    static void Look(Vector3 place)
    {
        var cameras = WFCameraManager.Instance!;
        BottomMenu.Instance?.HideMenu(true);
        cameras.CameraTransform!.Position = place;
        cameras.SetCameraXPosition(place.X);
        // Whatever is being dragged is let go, as the view jumps away from it.
        cameras.DropAllObjects();
    }

    /// <summary>A save that comes meanwhile leaves the camera to others.</summary>
    void PutAway()
    {
        if (!isOpen) return;
        // Cleared first, so that a call coming back in during the steps below ends at once.
        isOpen = false;
        if (game.Live() is { } area) area.Active = false;
        ShowMenus(true);
        BackButtonHandler.Handler.RemoveHandler(this);
        if (couldSlide) currentRoom!.DisableSliderInThisRoom = false;
    }

    void ShowMenus(bool shown)
    {
        if (WFHeartsUI.Instance.Live() is { } hearts) hearts.Object.Active = shown;
        if (shown) menus.Show();
        else menus.Hide();
    }

    public void HandleAfterLoad() => PutAway();

    public void HandleBackButton() => CloseGame();
}
