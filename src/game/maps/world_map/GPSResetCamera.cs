/*
 * After a load, sends the camera to the first play room if the last room was the map, unless a
 * sprite lies below this object and the map's .roominfo file exists in this game's folder.
 */
namespace Wrenfold.Custom;

/// <summary>Leads out of the map room when there is no map in it.</summary>
public sealed class GPSResetCamera : Behaviour
{
    protected override void Created() => WFSharing.onAfterLoad += AfterLoad;

    protected override void Removed() => WFSharing.onAfterLoad -= AfterLoad;

    void AfterLoad()
    {
        if (WFSaveManager.Instance?.roomInformations.lastRoom != GPSMap.RoomName) return;
        var files = AppFileInterface.FileInterface;
        if (Object.FirstBelow<SpriteDisplay>() != null && files.FileExists(Path.Combine(files.BasePath, WFGameManager.ThisGame, GPSMap.RoomName + ".roominfo"))) return;
        // Without a first play room the camera is left where it is.
        if (WFGeneralGameManager.Instance?.FirstPlayRoom is { } room) WFCameraManager.Instance!.GoToRoom(room, WFCameraManager.StayInRoom, 0);
    }
}
