namespace Wrenfold.Core;

public sealed partial class WFCameraManager
{
    public delegate void MoveDelegate(float xPosition);
    public delegate void RoomDelegate(WFGeneralGameManager.RoomInformations Info);

    const float WidestScreen = 16 / 9f;
    const float ScrollZone = 100;

    /// <summary>As a start location: stay where the camera is if the room is the present one.</summary>
    public const float StayInRoom = -0.1f;

    public float scrollSpeed = 1;
    [Unsaved] public float cameraXPosition;
    [Unsaved] public WFGeneralGameManager.RoomInformations? currentRoom;

    float lastCameraPositionX, croppedFor;
    WFCameraBounds? cameraBounds;
    WFGeneralGameManager.RoomInformations? delayedRoom;
    float delayedRoomLocation, delayedUntil;
    int slideFrame, scrollFrame;

    /// <summary>The present room has changed; the camera is still where it was.</summary>
    public event RoomDelegate? onRoomChanged;

    /// <summary>The camera stands in the new room.</summary>
    public event RoomDelegate? onRoomAfterChanged;

    public event MoveDelegate? onCameraMoved;

    public WFGeneralGameManager.RoomInformations? CurrentRoom => currentRoom;

    public WFCameraBounds? CameraBounds => cameraBounds.Live() ?? (cameraBounds = CameraTransform?.Object.First<WFCameraBounds>());

    public Transform? CameraTransform => GameCamera?.Transform;

    /// <summary>Where the camera is, or will be when an open tray has closed.</summary>
    public Vector3 PlaceAtRest => CameraTransform!.Position with { Y = GameCamera!.HalfHeight };

    public Camera? GameCamera => WFGameManager.Instance?.gameCamera.Live();

    public float HalfCameraWidth => CameraBounds!.Rect.width / 2;

    public override void HandleStart()
    {
        WFSharing.onBeforeSave += DropAllObjects;
        if (GameCamera is not { } camera) return;
        if (Screen.Aspect > WidestScreen) camera.ViewPart = CentredView(WidestScreen / Screen.Aspect);

        // What lies on the second layer is drawn above the whole scene, such as the bubble over a person's head.
        var overlay = new SceneObject("OverlayCamera", camera.Object).Add<Camera>();
        overlay.HalfHeight = camera.HalfHeight;
        overlay.Clears = false;
        overlay.DrawingOrder = camera.DrawingOrder + 1;
        overlay.Layers = new(1 << 1);
        camera.Layers = new(camera.Layers.Mask & ~(1 << 1));
    }

    public override void HandleDisable() => WFSharing.onBeforeSave -= DropAllObjects;

    /// <summary>Moves the camera with a finger, by a distance on the screen; once a frame, whoever asks.</summary>
    public void Slide(Vector2 positionDelta, float speedMul)
    {
        if (slideFrame == Clock.FrameNumber) return;
        slideFrame = Clock.FrameNumber;
        if (currentRoom is not { } room) return;

        cameraXPosition += ToWorld(positionDelta).X - ToWorld(default).X;
        if (room.DisableSliderInThisRoom) return;
        cameraXPosition = Inside(room, cameraXPosition);
        MoveTo(Maths.Blend(CameraTransform!.Position.X, cameraXPosition, speedMul * 60 * Clock.FrameTime));
    }

    /// <summary>Moves the camera while a held thing is near an edge of the screen.</summary>
    public bool Scroll(Vector2 pos)
    {
        if (currentRoom is not { DisableSliderInThisRoom: false } room || scrollFrame == Clock.FrameNumber) return false;
        scrollFrame = Clock.FrameNumber;
        if (ToWorld(pos).Y < 0) return false;

        var depth = pos.X < ScrollZone ? (pos.X - ScrollZone) / ScrollZone : MathF.Max(0, (pos.X - (Screen.Width - ScrollZone)) / ScrollZone);
        if (depth == 0) return false;
        var x = CameraTransform!.Position.X;
        var target = Inside(room, x + scrollSpeed * scrollSpeed * depth * MathF.Abs(depth));
        MoveTo(cameraXPosition = Maths.Blend(x, target, 30 * Clock.FrameTime));
        return true;
    }

    /// <summary>The same for what a finger drives or leads, and does not carry.</summary>
    public void ScrollWith(Vector2 finger)
    {
        if (GameCamera is { } camera) Scroll(camera.WorldToScreen(finger.At(0)));
    }

    /// <summary>Goes to a room by its name; false when there is none.</summary>
    public bool GoToRoom(string room, float startLocation, float delay)
    {
        if (WFGeneralGameManager.Instance?.ReturnReferencedRoom(room) is not { } row) return false;
        GoToRoom(row, startLocation, delay);
        return true;
    }

    /// <summary>
    /// Goes to a room. The camera arrives at a share of its width; a negative one means where it was last.
    /// </summary>
    public void GoToRoom(WFGeneralGameManager.RoomInformations roomInfo, float startLocation, float delay)
    {
        var general = WFGeneralGameManager.Instance!;
        if (general.IsStartRoom(roomInfo)) DropAllObjects();
        var events = WFGameManager.Instance!.eventsDispatcher;
        events.RemoveTimedEvent(GoToRoomDeylayed);
        delayedRoom = null;
        if (currentRoom?.RoomName != roomInfo.RoomName) RememberRoom();

        if (delay != 0)
        {
            delayedRoom = roomInfo;
            delayedRoomLocation = startLocation;
            delayedUntil = Clock.Now + delay;
            events.AddTimedEvent(GoToRoomDeylayed, delay, false);
            return;
        }
        var target = general.ReturnReferencedRoom(roomInfo);
        if (startLocation == StayInRoom && target == currentRoom) return;
        Enter(target, startLocation);
    }

    void GoToRoomDeylayed(object sender)
    {
        // A change that was called off in this very frame is still told that it is due.
        if (delayedRoom == null || Clock.Now < delayedUntil) return;
        WFGameManager.Instance!.eventsDispatcher.RemoveTimedEvent(GoToRoomDeylayed);
        var general = WFGeneralGameManager.Instance!;
        delayedRoom = general.ReturnReferencedRoom(delayedRoom);
        if (delayedRoom != null && delayedRoom == currentRoom) return;
        // A finger may have taken something up since the change was asked for.
        if (general.IsStartRoom(delayedRoom)) DropAllObjects();
        Enter(delayedRoom, delayedRoomLocation);
    }

    void Enter(WFGeneralGameManager.RoomInformations? room, float startLocation)
    {
        if (room == null)
        {
            WFCDebugLogDisplayer.OwnPrinter("Room is null");
            return;
        }
        currentRoom = room;
        onRoomChanged?.Invoke(room);
        SetToDefaultPosition(room, startLocation);
        // Whoever is there comes out of the tray in this very frame.
        CameraBounds?.Refresh();
        onRoomAfterChanged?.Invoke(room);
    }

    /// <summary>The start room's button leads back to the room that is left now.</summary>
    public void RememberRoom()
    {
        if (currentRoom is not { } left || WFGeneralGameManager.Instance!.IsStartRoom(left)) return;
        if (WFSaveManager.Instance is not { } saves) return;
        saves.roomInformations.lastRoom = left.RoomName;
        // The camera itself may look at a game beside the rooms.
        saves.roomInformations.lastRoomPosition = left.ShareOf(left.navigator);
        saves.Save();
    }

    /// <summary>Tells everybody once more which room shows.</summary>
    public void SendRoomChangedEvent()
    {
        if (currentRoom != null) onRoomChanged?.Invoke(currentRoom);
    }

    /// <summary>Fits the view to the room and places the camera in it.</summary>
    public void SetToDefaultPosition(WFGeneralGameManager.RoomInformations roomInfo, float position)
    {
        Crop(roomInfo);
        if (position >= 0) roomInfo.navigator = Maths.Blend(roomInfo.leftLimit, roomInfo.rightLimit, position);
        MoveTo(cameraXPosition = Inside(roomInfo, roomInfo.navigator), roomInfo);
    }

    public void SetCameraXPosition(float x) => cameraXPosition = x;

    /// <summary>A window can change its shape at any time. Whoever plays a game beside the rooms still sees that.</summary>
    void FitWindow(WFGeneralGameManager.RoomInformations room)
    {
        if (Maths.Near(CameraTransform!.Position.X, lastCameraPositionX)) SetToDefaultPosition(room, -1);
        else Crop(room);
    }

    public void UpdateCrop()
    {
        if (currentRoom != null) Crop(currentRoom);
    }

    public void HitCamera() => CameraBounds?.Shake();

    /// <summary>A room narrower than the screen shows between two bars.</summary>
    void Crop(WFGeneralGameManager.RoomInformations room)
    {
        var camera = GameCamera!;
        croppedFor = Screen.Aspect;
        var roomAspect = (room.rightLimit - room.leftLimit) / (2 * camera.HalfHeight);
        camera.ViewPart = Screen.Aspect > roomAspect * 1.000001f ? CentredView(roomAspect / Screen.Aspect) : new(0, 0, 1, 1);
        CameraBounds?.Refresh();
    }

    static Rect CentredView(float width) => new((1 - width) / 2, 0, width, 1);

    /// <summary>The nearest place from which nothing shows but the present room, however wide the window is.</summary>
    public float Inside(float x) => currentRoom == null ? x : Inside(currentRoom, x);

    float Inside(WFGeneralGameManager.RoomInformations room, float x) =>
        MathF.Min(MathF.Max(x, room.leftLimit + HalfCameraWidth), room.rightLimit - HalfCameraWidth);

    void MoveTo(float x) => MoveTo(x, currentRoom!);

    /// <summary>What is held comes along, and is thrown nowhere by that.</summary>
    void MoveTo(float x, WFGeneralGameManager.RoomInformations room)
    {
        var camera = CameraTransform!;
        foreach (var (_, data) in inputsWithObjects)
            if (data.Input.Live() is WFDraggableObject held) held.ComeAlong(x - camera.Position.X);
        camera.Position = camera.Position with { X = x };
        room.navigator = x;
        if (x != lastCameraPositionX) onCameraMoved?.Invoke(x);
        lastCameraPositionX = x;
    }
}
