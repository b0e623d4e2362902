namespace Wrenfold.Custom.Wedding;

/// <summary>A press lights what glitters or flickers, and the next one puts it out.</summary>
public sealed class WFCWeddingPlayPSOnClick : WFBehaviour
{
    public WFEInstantiateParticleSystem? particle;
    public SoundClip? onSound, offSound;
    public bool isLit;

    protected override void Started() =>
        _ = new TapSwitch(this, Object.First<WFClickableObject>(), isLit, on => particle.Live()?.Set(isLit = on), on => WFSoundManager.Instance?.Play(on ? onSound : offSound, is3D: true, target: Transform));
}
