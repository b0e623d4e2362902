namespace Wrenfold.Core;

/// <summary>
/// Carries every finger to the front-most thing under it, for as long as it stays down. A finger on empty space
/// pans the camera instead. The camera's own half is in the other file of this class.
/// </summary>
[CommonManager]
public sealed partial class WFCameraManager : ManagerSingleton<WFCameraManager>
{
    public delegate void ClickDelegate(Vector2 screenPos);
    public delegate void SlideDelegate(Vector2 delta);

    /// <summary>What a finger holds, and where the finger was last.</summary>
    public sealed class InputData(IInput input, Vector2 lastPosition)
    {
        public IInput Input = input;
        public Vector2 LastPosition = lastPosition;

        /// <summary>Where the finger was last.</summary>
        internal WFGeneralGameManager.RoomInformations? Room = Instance?.currentRoom;
    }

    /// <summary>The order of the first finger's thing; those of further fingers lie above it.</summary>
    const int HeldOrder = 32001;

    /// <summary>An object of this order takes every touch on it, whatever lies in front.</summary>
    internal const int AlwaysFirst = 12345;

    const float Coasting = 0.05f;

    public LayerBits interactiveLayer = new(Layers.Mask("L_INTERACTIVE"));
    [Unsaved] public float LerpDelta;

    readonly List<(int Id, InputData Data)> inputsWithObjects = [];
    List<int> inputsWithoutObjects = [];
    readonly List<Hit> hits = [];
    readonly List<IRequireOrderAndLayerUpdate> candidates = [];

    public event SlideDelegate? onUnderMoved;
    public event ClickDelegate? onPointerDown;
    public event ClickDelegate? onPointerStay;
    public event ClickDelegate? onPointerUp;
    public event ClickDelegate? onPointerDownUnderMenu;

    /// <summary>The fingers that began on empty space, the oldest first.</summary>
    public List<int> InputsWithoutObjects { get => inputsWithoutObjects; set => inputsWithoutObjects = value; }

    public bool IsPointerOverInteractiveObj => Probe.Point(WFUtilities.PointerWorldPosition, interactiveLayer).IsHit;

    /// <summary>The asset outlives its location: fingers that lifted while none was open are forgotten, and so is the last room.</summary>
    public override void HandleAwake()
    {
        base.HandleAwake();
        inputsWithObjects.Clear();
        inputsWithoutObjects.Clear();
        LerpDelta = 0;
        currentRoom = null;
    }

    public override void HandleUpdate()
    {
        if (currentRoom != null && croppedFor != Screen.Aspect) FitWindow(currentRoom);
        PointerMultiInput();
        HandleScrollAndSlide();
    }

    void PointerMultiInput()
    {
        var pointers = Input.Pointers;
        for (var i = 0; i < pointers.Length; i++)
        {
            try
            {
                Handle(pointers[i], i);
            }
            catch (Exception error)
            {
                // One thing that fails must not hold up the other fingers.
                Log.Exception(error, this);
            }
        }
    }

    void Handle(Pointer pointer, int index)
    {
        var world = ToWorld(pointer.Place);
        switch (pointer.Phase)
        {
            case PointerPhase.Began:
                HandlePointerDown(world, pointer.Id, index);
                break;
            case PointerPhase.Moved:
                HandlePointerHold(world, ToWorld(pointer.Movement) - ToWorld(default), pointer.Movement, pointer.Id, true, index);
                break;
            case PointerPhase.Still:
                HandlePointerHold(world, default, default, pointer.Id, false, index);
                break;
            default:
                HandlePointerUp(world, pointer.Id);
                break;
        }
    }

    void HandlePointerDown(Vector2 world, int pointerId, int pointerIndex)
    {
        onPointerDown?.Invoke(world);
        if (Interface.IsOver(pointerId) || !WFGameManager.HasStarted) return;

        if (GetObjectAtPosition(world) is { } input)
        {
            Interface.Give(pointerId, ((Component)input).Object);
            // A second finger would pull a thing to and fro, and leave a switch pressed.
            if (FindHolder(input) is >= 0 and var holder && inputsWithObjects[holder].Id != pointerId)
            {
                if (input is not WFClickableObject { takesNewestFinger: true }) return;
                LetGo(holder);
            }
            // On a room that still coasts the finger would slide off what it presses.
            LerpDelta = 0;
            if (Find(pointerId) < 0) inputsWithObjects.Add((pointerId, new(input, world)));
            input.PointerDown(world);
            // Until the next picture a sitter would stand in the seat, and a hat would be off.
            if (input is WFDraggableObject { IsLiftedOut: true } lifted) lifted.PointerHold(world, pointerIndex + HeldOrder);
            return;
        }
        inputsWithoutObjects.Add(pointerId);
        if (world.Y > 0) onPointerDownUnderMenu?.Invoke(world);
    }

    /// <summary>The front-most input object that is switched on at a place; of equal ones the first found, or of two things the one that covers the other.</summary>
    public IInput? GetObjectAtPosition(Vector2 position)
    {
        Probe.Point(hits, position, interactiveLayer);
        candidates.Clear();
        foreach (var hit in hits)
            if (hit.Collider is { IsTrigger: true } touched) Add(WFPhysics.InputOf(touched));
        foreach (var person in WFECharacterController.characters)
            if (person.HasHairAt(position)) Add(person.DraggableObject);

        IRequireOrderAndLayerUpdate? front = null;
        foreach (var candidate in candidates)
        {
            if (candidate is WFDraggableObject thing && (thing.IsBehindWearer(position) || FrontPanel.Hides(thing, position) || WFEOnDoorOpens.ShutsIn(thing))) continue;
            if (candidate.SortingOrder == AlwaysFirst) return (IInput)candidate;
            if (front == null || WFUtilities.IsAInFront(candidate.SortingGroup, front.SortingGroup) || Covers(candidate, front)) front = candidate;
        }
        return (IInput?)front;

        void Add(IRequireOrderAndLayerUpdate? input)
        {
            if (input is { Works: true } && !candidates.Contains(input)) candidates.Add(input);
        }
    }

    /// <summary>Gowns on a rail hang equally far in front, and each covers a little of the one before.</summary>
    static bool Covers(IRequireOrderAndLayerUpdate a, IRequireOrderAndLayerUpdate b) =>
        a is WFDraggableObject && b is WFDraggableObject && !WFUtilities.IsAInFront(b.SortingGroup, a.SortingGroup) && a.SortingGroup.ComesAfter(b.SortingGroup);

    void HandlePointerHold(Vector2 world, Vector2 worldDelta, Vector2 screenDelta, int pointerId, bool moved, int pointerIndex)
    {
        var at = Find(pointerId);
        if (at < 0) return;
        var data = inputsWithObjects[at].Data;
        if (data.Room != currentRoom)
        {
            data.Room = currentRoom;
            // The other hand has led away. A gate or a car would follow the finger through the next room, as far as it gets.
            if (data.Input.Live() is WFClickableObject { IsPressed: true } left && left.Object.FirstAbove<WFRoom>()?.IsInThisRoom() == false)
            {
                inputsWithObjects.RemoveAt(at);
                left.Forget();
                return;
            }
        }
        data.LastPosition = world;
        if (data.Input.Live() is not WFBehaviour { Object.IsShown: true })
        {
            inputsWithObjects.RemoveAt(at);
            return;
        }
        if (moved) data.Input.PointerDrag(world, worldDelta);
        // By now the finger may have let go, or hold another thing.
        if (!inputsWithObjects.Contains((pointerId, data))) return;
        if (data.Input.Live() is not { } input || input.PointerHold(world, pointerIndex + HeldOrder)) return;
        if (moved) Pan(world, -screenDelta);
        // The room would coast away under a finger that rests.
        else LerpDelta = 0;
    }

    /// <summary>Over the rooms a finger slides the camera, below them the tray.</summary>
    void Pan(Vector2 world, Vector2 delta)
    {
        if (world.Y <= 0)
        {
            onUnderMoved?.Invoke(delta);
            return;
        }
        LerpDelta = Maths.Blend(LerpDelta, delta.X, 16 * Clock.FrameTime);
        Slide(delta, 1);
    }

    void HandlePointerUp(Vector2 world, int pointerId)
    {
        onPointerUp?.Invoke(world);
        var at = Find(pointerId);
        if (at < 0) inputsWithoutObjects.Remove(pointerId);
        else LetGo(at, world);
    }

    /// <summary>The finger is free before its thing hears of it, whatever that sets off.</summary>
    void LetGo(int at, Vector2? place = null)
    {
        var data = inputsWithObjects[at].Data;
        inputsWithObjects.RemoveAt(at);
        Release(data, place ?? data.LastPosition);
    }

    /// <summary>A thing that fails now must not hold up the others, nor a save that waits for all hands to be empty.</summary>
    void Release(InputData data, Vector2 place)
    {
        try
        {
            data.Input.Live()?.PointerUp(place);
        }
        catch (Exception error)
        {
            Log.Exception(error, this);
        }
    }

    void HandleScrollAndSlide()
    {
        for (var i = 0; i < inputsWithObjects.Count; i++)
        {
            var (id, data) = inputsWithObjects[i];
            if (!TryGetPointer(id, out var holding)) continue;
            // Whoever stands at the edge is only lifted at first, and the room waits to see where to.
            if (data.Input.Live() is WFDraggableObject { IsMoving: true, HasMovedOn: true }) Scroll(holding.Place);
            onPointerStay?.Invoke(holding.Place);
        }

        LerpDelta = Maths.Blend(LerpDelta, 0, 8 * Clock.FrameTime);
        if (MathF.Abs(LerpDelta) < Coasting) LerpDelta = 0;
        if (inputsWithoutObjects.Count == 0)
        {
            Slide(new(LerpDelta, 0), 1);
            return;
        }
        if (!TryGetPointer(inputsWithoutObjects[0], out var panning)) return;

        // Fingers report less often than frames are drawn on some devices: their last movement is spread over the time it took.
        var ratio = Clock.FrameTime / panning.SinceChange;
        var delta = -panning.Movement * (float.IsFinite(ratio) ? ratio : 1);
        if (ToWorld(panning.Place).Y <= 0) Slide(new(LerpDelta, 0), 1);
        Pan(ToWorld(panning.Place), delta);
        if (inputsWithObjects.Count == 0) onPointerStay?.Invoke(panning.Place);
    }

    /// <summary>Hands a finger another thing; what it held is let go.</summary>
    public void SetDraggable(int pointerId, WFDraggableObject draggable)
    {
        if (!TryGetWorldPosition(pointerId, out var position))
        {
            Log.Error($"Could not get pointer {pointerId} position!");
            return;
        }
        var at = Find(pointerId);
        if (at >= 0) LetGo(at);
        Take(pointerId, draggable, position);
        draggable.PointerDown(position);
    }

    /// <summary>The finger that holds one thing takes another in its place, or none. That one comes to the finger, unless it is held where it is.</summary>
    public void SetDraggable<T>(IInput? current, T? toSet, Vector2 position, bool whereItIs = false) where T : WFBehaviour, IInput
    {
        if (current.Live() is not { } held) return;
        var at = FindHolder(held);
        if (at < 0) return;
        var pointerId = inputsWithObjects[at].Id;
        LetGo(at);
        if (toSet.Live() is not { } taken) return;
        Take(pointerId, taken, position);
        if (!whereItIs) taken.WorldPosition = position;
        taken.PointerDown(position);
    }

    /// <summary>Out of the hand of any other finger.</summary>
    void Take(int pointerId, IInput thing, Vector2 position)
    {
        var other = FindHolder(thing);
        if (other >= 0) LetGo(other);
        inputsWithObjects.Add((pointerId, new(thing, position)));
    }

    /// <summary>The finger that holds it lets go, unless it sits in a socket.</summary>
    public void DropDraggable(WFDraggableObject draggable)
    {
        if (draggable.HaveASocketParent()) return;
        var at = FindHolder(draggable);
        if (at >= 0) LetGo(at);
    }

    /// <summary>Every finger lets go of what it holds.</summary>
    public void DropAllObjects()
    {
        // A copy, since what is let go runs game code that may take hold of other things.
        var held = inputsWithObjects.ToArray();
        inputsWithObjects.Clear();
        inputsWithoutObjects.Clear();
        foreach (var (_, data) in held)
        {
            Release(data, data.LastPosition);
            if (data.Input.Live() is WFDraggableObject draggable && !WFUtilities.HasParent(draggable)) draggable.BeginDrop();
        }
    }

    public IEnumerable<IInput> GetCurrentObjects() => inputsWithObjects.Select(entry => entry.Data.Input);

    public bool IsAnyHeld(Predicate<IInput> test)
    {
        foreach (var (_, data) in inputsWithObjects)
            if (data.Input.Live() is { } input && test(input)) return true;
        return false;
    }

    /// <summary>Somebody hangs at a finger above the tray.</summary>
    internal bool CarriesSomebody
    {
        get
        {
            foreach (var (_, data) in inputsWithObjects)
                if (data.Input.Live() is WFDraggableObject { IsCreature: true, IsMoving: true, WorldPositionY: > 0 }) return true;
            return false;
        }
    }

    public int GetNumberOfInputs() => inputsWithObjects.Count;

    public bool TryGetWorldPosition(int pointerId, out Vector2 position)
    {
        var found = TryGetPointer(pointerId, out var pointer);
        position = found ? ToWorld(pointer.Place) : default;
        return found;
    }

    static bool TryGetPointer(int id, out Pointer found)
    {
        foreach (var pointer in Input.Pointers)
        {
            if (pointer.Id != id) continue;
            found = pointer;
            return true;
        }
        found = default;
        return false;
    }

    int Find(int pointerId)
    {
        for (var i = 0; i < inputsWithObjects.Count; i++)
            if (inputsWithObjects[i].Id == pointerId) return i;
        return -1;
    }

    int FindHolder(IInput input)
    {
        for (var i = 0; i < inputsWithObjects.Count; i++)
            if (inputsWithObjects[i].Data.Input == input) return i;
        return -1;
    }

    Vector2 ToWorld(Vector2 screen) => GameCamera?.ScreenToWorld(screen).Flat() ?? default;
}
