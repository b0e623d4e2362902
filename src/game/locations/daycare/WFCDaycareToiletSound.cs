namespace Wrenfold.Custom;

/// <summary>A toilet that answers a tap.</summary>
public sealed class WFCDaycareToiletSound : WFBehaviour
{
    public SoundClip? sound;

    protected override void Started() => Taps.Hear(this, Object.First<IInput>(), new OwnedSound(this, sound).Play);
}
