namespace Wrenfold.Engine;

/// <summary>A method of something, and what it is given.</summary>
[Record]
public sealed class ClickCall
{
    public EngineObject? Target;
    [MethodName] public string Method = "";
    public GivenValue Value = new();
}

/// <summary>Something to tap. Whatever elements stand on it or below it belong to it.</summary>
public sealed class ButtonElement : Behaviour, ITakePresses, ITakeClicks
{
    static readonly Color pressedShade = new(0.82f, 0.82f, 0.82f), uselessShade = new(1, 1, 1, 0.5f);

    bool isPressed;

    public event Action? Clicked;

    /// <summary>What a tap calls by name.</summary>
    public ClickCall[] Calls = [];

    /// <summary>Off, it is pale and taps on it do nothing.</summary>
    [Stored] public bool Usable { get; set { field = value; Show(); } } = true;

    /// <summary>Does what a tap does.</summary>
    public void Click()
    {
        if (!Usable) return;
        Clicked?.Invoke();
        foreach (var call in Calls)
            if (call.Target.Live() is { } target) call.Value.CallOn(target, call.Method);
    }

    /// <summary>Takes all listeners off.</summary>
    public void ForgetClicks() => Clicked = null;

    protected internal override void SwitchedOn() => Show();

    protected internal override void SwitchedOff() => Show(pressed: false);

    void ITakeClicks.Clicked(Touch touch) => Click();

    void ITakePresses.Pressed(Touch touch) => Show(pressed: true);

    void ITakePresses.Released(Touch touch) => Show(pressed: false);

    void ITakePresses.Left(Touch touch) => Show(pressed: false);

    void Show(bool pressed)
    {
        isPressed = pressed;
        Show();
    }

    void Show()
    {
        if (Object.First<Element>() is not { } own) return;
        var shade = !Usable ? uselessShade : isPressed ? pressedShade : Color.White;
        own.Shade = shade;
        // Only an area to touch: what is seen of it lies on it.
        if (own.Color.A == 0)
            foreach (var picture in Object.AllBelow<Element>(inactiveToo: true)) picture.Shade = shade;
    }
}
