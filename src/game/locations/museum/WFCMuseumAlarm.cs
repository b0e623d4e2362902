namespace Wrenfold.Custom;

/// <summary>A press starts the alarm, and the next one ends it.</summary>
public sealed class WFCMuseumAlarm : WFInteractive
{
    public SoundClip? alarmSound;
    public bool isOn;
    OwnedSound? ac;

    protected override void Started()
    {
        ac = new(this, alarmSound, loop: true);
        ac.Set(isOn);
    }

    protected override void OnPointerDown(object sender, Vector2 position) => ac?.Set(isOn = !isOn);
}
