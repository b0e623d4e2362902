namespace Wrenfold.Custom.Police;

/// <summary>
/// Whoever is put on a ladder or a rope climbs to its top, and stands in the room above. The child goes along, unless it has left
/// the room below meanwhile.
/// <code>Climb.On(this, ladder, top, arrival, upstairs);</code>
/// </summary>
static class Climb
{
    const float Time = 1;

    public static void On(WFBehaviour owner, WFSocket foot, Transform top, Transform arrival, WFGeneralGameManager.RoomInformations? room)
    {
        var ride = new Ride(owner, foot);
        var below = new InRoom(foot);
        Sockets.Hear(owner, foot, (_, climber) => ride.Start(climber, Arrive, new Leg(top.Position.Flat(), Time, Ease.Linear)));

        void Arrive(WFDraggableObject climber)
        {
            RoomHop.To(climber.Object, arrival.Position.Flat(), withCamera: false);
            // A save has its own way to the first room.
            if (!WFSharing.beforeSave && below.Shows && room != null) WFCameraManager.Instance?.GoToRoom(room, 1, 0);
        }
    }
}
