namespace Wrenfold.Custom;

/// <summary>Where the camera looks when it comes to a room while an animation is on: at a ride that has gone on meanwhile.</summary>
[Record]
public sealed class IsPlayingRoomState
{
    public WFCMallAnim? animation;
    public WFGeneralGameManager.RoomInformations? startRoom;
    public Vector3 cameraPosition;
    public bool ignoreStartRoom = true;

    public WFGeneralGameManager.RoomInformations? GetStartRoom => startRoom;

    public void GoToStartRoom()
    {
        if (!ignoreStartRoom && animation.Live() is { isActive: true }) PlaceCamera(cameraPosition);
    }

    /// <summary>The next swipe begins there too.</summary>
    internal static void PlaceCamera(Vector3 place)
    {
        if (WFCameraManager.Instance is not { CameraTransform: { } camera } cameras) return;
        camera.Position = place;
        cameras.SetCameraXPosition(place.X);
    }
}
