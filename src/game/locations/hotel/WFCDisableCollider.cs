namespace Wrenfold.Custom.Hotel;

/// <summary>A board that carries so many things and no more: then it lets the next one fall past it.</summary>
public sealed class WFCDisableCollider : WFBehaviour
{
    public int maxNum;

    readonly WorkLock full;

    public WFCDisableCollider() => full = new(this);

    protected override void Started()
    {
        if (!FillFromCildren<WFSocket>(out var socket)) return;
        Sockets.Hear(this, socket, Count, Count);
        SetPlacement(socket.Count < maxNum);
    }

    void Count(object sender, WFDraggableObject thing) => SetPlacement(((WFSocket)sender).Count < maxNum);

    void SetPlacement(bool enabled)
    {
        full.Release();
        if (!enabled && Object.FirstBelow<WFPlacementCollider>() is { } surface) full.Take([.. surface.Object.All<Collider>()]);
    }
}
