namespace Wrenfold.Extensions;

/// <summary>
/// A region behind a door: nothing gets into it while the door is closed, or another one that opens with it. What is put before
/// a slot that takes it opens the door, unless that is locked. No finger gets what lies there either, however far it reaches
/// beyond the door.
/// </summary>
public sealed class WFEOnDoorOpens : WFBehaviour
{
    public RComponent door = new();
    [Unsaved] public WFEDoor? currDoor;

    WFSocket? slot;

    bool IsShut => currDoor.Live() is { } watched && (!watched.open || watched.openWhenThis.Live()?.open == false);

    internal static bool ShutsIn(WFDraggableObject thing) => thing.Object.FirstAbove<WFEOnDoorOpens>() is { IsShut: true };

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
        if (Fill<BoxCollider>(out var region)) region.Enabled = !IsShut || slot.Live() != null;
    }
}
