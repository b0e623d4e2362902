namespace Wrenfold.Engine;

/// <summary>
/// The place of an element: a rectangle that hangs on two anchors in that of its parent. Between equal anchors it keeps
/// its size; between others it grows along with the parent.
/// </summary>
public sealed class LayoutRect : Transform
{
    Vector2 pivot = new(0.5f), size = new(100);

    /// <summary>Where on the parent the place is counted from. The transform's own place is this and <see cref="Place"/>.</summary>
    Vector2 origin;

    /// <summary>Where the lower left corner hangs, in shares of the parent.</summary>
    [Stored, Unsaved] public Vector2 LowAnchor { get; set { field = value; Fit(); } } = new(0.5f);

    /// <summary>Where the upper right corner hangs.</summary>
    [Stored, Unsaved] public Vector2 HighAnchor { get; set { field = value; Fit(); } } = new(0.5f);

    /// <summary>The point that is placed, and about which it turns and grows, in shares of its size.</summary>
    [Stored, Unsaved]
    public Vector2 Pivot
    {
        get => pivot;
        set
        {
            if (pivot == value) return;
            pivot = value;
            Fit();
            Resized();
        }
    }

    /// <summary>How much larger it is than the space between its anchors: its size, when these are one point.</summary>
    [Stored, Unsaved] public Vector2 ExtraSize { get; set { field = value; Fit(); } } = new(100);

    /// <summary>The pivot, seen from the anchors.</summary>
    [Stored, Unsaved]
    public Vector2 Place
    {
        get => LocalPosition.Flat() - origin;
        set => LocalPosition = new(origin + value, LocalPosition.Z);
    }

    public Vector2 Size
    {
        get => size;
        set => ExtraSize += value - size;
    }

    /// <summary>The lower left corner, seen from its anchor. The other corner stays.</summary>
    public Vector2 LowOffset
    {
        get => Place - ExtraSize * pivot;
        set
        {
            var shift = value - LowOffset;
            ExtraSize -= shift;
            Place += shift * (Vector2.One - pivot);
        }
    }

    /// <summary>The upper right corner, seen from its anchor. The other corner stays.</summary>
    public Vector2 HighOffset
    {
        get => Place + ExtraSize * (Vector2.One - pivot);
        set
        {
            var shift = value - HighOffset;
            ExtraSize += shift;
            Place += shift * pivot;
        }
    }

    /// <summary>The rectangle as its own children see it, with the pivot at 0.</summary>
    public Rect Area => new(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);

    /// <summary>A point of it in the world, given in shares: (0, 0) is the lower left corner.</summary>
    public Vector3 PointAt(Vector2 share) => ToWorld(((share - pivot) * size).At(0));

    /// <summary>Hangs it on all sides of the parent, with a margin inside.</summary>
    public void Fill(float margin = 0)
    {
        (LowAnchor, HighAnchor) = (Vector2.Zero, Vector2.One);
        ExtraSize = new(-2 * margin);
        Place = (pivot - new Vector2(0.5f)) * ExtraSize;
    }

    /// <summary>A place of the world as seen from here; false when it is scaled to nothing.</summary>
    public bool TryToLocal(Vector2 world, out Vector2 local)
    {
        ref readonly var matrix = ref Matrix;
        var flat = new Matrix3x2(matrix.M11, matrix.M12, matrix.M21, matrix.M22, matrix.M41, matrix.M42);
        var found = Matrix3x2.Invert(flat, out var back);
        local = found ? Vector2.Transform(world, back) : default;
        return found;
    }

    /// <summary>A point of the window, in pixels, as seen from here; false when it cannot be seen here at all.</summary>
    public bool TryFromScreen(Vector2 point, out Vector2 local)
    {
        local = default;
        return Canvas.Of(this) is { } canvas && canvas.TryToWorld(point, out var world) && TryToLocal(world, out local);
    }

    /// <summary>Whether a place of the world lies on it.</summary>
    public bool Contains(Vector2 world) => TryToLocal(world, out var local) && Area.Contains(local);

    private protected override void ParentChanged(Keep keep)
    {
        var position = LocalPosition;
        Fit();
        if (keep == Keep.World) LocalPosition = position;
    }

    /// <summary>Works out place and size from the parent's.</summary>
    void Fit()
    {
        var (corner, space) = Parent is LayoutRect above ? (above.Area.Corner, above.size) : default;
        var place = Place;
        origin = corner + space * (LowAnchor + (HighAnchor - LowAnchor) * pivot);
        Place = place;

        var newSize = ExtraSize + space * (HighAnchor - LowAnchor);
        if (size == newSize) return;
        size = newSize;
        Resized();
    }

    void Resized()
    {
        Moved();
        foreach (var child in Children)
            if (child is LayoutRect rect) rect.Fit();
    }
}
