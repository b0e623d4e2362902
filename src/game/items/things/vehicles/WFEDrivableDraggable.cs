namespace Wrenfold.Extensions;

/// <summary>
/// Carried like any toy, until somebody sits at the wheel: then a finger drives it, a tap lets it roll, and it coasts when the finger
/// has gone. Nobody gets in where it could not drive.
/// </summary>
public sealed class WFEDrivableDraggable : DrivenVehicle
{
    const float LeastDrag = 0.1f, Faster = 0.001f;

    /// <summary>It drives with a driver. Otherwise the seat takes nobody, and it is always carried.</summary>
    public bool requireCharacter;

    /// <summary>How long it rolls after a tap.</summary>
    public float tapSlideDuration = 1;

    /// <summary>How far it rolls in the first frame.</summary>
    public float tapSlideSpeed = 0.1f;

    WFDraggableObject? _draggable;
    WFSocket? charSocket;
    WFClickableObject? _charClickBlocker;
    WFECharacterController? character;
    Vector2 mousePosition, _previousPosition;
    bool _goingLeft, _isTapped;
    float _tapSlideSpeed;

    public WFEDrivableDraggable() => (normalSpeed, slideSpeed, inertiaForce) = (1, 1, 1);

    /// <summary>It waits for a driver.</summary>
    bool constrainMovement => requireCharacter && charSocket.Live() != null && character.Live() == null;

    /// <summary>It stands where it could drive.</summary>
    bool _isOnCollider => _draggable.Live()?.Physics.DraggableCollider?.Bounds is { } box && Probe.Box(box.Centre.Flat(), box.Size.Flat(), layers: layer).IsHit;

    protected override void Started()
    {
        base.Started();
        _draggable = GetObject<WFDraggableObject>();
        _goingLeft = Transform.LocalScale.X > 0;
        var thing = _draggable.Live();
        if (thing != null)
        {
            thing.roomIgnoreInterogations += ShouldIgnoreRoomChange;
            AtEnd(() => thing.roomIgnoreInterogations -= ShouldIgnoreRoomChange);
        }
        // Whoever sits in it has some of their own.
        _charClickBlocker = Object.AllBelow<WFClickableObject>(inactiveToo: true).Find(static one => one.Object.FirstAbove<Creature>() == null);
        if (_charClickBlocker.Live() is { } blocker) Touches.Hear(this, blocker, down: OnPointerDown, hold: OnPointerHold, up: OnPointerUp);
        else WFCDebugLogDisplayer.OwnPrinter("[WFEDrivableDraggable] Missing char click blocker in children!");
        if ((charSocket = Object.FirstOwn<WFSocket>()) is not { } seat) return;
        if (!requireCharacter)
        {
            seat.maxAcceptedItems = 0;
            ShowBlocker();
            return;
        }
        Sockets.Hear(this, seat, CharSocket_OnReceivedObject, CharSocket_OnRemovedObject);
        SocketFilter.Refuse(this, seat, _ => !_isOnCollider);
        if (thing != null) SocketFilter.Refuse(this, thing, _ => seat.Count > 0);
        // Whoever stayed in overnight still drives.
        character = seat.FirstChild?.Object.First<WFECharacterController>();
        ShowBlocker();
    }

    bool ShouldIgnoreRoomChange(WFGeneralGameManager.RoomInformations room) => !constrainMovement;

    /// <summary>A touch on the driver drives, instead of lifting the driver out.</summary>
    void ShowBlocker()
    {
        if (_charClickBlocker.Live() is { } blocker) blocker.Object.Active = character.Live() != null;
    }

    void CharSocket_OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        character = draggable.Object.First<WFECharacterController>();
        ShowBlocker();
    }

    void CharSocket_OnRemovedObject(object sender, WFDraggableObject draggable) => Reset();

    void Reset()
    {
        if (_draggable.Live() is { } thing) thing.lockPosition = false;
        character = null;
        driving = _isTapped = false;
        ShowBlocker();
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (constrainMovement) return;
        _previousPosition = position;
        var drives = requireCharacter && character.Live() != null;
        if (_draggable.Live() is { } thing) thing.lockPosition = drives;
        if (!drives) return;
        Begin(position);
        mousePosition = WorldPosition;
        StopSlide();
    }

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        if (!driving || Vector2.Distance(position, _previousPosition) < LeastDrag) return;
        _goingLeft = position.X < _previousPosition.X;
        _previousPosition = position;
        mousePosition = position - offset;
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        if (!driving) return;
        End();
        (inertia, _tapSlideSpeed) = (inertiaForce, tapSlideSpeed);
        StopDragSound();
    }

    protected override void OnTapped(object sender, Vector2 position)
    {
        if (character.Live() == null || _isTapped) return;
        (_isTapped, _tapSlideSpeed) = (true, tapSlideSpeed);
        CallLater(nameof(StopSlide), tapSlideDuration);
    }

    void StopSlide()
    {
        CancelCalls(nameof(StopSlide));
        _isTapped = false;
    }

    protected override void Frame()
    {
        moveSpeed = 0;
        if (driving || inertia > 0 || _isTapped)
        {
            Drive();
            PlayDragSound();
        }
        else StopDragSound();
    }

    public void Drive()
    {
        if (_isTapped || inertia > 0) Roll();
        StepTo(mousePosition);
        _draggable.Live()?.UpdateSorting(WFUtilities.GetOrderByY(WorldPositionY), SpriteLayer.S_INTERACTIVE);
    }

    void Roll()
    {
        mousePosition = WorldPosition + new Vector2(_goingLeft || !turnToDirection ? -_tapSlideSpeed : _tapSlideSpeed, 0);
        _tapSlideSpeed += Faster;
        if (inertia > 0) inertia -= _tapSlideSpeed;
    }
}
