namespace Wrenfold.Custom.FireStation;

/// <summary>A cupboard with three pairs of leaves, which slide apart and together at a tap.</summary>
public sealed class WFCFireStationSlideDoorGarage : WFInteractive
{
    public Transform? leftDoor, rightDoor, leftDoor2, rightDoor2, leftDoor3, rightDoor3;
    public SoundClip? sound;
    public bool doorisopened;

    /// <summary>Seconds for the way of a leaf, and its length.</summary>
    public float delay = 1, distance = 1;

    /// <summary>Within reach only while it is open.</summary>
    public WFSocket[] places = [];

    TwoPlaces? doors;
    OwnedSound? ac;

    protected override void Started()
    {
        ac = new(this, sound);
        var inside = new StateGate(this, doorisopened).WhenOpen([.. places]);
        doors = new(this, doorisopened, delay, turned: isOpen => inside.Set(doorisopened = isOpen));
        foreach (var leaf in (Transform?[])[leftDoor, leftDoor2, leftDoor3]) doors.SlideBy(leaf, new(-distance, 0));
        foreach (var leaf in (Transform?[])[rightDoor, rightDoor2, rightDoor3]) doors.SlideBy(leaf, new(distance, 0));
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        ac!.Play();
        if (!doors!.IsMoving) doors.Toggle();
    }
}
