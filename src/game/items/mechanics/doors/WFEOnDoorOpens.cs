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
    SocketFilter? whileLocked;

    protected override void Started() => Run(Listen());

    Steps Listen()
    {
        // What stands there comes to rest first.
        do yield return Wait.Frame;
        while (!door.IsAssigned());
        if (!door.GetTarget(out currDoor)) yield break;
        currDoor!.onOpening += LetIn;
        currDoor.onClosing += KeepOut;
        if (Fill(out slot))
        {
            slot.OnReceivedObject += OpenFor;
            whileLocked = SocketFilter.Refuse(this, slot, _ => currDoor.Live() is { open: false, isControlled: true });
        }
        SetRegion(currDoor.open);
    }

    protected override void Removed()
    {
        whileLocked?.Withdraw();
        if (slot.Live() is { } place) place.OnReceivedObject -= OpenFor;
        if (currDoor.Live() is not { } watched) return;
        watched.onOpening -= LetIn;
        watched.onClosing -= KeepOut;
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
