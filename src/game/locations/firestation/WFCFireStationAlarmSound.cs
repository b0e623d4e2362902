/*
 * Switches a looping sound, whose player is built at the first call and then kept.
 */
namespace Wrenfold.Custom.FireStation;

/// <summary>A siren of the alarm.</summary>
public sealed class WFCFireStationAlarmSound : WFBehaviour
{
    public SoundClip? sound;
    OwnedSound? ac;

    public void SetSound(bool on) => (ac ??= new(this, sound, loop: true)).Set(on);
}
