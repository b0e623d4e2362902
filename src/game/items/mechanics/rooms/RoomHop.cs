namespace Wrenfold.Extensions;

/// <summary>
/// Brings something into another room, with all that is in it or sits on it: a lift, a car, somebody on a ladder. It belongs to
/// that room from then on, also for saves.
/// <code>RoomHop.To(lift.Object, upstairs.Position.Flat());</code>
/// </summary>
public static class RoomHop
{
    /// <summary>What is carried otherwise lands there, beside whoever is there already.</summary>
    /// <param name="withCamera">The child sees it arrive. Not where a door or another navigator leads there.</param>
    public static void To(SceneObject thing, Vector2 place, bool withCamera = true)
    {
        if (thing.Live() == null || WFGeneralGameManager.Instance?.RoomNear(place.X) is not { } room) return;
        var carried = thing.First<WFDraggableObject>();
        carried?.CurrentSocketParent?.Remove(carried);
        if (room.room.Live()?.SaveHierarchy.Live() is { } things) WFUtilities.SetParent(thing, things);
        var free = thing.First<Creature>() is { } comer ? StandingRoom.From(place, comer) : place;
        thing.Transform.Position = free.At(thing.Transform.Position.Z);
        thing.First<WFStandsAtHeight>()?.Stand();
        if (carried != null)
        {
            carried.LieBesideOthers();
            carried.BeginDrop();
        }
        if (withCamera) WFCameraManager.Instance?.GoToRoom(room, room.ShareOf(place.X), 0);
    }
}
