namespace Wrenfold.Custom.Police;

/// <summary>The second button of the alarm: it rings until the lever of the alarm goes up.</summary>
public sealed class WFCPoliceAlarmFirstFloor : WFBehaviour
{
    public SoundClip? bellSound, alarmSound;

    OwnedSound? ac, ac2;

    protected override void Started()
    {
        (ac, ac2) = (new(this, bellSound, loop: true), new(this, alarmSound, loop: true));
        Taps.Hear(this, Object.First<WFClickableObject>(), () => Ring(true));
    }

    internal void Ring(bool on)
    {
        ac?.Set(on);
        ac2?.Set(on);
    }
}
