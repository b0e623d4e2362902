namespace Wrenfold.Extensions;

/// <summary>Takes any thing that comes near, up to a number of them.</summary>
public sealed class WFEMultipleSocketTarget : WFSensitiveTargetBase
{
    public int maxAcceptedItems = 1;

    public override bool ValidateDraggable(WFDraggableObject draggable, Vector2 pointerPosition) =>
        NumOfChilds < maxAcceptedItems && IsDraggableInRadius(draggable, pointerPosition);
}
