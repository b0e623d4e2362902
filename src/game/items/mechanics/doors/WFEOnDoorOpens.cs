namespace Wrenfold.Extensions;

/// <summary>
/// A region behind a door: nothing gets into it while the door is closed. What is put before a slot that takes it opens the
/// door, unless that is locked.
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
        watched.onOpening += LetIn;
        watched.onClosing += KeepOut;
        AtEnd(() =>
        {
            watched.onOpening -= LetIn;
            watched.onClosing -= KeepOut;
        });
        if (Fill(out slot))
        {
            Sockets.Hear(this, slot, OpenFor);
            SocketFilter.Refuse(this, slot, _ => watched.Live() is { open: false, isControlled: true });
        }
        SetRegion(watched.open);
    }

    void OpenFor(object sender, WFDraggableObject thing)
    {
        if (currDoor.Live() is { open: false } closed) closed.NextState();
    }

    void LetIn(object sender) => SetRegion(true);

    void KeepOut(object sender) => SetRegion(false);

    void SetRegion(bool isOpen)
    {
        if (Fill<BoxCollider>(out var region)) region.Enabled = isOpen || slot.Live() != null;
    }
}
