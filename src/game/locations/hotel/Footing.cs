namespace Wrenfold.Custom.Hotel;

/// <summary>How a thing stands on a line, whatever its own middle is.</summary>
static class Footing
{
    /// <summary>How high its place is above its lowest point.</summary>
    public static float Of(WFDraggableObject thing)
    {
        var lowest = thing.Physics.SupportCollider?.Bounds.Bottom ?? thing.WorldPositionY;
        // What lies on its side reaches further down than its foot.
        if (thing.LocalRotation != 0 && thing.Physics.DraggableCollider is { } touched) lowest = MathF.Min(lowest, touched.Bounds.Bottom);
        return thing.WorldPositionY - lowest;
    }
}
