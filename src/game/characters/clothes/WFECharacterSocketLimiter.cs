namespace Wrenfold.Extensions;

/// <summary>A costume that closes some slots of its wearer.</summary>
public sealed class WFECharacterSocketLimiter : WFBehaviour
{
    /// <summary>Where it has to be worn for that.</summary>
    public List<WFTagsDefinitions.SensitiveType> placementSockets = [];
    public List<WFTagsDefinitions.SensitiveType> disableSockets = [];
    WFDraggableObject? _draggable;
    WFECharacterController.CharacterSocketData? closed;

    protected override void Started()
    {
        if (!Fill(out _draggable)) return;
        Things.Hear(this, _draggable, come: Draggable_OnOverSocketRecieve, leave: Draggable_OnRemovedFromSocket);
        // What is worn from the start was put on before anybody listened.
        if (_draggable.CurrentSocketParent is { } socket) Draggable_OnOverSocketRecieve(this, socket);
    }

    /// <summary>Gone while it was worn, it tells nobody.</summary>
    protected override void Removed() => Toggle(true);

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
        if (!enable) closed = Wearer.Of(socket).Slots;
        Toggle(enable);
    }

    void Toggle(bool enable)
    {
        foreach (var slot in closed?.Slots ?? [])
        {
            if (!disableSockets.Contains(slot.socketTag)) continue;
            if (!enable) slot.DiscardAll();
            closed!.Show(this, slot, enable);
        }
        if (enable) closed = null;
    }
}
