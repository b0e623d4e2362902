namespace Wrenfold.Custom.Bakery;

/// <summary>Shows in free places how a thing would lie there, as long as a finger holds it.</summary>
public sealed class WFCSocketItemPreviewer : WFBehaviour
{
    /// <summary>A thing, and where it could go.</summary>
    [Record]
    public sealed class SocketItemPreview
    {
        public RObject socketItem = new();
        public List<WFSocket> sockets = [];
    }

    const float Faint = 0.25f;

    public List<SocketItemPreview> previewItems = [];

    readonly List<GhostCopy> generatedPreviews = [];

    protected override void Started()
    {
        SaveCare.Of(this).Settle(End);
        AtEnd(End);
        foreach (var preview in previewItems)
            if (preview.socketItem.ID != 0) RefWait.When(this, () => Watch(preview.socketItem.Target), preview.socketItem);
    }

    protected override void SwitchedOff() => End();

    void Watch(SceneObject? item)
    {
        if (item?.First<WFDraggableObject>() is not { } thing) return;
        Touches.Hear(this, thing, down: (_, _) => GeneratePreviews(thing), up: (_, _) => End());
    }

    public void GeneratePreviews(WFDraggableObject draggable)
    {
        End();
        if (!Enabled || draggable.Sprites == null) return;
        foreach (var preview in previewItems)
        {
            if (preview.socketItem.Target?.Name != draggable.Name) continue;
            foreach (var socket in preview.sockets)
            {
                if (socket.Live() is not { } place || place.Count > 0 && place.maxAcceptedItems != 0) continue;
                var ghost = new GhostCopy(this);
                Fade.Set(ghost.ShowIn(place, draggable), Faint);
                generatedPreviews.Add(ghost);
            }
        }
    }

    void End()
    {
        foreach (var ghost in generatedPreviews) ghost.End();
        generatedPreviews.Clear();
    }
}
