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

    OwnedSound? loopContr, switchOffContr;

    protected override void Started()
    {
        (loopContr, switchOffContr) = (new(this, onLoop, loop: true, volume: Volume), new(this, switchOffSound));
        var switchOnContr = new OwnedSound(this, switchOnSound);
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
        Show(false);
        // Nobody hears a switch that was pressed yesterday.
        var isMorning = true;
        WhileHeld.In(this, Object.First<WFSocket>(), guest =>
        {
            Begin(guest);
            if (!isMorning) switchOnContr.Play();
        }, _ => End(), static thing => thing.Object.First<WFECharacterController>() != null);
        isMorning = false;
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
        if (seat.Target is { } cushion) Glide.LocalPlace(this, cushion, new(cushion.Transform.LocalPosition.X, seatHeight), MoveTime, Ease.Linear);
        Glide.LocalPlace(this, Object, new(LocalPosition.X, socketHeight), MoveTime, Ease.Linear);
    }

    void Show(bool on)
    {
        loopContr!.Set(on);
        OneShown.Either(on, onButton.Target, offButton.Target);
    }
}
