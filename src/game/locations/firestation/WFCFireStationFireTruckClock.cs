namespace Wrenfold.Custom.FireStation;

/// <summary>The clock of an engine. Its hands are in a hurry, and a tap makes its two warning lights blink.</summary>
public sealed class WFCFireStationFireTruckClock : WFInteractive
{
    const float Blink = 0.5f;
    const int Times = 4;

    /// <summary>Seconds for a round of the slowest hand.</summary>
    public float rotatingtime = 3600;
    public Transform? clockhour, clockminute, clocksecond;
    public SpriteDisplay? light1, light2;
    public SoundClip? sound;

    readonly OneRun blinking;
    OwnedSound? ac;

    public WFCFireStationFireTruckClock() => blinking = new(this);

    protected override void Started()
    {
        ac = new(this, sound);
        Show(false);
        var time = rotatingtime;
        foreach (var hand in (Transform?[])[clockhour, clockminute, clocksecond])
        {
            new Spin(this, hand, -360 / time).Set(true);
            time /= 60;
        }
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (blinking.IsRunning)
        {
            ac!.Stop();
            return;
        }
        ac!.Play();
        blinking.Start(Warn());
    }

    Steps Warn()
    {
        for (var i = 0; i < Times; i++)
        {
            Show(true);
            yield return Blink;
            Show(false);
            yield return Blink;
        }
    }

    void Show(bool lit)
    {
        light1.Live()?.Enabled = lit;
        light2.Live()?.Enabled = lit;
    }
}
