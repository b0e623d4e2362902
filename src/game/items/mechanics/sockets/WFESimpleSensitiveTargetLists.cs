namespace Wrenfold.Extensions;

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
