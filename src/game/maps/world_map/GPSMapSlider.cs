namespace Wrenfold.Custom;

/// <summary>Moves something large behind a window: a finger drags it, and it glides on a little.</summary>
public sealed class GPSMapSlider : WFInteractive
{
    const float Slowest = 0.1f, Friction = 10;

    Vector3 lastPosition, delta;
    float width;

    /// <summary>What the finger that leads the map came down on: of several fingers the last one.</summary>
    object? held;

    /// <summary>The house over which a finger slides, and how far that went since the last frame.</summary>
    WFClickableObject? crossed;
    Vector2 slid;

    /// <summary>The window, around <see cref="localBoundsTo"/> if that is set.</summary>
    [Stored] Rectangle _bounds;
    public Transform? localBoundsTo;

    /// <summary>The window is as wide as the picture, whatever that is.</summary>
    public bool isAsWideAsView;
    public Vector2 contentSize;
    public Transform? content;

    Vector2 Size => contentSize * Transform.WorldScale.X;

    float Width => isAsWideAsView && WFCameraBounds.Instance is { } view ? view.Rect.width : _bounds.width;

    public Box Bounds
    {
        get => Box.Around((localBoundsTo.Live()?.Position ?? default) + new Vector3(_bounds.center, 0), new(Width, _bounds.height, 0));
        set => _bounds = new(value.Centre.X - (localBoundsTo.Live()?.Position.X ?? 0), value.Centre.Y - (localBoundsTo.Live()?.Position.Y ?? 0), value.Size.X, value.Size.Y);
    }

    public Box ContentBounds => content.Live() is { } moved ? Box.Around(moved.Position, new(Size, 0)) : default;

    /// <summary>A finger that lands on a house drags as well.</summary>
    protected override void Started()
    {
        if (content.Live() is not { } moved) return;
        foreach (var part in moved.Object.AllBelow<WFClickableObject>(inactiveToo: true))
        {
            if (part == eventsObject) continue;
            part.OnPointerDown += OnPointerDown;
            part.OnPointerHold += OnPointerHold;
            part.OnPointerUp += OnPointerUp;
            part.OnSwipe += movement => (crossed, slid) = (part, slid + movement);
        }
    }

    protected override void OnPointerDown(object sender, Vector2 position) => (held, lastPosition) = (sender, new(position, 0));

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        // Whoever led it has lifted, and this finger is still there.
        if (held == null) OnPointerDown(sender, position);
        if (sender != held) return;
        Drag(position - lastPosition.Flat());
        lastPosition = new(position, 0);
    }

    /// <summary>What is no larger than the window does not move in it.</summary>
    void Drag(Vector2 way)
    {
        var (inside, window) = (ContentBounds.Size, Bounds.Size);
        delta = new(inside.X < window.X ? 0 : way.X, inside.Y < window.Y ? 0 : way.Y, 0);
        Move(delta);
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        if (sender == held) held = null;
    }

    protected override void Frame()
    {
        var way = slid;
        slid = default;
        if (held != null) return;
        if (crossed.Live() is { IsSwiped: true })
        {
            Drag(way);
            return;
        }
        if (width != Width)
        {
            width = Width;
            Move(default);
        }
        if (delta.Length() <= Slowest) return;
        delta *= 1 - Math.Clamp(Clock.FrameTime * Friction, 0, 1);
        Move(2 * delta);
    }

    void Move(Vector3 by)
    {
        if (content.Live() is { } moved) TryToMove(moved.Position + by);
    }

    /// <summary>As near to a place as it can go without showing what lies beyond its edges.</summary>
    public void TryToMove(Vector3 position)
    {
        if (content.Live() is not { } moved) return;
        var (half, window) = (Size / 2, Bounds);
        moved.Position = new(Inside(position.X, half.X, window.Left, window.Right), Inside(position.Y, half.Y, window.Bottom, window.Top), 0);
    }

    static float Inside(float middle, float half, float low, float high) =>
        2 * half <= high - low ? middle : Math.Clamp(middle, high - half, low + half);
}
