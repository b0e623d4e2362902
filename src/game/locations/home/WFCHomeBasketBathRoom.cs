namespace Wrenfold.Custom.Home;

/// <summary>A laundry basket: it takes clothes and nothing else, and piles them up. Only the top one can be taken out.</summary>
public sealed class WFCHomeBasketBathRoom : WFResponse
{
    const float GlideTime = 0.4f;

    /// <summary>From below, as the socket keeps them overnight.</summary>
    List<WFDraggableObject> draggableList => GetObject<WFSocket>()!.DraggablesList;

    protected override void Created()
    {
        base.Created();
        if (GetObject<WFSocket>() is { } socket) SocketFilter.Refuse(this, socket, IgnoreDraggable);
    }

    protected override void Started() => UncoverTop();

    static bool IgnoreDraggable(WFDraggableObject draggable) => !draggable.Object.Has<WFEClothing>();

    protected override void OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        var height = MiddleOf(draggable) * draggableList.Count;
        draggable.LocalPosition = new(0, height);
        WFCDebugLogDisplayer.OwnPrinter(height);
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
        SetAllObjectState(false);
        if (draggableList is [.., var top]) SetTouchable(top, true);
    }

    public void SetAllObjectState(bool state)
    {
        foreach (var draggable in draggableList) SetTouchable(draggable, state);
    }

    static void SetTouchable(WFDraggableObject draggable, bool on)
    {
        if (draggable.Live()?.Physics.DraggableCollider is { } touched) touched.Enabled = on;
    }

    /// <summary>How far above the basket the middle of a garment is.</summary>
    float MiddleOf(WFDraggableObject draggable) => WFUtilities.CalculateBoundsFromRenderers(draggable.Object, null).center.Y - WorldPositionY;

    /// <summary>The heights of all garments together.</summary>
    public float GetHeight() => draggableList.Sum(MiddleOf);

    /// <summary>Glides a garment to another place in the basket.</summary>
    public void MoveAnimation(WFDraggableObject draggable, Vector2 end) =>
        Tweens.MoveTo(draggable.Object, new() { InPlane = end, Time = GlideTime, Ease = Ease.Linear, Local = true, Owner = this });
}
