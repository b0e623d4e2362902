namespace Wrenfold.Core;

/// <summary>A part of the shell's own interface.</summary>
public class UIObject : Behaviour
{
    public string uniqueID = "";

    public bool Active { get => Object.Active; set => Object.Active = value; }

    public PictureElement? ObjectImage
    {
        get => Object.First<PictureElement>();
        set
        {
            if (ObjectImage is { } own && value.Live() is { } given) own.Sprite = given.Sprite;
        }
    }

    public void Show() => Active = true;

    public void Hide() => Active = false;
}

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
        Tweens.ScaleFrom(Object, new() { To = new(scale, scale, 1), Time = PressTime, IgnoresTimeScale = true, Then = OnCompleteAnimation });
    }

    void OnCompleteAnimation()
    {
        IsClickable = true;
        OnClick?.Invoke();
        OnClickWithType?.Invoke(type);
        OnClickThis?.Invoke(this);
    }
}

public sealed class UITextButton : UIClickable
{
    public LabelElement? txt;
    [Unsaved] public bool isCorrect;
}
