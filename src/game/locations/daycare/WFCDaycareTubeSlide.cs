namespace Wrenfold.Custom;

/// <summary>A tube. Whoever is put before it grows small, slips in, falls out at its other end and grows again.</summary>
public sealed class WFCDaycareTubeSlide : WFBehaviour
{
    const float Time = 0.6f, Drop = -2.5f;

    /// <summary>Where the tube ends, in the scene.</summary>
    static readonly Vector2 exit = new(145.63f, 4.58f);

    public WFSocket? socket;
    public SoundClip? slide;

    /// <summary>Where everybody lands. When it is full, whoever came first gets up.</summary>
    public WFSocket? landing;

    OwnedSound? slideCtr;
    Ride? ride;

    protected override void Started()
    {
        if (socket.Live() is not { } mouth) return;
        (slideCtr, ride) = (new(this, slide), new(this, mouth));
        Sockets.Hear(this, mouth, Socket_OnReceivedObject);
    }

    void Socket_OnReceivedObject(object sender, WFDraggableObject rider)
    {
        var mouth = (WFSocket)sender;
        slideCtr!.Play();
        ride!.Start(rider, Land,
            Leg.Within(mouth.Transform, new(1, rider.LocalPositionY), Time) with { Scale = new(0.5f, 0.2f) },
            new(exit),
            new(exit with { Y = mouth.WorldPositionY + Drop }, Time, Ease.Linear) { Scale = Vector2.One });
    }

    void Land(WFDraggableObject rider)
    {
        slideCtr!.Stop();
        if (landing.Live() is not { } place) return;
        rider.CurrentSocketParent?.Discard(rider);
        if (!place.HasRoomFor(rider) && place.FirstPresent is { } first)
        {
            place.Discard(first);
            first.StepAside();
        }
        place.LeadToFreePlace(rider);
        place.Receive(rider);
    }
}
