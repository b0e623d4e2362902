namespace Wrenfold.Extensions;

/// <summary>
/// A region behind a door: nothing gets into it while the door is closed, or another one that opens with it. What is put before
/// a slot that takes it opens the door, unless that is locked.
/// </summary>
public sealed class WFEOnDoorOpens : WFBehaviour
{
    public RComponent door = new();
    [Unsaved] public WFEDoor? currDoor;

    WFSocket? slot;

    protected override void Started() => Run(Listen());

    Steps Listen()
    {
        // What stands there comes to rest first.
        do yield return Wait.Frame;
        while (!door.IsAssigned());
        if (!door.GetTarget(out currDoor)) yield break;
        var watched = currDoor!;
        Hear(watched);
        if (watched.openWhenThis.Live() is { } pane) Hear(pane);
        if (Fill(out slot))
        {
            Sockets.Hear(this, slot, OpenFor);
            SocketFilter.Refuse(this, slot, _ => watched.Live() is { open: false, isControlled: true });
        }
        SetRegion(this);
    }

    void Hear(WFEDoor one)
    {
        one.onOpening += SetRegion;
        one.onClosing += SetRegion;
        AtEnd(() =>
        {
            one.onOpening -= SetRegion;
            one.onClosing -= SetRegion;
        });
    }

    void OpenFor(object sender, WFDraggableObject thing)
    {
        if (currDoor.Live() is { open: false } closed) closed.NextState();
    }

    void SetRegion(object sender)
    {
        var isOpen = currDoor.Live() is { open: true } watched && watched.openWhenThis.Live()?.open != false;
        if (Fill<BoxCollider>(out var region)) region.Enabled = isOpen || slot.Live() != null;
    }
}
