namespace Wrenfold.Core;

/// <summary>
/// The camera looks at a game beside the rooms: hands are empty, the menus and the tray are away, nobody swipes on, and the back
/// key leads back. All of that is given back when it closes, also by a save, another room or the end of its owner.
/// <code>closeUp = new(this, _ => board.Active = false);
/// closeUp.Open(boardPlace);</code>
/// </summary>
public sealed class CloseUp
{
    readonly Action<bool>? closed;
    readonly HiddenMenus menus = new();
    readonly BackKey backKey;
    WFGeneralGameManager.RoomInformations? room;
    Vector3 back;
    bool couldSlide, hidHearts;

    /// <param name="closed">Puts the game away. Told whether the camera went back to the room, or somebody else moves it.</param>
    public CloseUp(Behaviour owner, Action<bool>? closed = null)
    {
        this.closed = closed;
        backKey = new(owner, Close);
        SaveCare.Of(owner).Settle(PutAway).Refresh(_ => PutAway());
        RoomChange.Hear(owner, _ => PutAway());
        WFDayReward.WaitFor(owner, () => IsOpen);
        owner.AtEnd(PutAway);
    }

    public bool IsOpen { get; private set; }

    /// <param name="back">Where the camera goes afterwards, if not where it is now.</param>
    public void Open(Vector3 place, Vector3? back = null)
    {
        if (IsOpen || WFCameraManager.Instance is not { CameraTransform: not null } cameras) return;
        IsOpen = true;
        this.back = back ?? cameras.PlaceAtRest;
        Look(place);
        menus.Hide();
        hidHearts = WFHeartsUI.Instance.Live() is { Object.Active: true };
        if (hidHearts) WFHeartsUI.Instance!.Object.Active = false;
        backKey.IsTaken = true;
        room = cameras.currentRoom;
        couldSlide = room is { DisableSliderInThisRoom: false };
        if (couldSlide) room!.DisableSliderInThisRoom = true;
    }

    /// <summary>Back to the room.</summary>
    public void Close()
    {
        if (!IsOpen) return;
        Look(back);
        End(true);
    }

    /// <summary>The camera is left to others, who only move it sideways.</summary>
    void PutAway()
    {
        if (!IsOpen) return;
        if (WFCameraManager.Instance?.CameraTransform.Live() is { } view) view.Position = view.Position with { Y = back.Y };
        End(false);
    }

    void End(bool isBack)
    {
        IsOpen = false;
        menus.Show();
        if (hidHearts && WFHeartsUI.Instance.Live() is { } hearts) hearts.Object.Active = true;
        backKey.IsTaken = false;
        if (couldSlide) room!.DisableSliderInThisRoom = false;
        closed?.Invoke(isBack);
    }

    static void Look(Vector3 place)
    {
        var cameras = WFCameraManager.Instance!;
        BottomMenu.Instance?.HideMenu(true);
        cameras.CameraTransform!.Position = place;
        cameras.SetCameraXPosition(place.X);
        cameras.DropAllObjects();
    }
}
