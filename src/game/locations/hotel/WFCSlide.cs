namespace Wrenfold.Custom.Hotel;

/// <summary>A water slide for people and pets. At its end they stand up and drop off.</summary>
public sealed class WFCSlide : WFBehaviour
{
    const int LeavingOrder = 26635;

    /// <summary>Where it ends, from the place at its top.</summary>
    public Vector2 endPoint;

    /// <summary>The share of the way in a second.</summary>
    public float slideSpeed = 1.2f;
    public SoundClip? slideSound;

    /// <summary>Pets sit lower.</summary>
    static readonly Vector2 petOffset = new(0, -0.4f);

    WFSocket? socket;
    OwnedSound? aud;
    Ride? ride;

    public Vector2 EndPoint => WorldPosition + endPoint;

    protected override void Started()
    {
        if ((socket = Object.FirstOwn<WFSocket>()) is not { } seat) return;
        aud = new(this, slideSound, positional: false);
        seat.Transform.LocalPosition = default;
        ride = new(this, seat, movesSeat: true);
        Sockets.Hear(this, seat, HandleRecieve, HandleRemove);
        if (seat.FirstChild is { } rider) YSlide(rider);
    }

    void HandleRecieve(object sender, WFDraggableObject draggable)
    {
        if (draggable.IsCreature) YSlide(draggable);
    }

    void HandleRemove(object sender, WFDraggableObject draggable) => aud!.Stop();

    void YSlide(WFDraggableObject rider)
    {
        var seat = socket!.Transform;
        var offset = rider.Object.Has<WFEPetController>() ? petOffset : Vector2.Zero;
        aud!.Play();
        ride!.Start(rider, LetGo, Leg.Within(seat.Parent!, offset, 0), Leg.Within(seat.Parent!, offset + endPoint, 1 / slideSpeed));
    }

    void LetGo(WFDraggableObject rider)
    {
        socket!.Remove(rider);
        rider.UpdateSorting(LeavingOrder, SpriteLayer.S_INTERACTIVE);
        rider.Object.First<Creature>()?.ChangeToStanding();
        rider.BeginDrop();
    }
}
