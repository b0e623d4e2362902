namespace Wrenfold.Extensions;

/// <summary>Whoever comes into a certain room comes with empty hands: what the fingers held stays on the other side of the door.</summary>
public sealed class WFEAllObjectsDropper : Behaviour
{
    public WFGeneralGameManager.RoomInformations roomInfo = new();

    /// <summary>Where one has to come from, if that is asked for.</summary>
    public WFGeneralGameManager.RoomInformations onlyFrom = new();
    public bool useOnlyFrom;

    WFGeneralGameManager.RoomInformations? previousRoom;

    protected override void Started() => Run(Begin());

    Steps Begin()
    {
        while (WFCameraManager.Instance == null) yield return Wait.Frame;
        RoomChange.Hear(this, DropOnArrival);
    }

    void DropOnArrival(WFGeneralGameManager.RoomInformations info)
    {
        var counts = !useOnlyFrom || previousRoom?.RoomName == onlyFrom.RoomName;
        previousRoom = info;
        if (counts && info.RoomName == roomInfo.RoomName) WFCameraManager.Instance!.DropAllObjects();
    }
}
