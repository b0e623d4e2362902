/*
 * Plays one sound for on and another for off, building each player at its first use.
 */
namespace Wrenfold.Custom.FireStation;

/// <summary>How a button of the alarm sounds.</summary>
public sealed class WFCFireStationAlarmButtonSound : WFBehaviour
{
    public SoundClip? openingSound, closingSound;
    OwnedSound? acOpen, acClose;

    public void PlayOpen() => (acOpen ??= new(this, openingSound)).Play();

    public void PlayClose() => (acClose ??= new(this, closingSound)).Play();
}
