namespace Wrenfold.Core;

/// <summary>Looks for hover regions at a point of the thing itself, such as the tip of a spoon. The regions hear nothing of it.</summary>
public sealed class WFHoverDetect : WFInteractive
{
    public Transform? targetPoint;
    public float castRadius;
    WFHovering? currentHovering;
    float hoverTime;

    // These carry the region found here, which may be none, and so replace the hooks of the same names.
    public new event DelegateHovering? OnOverHoverEnter;
    public new event DelegateHovering? OnOverHoverExit;
    public new event DelegateHovering? OnOverHoverHold;
    public new event DelegateHovering? OnOverHoverDrag;

    public float HoverTime => hoverTime;

    public void CallOnOverHoverHold(WFHovering hover) => OnOverHoverHold?.Invoke(this, hover);

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        if (GetObject<WFDraggableObject>() is not { } draggable || targetPoint.Live() is not { } point) return;
        var place = point.Position.Flat();
        var pick = ISensitive.GetSensitive(draggable, place, draggable.Physics.GetSensitivesUnderMe(place, true, castRadius));
        if (pick != null && IsHidden(pick, draggable.Physics.IsOverIInput(position))) pick = null;

        var found = pick as WFHovering;
        if (found != currentHovering)
        {
            hoverTime = 0;
            OnOverHoverExit?.Invoke(this, currentHovering.Live()!);
            currentHovering = found;
            if (pick != null) OnOverHoverEnter?.Invoke(this, found!);
            return;
        }
        if (found == null) return;
        hoverTime += Clock.FrameTime;
        CallOnOverHoverHold(found);
    }

    protected override void OnPointerDrag(object sender, Vector2 position)
    {
        if (currentHovering.Live() is { } hovering) OnOverHoverDrag?.Invoke(this, hovering);
    }

    /// <summary>Something in front hides the region, unless they belong together or it sits in a socket.</summary>
    static bool IsHidden(ISensitive pick, IInput? input)
    {
        if (input is not IRequireOrderAndLayerUpdate before || !WFUtilities.IsAInFront(before.SortingGroup, pick.SortingGroup)) return false;
        if (WFUtilities.IsChildOf(before.Object, pick.Object)) return false;
        if (before is WFDraggableObject held && held.HaveASocketParent()) return false;
        return pick.Object.Parent is not { } parent || before.Object == parent || !WFUtilities.IsChildOf(before.Object, parent);
    }
}
