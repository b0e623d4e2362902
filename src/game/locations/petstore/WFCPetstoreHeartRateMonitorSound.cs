namespace Wrenfold.Custom;

/// <summary>It beeps while a pet lies in its place, and tells the screen whenever one comes or goes.</summary>
public sealed class WFCPetstoreHeartRateMonitorSound : WFBehaviour
{
    public ContentMachine? heartMonitorFsm;
    public SoundClip? sound;

    /// <summary>The screen shows a beating heart.</summary>
    public bool petOn;

    OwnedSound? audioController;

    protected override void Started()
    {
        audioController = new(this, sound, loop: true);
        var patient = WhileHeld.In(this, Object.First<WFSocket>(), _ => Set(true), _ => Set(false));
        // Whoever lay there may have left from the tray to another place.
        if (patient?.Thing == null) Set(false);
    }

    void Set(bool on)
    {
        audioController!.Set(on);
        // The machine keeps its state over night.
        if (petOn == on) return;
        petOn = on;
        heartMonitorFsm.Live()?.Send("OnSendClick");
    }
}
