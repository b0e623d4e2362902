namespace Wrenfold.Custom;

/// <summary>Notes on a thing which of its events its maker wants to try. Nothing reads them in play.</summary>
public sealed class WFCTestEvent : WFBehaviour
{
    public bool pointerup, pointerdown, pointerhold, socketenter, socketexit, socketrecieve, socketremove;

    WFDraggableObject? draggable;
    WFSocket? slot;

    public WFDraggableObject? wfo => draggable.Live() ?? (draggable = Object.First<WFDraggableObject>());
    public WFSocket? socket => slot.Live() ?? (slot = Object.First<WFSocket>());
}
