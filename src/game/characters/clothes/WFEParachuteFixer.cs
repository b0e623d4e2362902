namespace Wrenfold.Extensions;

/// <summary>Shows the right one of a parachute's pictures: folded, on a back, open in the air or open on the ground.</summary>
public sealed class WFEParachuteFixer : WFBehaviour
{
    public RComponent? dragCollider;
    public RObject? offCharState, onCharState, groundOpenState, openState;
    WFDraggableObject? draggable;
    WFSocket? accessorySocket;
    WFECharacterController? landed;

    protected override void SwitchedOn()
    {
        if (Fill(out draggable))
        {
            draggable.OnOverSocketRecieve += HandleSocketReceive;
            draggable.OnRemovedFromSocket += HandleSocketRemove;
        }
        Run(YFixParachute());
    }

    protected override void SwitchedOff()
    {
        LeaveLanded();
        if (draggable.Live() is not { } thing) return;
        thing.OnOverSocketRecieve -= HandleSocketReceive;
        thing.OnRemovedFromSocket -= HandleSocketRemove;
    }

    public Steps YFixParachute()
    {
        while (groundOpenState?.Target == null || openState?.Target == null || onCharState?.Target == null || offCharState?.Target == null) yield return Wait.Frame;
        if (Transform.Children is not [{ Children: [var first, ..] }, ..] || first.Object != offCharState.Target)
        {
            WFCDebugLogDisplayer.OwnPrinter("DESTROYED", this);
            Object.RemoveNow();
            yield break;
        }
        // A load puts it on a back, or into a hand, without a word.
        var isWorn = Object.FirstAbove<WFSocket>() is { } place && IsBack(place);
        accessorySocket = isWorn ? Object.FirstAbove<WFSocket>() : null;
        if (Object.FirstAbove<WFECharacterController>() is { } holder) WFCDebugLogDisplayer.OwnPrinter(holder.Name, this);
        Show(off: !isWorn, on: isWorn);
        // No canopy is open any more.
        if (Fill<SortGroup>(out var own)) own.Enabled = true;
    }

    static bool IsBack(WFSocket socket) => socket.socketTag.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharAccessory);

    void HandleSocketReceive(object sender, WFSocket socket)
    {
        if (!IsBack(socket)) return;
        accessorySocket = socket;
        Show(on: true);
    }

    void HandleSocketRemove(object sender, WFSocket socket)
    {
        if (!IsBack(socket)) return;
        LeaveLanded();
        Show(off: true);
        SortAsOne(true);
        accessorySocket = null;
    }

    /// <summary>Its canopy is larger than its wearer, so each picture then finds its own place in the order.</summary>
    public void OpenParachute()
    {
        SortAsOne(false);
        Show(on: true, open: true);
    }

    /// <summary>It lies around the feet until somebody picks its wearer up.</summary>
    public void LetDownParachute()
    {
        Show(on: true, ground: true);
        LeaveLanded();
        if ((landed = Object.FirstAbove<WFECharacterController>()) is { } wearer) wearer.OnPointerDownEvent += Pack;
    }

    void Pack(object sender)
    {
        LeaveLanded();
        Show(on: true);
    }

    void LeaveLanded()
    {
        if (landed.Live() is { } wearer) wearer.OnPointerDownEvent -= Pack;
        landed = null;
    }

    void Show(bool off = false, bool on = false, bool open = false, bool ground = false)
    {
        offCharState!.Target!.Active = off;
        onCharState!.Target!.Active = on;
        openState!.Target!.Active = open;
        groundOpenState!.Target!.Active = ground;
        if (dragCollider?.GetTarget<Collider>() is { } touched) touched.Enabled = true;
    }

    void SortAsOne(bool grouped)
    {
        if (Fill<SortGroup>(out var own)) own.Enabled = grouped;
        if (accessorySocket.Live()?.Object.First<SortGroup>() is { } slot) slot.Enabled = grouped;
    }
}
