namespace Wrenfold.Core;

public partial class WFDraggableObject
{
    // With these another behaviour raises an event of a draggable on its behalf.

    public static void SimulateOnPointerDown(WFDraggableObject draggable, object sender, Vector2 position)
    {
        draggable.OnPointerDown?.Invoke(sender, position);
        draggable.stateMachine.Live()?.Send("OnPointerDown");
    }

    public static void SimulateOnPointerUp(WFDraggableObject draggable, object sender, Vector2 position)
    {
        draggable.OnPointerUp?.Invoke(sender, position);
        draggable.stateMachine.Live()?.Send("OnPointerUp");
    }

    public static void SimulateOnPointerHold(WFDraggableObject draggable, object sender, Vector2 position) => draggable.OnPointerHold?.Invoke(sender, position);
    public static void SimulateOnPointerDrag(WFDraggableObject? draggable, object sender, Vector2 position) => draggable.Live()?.OnPointerDrag?.Invoke(sender, position);
    public static void SimulateOnTapped(WFDraggableObject? draggable, object sender, Vector2 position) => draggable.Live()?.OnTapped?.Invoke(sender, position);
    public static void SimulateOnEndRotation(WFDraggableObject? draggable, object sender) => draggable.Live()?.OnEndRotation?.Invoke(sender);
    public static void SimulateOnEndResetRotation(WFDraggableObject? draggable, object sender) => draggable.Live()?.OnEndResetRotation?.Invoke(sender);
    public static void SimulateOnAir(WFDraggableObject? draggable, object sender) => draggable.Live()?.OnAir?.Invoke(sender);
    public static void SimulateOnOverSocketEnter(WFDraggableObject? draggable, object sender, WFSocket socket) => draggable.Live()?.OnOverSocketEnter?.Invoke(sender, socket);
    public static void SimulateOnOverSocketDrag(WFDraggableObject? draggable, object sender, WFSocket socket) => draggable.Live()?.OnOverSocketDrag?.Invoke(sender, socket);
    public static void SimulateOnOverSocketHold(WFDraggableObject? draggable, object sender, WFSocket socket) => draggable.Live()?.OnOverSocketHold?.Invoke(sender, socket);
    public static void SimulateOnOverSocketExit(WFDraggableObject? draggable, object sender, WFSocket socket) => draggable.Live()?.OnOverSocketExit?.Invoke(sender, socket);
    public static void SimulateOnOverSocketUp(WFDraggableObject? draggable, object sender, WFSocket socket) => draggable.Live()?.OnOverSocketUp?.Invoke(sender, socket);
    public static void SimulateOnOverSocketRecieve(WFDraggableObject? draggable, object sender, WFSocket socket) => draggable.Live()?.OnOverSocketRecieve?.Invoke(sender, socket);
    public static void SimulateOnRemovedFromSocket(WFDraggableObject? draggable, object sender, WFSocket socket) => draggable.Live()?.OnRemovedFromSocket?.Invoke(sender, socket);
    public static void SimulateOnOverHoverEnter(WFDraggableObject? draggable, object sender, WFHovering hover) => draggable.Live()?.OnOverHoverEnter?.Invoke(sender, hover);
    public static void SimulateOnOverHoverExit(WFDraggableObject? draggable, object sender, WFHovering hover) => draggable.Live()?.OnOverHoverExit?.Invoke(sender, hover);
    public static void SimulateOnOverHoverHold(WFDraggableObject? draggable, object sender, WFHovering hover) => draggable.Live()?.OnOverHoverHold?.Invoke(sender, hover);
    public static void SimulateOnOverHoverDrag(WFDraggableObject? draggable, object sender, WFHovering hover) => draggable.Live()?.OnOverHoverDrag?.Invoke(sender, hover);
    public static void SimulateOnOverHoverUp(WFDraggableObject? draggable, object sender, WFHovering hover) => draggable.Live()?.OnOverHoverUp?.Invoke(sender, hover);
    public static void SimulateOnGroundDroped(WFDraggableObject? draggable, object sender, Contact collision) => draggable.Live()?.OnGroundDroped?.Invoke(sender, collision);
    public static void SimulateOnGroundPlaced(WFDraggableObject? draggable, object sender, Collider collider) => draggable.Live()?.OnGroundPlaced?.Invoke(sender, collider);
}
