namespace Wrenfold.Extensions;

/// <summary>
/// Somebody stands on it, and it is carried with them. Put down, it rolls on the way that it was carried, until the floor or the view
/// ends, or until a finger touches it or its rider. Its picture faces left.
/// </summary>
public abstract class RideOn : WFInteractive
{
    const string clickBlockerName = "char_click_blocker";
    const float LeastDrag = 0.1f;

    public float rollDistance = 3;

    /// <summary>How much of that distance it rolls in a second.</summary>
    public float speed = 2;
    public SoundClip? rollSound;

    /// <summary>How far before the end of a board it stops.</summary>
    public float stoppingOffset = 0.2f;

    /// <summary>How far its rider stays away from the edge of the view.</summary>
    public float cameraLimitOffset = 0.5f;
    public Vector3 scale = Vector3.One;

    readonly OneRun _ieMove;
    WFClickableObject? _charClickBlocker;
    OwnedSound? _audio;
    Vector3 _previousPosition;
    bool _goingLeft = true;

    protected RideOn() => _ieMove = new(this);

    /// <summary>The seat. It needs one.</summary>
    protected WFSocket charSocket { get; private set; } = null!;

    protected WFECharacterController? character { get; private set; }

    /// <summary>Also while its rider waits in the tray.</summary>
    internal bool IsRidden => charSocket.Count > 0;

    public float GetCameraLeft => WFCameraBounds.Instance!.Rect.xMin + cameraLimitOffset;
    public float GetCameraRight => WFCameraBounds.Instance!.Rect.xMax - cameraLimitOffset;

    /// <summary>In a shop window, the frame of which would hide its rider's head.</summary>
    bool IsOnDisplay => GetObject<WFDraggableObject>()!.CurrentPlacementParent?.SortingGroup?.Window != null;

    protected override void Created()
    {
        base.Created();
        charSocket = Object.FirstOwn<WFSocket>(inactiveToo: true)!;
        SocketFilter.Refuse(this, charSocket, person =>
            person.Object.FirstBelow<WFERollerblades>() != null || person.Object.Has<WFEPetController>() || GetObject<WFDraggableObject>()!.HaveASocketParent() || IsOnDisplay);
        SocketFilter.Refuse(this, GetObject<WFDraggableObject>()!, _ => Object.FirstBelow<WFECharacterController>() != null);
    }

    protected override void Started()
    {
        _audio = new(this, rollSound, loop: true);
        GetObject<WFDraggableObject>()!.FullSize = scale.Y;
        foreach (var clickable in Object.AllBelow<WFClickableObject>(inactiveToo: true))
            if (clickable.Object.First<WFEDataHolder>()?.strings == clickBlockerName) _charClickBlocker = clickable;
        if (_charClickBlocker.Live() is { } blocker) Touches.Hear(this, blocker, down: TakeByLegs);
        else WFCDebugLogDisplayer.OwnPrinter($"[{GetType().Name}] Missing char click blocker in children!");
        Sockets.Hear(this, charSocket, CharSocket_OnReceivedObject, CharSocket_OnRemovedObject);
        // Whoever stayed on it overnight rides on.
        Seat(charSocket.FirstChild);
    }

    void CharSocket_OnReceivedObject(object sender, WFDraggableObject draggable) => Seat(draggable);

    void CharSocket_OnRemovedObject(object sender, WFDraggableObject draggable)
    {
        Seat(null);
        Stop();
    }

    void Seat(WFDraggableObject? rider)
    {
        character = rider?.Object.First<WFECharacterController>();
        // A touch on the rider stops it, instead of lifting the rider off.
        if (_charClickBlocker.Live() is { } blocker) blocker.Object.Active = character.Live() != null;
    }

    protected override void OnPointerDown(object sender, Vector2 position) => Stop();

    /// <summary>A finger on the legs of the rider holds what they stand on.</summary>
    void TakeByLegs(object sender, Vector2 position)
    {
        Stop();
        WFCameraManager.Instance?.SetDraggable(_charClickBlocker, GetObject<WFDraggableObject>()!, position, whereItIs: true);
    }

    void Stop()
    {
        _ieMove.Stop();
        StopSound();
    }

    protected override void OnPointerDrag(object sender, Vector2 position) => Turn();

    void Turn()
    {
        if (Vector3.Distance(WorldPosition3, _previousPosition) < LeastDrag) return;
        _goingLeft = WorldPositionX < _previousPosition.X;
        Transform.LocalScale = _goingLeft ? scale : scale with { X = -scale.X };
        _previousPosition = WorldPosition3;
    }

    protected override void OnGroundDroped(object sender, Contact collision) => StartMove(collision.Other);

    protected override void OnGroundPlaced(object sender, Collider collider) => StartMove(collider);

    public void StartMove(Collider collider)
    {
        // During a trick it may touch the ramp.
        if (character.Live() == null || GetObject<WFDraggableObject>() is { HasMovedOn: false } or { CurrentSocketParent: not null }) return;
        if (IsOnDisplay)
        {
            charSocket.DiscardAll();
            return;
        }
        PlaySound();
        _ieMove.Start(IE_Move(collider), WhileRunning.Ignore);
    }

    Steps IE_Move(Collider collider)
    {
        while (IsOnCollider(collider))
        {
            WorldPositionX += rollDistance * MathF.Min(1, Clock.FrameTime * speed) * (_goingLeft ? -1 : 1);
            Rolled();
            yield return Wait.Frame;
        }
        StopSound();
    }

    /// <summary>After each frame on its way.</summary>
    protected virtual void Rolled() { }

    public bool IsOnCollider(Collider? collider) => !(character.Live() != null && HitCameraLimit()) && RollingSurface.GoesOn(collider, WorldPosition, _goingLeft, stoppingOffset);

    public bool HitCameraLimit() => RollingSurface.LeavesView(character!.WorldPositionX, _goingLeft, 2 * cameraLimitOffset);

    public void PlaySound() => _audio?.Set(true);

    public void StopSound() => _audio?.Stop();
}
