namespace Wrenfold.Custom;

/// <summary>A press lets it smoke, and the next one stops it. Its switch tells which, also on the next morning.</summary>
public sealed class WFCFashionShowSmokeMachine : WFBehaviour
{
    public SceneObject? buttonOn, buttonOff;
    public WFEInstantiateParticleSystem? psInstantiate;
    public SoundClip? onSound, offSound;

    protected override void Started()
    {
        var (starts, stops) = (new OwnedSound(this, onSound), new OwnedSound(this, offSound));
        _ = new TapSwitch(this, Object.First<WFClickableObject>(), buttonOff.Live() is { Active: false }, on =>
        {
            OneShown.Either(on, buttonOn, buttonOff);
            psInstantiate.Live()?.Set(on);
        }, on =>
        {
            (on ? stops : starts).Stop();
            (on ? starts : stops).Play();
        });
    }
}
