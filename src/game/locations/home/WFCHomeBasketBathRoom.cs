namespace Wrenfold.Custom.Home;

/// <summary>A laundry basket: it takes clothes and nothing else, and piles them up. Only the top one can be taken out.</summary>
public sealed class WFCHomeBasketBathRoom : WFResponse
{
    SocketFilter? filter;

    /// <summary>From below, as the socket keeps them overnight.</summary>
    List<WFDraggableObject> draggableList => GetObject<WFSocket>()!.DraggablesList;

    protected override void Created()
    {
        base.Created();
        if (GetObject<WFSocket>() is { } socket) filter = SocketFilter.Refuse(this, socket, IgnoreDraggable);
    }

    protected override void Started() => UncoverTop();

    protected override void Removed()
    {
        base.Removed();
        filter?.Withdraw();
    }

    static bool IgnoreDraggable(WFDraggableObject draggable) => !draggable.Object.Has<WFEClothing>();

    protected override void OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        var middle = WFUtilities.CalculateBoundsFromRenderers(draggable.Object, null).center.Y - WorldPositionY;
        draggable.LocalPosition = new(0, middle * draggableList.Count);
        UncoverTop();
    }

    protected override void OnRemovedObject(object sender, WFDraggableObject draggable)
    {
        // Whoever empties the basket begins below.
        SetTouchable(draggable, true);
        UncoverTop();
    }

    void UncoverTop()
    {
        for (var i = 0; i < draggableList.Count; i++) SetTouchable(draggableList[i], i == draggableList.Count - 1);
    }

    static void SetTouchable(WFDraggableObject draggable, bool on)
    {
        if (draggable.Live()?.Physics.DraggableCollider is { } touched) touched.Enabled = on;
    }
}
