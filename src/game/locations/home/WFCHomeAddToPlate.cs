namespace Wrenfold.Custom.Home;

/// <summary>A table top that passes whatever is let go over it on to the free plate beside it.</summary>
public sealed class WFCHomeAddToPlate : WFInteractive
{
    /// <summary>At a long table the meal stays with the guest.</summary>
    const float Farthest = 1.5f;

    /// <summary>The plates are somewhere below these.</summary>
    public List<Transform> positions = [];
    public List<WFTagsDefinitions.SensitiveType> plateTags = [];

    WFSocket? me;

    protected override void Started()
    {
        if (Fill(out me)) Sockets.Hear(this, me, Me_OnReceivedObject);
    }

    void Me_OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        if (draggable.Live() == null) return;
        var plate = NearestPlate(draggable);
        if (plate != null) me!.Remove(draggable);
        if (plate?.Receive(draggable) != true) me!.Discard(draggable);
    }

    WFSocket? NearestPlate(WFDraggableObject draggable)
    {
        var (best, nearest) = (Farthest, (WFSocket?)null);
        foreach (var position in positions)
        {
            if (position.Live() == null) continue;
            foreach (var plate in position.Object.AllBelow<WFSocket>())
            {
                var distance = Vector2.Distance(draggable.WorldPosition, plate.WorldPosition);
                if (distance < best && plateTags.Contains(plate.socketTag) && plate.CanRecieve(draggable) && !plate.IsRefused(draggable)) (best, nearest) = (distance, plate);
            }
        }
        return nearest;
    }
}
