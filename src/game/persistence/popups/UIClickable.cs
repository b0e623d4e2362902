/*
 * Answers a tap with a short scale animation and raises its three click events when that ends.
 * Clicked locks the object through IsClickable and OnCompleteAnimation unlocks it, so taps in
 * between are ignored.
 */
namespace Wrenfold.Core;

/// <summary>Something to tap. It gives way for a moment and acts once it is back in shape.</summary>
public class UIClickable : UIObject, ITakeClicks
{
    public enum Type { BigBanner, Icon, Button, SmallBanner, Answer, Ok }

    const float PressTime = 0.2f;

    public Type type;
    public float scale = 0.9f;

    public event Action? OnClick;
    public event Action<Type>? OnClickWithType;
    public event Action<UIClickable>? OnClickThis;

    public bool IsClickable { get; private set; } = true;

    public void Clicked(Touch touch)
    {
        if (!IsClickable) return;
        IsClickable = false;
        // Ignores the time scale, so that a tap still completes while game time stands still.
        Tweens.ScaleFrom(Object, new() { To = new(scale, scale, 1), Time = PressTime, IgnoresTimeScale = true, Then = OnCompleteAnimation });
    }

    void OnCompleteAnimation()
    {
        // Unlocked before the events, so that a handler that throws cannot leave it locked.
        IsClickable = true;
        OnClick?.Invoke();
        OnClickWithType?.Invoke(type);
        OnClickThis?.Invoke(this);
    }
}
