namespace Wrenfold.Custom;

/// <summary>A door that does not open while something too large for it stands in its way. Nothing piles up there.</summary>
public sealed class WFCHomeDoorCheck : WFBehaviour
{
    /// <summary>The place before the door.</summary>
    public WFSocket? socket;

    /// <summary>How wide and high a thing may be.</summary>
    public Vector2 limit;

    readonly WorkLock shut;

    public WFCHomeDoorCheck() => shut = new(this);

    protected override void Started()
    {
        if (socket.Live() is not { } place) return;
        Sockets.Hear(this, place, ReceivedObject, RemovedObject);
        SetDoor();
    }

    void ReceivedObject(object sender, WFDraggableObject draggable)
    {
        SetStackable(draggable, false);
        SetDoor();
    }

    void RemovedObject(object sender, WFDraggableObject draggable)
    {
        SetStackable(draggable, true);
        SetDoor();
    }

    bool IsLarger(WFDraggableObject draggable) =>
        WFUtilities.CalculateBoundsFromRenderers(draggable.Object) is var size && (size.width > limit.X || size.height > limit.Y);

    void SetDoor()
    {
        shut.Release();
        if (!socket!.DraggablesList.Exists(IsLarger)) return;
        shut.Take(Object.First<BoxCollider>());
        foreach (var part in Transform.Children) shut.Take(part.Object.First<BoxCollider>());
    }

    static void SetStackable(WFDraggableObject draggable, bool on)
    {
        if (draggable.Object.First<WFEStackable>() is { } stackable) stackable.Enabled = on;
    }
}
