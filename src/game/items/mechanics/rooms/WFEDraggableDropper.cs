namespace Wrenfold.Extensions;

/// <summary>Keeps a thing out of certain rooms: no door opens while it is held there.</summary>
public sealed class WFEDraggableDropper : Behaviour
{
    public List<WFGeneralGameManager.RoomInformations> roomInfos = [];

    /// <summary>It fits through no door at all. Whoever leaves lets go of it.</summary>
    public bool ignoreAll;

    WFDraggableObject? draggable;

    protected override void Started()
    {
        if (Object.FirstAbove<WFDraggableObject>() is not { } above)
        {
            WFCDebugLogDisplayer.OwnPrinter("[WFEDraggableDropper] Missing draggable!", this);
            return;
        }
        draggable = above;
        above.roomIgnoreInterogations += IsForbidden;
        AtEnd(() => above.roomIgnoreInterogations -= IsForbidden);
        RoomChange.Hear(this, StayBehind);
    }

    bool IsForbidden(WFGeneralGameManager.RoomInformations room) => ignoreAll || roomInfos.Exists(one => one.RoomName == room.RoomName);

    void StayBehind(WFGeneralGameManager.RoomInformations room)
    {
        if (ignoreAll && draggable.Live() is { } thing) WFCameraManager.Instance!.DropDraggable(thing);
    }
}
