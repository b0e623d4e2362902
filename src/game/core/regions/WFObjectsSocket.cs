/*
 * Hooks a check into the socket found at creation, which refuses things whose identifier is not in
 * IDList.
 */
namespace Wrenfold.Core;

/// <summary>Limits the socket beside it to certain things.</summary>
public sealed class WFObjectsSocket : WFBehaviour
{
    public List<WFIdentifierHolder> IDList = [];
    WFSocket? socket;

    protected override void Created()
    {
        if (Fill(out socket))
        {
            socket.draggableIgnoreInterogations += ShouldIgnore;
            AtEnd(() => socket.draggableIgnoreInterogations -= ShouldIgnore);
        }
    }

    bool ShouldIgnore(WFDraggableObject draggable, Vector2 position)
    {
        // True means refuse: a thing without an identifier is turned away, and an empty IDList
        // turns away everything.
        if (!WFUtilities.GetIdentifier(draggable, out var identity)) return true;
        foreach (var accepted in IDList)
            if (accepted.ID == identity.ID) return false;
        return true;
    }
}
