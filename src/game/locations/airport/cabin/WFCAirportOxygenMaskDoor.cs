namespace Wrenfold.Custom.Airport;

/// <summary>The panel in the ceiling. It slides aside, and a mask falls out. When that is back it shuts.</summary>
public sealed class WFCAirportOxygenMaskDoor : WFInteractive
{
    const float Time = 0.5f;

    /// <summary>Places of its parent: shut, and open.</summary>
    public float doorRightPos, doorLeftPos = -0.635f;
    public WFCAirportOxygenMask? maskStuff;

    TwoPlaces? panel;
    StateGate? gate;

    protected override void Started()
    {
        var (isOpen, y) = (maskStuff.Live() is { IsOut: true }, LocalPositionY);
        // The mask shuts it, and no finger.
        gate = new StateGate(this, isOpen).WhenShut(Object.First<Collider>());
        panel = new TwoPlaces(this, isOpen, Time, reached: Reached)
            .Slide(Transform, new(doorRightPos, y), new Vector2(doorLeftPos, y))
            .Scale(Transform, Vector2.One, new(0.5f, 1));
    }

    protected override void OnPointerDown(object sender, Vector2 position) => panel?.Open();

    public void CloseDoor() => panel?.Shut();

    internal void Finish() => panel?.Finish();

    void Reached(bool isOpen)
    {
        gate!.Set(isOpen);
        if (isOpen) maskStuff.Live()?.ReleaseMask();
    }
}
