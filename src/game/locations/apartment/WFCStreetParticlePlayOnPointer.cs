namespace Wrenfold.Custom.Apartment;

/// <summary>A short show where a finger was. Others have to wait until it is over.</summary>
public sealed class WFCStreetParticlePlayOnPointer : WFInteractive
{
    public SoundClip? sound;

    OwnedSound? aud;
    WFEInstantiateParticleSystem? inst;

    protected override void Started()
    {
        aud = new(this, sound);
        Fill(out inst);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (inst.Live()?.particleSys.Live() is not { IsPlaying: false } effect) return;
        effect.Transform.Position = position.At(0);
        effect.Play();
        aud!.Play();
    }
}
