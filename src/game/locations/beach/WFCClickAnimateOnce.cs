/*
 * Hands ClickClip a callback at start, which plays onSound at the volume set in onSoundVolume.
 */
namespace Wrenfold.Custom.Beach;

/// <summary>Moves once at a tap.</summary>
public sealed class WFCClickAnimateOnce : WFInteractive
{
    public SoundClip? onSound;
    public float onSoundVolume = 1;

    protected override void Started() => ClickClip.On(this, () => WFSoundManager.Instance?.Play(onSound, onSoundVolume));
}
