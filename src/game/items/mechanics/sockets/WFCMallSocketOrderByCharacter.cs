namespace Wrenfold.Custom;

/// <summary>Draws a socket as whoever sits in it needs it: a baby lies deep in its pram, a grown-up sits on top.</summary>
public sealed class WFCMallSocketOrderByCharacter : WFResponse
{
    [Record]
    public struct Item
    {
        public CharacterBodyType body;
        public int order;
    }

    /// <summary>For everybody and everything else, and while it is empty.</summary>
    public int defaultOrder = 11;

    public Item[] items = [];

    protected override void OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        base.OnReceivedObject(sender, draggable);
        Show(draggable.Object.First<WFECharacterController>() is { } character ? OrderOf(character.bodyType) : defaultOrder);
    }

    protected override void OnRemovedObject(object sender, WFDraggableObject draggable)
    {
        base.OnRemovedObject(sender, draggable);
        Show(defaultOrder);
    }

    protected override void OnDiscardObject(object sender, WFDraggableObject draggable)
    {
        base.OnDiscardObject(sender, draggable);
        Show(defaultOrder);
    }

    int OrderOf(CharacterBodyType body)
    {
        foreach (var item in items)
            if (item.body == body) return item.order;
        return defaultOrder;
    }

    void Show(int order)
    {
        if (GetObject<WFSocket>() is { } socket) socket.SortingOrder = order;
    }
}
