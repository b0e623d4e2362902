/*
 * Keeps an index within a number of values and tells listeners when it is set. Taps, Left, Right
 * and a new Lenght all end in SetCurrentIndex, which clamps and then raises indexChanged, even if
 * the index stays the same. Writing the index field directly raises nothing, so set it before
 * Lenght.
 */
namespace Wrenfold.Core;

/// <summary>Steps through a number of values: a tap at either end goes on, one in the middle chooses.</summary>
public sealed class WFValuesEnumerator : Behaviour, ITakeClicks
{
    const float End = 0.15f;

    public Element? targetObject;
    public uint lenght;

    /// <summary>Behind the last value comes the first one again.</summary>
    public bool wraps = true;
    [Unsaved] public int index;

    public event Action<int, Element?>? indexChanged;
    public event Action<WFValuesEnumerator>? selected;

    public uint Lenght
    {
        get => lenght;
        set
        {
            lenght = value;
            SetCurrentIndex(index);
        }
    }

    protected override void Created() => lenght = Math.Max(1, lenght);

    public int GetCurrentIndex() => index;

    public int SetCurrentIndex(int i)
    {
        index = Math.Clamp(i, 0, Math.Max(0, (int)lenght - 1));
        indexChanged?.Invoke(index, targetObject.Live());
        return index;
    }

    public void Left() => Go(-1);

    public void Right() => Go(1);

    /// <summary>
    /// With 5 values, a step right from 4 wraps to 0; without wrapping, 5 is clamped back to 4.
    /// </summary>
    void Go(int way) => SetCurrentIndex(wraps ? Maths.Wrap(index + way, (int)Math.Max(1, lenght)) : index + way);

    public void Clicked(Touch touch)
    {
        if (Transform is not LayoutRect layout || !layout.TryFromScreen(touch.Place, out var local)) return;
        // Adding the pivot makes the share run from 0 at the left edge to 1 at the right: width
        // 200, pivot 0.5 and X 80 give 0.9, a step right.
        var share = local.X / layout.Size.X + layout.Pivot.X;
        if (share > 1 - End) Right();
        else if (share < End) Left();
        else selected?.Invoke(this);
    }
}
