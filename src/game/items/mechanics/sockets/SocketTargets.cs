namespace Wrenfold.Extensions;

/// <summary>Takes any thing that comes near, up to a number of them.</summary>
public sealed class WFEMultipleSocketTarget : WFSensitiveTargetBase
{
    public int maxAcceptedItems = 1;

    public override bool ValidateDraggable(WFDraggableObject draggable, Vector2 pointerPosition) =>
        NumOfChilds < maxAcceptedItems && IsDraggableInRadius(draggable, pointerPosition);
}

/// <summary>Takes one certain thing, wherever over the socket it is let go.</summary>
public sealed class WFEMultipleSocketPositionWithID : WFSensitiveTargetBase
{
    public WFIdentifierHolder ID = new();

    public override bool ValidateDraggable(WFDraggableObject draggable, Vector2 pointerPosition) =>
        WFUtilities.GetIdentifier(draggable)?.ID == ID.ObjectID;
}

/// <summary>Takes certain things that come near, up to a number of them.</summary>
public sealed class WFESimpleSensitiveTargetLists : WFSensitiveTargetBase
{
    public int maxAcceptedItems = 1;
    public List<WFIdentifierHolder> IDList = [];

    public override bool ValidateDraggable(WFDraggableObject draggable, Vector2 pointerPosition) =>
        NumOfChilds < maxAcceptedItems && WFUtilities.GetIdentifier(draggable) is { } identity && IsListed(identity.ID) && IsDraggableInRadius(draggable, pointerPosition);

    bool IsListed(int id)
    {
        foreach (var known in IDList)
            if (known.ObjectID == id) return true;
        return false;
    }
}
