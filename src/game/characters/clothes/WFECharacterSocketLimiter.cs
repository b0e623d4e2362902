namespace Wrenfold.Extensions;

/// <summary>A costume that closes some slots of its wearer.</summary>
public sealed class WFECharacterSocketLimiter : WFBehaviour
{
    /// <summary>Where it has to be worn for that.</summary>
    public List<WFTagsDefinitions.SensitiveType> placementSockets = [];
    public List<WFTagsDefinitions.SensitiveType> disableSockets = [];
    WFDraggableObject? _draggable;

    protected override void Started()
    {
        if (!Fill(out _draggable)) return;
        _draggable.OnOverSocketRecieve += Draggable_OnOverSocketRecieve;
        _draggable.OnRemovedFromSocket += Draggable_OnRemovedFromSocket;
        // What is worn from the start was put on before anybody listened.
        if (_draggable.CurrentSocketParent is { } socket) Draggable_OnOverSocketRecieve(this, socket);
    }

    protected override void Removed()
    {
        if (_draggable.Live() is not { } thing) return;
        thing.OnOverSocketRecieve -= Draggable_OnOverSocketRecieve;
        thing.OnRemovedFromSocket -= Draggable_OnRemovedFromSocket;
    }

    void Draggable_OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (placementSockets.Contains(socket.socketTag)) ToggleSockets(socket, false);
    }

    void Draggable_OnRemovedFromSocket(object sender, WFSocket socket)
    {
        if (placementSockets.Contains(socket.socketTag)) ToggleSockets(socket, true);
    }

    public void ToggleSockets(WFSocket socket, bool enable)
    {
        if (Wearer.Of(socket).Object is not { } wearer) return;
        foreach (var slot in wearer.AllBelow<WFSocket>(inactiveToo: true))
        {
            if (!disableSockets.Contains(slot.socketTag)) continue;
            if (!enable) slot.DiscardAll();
            slot.Active = enable;
        }
    }
}
