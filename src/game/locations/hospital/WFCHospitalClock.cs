namespace Wrenfold.Custom.Hospital;

/// <summary>A tap, and the clock ticks for a few seconds so that one sees it; another one stops it.</summary>
public sealed class WFCHospitalClock : WFInteractive
{
    const float Step = 0.35f, Time = 5;

    /// <summary>Its second look.</summary>
    public SceneObject? p1;
    public SoundClip? sound;
    [Unsaved] public bool isOn;

    readonly OneRun ticking;
    OwnedSound? aud;

    public WFCHospitalClock() => ticking = new(this);

    protected override void Started()
    {
        aud = new(this, sound, loop: true);
        Set(false);
        SaveCare.Of(this).Settle(() => Set(false));
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        base.OnPointerDown(sender, position);
        Set(!isOn);
    }

    void Set(bool on)
    {
        isOn = on;
        aud?.Set(on);
        Show(false);
        if (on) ticking.Start(YRunClock(Time));
        else ticking.Stop();
    }

    void Show(bool second)
    {
        if (p1.Live() is { } look) look.Active = second;
    }

    Steps YRunClock(float time)
    {
        var second = false;
        for (var passed = 0f; passed < time; passed += Step)
        {
            Show(second = !second);
            yield return Step;
        }
        isOn = false;
        aud?.Stop();
        Show(false);
    }
}
