namespace Wrenfold.Custom;

/// <summary>A toy that drives off when it is tapped, until it has run down, comes to the end of what it stands on, or would leave the view.</summary>
public sealed class WFECar : WFInteractive
{
    /// <summary>By how much a wheel of full size turns in a frame.</summary>
    const float WheelTurn = -6;

    const float LongestFrame = 1;

    public float speed = 3;

    /// <summary>How much of its speed it loses in a second.</summary>
    public float damp;

    /// <summary>It drives to the left as often as to the right, instead of the way it faces.</summary>
    public bool randomDirection;

    /// <summary>It has come to an end of its way. When a finger stops it, or it has run down, nobody is told.</summary>
    public event Delegate? OnStopped;

    public event Delegate? OnStarted;

    /// <summary>How far from the end of a board it stops.</summary>
    public float stoppingOffset = 0.2f;
    public SoundClip? sound;
    public bool loop;
    [Unsaved] public bool isMoving;
    public List<SpriteDisplay> wheels = [];

    Collider? boxCollider;

    /// <summary>Half the size of its picture, whose middle is its own place.</summary>
    Vector2 extents;
    OwnedSound? _audio;
    WFESpriteAnimation? animationn;
    Routine? drive;

    public float GetCameraLeft => WFCameraBounds.Instance!.Rect.xMin;
    public float GetCameraRight => WFCameraBounds.Instance!.Rect.xMax;

    protected override void Started()
    {
        boxCollider = Object.First<BoxCollider>();
        if (GetObject<WFDraggableObject>()?.Sprites?.MainSprite is { } picture) extents = picture.Bounds.Size.Flat() / 2;
        _audio = new(this, sound, loop);
        animationn = Object.FirstBelow<WFESpriteAnimation>(inactiveToo: true);
        SaveCare.Of(this).Settle(Stop);
    }

    protected override void OnPointerDown(object sender, Vector2 position) => Stop();

    protected override void OnTapped(object sender, Vector2 position)
    {
        Stop();
        PlayAnimation();
        drive = Run(YMoveCar(Object.Parent?.First<Collider>()));
    }

    /// <summary>As if a finger had tapped it.</summary>
    public void Tap() => OnTapped(this, Vector2.Zero);

    public void Stop()
    {
        drive?.Stop();
        isMoving = false;
        StopSound();
        StopAnimation();
    }

    public bool HitRightLimit() => WorldPositionX + HalfWidth >= WFCameraManager.Instance!.currentRoom!.rightLimit;

    public bool HitLeftLimit() => WorldPositionX - HalfWidth <= WFCameraManager.Instance!.currentRoom!.leftLimit;

    float HalfWidth => boxCollider!.Bounds.Size.X / 2;

    public bool IsInRoom() => GetCameraLeft < WorldPositionX - extents.X && GetCameraRight > WorldPositionX + extents.X;

    /// <summary>Whether there is more of the surface in the direction of travel.</summary>
    public bool IsOnCollider(Collider? collider, float direction)
    {
        if (collider.Live() is not { } surface || HitRightLimit()) return false;
        var ahead = direction > 0;
        return surface switch
        {
            PolygonCollider => surface.Contains(new(WorldPositionX + (ahead ? extents.X : -extents.X), WorldPositionY - extents.Y)),
            EdgeCollider => ahead ? surface.Bounds.Right > WorldPositionX + stoppingOffset : surface.Bounds.Left < WorldPositionX - stoppingOffset,
            _ => false,
        };
    }

    /// <summary>Whether a fifth of a second leads it nowhere beyond.</summary>
    bool HasWay(Collider collider, float current)
    {
        var before = WorldPositionX;
        WorldPositionX += current / 5;
        var has = IsOnCollider(collider, current) && IsInRoom();
        WorldPositionX = before;
        return has;
    }

    Steps YMoveCar(Collider? collider)
    {
        if (collider == null) yield break;
        var current = speed * Scale.X;
        if (randomDirection)
        {
            current = Chance.Value < 0.5f ? -speed : speed;
            if (!HasWay(collider, current)) current = -current;
            Scale = new(current < 0 ? -1 : 1, 1);
        }
        Predicate<IInput> isThis = input => input == eventsObject;
        isMoving = true;
        OnStarted?.Invoke(this);
        PlaySound();
        while (IsOnCollider(collider, current) && IsInRoom())
        {
            var before = WorldPositionX;
            WorldPositionX += current * MathF.Min(Clock.FrameTime, LongestFrame);
            // Beyond the end it could not even drive back.
            if (!IsOnCollider(collider, current) || !IsInRoom())
            {
                WorldPositionX = before;
                break;
            }
            foreach (var wheel in wheels)
                if (wheel.Live() != null) wheel.Transform.LocalAngles += new Vector3(0, 0, (2 - wheel.Transform.LocalScale.X) * WheelTurn);
            var slower = current - MathF.Sign(current) * damp * Clock.FrameTime;
            if (current == 0 || current * slower < 0)
            {
                Stop();
                yield break;
            }
            current = slower;
            yield return Wait.Frame;
            // A press is told only when it has become more than a tap. The car would drive on under the finger till then.
            if (!WFCameraManager.Instance!.IsAnyHeld(isThis)) continue;
            Stop();
            yield break;
        }
        isMoving = false;
        StopSound();
        StopAnimation();
        OnStopped?.Invoke(this);
    }

    public void PlaySound() => _audio?.Set(true);

    public void StopSound() => _audio?.Stop();

    public void PlayAnimation()
    {
        if (animationn.Live() is not { } shown) return;
        shown.Object.Active = true;
        shown.PlayAnimation();
    }

    public void StopAnimation()
    {
        if (animationn.Live() is not { } shown) return;
        shown.StopAnimation();
        shown.Object.Active = false;
    }
}
