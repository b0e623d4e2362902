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
        foreach (var thing in socket.DraggablesList.ToArray()) HandleOnReceivedObject(this, thing);
        Sockets.Hear(this, socket, HandleOnReceivedObject, HandleOnRemovedObject);
    }

    void HandleOnReceivedObject(object sender, WFDraggableObject thing)
    {
        if (thing.Object.First<WFEStackable>() is not { } added || parentStackables.Contains(added)) return;
        // Right before one that stands on the board, and was never put here, it would hide that.
        if ((added.PileHere() ?? parentStackables.Find(one => one.ID == added.ID)) is { } lowest)
        {
            if (added.AddToStackParent(lowest, null) is not { } pile) return;
            pile.Parent_RefreshStack();
            socket!.RemoveOnBeforeRecieveObject(thing);
        }
        else
        {
            stackIDS.Add(added.ID);
            parentStackables.Add(added);
        }
    }

    void HandleOnRemovedObject(object sender, WFDraggableObject thing)
    {
        if (thing.Object.First<WFEStackable>() is { } lowest && parentStackables.Remove(lowest)) stackIDS.Remove(lowest.ID);
    }
}
