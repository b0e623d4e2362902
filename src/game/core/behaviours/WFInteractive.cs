namespace Wrenfold.Core;

/// <summary>
/// The base of every item and character behaviour. It hears the input object beside it and hands each event to a hook;
/// while it is switched off it hears nothing.
/// </summary>
public abstract class WFInteractive : WFBehaviour
{
    [Unsaved] protected IInput? eventsObject;

    protected override void Created() => BindInput();

    protected override void Removed() => UnbindInput();

    public T? GetObject<T>() where T : class, IInput => (T?)FindInput();

    IInput? FindInput() => eventsObject.Live() ?? (eventsObject = Object.First<IInput>());

    public bool FillInteractiveObject<T>(out T? found) where T : class, IInput => (found = (T?)eventsObject) != null;

    public static implicit operator WFDraggableObject?(WFInteractive behaviour) => behaviour.GetObject<WFDraggableObject>();
    public static implicit operator WFClickableObject?(WFInteractive behaviour) => behaviour.GetObject<WFClickableObject>();

    protected virtual void BindInput()
    {
        var input = FindInput();
        if (input == null) return;
        input.OnPointerDown += HearPointerDown;
        input.OnPointerHold += HearPointerHold;
        input.OnPointerUp += HearPointerUp;
        input.OnPointerDrag += HearPointerDrag;
        if (input is not WFDraggableObject draggable) return;
        draggable.OnTapped += HearTapped;
        draggable.OnOverSocketDrag += HearOverSocketDrag;
        draggable.OnOverSocketEnter += HearOverSocketEnter;
        draggable.OnBeforeSocketReceieve += HearBeforeSocketReceive;
        draggable.OnOverSocketExit += HearOverSocketExit;
        draggable.OnOverSocketHold += HearOverSocketHold;
        draggable.OnOverSocketRecieve += HearOverSocketRecieve;
        draggable.OnOverSocketUp += HearOverSocketUp;
        draggable.OnRemovedFromSocket += HearRemovedFromSocket;
        draggable.OnOverHoverDrag += HearOverHoverDrag;
        draggable.OnOverHoverEnter += HearOverHoverEnter;
        draggable.OnOverHoverExit += HearOverHoverExit;
        draggable.OnOverHoverHold += HearOverHoverHold;
        draggable.OnOverHoverUp += HearOverHoverUp;
        draggable.OnGroundDroped += HearGroundDroped;
        draggable.OnGroundPlaced += HearGroundPlaced;
        draggable.OnAir += HearAir;
    }

    protected virtual void UnbindInput()
    {
        var input = eventsObject;
        if (input == null) return;
        input.OnPointerDown -= HearPointerDown;
        input.OnPointerHold -= HearPointerHold;
        input.OnPointerUp -= HearPointerUp;
        input.OnPointerDrag -= HearPointerDrag;
        if (input is not WFDraggableObject draggable) return;
        draggable.OnTapped -= HearTapped;
        draggable.OnOverSocketDrag -= HearOverSocketDrag;
        draggable.OnOverSocketEnter -= HearOverSocketEnter;
        draggable.OnBeforeSocketReceieve -= HearBeforeSocketReceive;
        draggable.OnOverSocketExit -= HearOverSocketExit;
        draggable.OnOverSocketHold -= HearOverSocketHold;
        draggable.OnOverSocketRecieve -= HearOverSocketRecieve;
        draggable.OnOverSocketUp -= HearOverSocketUp;
        draggable.OnRemovedFromSocket -= HearRemovedFromSocket;
        draggable.OnOverHoverDrag -= HearOverHoverDrag;
        draggable.OnOverHoverEnter -= HearOverHoverEnter;
        draggable.OnOverHoverExit -= HearOverHoverExit;
        draggable.OnOverHoverHold -= HearOverHoverHold;
        draggable.OnOverHoverUp -= HearOverHoverUp;
        draggable.OnGroundDroped -= HearGroundDroped;
        draggable.OnGroundPlaced -= HearGroundPlaced;
        draggable.OnAir -= HearAir;
    }

    /// <summary>The input object was released.</summary>
    protected virtual void OnPointerUp(object sender, Vector2 position) { }

    /// <summary>It was picked up or pressed.</summary>
    protected virtual void OnPointerDown(object sender, Vector2 position) { }

    /// <summary>Every frame while it is held.</summary>
    protected virtual void OnPointerHold(object sender, Vector2 position) { }

    protected virtual void OnPointerDrag(object sender, Vector2 position) { }

    /// <summary>A draggable was tapped without being carried.</summary>
    protected virtual void OnTapped(object sender, Vector2 position) { }

    /// <summary>Released over a fitting socket, before the socket takes it.</summary>
    protected virtual void OnOverSocketUp(object sender, WFSocket socket) { }

    protected virtual void OnOverSocketRecieve(object sender, WFSocket socket) { }

    protected virtual void OnOverSocketHold(object sender, WFSocket socket) { }

    /// <summary>It left the socket's region, also by the release just before the socket takes it.</summary>
    protected virtual void OnOverSocketExit(object sender, WFSocket socket) { }

    protected virtual void OnOverSocketEnter(object sender, WFSocket socket) { }

    protected virtual void OnBeforeSocketReceive(object sender, WFSocket socket) { }

    protected virtual void OnOverSocketDrag(object sender, WFSocket socket) { }

    protected virtual void OnRemovedFromSocket(object sender, WFSocket socket) { }

    protected virtual void OnOverHoverUp(object sender, WFHovering hover) { }

    protected virtual void OnOverHoverHold(object sender, WFHovering hover) { }

    protected virtual void OnOverHoverExit(object sender, WFHovering hover) { }

    protected virtual void OnOverHoverEnter(object sender, WFHovering hover) { }

    protected virtual void OnOverHoverDrag(object sender, WFHovering hover) { }

    /// <summary>It hit a surface after a drop.</summary>
    protected virtual void OnGroundDroped(object sender, Contact collision) { }

    /// <summary>A release put it onto a surface.</summary>
    protected virtual void OnGroundPlaced(object sender, Collider collider) { }

    /// <summary>Every physics step while it falls.</summary>
    protected virtual void OnAir(object sender) { }

    // For behaviours that pass events on to parts of themselves, even to one that is switched off.
    public void ForceOnPointerDown(object sender, Vector2 position, bool forced) { if (forced || Enabled) OnPointerDown(sender, position); }
    public void ForceOnPointerDragHandler(object sender, Vector2 position, bool forced) { if (forced || Enabled) OnPointerDrag(sender, position); }
    public void ForceOnOverSocketRecieve(object sender, WFSocket socket, bool forced) { if (forced || Enabled) OnOverSocketRecieve(sender, socket); }
    public void ForceOnOverSocketExit(object sender, WFSocket socket, bool forced) { if (forced || Enabled) OnOverSocketExit(sender, socket); }
    public void ForceOnOverSocketEnter(object sender, WFSocket socket, bool forced) { if (forced || Enabled) OnOverSocketEnter(sender, socket); }
    public void ForceOnBeforeSocketReceive(object sender, WFSocket socket, bool forced) { if (forced || Enabled) OnBeforeSocketReceive(sender, socket); }
    public void ForceOnRemovedFromSocket(object sender, WFSocket socket, bool forced) { if (forced || Enabled) OnRemovedFromSocket(sender, socket); }

    void HearPointerDown(object sender, Vector2 position) => ForceOnPointerDown(sender, position, false);
    void HearPointerDrag(object sender, Vector2 position) => ForceOnPointerDragHandler(sender, position, false);
    void HearPointerHold(object sender, Vector2 position) { if (Enabled) OnPointerHold(sender, position); }
    void HearPointerUp(object sender, Vector2 position) { if (Enabled) OnPointerUp(sender, position); }
    void HearTapped(object sender, Vector2 position) { if (Enabled) OnTapped(sender, position); }
    void HearOverSocketDrag(object sender, WFSocket socket) { if (Enabled) OnOverSocketDrag(sender, socket); }
    void HearOverSocketEnter(object sender, WFSocket socket) => ForceOnOverSocketEnter(sender, socket, false);
    void HearBeforeSocketReceive(object sender, WFSocket socket) => ForceOnBeforeSocketReceive(sender, socket, false);
    void HearOverSocketExit(object sender, WFSocket socket) => ForceOnOverSocketExit(sender, socket, false);
    void HearOverSocketHold(object sender, WFSocket socket) { if (Enabled) OnOverSocketHold(sender, socket); }
    void HearOverSocketRecieve(object sender, WFSocket socket) => ForceOnOverSocketRecieve(sender, socket, false);
    void HearOverSocketUp(object sender, WFSocket socket) { if (Enabled) OnOverSocketUp(sender, socket); }
    void HearRemovedFromSocket(object sender, WFSocket socket) => ForceOnRemovedFromSocket(sender, socket, false);
    void HearOverHoverDrag(object sender, WFHovering hover) { if (Enabled) OnOverHoverDrag(sender, hover); }
    void HearOverHoverEnter(object sender, WFHovering hover) { if (Enabled) OnOverHoverEnter(sender, hover); }
    void HearOverHoverExit(object sender, WFHovering hover) { if (Enabled) OnOverHoverExit(sender, hover); }
    void HearOverHoverHold(object sender, WFHovering hover) { if (Enabled) OnOverHoverHold(sender, hover); }
    void HearOverHoverUp(object sender, WFHovering hover) { if (Enabled) OnOverHoverUp(sender, hover); }
    void HearGroundDroped(object sender, Contact collision) { if (Enabled) OnGroundDroped(sender, collision); }
    void HearGroundPlaced(object sender, Collider collider) { if (Enabled) OnGroundPlaced(sender, collider); }
    void HearAir(object sender) { if (Enabled) OnAir(sender); }
}
