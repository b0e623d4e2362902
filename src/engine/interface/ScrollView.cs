namespace Wrenfold.Engine;

/// <summary>What happens at the ends of a list: it goes on, gives way and swings back, or stops.</summary>
public enum ScrollEnds { Open, Soft, Hard }

/// <summary>Shows a part of its content, which a finger pulls along. What lies outside its own rectangle is cut off.</summary>
[Requires(typeof(ClipArea))]
public sealed class ScrollView : Behaviour, ITakePulls
{
    /// <summary>The share of its speed that is left after a second without a finger.</summary>
    const float Slowing = 0.1f;

    /// <summary>What is moved. It hangs directly below the view.</summary>
    public LayoutRect Content;

    public bool Horizontal, Vertical = true;
    public ScrollEnds Ends = ScrollEnds.Soft;

    /// <summary>Whether a finger is pulling it.</summary>
    public bool IsPulled { get; private set; }

    /// <summary>In a second. It glides on with it after a finger has let go.</summary>
    public Vector2 Speed { get; set; }

    public LayoutRect Layout => (LayoutRect)Transform;

    /// <summary>How much of the content lies outside.</summary>
    public Vector2 Hidden => Content.Size - Layout.Size;

    /// <summary>How far it is scrolled, from 0 to 1: (0, 0) shows the lower left corner, (0, 1) the upper left one.</summary>
    public Vector2 Position
    {
        get => new(Share(-Corner.X, Hidden.X, 0), Share(-Corner.Y, Hidden.Y, 1));
        set
        {
            Speed = default;
            var hidden = Hidden;
            MoveTo(new(hidden.X > 0 ? -value.X * hidden.X : 0, hidden.Y > 0 ? -value.Y * hidden.Y : -hidden.Y));
        }
    }

    /// <summary>The lower left corner of the content, seen from that of the view.</summary>
    Vector2 Corner => Content.LocalPosition.Flat() - Content.Pivot * Content.Size - Layout.Area.Corner;

    void ITakePulls.Held(Touch touch) => Speed = default;

    void ITakePulls.Pulled(Touch touch)
    {
        if (!Layout.TryFromScreen(touch.Place, out var now) || !Layout.TryFromScreen(touch.Place - touch.Movement, out var before)) return;
        IsPulled = true;
        var way = now - before;
        // Beyond its end it follows only half as far.
        if (Ends == ScrollEnds.Soft && Inside(Corner) != Corner) way *= 0.5f;
        Speed += way / Clock.FrameTime;
        MoveTo(Corner + way);
    }

    void ITakePulls.LetGo(Touch touch) => IsPulled = false;

    protected internal override void SwitchedOff() => (IsPulled, Speed) = (false, default);

    protected internal override void LateFrame()
    {
        if (IsPulled)
        {
            // The last frames count most, so that a finger that rests before it lets go leaves the list where it is.
            Speed *= 0.5f;
            return;
        }
        if (Content.Live() == null) return;
        var corner = Corner;
        if (Speed.Length() > 1)
        {
            Speed *= MathF.Pow(Slowing, Clock.FrameTime);
            corner += Speed * Clock.FrameTime;
        }
        else Speed = default;

        var inside = Ends == ScrollEnds.Open ? corner : Inside(corner);
        if (inside != corner)
        {
            Speed = default;
            corner = (inside - corner).Length() < 0.5f ? inside : Maths.Blend(corner, inside, Math.Min(1, 12 * Clock.FrameTime));
        }
        if (corner != Corner) MoveTo(corner);
    }

    void MoveTo(Vector2 corner)
    {
        if (Ends == ScrollEnds.Hard) corner = Inside(corner);
        var way = corner - Corner;
        way = new(Horizontal ? way.X : 0, Vertical ? way.Y : 0);
        if (way != Vector2.Zero) Content.LocalPosition += way.At(0);
    }

    /// <summary>The nearest place at which the content fills the view, along the ways that it can be pulled. Too little of it lies at the upper left.</summary>
    Vector2 Inside(Vector2 corner)
    {
        var hidden = Hidden;
        if (Horizontal) corner.X = Math.Clamp(corner.X, Math.Min(0, -hidden.X), 0);
        if (Vertical) corner.Y = hidden.Y < 0 ? -hidden.Y : Math.Clamp(corner.Y, -hidden.Y, 0);
        return corner;
    }

    static float Share(float outside, float hidden, float usual) => hidden > 0 ? outside / hidden : usual;
}
