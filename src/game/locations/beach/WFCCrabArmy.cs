namespace Wrenfold.Custom.Beach;

/// <summary>Four crabs behind a flag. They march off at a tap, and come back.</summary>
public sealed class WFCCrabArmy : WFBehaviour
{
    public SoundClip? startSound, returnSound;

    protected override void Started() => ClickClip.On(this, () => Play(startSound));

    /// <summary>For an event of its clip.</summary>
    public void PlayReturnSound() => Play(returnSound);

    void Play(SoundClip? sound) => WFSoundManager.Instance?.Play(sound, is3D: true, target: Transform);
}
