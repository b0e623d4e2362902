namespace Wrenfold.Custom;

/// <summary>A hinged door: whoever sits behind it can be reached while it is open.</summary>
public sealed class GPSMapCarDoor : Behaviour
{
    public WFEClickObjectAnimation? clickObjectAnimation;
    public PhysicsBody[] colliders = [];
    WFClickableObject? click;

    protected override void Created()
    {
        if (clickObjectAnimation.Live() is { } door)
        {
            door.onEndAnimReached += EndAnim;
            door.onStartAnimReached += StartAnim;
        }
        if ((click = Object.First<WFClickableObject>()) is { } pressed) pressed.OnPointerUp += Click_OnPointerUp;
    }

    protected override void Removed()
    {
        if (clickObjectAnimation.Live() is { } door)
        {
            door.onEndAnimReached -= EndAnim;
            door.onStartAnimReached -= StartAnim;
        }
        if (click.Live() is { } pressed) pressed.OnPointerUp -= Click_OnPointerUp;
    }

    void StartAnim(object sender) => Reach(false);

    void EndAnim(object sender) => Reach(true);

    void Reach(bool within)
    {
        foreach (var body in colliders)
            if (body.Live() != null) body.Simulated = within;
    }

    void Click_OnPointerUp(object sender, Vector2 position)
    {
        if (clickObjectAnimation.Live() is { } door) Log.Info($"{door.index} {door.inverse}");
    }
}

/// <summary>Lights that take turns, and a sound that goes round.</summary>
public sealed class GPSMapCarSiren : Behaviour
{
    public WFClickableObject? clickable;
    public bool isOpen;
    public SceneObject[] objects = [];
    public SoundClip? sirenLoop;

    /// <summary>Seconds for each light.</summary>
    public float speed = 0.1f;
    [Unsaved] byte index;
    OwnedSound? loop;

    protected override void Created()
    {
        if (clickable.Live() is { } button) button.OnPointerDown += PointerDown;
        loop = new(this, sirenLoop, loop: true);
        if (isOpen) CallLater(nameof(Next), speed);
    }

    protected override void Started() => loop?.Set(isOpen);

    protected override void Removed()
    {
        if (clickable.Live() is { } button) button.OnPointerDown -= PointerDown;
    }

    void PointerDown(object sender, Vector2 position)
    {
        if (isOpen)
        {
            loop?.Stop();
            CancelCalls(nameof(Next));
            foreach (var light in objects) light.Active = false;
        }
        else
        {
            loop?.Play();
            CallLater(nameof(Next), speed);
        }
        isOpen = !isOpen;
    }

    public void Next()
    {
        CallLater(nameof(Next), speed);
        for (var i = 0; i < objects.Length; i++) objects[i].Active = i == index;
        index = index + 1 < objects.Length ? (byte)(index + 1) : (byte)0;
    }
}

/// <summary>Glides aside. The seat behind it takes somebody only while it is open.</summary>
public sealed class GPSMapCarSlidingDoor : Behaviour
{
    const float Near = 0.01f;

    public WFClickableObject? clickable;
    public bool isOpen;

    /// <summary>Neither may be (0, 0), which means that it rests.</summary>
    public Vector2 openedPosition, closedPosition;
    public Vector2 target;
    public PhysicsBody? socketRigidbody;
    public float speed = 2;
    public SoundClip? open, close;

    protected override void Created()
    {
        if (clickable.Live() is { } button) button.OnPointerDown += PointerDown;
    }

    protected override void Removed()
    {
        if (clickable.Live() is { } button) button.OnPointerDown -= PointerDown;
    }

    void PointerDown(object sender, Vector2 position)
    {
        WFSoundManager.Instance?.Play(isOpen ? close : open);
        Set(!isOpen);
    }

    /// <summary>Without a sound, as the car drives off.</summary>
    public void Close() => Set(false);

    void Set(bool opened)
    {
        isOpen = opened;
        target = opened ? openedPosition : closedPosition;
        if (socketRigidbody.Live() is { } seat) seat.Simulated = opened;
    }

    protected override void Frame()
    {
        if (target.Length() < 0.00001f) return;
        var (place, step) = (Transform.LocalPosition.Flat(), speed * Clock.FrameTime);
        var way = target - place;
        place = way.Length() <= step + Near ? target : place + Vector2.Normalize(way) * step;
        Transform.LocalPosition = new(place, Transform.LocalPosition.Z);
        if (place == target) target = default;
    }
}

/// <summary>Before a shut door: for whoever is let go there it opens, and they sit down behind it.</summary>
public sealed class GPSMapCarDoorway : ISensitive
{
    public WFSocket? seat;
    public WFClickableObject? door;

    protected override bool IsCarriedBy(WFDraggableObject draggable) => draggable.Object.Has<Creature>();

    public override void DropOverRegion(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (!IsCarriedBy(draggable) || seat.Live() is not { } inside || !inside.CanRecieve(draggable)) return;
        if (inside.Object.First<PhysicsBody>() is { Simulated: false } && door.Live() is { } shut)
        {
            shut.SimulatePointerDown(position);
            shut.SimulatePointerUp(position);
        }
        inside.Receive(draggable);
    }
}

/// <summary>Several passengers share a seat side by side, and none of them goes into the tray.</summary>
public sealed class GPSMapCarSocketOffseter : Behaviour
{
    public WFSocket? socket;
    public float offsetPerItem;

    protected override void Created()
    {
        if (socket.Live() is not { } seat) return;
        seat.OnReceivedObject += Received;
        seat.OnRemovedObject += Left;
    }

    protected override void Removed()
    {
        if (socket.Live() is not { } seat) return;
        seat.OnReceivedObject -= Received;
        seat.OnRemovedObject -= Left;
    }

    void Received(object sender, WFDraggableObject draggable) => Arrange(draggable, false);

    void Left(object sender, WFDraggableObject draggable) => Arrange(draggable, true);

    void Arrange(WFDraggableObject changed, bool addToMenu)
    {
        var inside = socket!.DraggablesList;
        for (var i = 0; i < inside.Count; i++) inside[i].LocalPositionX = offsetPerItem * (inside.Count - 1 - i);
        if (changed.Object.First<Creature>() is { } passenger) passenger.addToMenu = addToMenu;
    }
}
