/*
 * Notes a thing's scale before its socket receives it, and gives that scale back on removal.
 */
namespace Wrenfold.Custom;

/// <summary>What leaves its socket is as large as it was before it came.</summary>
public sealed class WFCFrimble1ResetRemovedItemScale : WFResponse
{
    readonly Dictionary<Component, Vector3> items = [];

    /// <summary>
    /// The first note stays until removal: told 0.8 and then 1.2, it restores 0.8.
    /// </summary>
    protected override void OnBeforeReceivedObject(object sender, WFDraggableObject draggable) => items.TryAdd(draggable, draggable.Transform.LocalScale);

    protected override void OnRemovedObject(object sender, WFDraggableObject draggable) => SetTargetScale(draggable);

    void SetTargetScale(WFDraggableObject draggable)
    {
        // The note goes even if the thing itself is gone. Without a note the scale becomes 1.
        var scale = items.Remove(draggable, out var known) ? known : Vector3.One;
        if (draggable.Live() != null) draggable.Transform.LocalScale = scale;
    }
}
