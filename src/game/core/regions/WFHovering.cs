/*
 * Turns each stage of a drag over this region into an event that other code can listen to. Each
 * override lets ISensitive do its own work first and only then raises the event, so listeners run
 * after the base has dealt with the step. The sender is handed on as it came, whereas WFSocket
 * names itself as the sender.
 */
namespace Wrenfold.Core;

/// <summary>A region that tells who is held over it and never takes anything in, such as a mouth.</summary>
public class WFHovering : ISensitive
{
    public event DelegatePositionedDraggable? OnDraggableHoldHover;
    public WFTagsDefinitions.SensitiveType hoverTag = new();
    public event DelegatePositionedDraggable? OnDraggableDropOverRegion;
    public event DelegatePositionedDraggable? OnDragOverRegion;
    public event DelegatePositionedDraggable? OnDraggableEnterRegion;
    public event DelegatePositionedDraggable? OnDraggableLeaveRegion;

    public override void EnterRegion(object sender, WFDraggableObject draggable, Vector2 position)
    {
        base.EnterRegion(sender, draggable, position);
        OnDraggableEnterRegion?.Invoke(sender, draggable, position);
    }

    public override void HoldOverRegion(object sender, WFDraggableObject draggable, Vector2 position)
    {
        base.HoldOverRegion(sender, draggable, position);
        OnDraggableHoldHover?.Invoke(sender, draggable, position);
    }

    public override void DragOverRegion(object sender, WFDraggableObject draggable, Vector2 position)
    {
        base.DragOverRegion(sender, draggable, position);
        OnDragOverRegion?.Invoke(sender, draggable, position);
    }

    public override void DropOverRegion(object sender, WFDraggableObject draggable, Vector2 position)
    {
        base.DropOverRegion(sender, draggable, position);
        OnDraggableDropOverRegion?.Invoke(sender, draggable, position);
    }

    public override void LeaveRegion(object sender, WFDraggableObject draggable, Vector2 position)
    {
        base.LeaveRegion(sender, draggable, position);
        OnDraggableLeaveRegion?.Invoke(sender, draggable, position);
    }

    /// <summary>
    /// A thing counts here when it yields a hover tag for hoverTag. WFSocket asks for a socket tag
    /// instead, so a thing can match one kind of region and not the other.
    /// </summary>
    protected override bool IsCarriedBy(WFDraggableObject draggable) => draggable.ContainsHoverTag(hoverTag) != null;
}
