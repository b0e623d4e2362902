namespace Wrenfold.Custom.FireStation;

/// <summary>The pole from the watch room down to the hall. Whoever is let go at it slides, and the camera follows.</summary>
public sealed class WFCFireStationPole : WFBehaviour
{
    const float UpperTime = 0.5f, LowerTime = 1;

    public WFSocket? socket;

    /// <summary>Where the upper half of the pole ends.</summary>
    public Transform? minYControlRoom;

    /// <summary>The lower half, in the hall.</summary>
    public RObject maxYHallway = new(), minYHallway = new();

    /// <summary>Leads the camera to the hall.</summary>
    public RObject rDownButton = new();

    Ride? slide;

    protected override void Started()
    {
        if (socket.Live() is not { } pole) return;
        slide = new(this, pole);
        Sockets.Hear(this, pole, SlideDown);
    }

    void SlideDown(object sender, WFDraggableObject rider)
    {
        if (minYControlRoom.Live() is not { } hole || maxYHallway.Target is not { } top || minYHallway.Target is not { } foot) return;
        slide!.Start(rider, _ => RoomHop.To(rider.Object, foot.Transform.Position.Flat(), withCamera: false),
            new(hole.Position.Flat(), UpperTime, Ease.Linear) { Then = Follow },
            new(top.Transform.Position.Flat()),
            new(foot.Transform.Position.Flat(), LowerTime, Ease.Linear));
    }

    void Follow()
    {
        if (InRoom.IsWatched(this)) rDownButton.Target?.First<WFRoomNavigator>()?.ChangeRoom(true, false);
    }
}
