namespace Wrenfold.Custom;

/// <summary>Starts the countdown of a rocket, and stops it again. No launch outlasts the day.</summary>
public sealed class WFCMuseumLaunchButton : WFInteractive
{
    public SoundClip? ambLoop;

    /// <summary>The countdown, and the lamps that blink meanwhile.</summary>
    public RObject rCountDown = new(), rControlPanel = new();
    public bool isOn;
    OwnedSound? ac;

    WFCMuseumCountDown? CountDown => rCountDown.Target?.First<WFCMuseumCountDown>();

    WFEClickObjectAnimation? Panel => rControlPanel.Target?.First<WFEClickObjectAnimation>();

    protected override void Started()
    {
        ac = new(this, ambLoop, loop: true);
        SaveCare.Of(this).Settle(StopEverything);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (isOn)
        {
            StopEverything();
            return;
        }
        Show(true);
        ac?.Play();
        Panel?.PlayAnimation(true);
        CountDown?.StartAnimation();
    }

    public void StopEverything()
    {
        if (!isOn) return;
        Show(false);
        ac?.Stop();
        Panel?.StandStill();
        CountDown?.StopAnimation();
    }

    /// <summary>Of its pictures one half shows when it is on, and the other half when it is off.</summary>
    void Show(bool on)
    {
        isOn = on;
        foreach (var display in Object.AllBelow<SpriteDisplay>()) display.Enabled = !display.Enabled;
    }
}
