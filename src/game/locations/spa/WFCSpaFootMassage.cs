namespace Wrenfold.Custom;

/// <summary>A chair that rolls the feet of whoever sits in it. The seat moves until small feet reach the rollers.</summary>
public sealed class WFCSpaFootMassage : WFBehaviour
{
    const float MoveTime = 0.3f, Volume = 0.5f;

    public RObject seat = new();

    /// <summary>How high the seat and the place on it are: empty, for teenagers, for children and babies. For adults they stay.</summary>
    public Vector3 seatPositions, socketPositions;

    /// <summary>What shows while it runs, and while it rests.</summary>
    public RObject onButton = new(), offButton = new();
    public SoundClip? switchOnSound, switchOffSound, onLoop;

    OwnedSound? loopContr, switchOnContr, switchOffContr;

    protected override void Started()
    {
        (loopContr, switchOnContr, switchOffContr) = (new(this, onLoop, loop: true, volume: Volume), new(this, switchOnSound), new(this, switchOffSound));
        Show(false);
        WhileHeld.In(this, Object.First<WFSocket>(), Begin, _ => End(), static thing => thing.Object.First<WFECharacterController>() != null);
    }

    void Begin(WFDraggableObject guest)
    {
        switch (guest.Object.First<WFECharacterController>()!.bodyType)
        {
            case CharacterBodyType.Teenager:
                Move(seatPositions.Y, socketPositions.Y);
                break;
            case CharacterBodyType.Child or CharacterBodyType.Baby:
                Move(seatPositions.Z, socketPositions.Z);
                break;
        }
        switchOnContr!.Play();
        Show(true);
    }

    void End()
    {
        Move(seatPositions.X, socketPositions.X);
        switchOffContr!.Play();
        Show(false);
    }

    void Move(float seatHeight, float socketHeight)
    {
        Glide.Stop(this);
        if (seat.Target is { } cushion) Glide.LocalPlace(this, cushion, new(cushion.Transform.LocalPosition.X, seatHeight), MoveTime);
        Glide.LocalPlace(this, Object, new(LocalPosition.X, socketHeight), MoveTime);
    }

    void Show(bool on)
    {
        loopContr!.Set(on);
        if (onButton.Target is { } lit) lit.Active = on;
        if (offButton.Target is { } unlit) unlit.Active = !on;
    }
}
