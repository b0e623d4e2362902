namespace Wrenfold.Custom.FireStation;

/// <summary>Blue and red lights on a roof, with their siren. A tap turns them on and off.</summary>
public sealed class WFCFireStationCarLights : WFBehaviour
{
    const float Blink = 0.5f, Loudness = 0.5f;

    /// <summary>0 is off, 1 on with the siren, 2 on without it.</summary>
    public int clickCount;

    /// <summary>The siren.</summary>
    public SoundClip? sound;

    readonly OneRun blinking;
    OwnedSound? ac;
    List<SpriteDisplay> lamps = [];

    public WFCFireStationCarLights() => blinking = new(this);

    protected override void Started()
    {
        (ac, lamps) = (new(this, sound, loop: true, volume: Loudness), Object.AllBelow<SpriteDisplay>(inactiveToo: true));
        Taps.Hear(this, Object.First<WFClickableObject>(), OnPointerDown);
        if (clickCount == 1) StartLights();
        else StopLights();
    }

    public void OnPointerDown()
    {
        if (clickCount == 1) StopLights();
        else if (clickCount == 0) StartLights();
    }

    public void StartLights()
    {
        clickCount = 1;
        blinking.Start(Flash());
        ac?.Set(true);
    }

    public void StopLights()
    {
        clickCount = 0;
        blinking.Stop();
        Show(false);
        ac?.Set(false);
    }

    /// <summary>Nobody has to hurry any more. They blink until somebody turns them off.</summary>
    public void GoHomeWithoutSirens()
    {
        clickCount = 2;
        blinking.Start(Flash());
        ac?.Set(false);
    }

    Steps Flash()
    {
        for (var on = true; ; on = !on)
        {
            yield return Blink;
            Show(on);
        }
    }

    void Show(bool on)
    {
        foreach (var lamp in lamps) lamp.Enabled = on;
    }
}
