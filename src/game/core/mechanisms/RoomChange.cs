namespace Wrenfold.Core;

/// <summary>
/// Hears whenever the camera goes to another room, until the owner ends.
/// <code>RoomChange.Hear(this, room => board.Active = room.RoomName == "Hall");</code>
/// </summary>
public static class RoomChange
{
    public static void Hear(Component owner, WFCameraManager.RoomDelegate change)
    {
        if (WFCameraManager.Instance is not { } cameras) return;
        cameras.onRoomChanged += change;
        owner.AtEnd(() => cameras.onRoomChanged -= change);
    }
}
