namespace Wrenfold.Custom;

/// <summary>Draws a socket with its guests in another order than while it is empty.</summary>
public sealed class WFCMallSocketSortOrder : WFResponse
{
    public int defaultSortOrder, onReceiveSortOrder;

    protected override void OnBeforeReceivedObject(object sender, WFDraggableObject draggable)
    {
        base.OnBeforeReceivedObject(sender, draggable);
        SetReceivedSortingOrder();
    }

    protected override void OnRemovedObject(object sender, WFDraggableObject draggable)
    {
        base.OnRemovedObject(sender, draggable);
        SetDefaultSortingOrder();
    }

    protected override void OnDiscardObject(object sender, WFDraggableObject draggable)
    {
        base.OnDiscardObject(sender, draggable);
        SetDefaultSortingOrder();
    }

    /// <summary>With the first guest, who is counted already.</summary>
    public void SetReceivedSortingOrder()
    {
        if (GetObject<WFSocket>() is { Count: 1 } socket) Show(socket, onReceiveSortOrder);
    }

    /// <summary>When the last one has left.</summary>
    public void SetDefaultSortingOrder()
    {
        if (GetObject<WFSocket>() is { Count: 0 } socket) Show(socket, defaultSortOrder);
    }

    static void Show(WFSocket socket, int order)
    {
        socket.SortingOrder = order;
        WFCDebugLogDisplayer.OwnPrinter(order, socket);
    }
}
