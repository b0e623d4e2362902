namespace Wrenfold.Custom.Airport;

/// <summary>The panel in the ceiling. It slides aside, and a mask falls out. When that is back it shuts.</summary>
public sealed class WFCAirportOxygenMaskDoor : WFInteractive
{
    const float Time = 0.5f;

    /// <summary>Places of its parent: shut, and open.</summary>
    public float doorRightPos, doorLeftPos = -0.635f;
    public WFCAirportOxygenMask? maskStuff;

    readonly Hold open = new();
    TwoPlaces? panel;

    protected override void Started()
    {
        var y = LocalPositionY;
        panel = new TwoPlaces(this, maskStuff.Live() is { IsOut: true }, Time, reached: Reached)
            .Slide(Transform, new(doorRightPos, y), new Vector2(doorLeftPos, y))
            .Scale(Transform, Vector2.One, new(0.5f, 1));
        AtEnd(open.Release);
        if (panel.IsOpen) Lock();
    }

    protected override void OnPointerDown(object sender, Vector2 position) => panel?.Open();

    public void CloseDoor() => panel?.Shut();

    internal void Finish() => panel?.Finish();

    void Reached(bool isOpen)
    {
        open.Release();
        if (!isOpen) return;
        Lock();
        maskStuff.Live()?.ReleaseMask();
    }

    /// <summary>The mask shuts it, and no finger.</summary>
    void Lock()
    {
        if (Object.First<Collider>() is { } touched) open.Take(touched);
    }
}
