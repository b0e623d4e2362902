/*
 * Moves a scroll view by one element for each press of an arrow. Started finds the view, counts
 * its children, hooks up the arrows and sets their first state. After that a press runs through
 * Scroll, which moves the view and raises onScrollChanged; the class listens to its own event to
 * refresh the arrows.
 */
namespace Wrenfold.Core;

/// <summary>Steps a list up and down with two arrows, which show only where there is more.</summary>
public sealed class ScrollController : Behaviour
{
    public float visibleElements = 3;
    [Unsaved] public float allElements;
    public ButtonElement? topArrow, bottomArrow;
    ScrollView? scrollRect;

    public event Action<float>? onScrollChanged;

    protected override void Started()
    {
        if (Object.First<ScrollView>() is { } view)
        {
            scrollRect = view;
            // Counted once, so children that come later do not change the step or the arrows by
            // themselves.
            allElements = view.Content.Children.Count;
        }
        else Log.Error($"{Name} has no list to scroll.", this);
        Log.Info($"{allElements}");
        InitializeButtons();
        ButtonsVerification();
    }

    /// <summary>
    /// Each call adds its handlers anew; a second one would make a single press scroll two steps.
    /// </summary>
    public void InitializeButtons()
    {
        if (topArrow.Live() is { } up) up.Clicked += ScrollUp;
        if (bottomArrow.Live() is { } down) down.Clicked += ScrollDown;
        onScrollChanged += OnScrollChanged;
    }

    protected override void Removed()
    {
        if (topArrow.Live() is { } up) up.Clicked -= ScrollUp;
        if (bottomArrow.Live() is { } down) down.Clicked -= ScrollDown;
        onScrollChanged -= OnScrollChanged;
    }

    public void ButtonsVerification()
    {
        Show(topArrow, visibleElements < allElements);
        Show(bottomArrow, visibleElements < allElements);
    }

    public void ScrollUp() => Scroll(1);

    public void ScrollDown() => Scroll(-1);

    void Scroll(int way)
    {
        // With nothing more to show than fits, the divisor below would be zero or negative.
        if (scrollRect.Live() is not { } view || allElements <= visibleElements) return;
        // The position is a share of the hidden length: with 7 elements and 3 visible, a press
        // moves it by 1 / 4 = 0.25.
        view.Position = view.Position with { Y = view.Position.Y + way / (allElements - visibleElements) };
        Log.Info(FormattableString.Invariant($"{view.Position.Y}"));
        onScrollChanged?.Invoke(view.Position.Y);
    }

    public void OnScrollChanged(float position)
    {
        var isAtTop = position >= (allElements - 1) * 0.9f;
        Show(topArrow, !isAtTop);
        Show(bottomArrow, isAtTop || position > -0.9f);
    }

    static void Show(ButtonElement? arrow, bool shown)
    {
        // An arrow is hidden by its scale alone; its object stays active and keeps its handlers.
        if (arrow.Live() is { } button) button.Transform.LocalScale = shown ? Vector3.One : Vector3.Zero;
    }
}
