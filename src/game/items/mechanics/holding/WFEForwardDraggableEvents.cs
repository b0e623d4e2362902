/*
 * Passes the pointer, socket, hover, ground and air events of this thing on to a target draggable,
 * raised as if the target had sent them. The target is looked up anew by Forward: the fixed one,
 * or else the first child of the socket found at the start. Pointer down, socket enter and hover
 * enter go through Begin, which also remembers who was told. Their counterparts go through End,
 * which tells that one and not the present target.
 */
namespace Wrenfold.Extensions;

/// <summary>Whatever happens to this thing happens to another one as well: a certain one, or the first that it holds.</summary>
public sealed class WFEForwardDraggableEvents : WFInteractive
{
    public WFDraggableObject? simulationTarget;

    WFSocket? socket;
    WFDraggableObject? draggable;

    // What it holds may change meanwhile: whoever was told of a beginning is told of its end, and nobody else.
    WFDraggableObject? pressed, overSocket, overHover;

    protected override void Started()
    {
        // The socket is looked up only when there is no fixed target, so a fixed one takes
        // precedence over anything held.
        if (simulationTarget.Live() == null) socket = Object.FirstOwn<WFSocket>();
    }

    public WFDraggableObject? GetSimulationTarget() => simulationTarget.Live() ?? socket.Live()?.FirstChild.Live();

    void Forward<T>(Action<WFDraggableObject, object, T> raise, T what)
    {
        // The field is set even when nothing is found, because Begin reads it afterwards and must
        // not see the target of an earlier event.
        draggable = GetSimulationTarget();
        // The target is both receiver and sender, so its listeners see their own thing as the
        // source.
        if (draggable.Live() is { } target) raise(target, target, what);
    }

    void Begin<T>(out WFDraggableObject? told, Action<WFDraggableObject, object, T> raise, T what)
    {
        Forward(raise, what);
        // If nobody was there to be told, this stays null and the matching End does nothing.
        told = draggable;
    }

    /// <summary>
    /// If A was held at the press and B has replaced it by the release, A hears the release and B
    /// hears nothing. Clearing the field keeps a second end without a new beginning silent.
    /// </summary>
    void End<T>(ref WFDraggableObject? told, Action<WFDraggableObject, object, T> raise, T what)
    {
        if (told.Live() is { } target) raise(target, target, what);
        told = null;
    }

    protected override void OnPointerDown(object sender, Vector2 position) => Begin(out pressed, WFDraggableObject.SimulateOnPointerDown, position);
    protected override void OnPointerHold(object sender, Vector2 position) => Forward(WFDraggableObject.SimulateOnPointerHold, position);
    protected override void OnPointerUp(object sender, Vector2 position) => End(ref pressed, WFDraggableObject.SimulateOnPointerUp, position);
    protected override void OnPointerDrag(object sender, Vector2 position) => Forward(WFDraggableObject.SimulateOnPointerDrag, position);
    protected override void OnTapped(object sender, Vector2 position) => Forward(WFDraggableObject.SimulateOnTapped, position);
    protected override void OnOverSocketEnter(object sender, WFSocket region) => Begin(out overSocket, WFDraggableObject.SimulateOnOverSocketEnter, region);
    protected override void OnOverSocketDrag(object sender, WFSocket region) => Forward(WFDraggableObject.SimulateOnOverSocketDrag, region);
    protected override void OnOverSocketHold(object sender, WFSocket region) => Forward(WFDraggableObject.SimulateOnOverSocketHold, region);
    protected override void OnOverSocketExit(object sender, WFSocket region) => End(ref overSocket, WFDraggableObject.SimulateOnOverSocketExit, region);
    /// <summary>
    /// Letting go over a socket leaves overSocket set, so a later exit still reaches the one that
    /// heard the enter.
    /// </summary>
    protected override void OnOverSocketUp(object sender, WFSocket region) => Forward(WFDraggableObject.SimulateOnOverSocketUp, region);
    protected override void OnOverSocketRecieve(object sender, WFSocket region) => Forward(WFDraggableObject.SimulateOnOverSocketRecieve, region);
    protected override void OnRemovedFromSocket(object sender, WFSocket region) => Forward(WFDraggableObject.SimulateOnRemovedFromSocket, region);
    protected override void OnOverHoverEnter(object sender, WFHovering hover) => Begin(out overHover, WFDraggableObject.SimulateOnOverHoverEnter, hover);
    protected override void OnOverHoverExit(object sender, WFHovering hover) => End(ref overHover, WFDraggableObject.SimulateOnOverHoverExit, hover);
    protected override void OnOverHoverHold(object sender, WFHovering hover) => Forward(WFDraggableObject.SimulateOnOverHoverHold, hover);
    protected override void OnOverHoverDrag(object sender, WFHovering hover) => Forward(WFDraggableObject.SimulateOnOverHoverDrag, hover);
    protected override void OnOverHoverUp(object sender, WFHovering hover) => Forward(WFDraggableObject.SimulateOnOverHoverUp, hover);
    protected override void OnGroundDroped(object sender, Contact collision) => Forward(WFDraggableObject.SimulateOnGroundDroped, collision);
    protected override void OnGroundPlaced(object sender, Collider collider) => Forward(WFDraggableObject.SimulateOnGroundPlaced, collider);
    /// <summary>
    /// This event carries no value; the 0 only fills the parameter that Forward requires, and the
    /// lambda drops it.
    /// </summary>
    protected override void OnAir(object sender) => Forward(static (target, source, _) => WFDraggableObject.SimulateOnAir(target, source), 0);
}
