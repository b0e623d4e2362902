namespace Wrenfold.Core;

/// <summary>Loads what a room shows when the camera comes, and gives it back when it leaves.</summary>
public sealed class RoomRuntimeResourceLoader : WFBehaviour
{
    readonly List<RuntimeResourceBase> _resources = [];
    public WFRoom? Room;

    protected override void Started()
    {
        if (Room.Live() == null)
        {
            Log.Error("Room is not assigned!", this);
            return;
        }
        RoomChange.Hear(this, RoomChanged);
        SaveCare.Of(this).Refresh(_ => ShowCurrentRoom());
    }

    void ShowCurrentRoom()
    {
        if (WFCameraManager.Instance?.currentRoom is { } room) RoomChanged(room);
    }

    void RoomChanged(WFGeneralGameManager.RoomInformations info)
    {
        var shows = Room.Live()?.IsInThisRoom(info) ?? false;
        // Things come and go, and a load puts all of them in anew.
        _resources.Clear();
        Object.AllBelow(inactiveToo: true, _resources);
        foreach (var resource in _resources)
        {
            if (shows) resource.Load();
            else resource.Unload();
        }
    }
}
