namespace Wrenfold.Core;

/// <summary>
/// The input object of everything that can be picked up. This file holds what it knows and how it is picked up; the others of
/// this class hold, release and drop it, keep it in sight, lead it aside so that it hides nothing, and bring it home.
/// </summary>
public partial class WFDraggableObject : IRequireOrderAndLayerUpdate, IInput
{
    /// <summary>How long a held thing rests on a door before the room changes.</summary>
    public const float ChangeRoomTime = 1;

    /// <summary>How far a hand that rests may waver.</summary>
    const float WaverOfHand = 0.5f;

    public const string TrashCan = @"Miscs\TrashCan";

    internal static readonly List<WFDraggableObject> all = [];

    /// <summary>How fast the short animations of picking up and letting go run: each takes a tenth of a second.</summary>
    const float Haste = 10;

    /// <summary>A sound of one phase of a touch.</summary>
    [Record]
    public struct Pointer
    {
        public SoundClip? sound;
        public float volume;
    }

    public event DelegatePosition? OnPointerDown;
    public event DelegatePosition? OnPointerHold;
    public event DelegatePosition? OnPointerUp;
    public event DelegatePosition? OnPointerDrag;
    public event Delegate? OnEndRotation;
    public event Delegate? OnEndResetRotation;
    public event DelegatePosition? OnTapped;
    public event DelegateSocket? OnOverSocketEnter;
    public event DelegateSocket? OnOverSocketDrag;
    public event DelegateSocket? OnOverSocketHold;
    public event DelegateSocket? OnOverSocketExit;
    public event DelegateSocket? OnOverSocketUp;
    public event DelegateSocket? OnOverSocketRecieve;
    public event DelegateSocket? OnBeforeSocketReceieve;
    public event DelegateSocket? OnRemovedFromSocket;
    public event DelegateHovering? OnOverHoverEnter;
    public event DelegateHovering? OnOverHoverExit;
    public event DelegateHovering? OnOverHoverHold;
    public event DelegateHovering? OnOverHoverDrag;
    public event DelegateHovering? OnOverHoverUp;
    public event DelegateCollision? OnGroundDroped;
    public event DelegateCollider? OnGroundPlaced;
    public event Delegate? OnAir;

    /// <summary>Moves a held thing away from under the finger, so that the child sees it.</summary>
    public Vector2 draggableOffset;

    /// <summary>How much it grows while held, in percent.</summary>
    public float draggableScale = 8;
    public float draggableRotation;
    public float defaultRotation;
    public float draggableForce;
    public bool recalcCollider;
    public WFSoundManager.GeneralDropSoundClipsType dropSound;
    public float dropPitch = 1;
    public Pointer pointerDown, pointerHold, pointerUp;
    public WFSocketTag[] socketTags = [];
    public WFHoverTag[] hoverTags = [];
    public float startXPos, startYPos;

    /// <summary>The identity of the socket in which it began; 0 = not known yet, -1 = none.</summary>
    public int startSocket;
    public bool lockPosition;
    public Vector2 pointerDownPosition, pointerHoldPosition, pointerUpPosition;
    public Vector2 mouseDelta;
    public bool canBeDestroyed = true;
    public short bonusOrderWhenHeld;
    public bool IgnoreTriggerWhenNotDroppedOnGround;
    [Unsaved] public ObjectInterogation<WFSocket> socketIgnoreInterogations = new();
    [Unsaved] public ObjectInterogation<WFGeneralGameManager.RoomInformations> roomIgnoreInterogations = new();

    /// <summary>Sockets in which it does not stay, so that it pushes nothing out of them.</summary>
    [Unsaved] internal Predicate<WFSocket>? PassesThrough;

    /// <summary>It has just come out of somewhere, and no finger has put it anywhere: on the floor, too, it lies beside those that came before.</summary>
    [Stored] internal bool isFresh;

    /// <summary>Where a finger pressed what it came out of.</summary>
    [Unsaved] internal Collider? source;

    /// <summary>Where its wearer is before it, so that fingers mean them.</summary>
    [Unsaved] internal Predicate<Vector2>? IsHiddenAt;

    Vector2 lastWorldPosition, pressPosition, startPositionWhenPointerIsDown, positionWhenPointerIsUp, pointerOffset;
    float offsetAnimationProgress;
    float ignoredHeightOverDragables = -9999;
    float expectedHeight;

    /// <summary>How high the view was when the finger took it.</summary>
    float viewAtPress;

    /// <summary>The place out of which the finger took it.</summary>
    WFSocket? liftedFrom;

    /// <summary>It was as large as the furniture of that place, which may be small.</summary>
    bool matchedPlace;
    bool isOnCollision = true, isMoving, hasMovedOn, hasLain, ignoreDropOverDragables, comesThroughDoor;
    WFPhysics? _physics;
    WFSprites? _sprites;
    readonly List<Collider> collidersListOverDragables = [];
    WFPlacementCollider? currentPlacementParent;
    WFSocket? _currentSocketParent;
    WFSocketTag? _currentSocketTagParent;
    Routine? fallingCorutine, scaleAndRotateCorutine, resetScaleAndRotateCorutine, easingBack, steppingAside;
    float timeOverNavigator;
    Vector2 restsAt;
    WFRoomNavigator? lastNavigator;
    ISensitive? currentSensitive;
    IInput? currentInput;
    WFHovering? currentHoverObject;
    ContentMachine? stateMachine;
    WFSocketTag? binTag;

    /// <summary>0 = nothing pending, else when the present touch began; in the past, no tap follows and the next hold picks up.</summary>
    float tapStart;

    /// <summary>How long a press may last to be a tap, for what somebody hears of taps; 0 lifts it at once.</summary>
    [Stored] float tapDelay = 0.25f;
    float tapTimerInMenu;

    /// <summary>Nothing has caught it yet. What was in the air when a day ended makes room where it lands the next morning.</summary>
    [Stored] bool isOnItsWay;

    /// <summary>How loud the next landing may be: 1 after a pick-up, less with each bounce.</summary>
    [Unsaved] internal float dropSoundVolume;

    /// <summary>The size of its pictures while no finger holds it. Some sockets show a thing smaller.</summary>
    internal Vector2 RestScale { get; set; } = Vector2.One;

    /// <summary>Its size on open ground.</summary>
    internal float FullSize { get; set; } = 1;

    public IInput? CurrentInput => currentInput.Live();

    /// <summary>The running fall; setting it, to whatever, forgets it.</summary>
    public Routine? FallingCorutine { get => fallingCorutine; set => fallingCorutine = null; }

    public WFPhysics Physics => _physics.Live() ?? (_physics = Object.First<WFPhysics>()!);
    public WFSprites? Sprites => IsRemoved ? null : _sprites.Live() ?? (_sprites = Object.FirstBelow<WFSprites>(inactiveToo: true));
    public WFPlacementCollider? CurrentPlacementParent { get => currentPlacementParent.Live(); set => currentPlacementParent = value; }
    public WFSocket? CurrentSocketParent { get => _currentSocketParent.Live(); set => _currentSocketParent = value; }
    public WFSocketTag? CurrentSocketTag { get => _currentSocketTagParent; set => _currentSocketTagParent = value; }
    public bool IsVisibleByCamera => Sprites?.MainSprite.Live() is { IsSeen: true };
    public bool IsMoving => isMoving;

    /// <summary>The finger that holds it, or held it last, has left the place where it took it. Else it was only lifted, and goes back there.</summary>
    internal bool HasMovedOn => hasMovedOn;

    public bool IsFalling => fallingCorutine is { HasEnded: false };

    /// <summary>On its way to the middle of its board, or past others.</summary>
    internal bool IsSteppingAside => steppingAside is { HasEnded: false };
    public float TapDelay { get => tapDelay; set => tapDelay = value; }
    public bool IgnoreDropOverDragables { get => ignoreDropOverDragables; set => ignoreDropOverDragables = value; }
    public float ExpectedHeight { get => expectedHeight; set => expectedHeight = value; }
    public Vector2 PointerOffset { get => pointerOffset; set => pointerOffset = value; }

    /// <summary>What hung head down in that socket stands up in the hand, around the point that it touches: around its feet it would rise out of reach.</summary>
    internal void StandUpInHand(WFSocket left)
    {
        if (isMoving && ContainsSocketTag(left.socketTag) is { rotate: 180 }) pointerOffset = -pointerOffset;
    }

    /// <summary>How long it has been held over the region under it.</summary>
    public float TimeHoverSocket
    {
        get => currentSensitive.Live()?.GetHoverData(this)?.hoverTime ?? 0;
        set
        {
            if (currentSensitive.Live()?.GetHoverData(this) is { } data) data.hoverTime = value;
        }
    }

    internal bool IsCreature => Object.Has<Creature>();
    bool IsSeated => HaveASocketParent() && Object.First<Creature>() is { charState: CharState.Sitting };
    bool IsAsleep => HaveASocketParent() && Object.First<Creature>() is { charState: CharState.Sleeping };
    bool IsInTray => BottomMenu.Instance is { } tray && tray.ContainsObjectSlowCheck(Object);

    /// <summary>It falls, or lies on a surface: nobody holds it, and nothing keeps it where it is.</summary>
    internal bool IsLoose => !isMoving && Object.IsShown && DoNotHaveASocketParent() && (!Physics.Kinematic || CurrentPlacementParent != null || Object.Parent?.Has<WFPlacementCollider>() == true) && !IsInTray;

    /// <summary>What a damaged save left without a shape can neither fall nor lie anywhere.</summary>
    internal bool IsWhole => Physics is { SupportCollider: not null, DraggableCollider: not null };

    /// <summary>It hangs on a plant, ready to be picked.</summary>
    bool IsFruit => Object.IsShown && CurrentSocketParent.Live()?.Object.FirstAbove<IRooted>() != null;

    /// <summary>People and pets who stand at the open tray are neither lifted onto the floor nor kept inside the room.</summary>
    bool StandsAtTray => IsCreature && BottomMenu.Instance is { isVisible: true };

    /// <summary>The tag for a kind of socket. Whatever may be thrown away fits every waste bin.</summary>
    public WFSocketTag? ContainsSocketTag(WFTagsDefinitions.SensitiveType kind) =>
        ContainsTagType(kind.name) ?? (canBeDestroyed && kind.name == TrashCan ? binTag ??= new(kind, Vector2.Zero, 0, false) : null);

    public WFSocketTag? ContainsTagType(string name)
    {
        foreach (var tag in socketTags)
            if (tag.socketTag.name == name) return tag;
        return null;
    }

    public WFHoverTag? ContainsHoverTag(WFTagsDefinitions.SensitiveType kind)
    {
        foreach (var tag in hoverTags)
            if (tag.hoverTag.name == kind.name) return tag;
        return null;
    }

    /// <summary>It hangs on another thing, and in none of its sockets.</summary>
    internal bool IsCarried => !HaveASocketParent() && Object.Parent?.FirstAbove<WFDraggableObject>() != null && Object.Parent.First<WFPlacementCollider>() == null;

    /// <summary>It is in no socket, nor held over one that would take it.</summary>
    public bool DoNotHaveASocketParent() => CurrentSocketParent == null;

    /// <summary>A socket holds it; the one over which a finger brings it does not yet.</summary>
    public bool HaveASocketParent() => CurrentSocketParent is { } socket && socket.DraggablesList.Contains(this);

    /// <summary>Whether a finger there means its wearer, whoever carries the bag around it on the back, or the face and chest beside what is held.</summary>
    internal bool IsBehindWearer(Vector2 place)
    {
        for (var holder = Object; holder != null; holder = holder.Parent)
        {
            if (holder.First<WFDraggableObject>()?.IsHiddenAt?.Invoke(place) == true) return true;
            if (holder != Object && holder.First<WFECharacterController>()?.IsMeantInsteadOf(this, place) == true) return true;
        }
        return false;
    }

    /// <summary>Fastened beside a place and not in it, it goes back there all the same when it was only lifted.</summary>
    internal void BelongTo(WFSocket? place) => liftedFrom = place;

    /// <summary>A finger has taken it out of a place.</summary>
    internal bool IsLiftedOut => isMoving && liftedFrom.Live() != null;

    /// <summary>The present touch becomes no tap.</summary>
    public void IgnoreThisTap() => tapStart = 0.01f;

    /// <summary>The next release does not count as one at the place of the press.</summary>
    public void IgnoreSamePositionCheck() => pointerDownPosition = new(9999, 9999);

    public void ResetHoverTime() => TimeHoverSocket = 0;

    protected override void Created()
    {
        all.Add(this);
        stateMachine = Object.First<ContentMachine>();
        var socket = SocketAbove();
        if (socket != null) dropSoundVolume = 1;
        if (startSocket == 0) BeginIn(socket);
        currentPlacementParent = Object.Parent?.First<WFPlacementCollider>();
        if (startXPos == 0 && startYPos == 0) (startXPos, startYPos) = (WorldPositionX, WorldPositionY);
    }

    public virtual void PointerDown(Vector2 position)
    {
        if (pointerOffset.LengthSquared() < 1e-10f)
        {
            pointerOffset = WorldPosition - position;
            // The lower edge comes to lie at the finger, so that the thing stands above it.
            if (draggableOffset != Vector2.Zero)
                pointerOffset.Y = MathF.Abs(WorldPositionY - WFUtilities.CalculateBoundsFromRenderers(Object, Physics.customBounds).yMin);
        }
        if (position.Y < 0 && IsInTray)
        {
            tapTimerInMenu = Clock.Now + 0.1f;
            return;
        }
        if (OnTapped == null && stateMachine.Live() == null) tapStart = Clock.Now + tapDelay;
        else if (tapDelay > 0 && tapStart == 0)
        {
            tapStart = Clock.Now;
            pressPosition = position;
            return;
        }
        PickUp(position);
    }

    void PickUp(Vector2 position)
    {
        UpdateSorting(0, SpriteLayer.S_DRAGGABLE);
        SetFree();
        // What was only tapped the last time still lies as it did before.
        hasLain = CurrentSocketParent == null && (CurrentPlacementParent != null || hasLain && !hasMovedOn && !isFresh);
        isMoving = true;
        hasMovedOn = false;
        Physics.Simulated = false;
        pointerDownPosition = pressPosition = position;
        viewAtPress = WFCameraBounds.Instance!.WorldPositionY;
        dropSoundVolume = 1;
        startPositionWhenPointerIsDown = WorldPosition;
        offsetAnimationProgress = 0;
        Physics.ResetDefaultValues();
        Physics.RestoreRefusedSurfaces();
        IgnoreTriggerWhenNotDroppedOnGround = false;

        liftedFrom = CurrentSocketParent;
        if (CurrentSocketParent is { } socket)
        {
            matchedPlace = Vector2.Abs(Scale) == Vector2.One;
            if (Sprites is { } sprites) sprites.LocalRotation = defaultRotation;
            LocalRotation = 0;
            socket.Remove(this);
            CurrentSocketParent = null;
        }
        RestoreIgnoredCollidersFromInterval();
        WFUtilities.FreeTransform(Object);
        CurrentPlacementParent?.UpdateOrdering();
        CurrentPlacementParent = null;
        Physics.Kinematic = true;

        StopMoving();
        resetScaleAndRotateCorutine?.Stop();
        resetScaleAndRotateCorutine = null;
        if (Object.IsShown && scaleAndRotateCorutine is not { HasEnded: false }) scaleAndRotateCorutine = Run(YScaleAndRotate());

        lastWorldPosition = WorldPosition;
        (lastNavigator, comesThroughDoor) = (null, false);
        mouseDelta = Vector2.Zero;
        Play(pointerDown);
        SimulateOnPointerDown(this, this, position);
    }

    void SetFree() => (isOnCollision, isOnItsWay) = (false, true);

    static void Play(Pointer phase) => WFSoundManager.Instance?.Play(phase.sound, phase.volume);

    void StopFalling()
    {
        fallingCorutine?.Stop();
        fallingCorutine = null;
    }

    /// <summary>Whoever says from now on where it is ends its way there.</summary>
    internal void StopMoving()
    {
        StopFalling();
        easingBack?.Stop();
        steppingAside?.Stop();
    }

    Steps YScaleAndRotate()
    {
        if (Sprites is not { } sprites) yield break;
        var (toScale, fromScale) = (Vector2.One * (1 + draggableScale * 0.01f), sprites.Scale);
        var from = sprites.LocalRotation;
        for (var counter = 0f; counter < 1 && isMoving;)
        {
            counter = MathF.Min(1, counter + Haste * Clock.FrameTime);
            sprites.Scale = Vector2.Lerp(fromScale, toScale, counter);
            sprites.LocalRotation = Maths.BlendAngle(from, draggableRotation, counter);
            yield return Wait.Frame;
        }
        if (isMoving)
        {
            sprites.Scale = toScale;
            sprites.LocalRotation = draggableRotation;
        }
        RefitCollider();
        scaleAndRotateCorutine = null;
        OnEndRotation?.Invoke(this);
    }

    void RefitCollider()
    {
        if (recalcCollider) MeasureAtRest(static physics => physics.UpdateDragCollider(true, true));
    }

    /// <summary>Measures the pictures anew, at the size that they have at rest.</summary>
    internal void MeasureAtRest(Action<WFPhysics> measure)
    {
        if (Sprites is not { } sprites) return;
        var scale = sprites.Scale;
        sprites.Scale = RestScale;
        measure(Physics);
        sprites.Scale = scale;
    }

    public void ResetTransScaleAndRotationToDefault()
    {
        scaleAndRotateCorutine?.Stop();
        Scale = Vector2.One;
        RestSprites();
        OnEndResetRotation?.Invoke(this);
    }

    void RestSprites()
    {
        if (Sprites is not { } sprites) return;
        sprites.Scale = RestScale;
        sprites.LocalRotation = defaultRotation;
    }

    protected override void SwitchedOff()
    {
        RestSprites();
        fallingCorutine = scaleAndRotateCorutine = resetScaleAndRotateCorutine = null;
        if (!isMoving || Object.IsShown) return;
        // The finger forgets what is hidden, and no release follows.
        LeaveRegions();
        BeginRelease(WorldPosition);
    }

    /// <summary>Whatever it is held over hears that it is gone, and not that it was dropped there.</summary>
    void LeaveRegions()
    {
        var (socket, region) = (CurrentSocketParent, currentSensitive.Live());
        CurrentSocketParent = null;
        CurrentSocketTag = null;
        currentSensitive = null;
        if (isMoving && socket != null) OnOverSocketExit?.Invoke(this, socket);
        region?.LeaveRegion(this, this, WorldPosition);
        LeaveHover();
    }

    protected override void Removed()
    {
        all.Remove(this);
        CurrentSocketParent?.Forget(this);
    }

    /// <summary>Fingers and sockets let go of it, and no socket takes it in again.</summary>
    internal void LeavePlay()
    {
        Physics.Simulated = true;
        Physics.SetTouchable(true);
        if (HaveASocketParent()) CurrentSocketParent!.Remove(this);
        LeaveRegions();
        IgnoreSamePositionCheck();
        WFCameraManager.Instance?.DropDraggable(this);
        easingBack?.Stop();
        EndPassage();
    }

    /// <summary>The first step of a socket that takes it in.</summary>
    public void PreReceivedBySocket(WFSocket socket, WFSocketTag? tag)
    {
        easingBack?.Stop();
        // It would undo the size that the thing has in its new place.
        EndResetNow();
        CurrentPlacementParent = null;
        CurrentSocketParent = socket;
        CurrentSocketTag = tag ?? ContainsSocketTag(socket.socketTag);
        OnBeforeSocketReceieve?.Invoke(this, socket);
        RefitCollider();
    }

    /// <summary>The last step of a socket that takes it in; the socket itself makes the sound.</summary>
    public void ReceivedBySocket(WFSocket socket, WFSocketTag? tag, bool playSound)
    {
        CurrentSocketParent = socket;
        CurrentSocketTag = tag ?? ContainsSocketTag(socket.socketTag);
        OnOverSocketRecieve?.Invoke(this, socket);
    }

    public void TriggerRemovedFromSocket(object sender, WFSocket socket) => OnRemovedFromSocket?.Invoke(this, socket);
}
