namespace Wrenfold.Custom.Beach;

/// <summary>Burns from the morning on. A press puts it out, and lights it again.</summary>
public sealed class WFCTorch : WFInteractive
{
    public SoundClip? onSound, offSound;

    protected override void Started()
    {
        var ps = Object.FirstBelow<WFEInstantiateParticleSystem>();
        _ = new TapSwitch(this, Object.First<WFClickableObject>(), true, on => ps?.Set(on), on => WFSoundManager.Instance?.Play(on ? onSound : offSound));
    }
}
