namespace Wrenfold.Custom.FireStation;

/// <summary>A rotor that hums after a tap, until the next one.</summary>
public sealed class WFCFireStationHeliTopRotorSound : WFBehaviour
{
    public WFClickableObject? click;
    public SoundClip? sound;
    [Unsaved] public bool isOn;

    protected override void Started()
    {
        var ac = new OwnedSound(this, sound, loop: true);
        _ = new TapSwitch(this, click, false, on => ac.Set(isOn = on));
    }
}
