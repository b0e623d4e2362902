namespace Wrenfold.Custom.Apartment;

/// <summary>Something rises where a finger was, until the next press.</summary>
public sealed class WFCStreetParticlePlayAndStopOnPointer : WFInteractive
{
    public SoundClip? sound;

    /// <summary>Turned by each press. No save keeps an effect, so each day begins without one.</summary>
    [Unsaved] public bool isOn;

    OwnedSound? aud;
    WFEInstantiateParticleSystem? inst;

    protected override void Started()
    {
        aud = new(this, sound, loop: true);
        Fill(out inst);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        isOn = !isOn;
        if (inst.Live()?.particleSys.Live() is not { } effect) return;
        if (!isOn)
        {
            effect.Stop();
            aud!.Stop();
        }
        else if (!effect.IsPlaying)
        {
            effect.Transform.Position = position.At(0);
            effect.Play();
            aud!.Play();
        }
    }
}
