namespace Wrenfold.Extensions;

/// <summary>Takes broken things away while it runs: as long as it is held or, if it has a switch, until that is pressed again.</summary>
public sealed class WFEVacum : WFInteractive
{
    [Unsaved] public bool isRunning;

    /// <summary>The nozzle, seen from its own place.</summary>
    public Vector2 vacumPoint;
    public WFClickableObject? button;
    public SoundClip? vacuumLoopSound;

    OwnedSound? vacuumAC;

    public Vector2 VacumPoint => WorldPosition + vacumPoint;

    protected override void Started()
    {
        vacuumAC = new(this, vacuumLoopSound, loop: true);
        vacuumAC.Controller.Live()?.FillRoom();
        if (WFGameManager.Instance is { } game)
        {
            game.focused += BeforeReset;
            AtEnd(() => game.focused -= BeforeReset);
        }
        Touches.Hear(this, button, up: HandleClick);
    }

    void Run(bool on)
    {
        isRunning = on;
        vacuumAC?.Set(on);
    }

    public void HandleClick(object sender, Vector2 position) => Run(!isRunning);

    public void BeforeReset(object sender) => Run(false);

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (button.Live() == null) Run(true);
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        if (button.Live() == null) Run(false);
    }

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        if (isRunning) WFEBreaker.SweepUp(VacumPoint);
    }
}
