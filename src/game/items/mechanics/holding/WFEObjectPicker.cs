namespace Wrenfold.Extensions;

/// <summary>A tool that picks up what it is held over, one thing at a time. Whatever can be taken has a region with one of its hover tags.</summary>
public sealed class WFEObjectPicker : WFDraggableObject
{
    WFSocket? _socket;

    protected override void Started()
    {
        base.Started();
        _socket = Object.FirstOwn<WFSocket>();
        OnOverHoverEnter += PickUp;
    }

    protected override void Removed()
    {
        OnOverHoverEnter -= PickUp;
        _socket = null;
        base.Removed();
    }

    void PickUp(object sender, WFHovering hover)
    {
        if (ContainsHoverTag(hover.hoverTag) == null || _socket.Live() is not { Count: 0 } jaws || hover.Object.Parent?.Parent is not { } thing) return;
        if (thing.First<WFDraggableObject>() is not { } taken)
        {
            WFCDebugLogDisplayer.OwnPrinterError($"[WFEObjectPicker] {thing.Name} needs a 2D rigid body to be picked up.", this);
            return;
        }
        // Out of the hand, or the finger, that has it.
        taken.CurrentSocketParent?.Remove(taken);
        WFCameraManager.Instance?.DropDraggable(taken);
        jaws.Receive(taken, new(jaws.socketTag, Vector2.Zero, 0, false), true, null, disableAnimation: true);
    }
}
