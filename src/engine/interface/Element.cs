namespace Wrenfold.Engine;

/// <summary>Something that can be seen on a canvas.</summary>
[Requires(typeof(LayoutRect))]
public abstract class Element : Display, ITinted
{
    Color shade = Color.White;

    [Stored] public Color Color { get; set => Set(ref field, value); } = Color.White;

    /// <summary>Off, fingers reach what lies behind it.</summary>
    public bool TakesTouches = true;

    public LayoutRect Layout => (LayoutRect)Transform;

    /// <summary>What a button adds to the colour while it is pressed or of no use.</summary>
    internal Color Shade
    {
        set
        {
            if (shade == value) return;
            shade = value;
            Changed();
        }
    }

    private protected Color ShownColor => Color * shade;

    /// <summary>The area that cuts it off has changed.</summary>
    internal void Redraw() => Changed();

    /// <summary>Whether a finger at a place of the window lies on it.</summary>
    internal bool IsUnder(Vector2 screen)
    {
        if (!TakesTouches || Canvas.Of(Transform) is not { TakesTouches: true } canvas) return false;
        return canvas.TryToWorld(screen, out var world) && Layout.Contains(world) && (ClipArea.Above(this)?.Layout.Contains(world) ?? true);
    }
}
