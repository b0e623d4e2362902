/*
 * Accepts a thing only if its identifier equals ID and it passes the base's radius test; without
 * an identifier it is refused.
 */
namespace Wrenfold.Core;

/// <summary>Takes one certain thing.</summary>
public sealed class WFSimpleSensitiveTarget : WFSensitiveTargetBase
{
    public WFIdentifierHolder ID = new();

    public override bool ValidateDraggable(WFDraggableObject draggable, Vector2 pointerPosition) =>
        WFUtilities.GetIdentifier(draggable) is { } identity && identity.ID == ID.ID && IsDraggableInRadius(draggable, pointerPosition);
}
