namespace Wrenfold.Custom.Grandparents;

/// <summary>Things of one kind that are put here pile up on the first of them.</summary>
public sealed class WFCGrandparentsStackInSocket : WFBehaviour
{
    [Unsaved] public WFSocket? socket;
    [Unsaved] public List<string> stackIDS = [];

    /// <summary>The lowest of each pile.</summary>
    [Unsaved] public List<WFEStackable> parentStackables = [];

    protected override void Started()
    {
        if (!Fill(out socket)) return;
        // Piles of yesterday stay apart.
        foreach (var thing in socket.DraggablesList)
            if (thing.Object.First<WFEStackable>() is { } known && !stackIDS.Contains(known.ID)) Begin(known);
        Sockets.Hear(this, socket, HandleOnReceivedObject, HandleOnRemovedObject);
    }

    void HandleOnReceivedObject(object sender, WFDraggableObject thing)
    {
        if (thing.Object.First<WFEStackable>() is not { } added || parentStackables.Contains(added)) return;
        // Right before one that stands on the board, and was never put here, it would hide that.
        var (here, first) = (added.PileHere(), parentStackables.Find(one => one.ID == added.ID));
        if (here == null && first == null)
        {
            Begin(added);
            return;
        }
        // A pile stays where it is put.
        if (here == null && added.stack.Count > 0 || added.AddToStackParent(here ?? first, null) is not { } pile) return;
        pile.Parent_RefreshStack();
        socket!.RemoveOnBeforeRecieveObject(thing);
    }

    void Begin(WFEStackable lowest)
    {
        stackIDS.Add(lowest.ID);
        parentStackables.Add(lowest);
    }

    void HandleOnRemovedObject(object sender, WFDraggableObject thing)
    {
        if (thing.Object.First<WFEStackable>() is { } lowest && parentStackables.Remove(lowest)) stackIDS.Remove(lowest.ID);
    }
}
