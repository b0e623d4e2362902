namespace Wrenfold.Custom.Hotel;

/// <summary>A computer that shows the next page after some typing.</summary>
public sealed class WFCComputer : WFBehaviour
{
    public SpriteDisplay? screen;
    public Sprite[] screens = [];
    public WFClickableObject? keyboard;

    /// <summary>How many taps on the keyboard make a page.</summary>
    public int numClick = 1;

    int clickNum;

    public int curScreen { get; private set; }

    protected override void Started()
    {
        SetScreen();
        Taps.Hear(this, keyboard, Type, TapMoment.Release);
    }

    void Type()
    {
        if (++clickNum < numClick) return;
        clickNum = 0;
        NextScreen();
    }

    public void NextScreen()
    {
        curScreen = new Ring(screens.Length).Next(curScreen);
        SetScreen();
    }

    void SetScreen()
    {
        if (screen.Live() is { } display && curScreen < screens.Length) display.Sprite = screens[curScreen];
    }
}
