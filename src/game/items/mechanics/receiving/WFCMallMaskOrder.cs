namespace Wrenfold.Custom;

/// <summary>The front of a slot: it lies over the back of whatever is put in, and goes along with its movements.</summary>
public sealed class WFCMallMaskOrder : WFBehaviour
{
    const int Highest = 32000;

    public WFSocket? socket;
    public SpriteDisplay? mask;

    /// <summary>Where the front is while the slot is empty.</summary>
    public Transform? maskDefaultParent;

    protected override void Started()
    {
        if (socket.Live() is not { } slot) return;
        Sockets.Hear(this, slot, HandleReceived, HandleRemoved);
        // Things are saved without it: some of them travel on.
        SaveCare.Of(this).Settle(TakeOff).Resume(PutOn).Refresh(_ => PutOn());
    }

    void HandleReceived(object sender, WFDraggableObject draggable) => PutOn(draggable);

    void HandleRemoved(object sender, WFDraggableObject draggable) => TakeOff();

    void PutOn()
    {
        if (socket.Live()?.FirstChild.Live() is { } held) PutOn(held);
    }

    void PutOn(WFDraggableObject draggable)
    {
        if (mask.Live() is not { } front || draggable.Sprites.Live() is not { } sprites || front.Transform.IsWithin(sprites.Transform)) return;
        var order = GetMin(draggable);
        WFUtilities.SetParent(front.Object, sprites.Object);
        front.SortingOrder = order;
    }

    void TakeOff()
    {
        if (mask.Live() is { } front) WFUtilities.SetParent(front.Object, maskDefaultParent.Live()?.Object);
    }

    static int GetMin(WFDraggableObject draggable)
    {
        var lowest = Highest;
        foreach (var part in draggable.Sprites!.Object.AllBelow<SpriteDisplay>()) lowest = Math.Min(lowest, part.SortingOrder);
        return lowest + 1;
    }
}
