namespace Wrenfold.Custom;

/// <summary>A hand at the entrance that says hello.</summary>
public sealed class WFCDaycareEntranceHandSound : WFBehaviour
{
    public SoundClip? sound;

    protected override void Started() => Taps.Hear(this, Object.First<IInput>(), new OwnedSound(this, sound).Play);
}
