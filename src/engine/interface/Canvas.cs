namespace Wrenfold.Engine;

/// <summary>Where a canvas lies: over everything, in the game camera's view among the sprites, or at a place of the world.</summary>
public enum CanvasKind { OverAll, InView, InWorld }

/// <summary>
/// Holds elements and shows them as one thing, ordered by the hierarchy. Over all and in the view it fills the window,
/// and its units grow with that. A canvas inside another one only orders its own elements.
/// </summary>
[Requires(typeof(LayoutRect))]
public sealed class Canvas : SortGroup
{
    static readonly List<Canvas> canvases = [];

    CanvasKind kind;
    float scale;

    [Stored]
    public CanvasKind Kind
    {
        get => kind;
        set
        {
            kind = value;
            scale = 0;
            Object.HierarchyChanged();
            Changed();
        }
    }

    /// <summary>So much always fits into the window, in its own units; a wider or higher window shows more. 0 makes them pixels.</summary>
    public Vector2 LeastSize = new(1280, 720);

    /// <summary>Whether fingers reach its elements.</summary>
    public bool TakesTouches = true;

    public LayoutRect Layout => (LayoutRect)Transform;

    /// <summary>Also when it hangs below something in a room.</summary>
    internal override bool IsAboveWorld => kind == CanvasKind.OverAll && Of(Transform) == this;

    private protected override bool HidesMembers => true;

    /// <summary>In the view it lies above the rooms, and below what is held and what flies, unless it names a layer.</summary>
    private protected override ulong LayerHeight =>
        kind == CanvasKind.InView && SortingLayer == SortingLayer.Default ? (ulong)SortingLayer.S_DRAGGABLE * 2 - 1 : base.LayerHeight;

    /// <summary>The outermost canvas that holds a thing; it says where that lies.</summary>
    internal static Canvas? Of(Transform thing)
    {
        Canvas? found = null;
        for (var at = thing; at != null; at = at.Parent) found = at.Object.First<Canvas>() ?? found;
        return found;
    }

    /// <summary>A point of the window, in pixels, where its elements have their places; false when no camera shows them.</summary>
    public bool TryToWorld(Vector2 screen, out Vector2 world)
    {
        var isPixels = Of(Transform)!.IsAboveWorld;
        var camera = Cameras.Main;
        world = isPixels ? screen : camera?.ScreenToWorld(screen).Flat() ?? default;
        return isPixels || camera != null;
    }

    protected internal override void SwitchedOn()
    {
        base.SwitchedOn();
        canvases.Add(this);
        Fit();
    }

    protected internal override void SwitchedOff()
    {
        base.SwitchedOff();
        canvases.Remove(this);
        foreach (var display in Object.AllBelow<Display>()) display.SetSeen(false);
    }

    /// <summary>Brings all in line with the window and the camera.</summary>
    internal static void FitAll()
    {
        for (var i = 0; i < canvases.Count; i++) canvases[i].Fit();
    }

    void Fit()
    {
        if (kind == CanvasKind.InWorld || Of(Transform) != this) return;
        var (pixels, place, pixelSize) = (Screen.Size, Screen.Size / 2, 1f);
        if (kind == CanvasKind.InView)
        {
            if (Cameras.Main is not { } camera) return;
            pixels = camera.Pixels.Size;
            place = camera.Transform.Position.Flat();
            pixelSize = 2 * camera.HalfHeight / pixels.Y;
        }
        var unit = LeastSize == Vector2.Zero ? 1 : Math.Min(pixels.X / LeastSize.X, pixels.Y / LeastSize.Y);
        Layout.Size = pixels / unit;
        Transform.Position = new(place + (Layout.Pivot - new Vector2(0.5f)) * pixels * pixelSize, Transform.Position.Z);
        // Between changes of the window its scale is free, so that code can hide it.
        if (scale == unit * pixelSize) return;
        scale = unit * pixelSize;
        Transform.WorldScale = new(scale, scale, 1);
    }
}
