namespace Wrenfold.Custom;

/// <summary>Whatever the socket beside it holds looks smaller there, with all that is in it.</summary>
public sealed class WFCHomeOnReceiveScale : WFResponse
{
    const float Small = 0.65f;

    protected override void OnReceivedObject(object sender, WFDraggableObject draggable) => Show(draggable, Small);

    protected override void OnRemovedObject(object sender, WFDraggableObject draggable) => Show(draggable, 1);

    static void Show(WFDraggableObject thing, float scale)
    {
        if (thing.Sprites is not { } pictures) return;
        pictures.Scale = new(scale);
        // A brush would hover where the rim of its mug was.
        foreach (var place in thing.Object.AllOwn<WFSocket>())
        {
            if (place.Scale.X is not (1 or Small) || WFUtilities.IsChildOf(place.Object, pictures.Object)) continue;
            place.LocalPosition *= scale / place.Scale.X;
            place.Scale = new(scale);
        }
    }
}
