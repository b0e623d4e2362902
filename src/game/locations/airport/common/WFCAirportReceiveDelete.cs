namespace Wrenfold.Custom.Airport;

/// <summary>Takes out of play what the socket beside it receives. The wait can begin while that is still on its way.</summary>
public sealed class WFCAirportReceiveDelete : WFCAirportAfterReceiveDelete
{
    public bool beforeReceive;

    protected override void OnBeforeReceivedObject(object sender, WFDraggableObject draggable)
    {
        if (beforeReceive) TakeAway(draggable);
    }

    protected override void OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        if (!beforeReceive) TakeAway(draggable);
    }
}
