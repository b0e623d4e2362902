namespace Wrenfold.Custom;

/// <summary>A tap empties a place.</summary>
public sealed class WFCHomeClickTrash : TapReaction
{
    public WFSocket? socket;

    protected override void Started()
    {
        if (socket.Live() is { } place) SocketFilter.Refuse(this, place, static thing => thing.Object.FirstBelow<Creature>() != null);
    }

    protected override void Tapped(Vector2 position)
    {
        if (socket.Live() is not { } place) return;
        foreach (var thing in place.Object.AllBelow<WFDraggableObject>(inactiveToo: true))
            if (thing.Live() != null) thing.DestroyMe();
    }
}
