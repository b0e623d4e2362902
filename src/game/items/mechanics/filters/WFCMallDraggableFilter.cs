namespace Wrenfold.Custom;

/// <summary>Lets a socket take only what lay below a certain object in the beginning.</summary>
public sealed class WFCMallDraggableFilter : WFBehaviour
{
    public WFSocket? socket;
    public Transform? objectsParent;

    /// <summary>The identities of those things. They count also when the things lie elsewhere the next day.</summary>
    public List<int> id = [];

    protected override void Started()
    {
        if (objectsParent.Live() is not { } parent) return;
        foreach (var draggable in parent.Object.AllBelow<WFDraggableObject>())
            if (WFUtilities.GetIdentifier(draggable) is { } identifier && !id.Contains(identifier.ID)) id.Add(identifier.ID);
        if (socket.Live() is { } watched) SocketFilter.Refuse(this, watched, IgnoreThis);
    }

    bool IgnoreThis(WFDraggableObject draggable) => WFUtilities.GetIdentifier(draggable) is not { } identifier || !id.Contains(identifier.ID);
}
