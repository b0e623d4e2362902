namespace Wrenfold.Custom.Apartment;

/// <summary>A bush that loses a few leaves at each touch.</summary>
public sealed class WFCApartmentBushTapper : WFBehaviour
{
    public SoundClip? sound;

    protected override void Started()
    {
        var (aud, inst) = (new OwnedSound(this, sound), Object.FirstBelow<WFEInstantiateParticleSystem>());
        Taps.Hear(this, Object.First<WFClickableObject>(), () =>
        {
            inst.Live()?.Play();
            aud.Play();
        });
    }
}
