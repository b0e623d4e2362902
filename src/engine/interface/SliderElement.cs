namespace Wrenfold.Engine;

/// <summary>A number that a finger sets along the element's longer side.</summary>
public sealed class SliderElement : Behaviour, ITakePresses, ITakePulls
{
    float value;

    /// <summary>Follows the finger; it hangs directly below the slider.</summary>
    public LayoutRect? Knob;

    /// <summary>Is filled up to the knob.</summary>
    public PictureElement? Bar;

    public float Least, Most = 1;
    public bool WholeNumbers;

    public event Action<float>? Moved;

    [Stored]
    public float Value
    {
        get => value;
        set
        {
            value = Math.Clamp(WholeNumbers ? MathF.Round(value) : value, Least, Math.Max(Least, Most));
            if (this.value == value) return;
            this.value = value;
            Show();
            Moved?.Invoke(value);
        }
    }

    LayoutRect Layout => (LayoutRect)Transform;

    int Axis => Layout.Size.X >= Layout.Size.Y ? 0 : 1;

    protected internal override void Created() => Show();

    void ITakePresses.Pressed(Touch touch) => Follow(touch);

    void ITakePulls.Pulled(Touch touch) => Follow(touch);

    void Follow(Touch touch)
    {
        if (!Layout.TryFromScreen(touch.Place, out var place)) return;
        var share = ((place - Layout.Area.Corner) / Layout.Size)[Axis];
        Value = Least + (Most - Least) * Math.Clamp(share, 0, 1);
    }

    void Show()
    {
        var share = Most > Least ? (value - Least) / (Most - Least) : 0;
        if (Bar.Live() is { } bar) bar.Filled = share;
        if (Knob.Live() is not { } knob) return;
        // Anchored to its share, it stays there when the slider grows.
        var (low, high) = (knob.LowAnchor, knob.HighAnchor);
        low[Axis] = high[Axis] = share;
        (knob.LowAnchor, knob.HighAnchor) = (low, high);
    }
}
