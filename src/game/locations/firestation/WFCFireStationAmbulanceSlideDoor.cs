namespace Wrenfold.Custom.FireStation;

/// <summary>The sliding door of an ambulance. Nobody gets in while it is shut.</summary>
public sealed class WFCFireStationAmbulanceSlideDoor : WFInteractive
{
    const float Time = 0.5f;

    public Transform? ambulanceDoor;
    public float distance = 1;

    /// <summary>It has slid to the left: open.</summary>
    public bool isLeft;

    /// <summary>The place behind it.</summary>
    public WFSocket? ambulanceSocket;

    /// <summary>It opens, and it shuts.</summary>
    public SoundClip? sound, sound2;

    TwoPlaces? door;

    protected override void Started()
    {
        var (opening, shutting) = (new OwnedSound(this, sound), new OwnedSound(this, sound2));
        var seat = new StateGate(this, isLeft).WhenOpen(ambulanceSocket.Live()?.Collider);
        door = new TwoPlaces(this, isLeft, Time, Ease.InOutSine, turned: open =>
        {
            isLeft = open;
            seat.Set(open);
            (open ? opening : shutting).Play();
        }).SlideBy(ambulanceDoor, new(-distance, 0));
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (door is { IsMoving: false }) door.Toggle();
    }

    /// <summary>Before the ambulance drives.</summary>
    public void Close() => door?.Shut();
}
