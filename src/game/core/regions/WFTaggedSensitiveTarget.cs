/*
 * Lets in a dragged thing that carries tagName and lies in reach, and, if Created found a socket
 * above, clears away earlier occupants when that socket reports a new one and discardLast is set.
 */
namespace Wrenfold.Core;

/// <summary>Takes things with a tag, and can push out what already lies there.</summary>
public sealed class WFTaggedSensitiveTarget : WFSensitiveTargetBase
{
    public WFTagsDefinitions.SensitiveType tagName = new();
    public bool discardLast;
    WFSocket? parentSocket;

    protected override void Created()
    {
        base.Created();
        if (Object.FirstAbove<WFSocket>() is not { } above) return;
        parentSocket = above;
        Sockets.Hear(this, above, before: OnReceivedObject);
    }

    public override bool ValidateDraggable(WFDraggableObject draggable, Vector2 pointerPosition)
    {
        // A tag counts only if this target is of the same kind.
        var isCarried = IsComppatibleWith(SensitiveTarget.Hover) && draggable.ContainsHoverTag(tagName) != null
            || IsComppatibleWith(SensitiveTarget.Socket) && draggable.ContainsSocketTag(tagName) != null;
        return isCarried && IsDraggableInRadius(draggable, pointerPosition);
    }

    void OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        // The report comes from the socket, so go on only if its hover data names this target as
        // the active one.
        if (!discardLast || parentSocket.Live() is not { } socket || socket.GetHoverData(draggable)?.activeTarget != this) return;
        // Things that sit in another socket are left alone.
        foreach (var lying in DraggablesList)
            if (lying != draggable && (lying.CurrentSocketParent == socket || !lying.HaveASocketParent())) socket.Discard(lying);
    }
}
