namespace Wrenfold.Core;

/// <summary>
/// A row of buttons that pops out of another one and folds itself in again: after a while without a press,
/// on another tap, and when the child is back in the start room.
/// </summary>
public sealed class WFButtonListPopup : WFBehaviour
{
    const float Patience = 30;

    public float popSpeed = 5;
    public int buttonsMaxSize = 100;

    /// <summary>How far a button shoots over its size before it settles.</summary>
    public float popMultiplier = 1.4f;
    public SoundClip? popSound;
    public SoundClip? openClip, closeClip;
    public List<LayoutSize> elements = [];

    /// <summary>Opens and closes the row.</summary>
    public WFInterfaceButton? _button;

    /// <summary>While one of these is open, this one stays closed.</summary>
    public List<WFButtonListPopup> mustBeClosed = [];

    /// <summary>Whoever says yes keeps it from opening.</summary>
    [Unsaved] public ObjectInterogation ignoreClick = new();

    [Unsaved] public bool isVisible, animating, becomingVisible;
    readonly BackKey backKey;
    Routine? show, hide;

    public WFButtonListPopup() => backKey = new(this, PressButton);

    public event Action? onBecameVisible, onBecameInvisible, onChildPressed, onShow;

    public bool Animating => animating;

    public bool IsVisible
    {
        get => isVisible;
        set
        {
            if (value && !isVisible) onBecameVisible?.Invoke();
            if (!value && isVisible) onBecameInvisible?.Invoke();
            backKey.IsTaken = isVisible = value;
        }
    }

    protected override void Started()
    {
        Hide();
        RoomChange.Hear(this, RoomChanged);
        if (_button.Live() is { } button)
        {
            button.pointerClick += Clicked;
            AtEnd(() => button.pointerClick -= Clicked);
        }
        else Log.Error($"Please assign _button {this}", this);
    }

    /// <summary>What moved when the row was hidden with its surroundings goes on.</summary>
    protected override void SwitchedOn()
    {
        if (!animating) return;
        if (isVisible) show = Run(YShowButtons());
        else hide = Run(YHideButtons());
    }

    /// <summary>Some of its buttons come only with the world: an early press shows them as soon as they are there.</summary>
    void RoomChanged(WFGeneralGameManager.RoomInformations room)
    {
        if (WFGeneralGameManager.Instance is { } rooms && rooms.IsStartRoom(room)) HideInstant();
        else if (isVisible && Object.IsShown && elements.Exists(static element => element is { Width: 0, Object.Active: true }))
        {
            show?.Stop();
            show = Run(YShowButtons());
        }
    }

    /// <summary>Whatever else the button opened closes as well.</summary>
    void PressButton() => _button.Live()?.Clicked(default);

    public void Clicked()
    {
        if (isVisible) Hide();
        else Show();
    }

    public void Show()
    {
        if (ignoreClick.Invoke()) return;
        foreach (var other in mustBeClosed)
            if (other.Live() is { isVisible: true }) return;
        onShow?.Invoke();
        CallLater(nameof(Hide), Patience);
        hide?.Stop();
        if (IsUnderWay(show) || isVisible) return;
        WFSoundManager.Instance?.Play(openClip);
        becomingVisible = true;
        if (Object.IsShown) show = Run(YShowButtons());
    }

    public void Hide()
    {
        CancelCalls(nameof(Hide));
        show?.Stop();
        if (!IsUnderWay(hide) && isVisible)
        {
            WFSoundManager.Instance?.Play(closeClip);
            if (Object.IsShown) hide = Run(YHideButtons());
            else HideInstant();
        }
        RecursiveHide(false);
    }

    public void HideInstant()
    {
        show?.Stop();
        CancelCalls(nameof(Hide));
        if (isVisible || IsUnderWay(hide))
        {
            hide?.Stop();
            animating = false;
            IsVisible = false;
            foreach (var element in elements) SetSize(element, 0);
        }
        ShowHideButtons(false);
        RecursiveHide(true);
    }

    /// <summary>The buttons of the row call this by name.</summary>
    public void ChildPressed()
    {
        onChildPressed?.Invoke();
        StayOpen();
    }

    public void StayOpen()
    {
        CancelCalls(nameof(Hide));
        CallLater(nameof(Hide), Patience);
    }

    void ShowHideButtons(bool active)
    {
        foreach (var element in elements)
            foreach (var picture in element.Object.AllBelow<Element>(inactiveToo: true)) picture.Enabled = active;
    }

    void RecursiveHide(bool instant)
    {
        foreach (var popup in Object.AllBelow<WFButtonListPopup>())
        {
            if (popup == this) continue;
            if (instant) popup.HideInstant();
            else popup.Hide();
        }
    }

    public Steps YShowButtons()
    {
        yield return Wait.EndOfFrame;
        animating = true;
        IsVisible = true;
        ShowHideButtons(true);
        var buttons = elements.FindAll(static element => element.Object.Active);
        for (var i = 0; i < buttons.Count; i++)
        {
            WFSoundManager.Instance?.Play(popSound, 0.6f);
            for (var p = 0f; p <= 1;)
            {
                p += Clock.FrameTime * popSpeed * (2 * p + 1);
                Grow(buttons, i, popMultiplier * buttonsMaxSize, p);
                Grow(buttons, i + 1, buttonsMaxSize, p / 5);
                Grow(buttons, i - 1, buttonsMaxSize, p);
                yield return Wait.Frame;
            }
        }
        for (var p = 0f; p < 1 && buttons.Count > 0;)
        {
            p += Clock.FrameTime * popSpeed * (2 * p + 1);
            Grow(buttons, buttons.Count - 1, buttonsMaxSize, p);
            yield return Wait.Frame;
        }
        becomingVisible = animating = false;
    }

    public Steps YHideButtons()
    {
        yield return Wait.EndOfFrame;
        IsVisible = false;
        animating = true;
        var buttons = elements.FindAll(static element => element.Object.Active);
        for (var i = 0; i < buttons.Count; i++)
        {
            if (buttons[i].Width != 0) WFSoundManager.Instance?.Play(popSound, 0.3f);
            for (var p = 0f; p < 1;)
            {
                p += Clock.FrameTime * popSpeed * (p + 1.2f);
                Grow(buttons, i, 0, p);
                Grow(buttons, i + 1, 0, p / 5);
                yield return Wait.Frame;
            }
        }
        ShowHideButtons(false);
        animating = false;
    }

    /// <summary>Starts from the present size each time, which slows the growth down towards its end.</summary>
    static void Grow(List<LayoutSize> buttons, int index, float size, float share)
    {
        if (index >= 0 && index < buttons.Count) SetSize(buttons[index], Maths.Blend(buttons[index].Height, size, share));
    }

    static void SetSize(LayoutSize element, float size) => element.Width = element.Height = size;

    static bool IsUnderWay(Routine? routine) => routine is { HasEnded: false };
}
