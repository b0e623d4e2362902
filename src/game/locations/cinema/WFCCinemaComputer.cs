namespace Wrenfold.Custom.Cinema;

/// <summary>A tap wakes its screen, every third one after that brings the next picture, and left alone it goes dark.</summary>
public sealed class WFCCinemaComputer : WFInteractive
{
    const float LightTime = 10;
    const int TapsForPicture = 3;

    public Sprite[] screen = [];

    /// <summary>Which of them it shows.</summary>
    public int nr;
    public SpriteDisplay? sr;

    bool computerIsOn;
    int counter;

    protected override void Started()
    {
        Show();
        SaveCare.Of(this).Settle(turnOffComputer);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        CancelCalls(nameof(turnOffComputer));
        CallLater(nameof(turnOffComputer), LightTime);
        if (!computerIsOn) computerIsOn = true;
        else if (++counter == TapsForPicture)
        {
            counter = 0;
            nr = new Ring(screen.Length).Next(nr);
        }
        Show();
    }

    public void turnOffComputer()
    {
        CancelCalls(nameof(turnOffComputer));
        computerIsOn = false;
        Show();
    }

    void Show()
    {
        if (sr.Live() is not { } picture) return;
        picture.Enabled = computerIsOn;
        if (nr < screen.Length) picture.Sprite = screen[nr];
    }
}
