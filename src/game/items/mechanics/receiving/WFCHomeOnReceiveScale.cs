namespace Wrenfold.Custom;

/// <summary>Whatever the socket beside it holds looks smaller there.</summary>
public sealed class WFCHomeOnReceiveScale : WFResponse
{
    const float Small = 0.65f;

    protected override void OnReceivedObject(object sender, WFDraggableObject draggable) => Show(draggable, Small);

    protected override void OnRemovedObject(object sender, WFDraggableObject draggable) => Show(draggable, 1);

    static void Show(WFDraggableObject thing, float scale)
    {
        if (thing.Sprites is { } pictures) pictures.Scale = new(scale);
    }
}
