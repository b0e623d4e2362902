namespace Wrenfold.Custom.Airport;

/// <summary>A small door that slides, with all that is beside it, once its handle is turned. While it is open the handle stays so.</summary>
public sealed class WFCAirportAirplaneDoor : WFInteractive
{
    public WFCAirportAirplaneDoorHandle? handle;

    /// <summary>Places of its parent.</summary>
    public float openXPos, closedXPos;

    /// <summary>Behind it, and only there while it is open.</summary>
    public WFRoomNavigator? way;
    public bool isOpen;

    readonly WorkLock keepsHandle;
    TwoPlaces? door;
    StateGate? gate;

    public WFCAirportAirplaneDoor() => keepsHandle = new(this);

    protected override void Started()
    {
        gate = new StateGate(this, isOpen).WhenOpen(way.Live()?.Object.First<BoxCollider>());
        var leaf = Transform.Parent!;
        var y = leaf.LocalPosition.Y;
        door = new TwoPlaces(this, isOpen, 1, turned: Turned, reached: Reached).Slide(leaf, new(closedXPos, y), new Vector2(openXPos, y));
        if (isOpen) Turned(true);
    }

    protected override void OnPointerDown(object sender, Vector2 position) => door?.Toggle();

    void Turned(bool open)
    {
        isOpen = open;
        gate?.Set(open);
        if (open && !keepsHandle.Busy) keepsHandle.Take(handle.Live()?.Object.First<BoxCollider>());
    }

    void Reached(bool open)
    {
        if (!open) keepsHandle.Release();
    }
}
