/*
 * Shows or hides the sign object by one rule, checked in Show: the camera is in the first play
 * room and at least one car on the map is visible. Room changes and the cars' visibility events
 * trigger the check, and AfterLoad attaches to the cars anew after each load.
 */
namespace Wrenfold.Custom;

/// <summary>A sign in the first room that leads to the map. While a car waits there, it says so.</summary>
public sealed class ShowGPSGoToRoomBehaviour : Behaviour
{
    [Stored] SceneObject? _goObject;

    internal bool IsShown => _goObject.Live() is { Active: true };

    protected override void Started()
    {
        RoomChange.Hear(this, RoomChanged);
        WFSharing.onAfterLoad += AfterLoad;
        AfterLoad();
        Show();
    }

    protected override void Removed() => WFSharing.onAfterLoad -= AfterLoad;

    void RoomChanged(WFGeneralGameManager.RoomInformations info) => Show();

    void Show()
    {
        var first = WFGeneralGameManager.Instance?.FirstPlayRoom;
        // The order of the conditions matters: Cars logs an error when the map room is missing,
        // and it is asked only in the first play room.
        SetGo(first != null && WFCameraManager.Instance?.CurrentRoom?.RoomName == first.RoomName && Cars().Exists(static car => car.IsVisible));
    }

    static List<GPSMapCar> Cars()
    {
        if (WFRoom.TryGet(out var map, static room => room.RoomTag.RoomName == GPSMap.RoomName)) return map!.Object.AllBelow<GPSMapCar>();
        Log.Error("Could not find GPS!");
        return [];
    }

    void AfterLoad()
    {
        foreach (var car in Cars())
        {
            // Off before on, so that a car heard since an earlier load does not call twice.
            car.onVisibleChanged -= CarChangedVisible;
            car.onVisibleChanged += CarChangedVisible;
        }
    }

    void CarChangedVisible(bool status) => Show();

    void SetGo(bool shown)
    {
        if (_goObject.Live() is { } go) go.Active = shown;
    }
}
