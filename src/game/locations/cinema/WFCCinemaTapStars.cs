namespace Wrenfold.Custom.Cinema;

/// <summary>Each tap makes a burst of stars.</summary>
public sealed class WFCCinemaTapStars : WFInteractive
{
    public SoundClip? sound;

    OwnedSound? ping;

    protected override void Started() => ping = new(this, sound);

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        ping!.Play();
        Object.FirstBelow<WFEInstantiateParticleSystem>()?.Play();
    }
}
