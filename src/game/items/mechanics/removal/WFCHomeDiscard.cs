namespace Wrenfold.Custom;

/// <summary>Whoever comes into the socket beside it lets go of what is in some of their own places, and takes nothing there until they leave.</summary>
public sealed class WFCHomeDiscard : WFResponse
{
    /// <summary>The kinds of places, such as hands.</summary>
    public List<WFTagsDefinitions.SensitiveType> sockets = [];

    readonly Dictionary<WFDraggableObject, ClosedSlots> closed = [];

    protected override void Started()
    {
        if (GetObject<WFSocket>() is not { } socket) return;
        foreach (var held in socket.DraggablesList) OnReceivedObject(socket, held);
    }

    protected override void Removed()
    {
        base.Removed();
        foreach (var slots in closed.Values) slots.Open();
    }

    protected override void OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        if (closed.ContainsKey(draggable)) return;
        var slots = closed[draggable] = new();
        foreach (var place in draggable.Object.AllBelow<WFSocket>())
            if (sockets.Contains(place.socketTag)) slots.Close(place);
    }

    protected override void OnRemovedObject(object sender, WFDraggableObject draggable)
    {
        if (closed.Remove(draggable, out var slots)) slots.Open();
    }
}
