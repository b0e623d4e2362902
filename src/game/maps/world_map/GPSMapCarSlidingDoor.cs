namespace Wrenfold.Custom;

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

    protected override void Created() => Touches.Hear(this, clickable, down: PointerDown);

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
