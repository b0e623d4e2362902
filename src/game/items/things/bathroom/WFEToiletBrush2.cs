/*
 * Turns the pointer's vertical travel into scrubbing: the pointer handlers record its height,
 * holding over a socket with the right tag parents the brush there and moves it by the difference,
 * and leaving or releasing frees it.
 */
namespace Wrenfold.Extensions;

/// <summary>Over the bowl it dips in and scrubs up and down with the finger.</summary>
public sealed class WFEToiletBrush2 : WFInteractive
{
    public WFTagsDefinitions.SensitiveType socketTag = new();

    float mouseY, prevMouseY;

    WFDraggableObject Brush => GetObject<WFDraggableObject>()!;

    protected override void Started() => Brush.lockPosition = false;

    protected override void OnPointerDown(object sender, Vector2 position) => mouseY = prevMouseY = position.Y;

    protected override void OnPointerHold(object sender, Vector2 position) => mouseY = position.Y;

    protected override void OnOverSocketHold(object sender, WFSocket socket)
    {
        if (!socket.HasTag(socketTag)) return;
        var reach = socket.Collider!.Bounds.Size.Y / 2;
        WFUtilities.SetParent(Object, socket.Object);
        // Only the travel since the last call counts. With a reach of 2, a brush at 1.5 that is
        // drawn up by 1 stops at 2.
        LocalPosition = new(socket.LocalPositionX, Math.Clamp(LocalPositionY + mouseY - prevMouseY, -reach, reach));
        Brush.UpdateSorting(socket.SortingOrder, SpriteLayer.S_INTERACTIVE);
        prevMouseY = mouseY;
    }

    protected override void OnOverSocketExit(object sender, WFSocket socket) => ComeOut(socket);

    /// <summary>A release over the bowl tells of no exit.</summary>
    protected override void OnPointerUp(object sender, Vector2 position)
    {
        if (Object.Parent?.First<WFSocket>() is { } socket) ComeOut(socket);
    }

    void ComeOut(WFSocket socket)
    {
        // Exit and release both end here; the parent check frees the brush only while it hangs on
        // this very socket.
        if (socket.HasTag(socketTag) && Object.Parent == socket.Object) WFUtilities.FreeTransform(Object);
    }
}
