namespace Wrenfold.Extensions;

/// <summary>Takes one certain thing, wherever over the socket it is let go.</summary>
public sealed class WFEMultipleSocketPositionWithID : WFSensitiveTargetBase
{
    public WFIdentifierHolder ID = new();

    public override bool ValidateDraggable(WFDraggableObject draggable, Vector2 pointerPosition) =>
        WFUtilities.GetIdentifier(draggable)?.ID == ID.ObjectID;
}
