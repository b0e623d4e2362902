namespace Wrenfold.Custom.Airport;

/// <summary>A small door that slides, with all that is beside it, once its handle is turned. While it is open the handle stays so.</summary>
public sealed class WFCAirportAirplaneDoor : WFInteractive
{
    public WFCAirportAirplaneDoorHandle? handle;

    /// <summary>Places of its parent.</summary>
    public float openXPos, closedXPos;
    public bool isOpen;

    readonly WorkLock keepsHandle;
    TwoPlaces? door;

    public WFCAirportAirplaneDoor() => keepsHandle = new(this);

    protected override void Started()
    {
        var leaf = Transform.Parent!;
        var y = leaf.LocalPosition.Y;
        door = new TwoPlaces(this, isOpen, 1, turned: Turned, reached: Reached).Slide(leaf, new(closedXPos, y), new Vector2(openXPos, y));
        if (isOpen) Turned(true);
    }

    protected override void OnPointerDown(object sender, Vector2 position) => door?.Toggle();

    void Turned(bool open)
    {
        isOpen = open;
        if (open && !keepsHandle.Busy) keepsHandle.Take(handle.Live()?.Object.First<BoxCollider>());
    }

    void Reached(bool open)
    {
        if (!open) keepsHandle.Release();
    }
}
