/*
 * Turns the handle between its two places at a press, and holds the door's collider through
 * keepsDoor until the turn to open is done. The door in turn takes the handle's collider while it
 * is open, so neither moves out of order.
 */
namespace Wrenfold.Custom.Airport;

/// <summary>The handle of a small door, which opens for nobody before this is turned.</summary>
public sealed class WFCAirportAirplaneDoorHandle : WFInteractive
{
    const float Loose = 0.98f;

    public WFCAirportAirplaneDoor? door;

    /// <summary>Shown while the handle is turned.</summary>
    public Transform? exitSign;

    /// <summary>In full turns.</summary>
    public float rotateByNormalized = 1;
    public bool isOpen;

    readonly WorkLock keepsDoor;
    TwoPlaces? turn;

    public WFCAirportAirplaneDoorHandle() => keepsDoor = new(this);

    protected override void Started()
    {
        turn = new TwoPlaces(this, isOpen, 1, turned: open => isOpen = open, reached: Unlock)
            .Turn(Transform, 0, rotateByNormalized * 360)
            .Scale(Transform.Parent, Vector2.One, new(Loose));
        Unlock(isOpen);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        turn?.Toggle();
        if (!isOpen) Unlock(false);
    }

    void Unlock(bool open)
    {
        // Closing can ask for the lock twice, at the press and at the end of the turn; Busy keeps
        // it from being taken again.
        if (open) keepsDoor.Release();
        else if (!keepsDoor.Busy) keepsDoor.Take(door.Live()?.Object.First<BoxCollider>());
        if (exitSign.Live() is { } sign) sign.Object.Active = open;
    }
}
