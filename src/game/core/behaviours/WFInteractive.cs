/*
 * Connects an item's or character's code to the input on the same object. Created calls BindInput,
 * which finds the input, keeps it in eventsObject and attaches private Hear handlers, mostly just
 * for hooks that the class table lists. When an event fires, its Hear handler tests Enabled and
 * then calls the virtual hook that a subclass fills. Removed calls UnbindInput, which takes the
 * handlers off again. A new event therefore needs a hook, a Hear handler, a line in BindInput and
 * its counterpart in UnbindInput.
 */
namespace Wrenfold.Core;

/// <summary>
/// The base of every item and character behaviour. It hears the input object beside it and hands each event to a hook;
/// while it is switched off it hears nothing.
/// </summary>
public abstract class WFInteractive : WFBehaviour
{
    /// <summary>
    /// FindInput fills this on first use and looks again once the kept input is no longer live.
    /// UnbindInput reads it to know where the handlers were attached.
    /// </summary>
    [Unsaved] protected IInput? eventsObject;

    /// <summary>
    /// A subclass that overrides this must call the base, or no hook is ever reached through an
    /// event.
    /// </summary>
    protected override void Created() => BindInput();

    /// <summary>
    /// An override must call the base here too, or the input keeps its references to this behaviour
    /// and goes on calling it.
    /// </summary>
    protected override void Removed() => UnbindInput();

    /// <summary>
    /// This is a cast and no test: a missing input gives null, but T has to be a type that the
    /// found input really has.
    /// </summary>
    public T? GetObject<T>() where T : class, IInput => (T?)FindInput();

    /// <summary>
    /// A result of null is stored as well, but it does not count as found, so the next call
    /// searches the object again.
    /// </summary>
    IInput? FindInput() => eventsObject.Live() ?? (eventsObject = Object.First<IInput>());

    /// <summary>
    /// Looks only at what is already kept and never searches, so it returns false until BindInput
    /// or GetObject has found an input.
    /// </summary>
    public bool FillInteractiveObject<T>(out T? found) where T : class, IInput => (found = (T?)eventsObject) != null;

    /// <summary>
    /// Assigning a behaviour to a variable of this type runs GetObject, and so may search the
    /// object. The behaviour itself must not be null; the result is null where there is no input.
    /// </summary>
    public static implicit operator WFDraggableObject?(WFInteractive behaviour) => behaviour.GetObject<WFDraggableObject>();
    public static implicit operator WFClickableObject?(WFInteractive behaviour) => behaviour.GetObject<WFClickableObject>();

    protected virtual void BindInput()
    {
        // Without an input beside it nothing is attached, and nothing in this class tries again
        // later by itself.
        var input = FindInput();
        if (input == null) return;
        // Thousands of things hear of something, and most of them of little.
        var hooks = ClassTable.Of(GetType()).Hooks;
        // The hooks are looked up for the runtime class, so each subclass gets its own selection.
        // If Hooks held only OnPointerDown, a behaviour on a draggable would attach two handlers,
        // pointer down and tap, out of 21. The nameof keeps each lookup in step when a hook is
        // renamed.
        if (Fills(nameof(OnPointerDown))) input.OnPointerDown += HearPointerDown;
        if (Fills(nameof(OnPointerHold))) input.OnPointerHold += HearPointerHold;
        if (Fills(nameof(OnPointerUp))) input.OnPointerUp += HearPointerUp;
        if (Fills(nameof(OnPointerDrag))) input.OnPointerDrag += HearPointerDrag;
        // Other inputs offer only the four pointer events above; everything below exists on
        // draggables alone.
        if (input is not WFDraggableObject draggable) return;
        // Also where nobody does anything then: a finger lifts at once what hears of no taps.
        draggable.OnTapped += HearTapped;
        if (Fills(nameof(OnOverSocketDrag))) draggable.OnOverSocketDrag += HearOverSocketDrag;
        if (Fills(nameof(OnOverSocketEnter))) draggable.OnOverSocketEnter += HearOverSocketEnter;
        // The event and the hook are spelled differently. The lookup goes by the name of the hook,
        // not by that of the event.
        if (Fills(nameof(OnBeforeSocketReceive))) draggable.OnBeforeSocketReceieve += HearBeforeSocketReceive;
        if (Fills(nameof(OnOverSocketExit))) draggable.OnOverSocketExit += HearOverSocketExit;
        if (Fills(nameof(OnOverSocketHold))) draggable.OnOverSocketHold += HearOverSocketHold;
        if (Fills(nameof(OnOverSocketRecieve))) draggable.OnOverSocketRecieve += HearOverSocketRecieve;
        if (Fills(nameof(OnOverSocketUp))) draggable.OnOverSocketUp += HearOverSocketUp;
        if (Fills(nameof(OnRemovedFromSocket))) draggable.OnRemovedFromSocket += HearRemovedFromSocket;
        if (Fills(nameof(OnOverHoverDrag))) draggable.OnOverHoverDrag += HearOverHoverDrag;
        if (Fills(nameof(OnOverHoverEnter))) draggable.OnOverHoverEnter += HearOverHoverEnter;
        if (Fills(nameof(OnOverHoverExit))) draggable.OnOverHoverExit += HearOverHoverExit;
        if (Fills(nameof(OnOverHoverHold))) draggable.OnOverHoverHold += HearOverHoverHold;
        if (Fills(nameof(OnOverHoverUp))) draggable.OnOverHoverUp += HearOverHoverUp;
        if (Fills(nameof(OnGroundDroped))) draggable.OnGroundDroped += HearGroundDroped;
        if (Fills(nameof(OnGroundPlaced))) draggable.OnGroundPlaced += HearGroundPlaced;
        if (Fills(nameof(OnAir))) draggable.OnAir += HearAir;

        bool Fills(string hook) => hooks.Contains(hook);
    }

    protected virtual void UnbindInput()
    {
        // Reads the field instead of calling FindInput, because taking handlers off must not
        // search for an input that was never bound.
        var input = eventsObject;
        if (input == null) return;
        // No lookup in Hooks is needed here: removing a handler that was never attached does
        // nothing. So the list can simply name all of them.
        input.OnPointerDown -= HearPointerDown;
        input.OnPointerHold -= HearPointerHold;
        input.OnPointerUp -= HearPointerUp;
        input.OnPointerDrag -= HearPointerDrag;
        // Has to leave at the same point as BindInput does, since only a draggable was given the
        // handlers below.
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
    [Hook] protected virtual void OnPointerUp(object sender, Vector2 position) { }

    /// <summary>It was picked up or pressed.</summary>
    [Hook] protected virtual void OnPointerDown(object sender, Vector2 position) { }

    /// <summary>Every frame while it is held.</summary>
    [Hook] protected virtual void OnPointerHold(object sender, Vector2 position) { }

    /// <summary>
    /// The hooks have empty bodies, so an override need not call the base of this class.
    /// </summary>
    [Hook] protected virtual void OnPointerDrag(object sender, Vector2 position) { }

    /// <summary>A draggable was tapped without being carried.</summary>
    protected virtual void OnTapped(object sender, Vector2 position) { }

    /// <summary>Released over a fitting socket, before the socket takes it.</summary>
    [Hook] protected virtual void OnOverSocketUp(object sender, WFSocket socket) { }

    [Hook] protected virtual void OnOverSocketRecieve(object sender, WFSocket socket) { }

    /// <summary>
    /// Has no Force method, so code outside the class hierarchy cannot reach it while the behaviour
    /// is switched off.
    /// </summary>
    [Hook] protected virtual void OnOverSocketHold(object sender, WFSocket socket) { }

    /// <summary>It left the socket's region, also by the release just before the socket takes it.</summary>
    [Hook] protected virtual void OnOverSocketExit(object sender, WFSocket socket) { }

    [Hook] protected virtual void OnOverSocketEnter(object sender, WFSocket socket) { }

    [Hook] protected virtual void OnBeforeSocketReceive(object sender, WFSocket socket) { }

    [Hook] protected virtual void OnOverSocketDrag(object sender, WFSocket socket) { }

    [Hook] protected virtual void OnRemovedFromSocket(object sender, WFSocket socket) { }

    [Hook] protected virtual void OnOverHoverUp(object sender, WFHovering hover) { }

    [Hook] protected virtual void OnOverHoverHold(object sender, WFHovering hover) { }

    [Hook] protected virtual void OnOverHoverExit(object sender, WFHovering hover) { }

    [Hook] protected virtual void OnOverHoverEnter(object sender, WFHovering hover) { }

    [Hook] protected virtual void OnOverHoverDrag(object sender, WFHovering hover) { }

    /// <summary>It hit a surface after a drop.</summary>
    [Hook] protected virtual void OnGroundDroped(object sender, Contact collision) { }

    /// <summary>A release put it onto a surface.</summary>
    [Hook] protected virtual void OnGroundPlaced(object sender, Collider collider) { }

    /// <summary>Every physics step while it falls.</summary>
    [Hook] protected virtual void OnAir(object sender) { }

    // For behaviours that pass events on to parts of themselves, even to one that is switched off.
    public void ForceOnPointerDown(object sender, Vector2 position, bool forced) { if (forced || Enabled) OnPointerDown(sender, position); }
    /// <summary>
    /// Forced only skips the test of Enabled. On a behaviour that is switched off, true runs the
    /// hook and false does nothing; on one that is switched on, both run it.
    /// </summary>
    public void ForceOnPointerDragHandler(object sender, Vector2 position, bool forced) { if (forced || Enabled) OnPointerDrag(sender, position); }
    /// <summary>
    /// The Force methods call the hook directly, without the input's event and without a look into
    /// Hooks, so they work even where BindInput attached nothing.
    /// </summary>
    public void ForceOnOverSocketRecieve(object sender, WFSocket socket, bool forced) { if (forced || Enabled) OnOverSocketRecieve(sender, socket); }
    public void ForceOnOverSocketExit(object sender, WFSocket socket, bool forced) { if (forced || Enabled) OnOverSocketExit(sender, socket); }
    public void ForceOnOverSocketEnter(object sender, WFSocket socket, bool forced) { if (forced || Enabled) OnOverSocketEnter(sender, socket); }
    public void ForceOnBeforeSocketReceive(object sender, WFSocket socket, bool forced) { if (forced || Enabled) OnBeforeSocketReceive(sender, socket); }
    public void ForceOnRemovedFromSocket(object sender, WFSocket socket, bool forced) { if (forced || Enabled) OnRemovedFromSocket(sender, socket); }

    /// <summary>
    /// These are named methods rather than lambdas so that UnbindInput can take off the very
    /// handler that BindInput attached. Passing false leaves the decision to Enabled.
    /// </summary>
    void HearPointerDown(object sender, Vector2 position) => ForceOnPointerDown(sender, position, false);
    void HearPointerDrag(object sender, Vector2 position) => ForceOnPointerDragHandler(sender, position, false);
    /// <summary>
    /// Enabled is read anew at each event, so switching the behaviour off and on takes effect at
    /// once and needs no new binding.
    /// </summary>
    void HearPointerHold(object sender, Vector2 position) { if (Enabled) OnPointerHold(sender, position); }
    void HearPointerUp(object sender, Vector2 position) { if (Enabled) OnPointerUp(sender, position); }
    /// <summary>
    /// Attached on every draggable, so for a subclass without its own OnTapped this ends in the
    /// empty body. That is why the hook needs no Hook mark.
    /// </summary>
    void HearTapped(object sender, Vector2 position) { if (Enabled) OnTapped(sender, position); }
    void HearOverSocketDrag(object sender, WFSocket socket) { if (Enabled) OnOverSocketDrag(sender, socket); }
    void HearOverSocketEnter(object sender, WFSocket socket) => ForceOnOverSocketEnter(sender, socket, false);
    void HearBeforeSocketReceive(object sender, WFSocket socket) => ForceOnBeforeSocketReceive(sender, socket, false);
    void HearOverSocketExit(object sender, WFSocket socket) => ForceOnOverSocketExit(sender, socket, false);
    void HearOverSocketHold(object sender, WFSocket socket) { if (Enabled) OnOverSocketHold(sender, socket); }
    void HearOverSocketRecieve(object sender, WFSocket socket) => ForceOnOverSocketRecieve(sender, socket, false);
    void HearOverSocketUp(object sender, WFSocket socket) { if (Enabled) OnOverSocketUp(sender, socket); }
    void HearRemovedFromSocket(object sender, WFSocket socket) => ForceOnRemovedFromSocket(sender, socket, false);
    /// <summary>
    /// None of the hover events has a Force method, so these five test Enabled themselves.
    /// </summary>
    void HearOverHoverDrag(object sender, WFHovering hover) { if (Enabled) OnOverHoverDrag(sender, hover); }
    void HearOverHoverEnter(object sender, WFHovering hover) { if (Enabled) OnOverHoverEnter(sender, hover); }
    void HearOverHoverExit(object sender, WFHovering hover) { if (Enabled) OnOverHoverExit(sender, hover); }
    void HearOverHoverHold(object sender, WFHovering hover) { if (Enabled) OnOverHoverHold(sender, hover); }
    void HearOverHoverUp(object sender, WFHovering hover) { if (Enabled) OnOverHoverUp(sender, hover); }
    void HearGroundDroped(object sender, Contact collision) { if (Enabled) OnGroundDroped(sender, collision); }
    /// <summary>
    /// A placement brings the collider of the surface, while the drop above brings a contact, so
    /// the two hooks cannot share one signature.
    /// </summary>
    void HearGroundPlaced(object sender, Collider collider) { if (Enabled) OnGroundPlaced(sender, collider); }
    void HearAir(object sender) { if (Enabled) OnAir(sender); }
}
