/*
 * Loops a background sound from the start and, on a press, plays the particle effect below
 * volcanoExplosion with a blast sound. The press then locks the box collider for cooldownTime
 * seconds. Settling ends the lock and wipes the particles, but leaves the background sound alone.
 */
namespace Wrenfold.Custom;

/// <summary>A model that rumbles to itself, and erupts when it is pressed.</summary>
public sealed class WFCMuseumVolcano : WFInteractive
{
    public SoundClip? volcanoExplosionSound, volcanoBgSound;

    /// <summary>Has the effect of the eruption.</summary>
    public Transform? volcanoExplosion;

    /// <summary>Seconds until the next one.</summary>
    public float cooldownTime = 5;
    public float loopVolume = 0.5f, explosionVolume = 1;

    readonly WorkLock cooldown;
    OwnedSound? ac;

    ParticleEffect? Eruption => volcanoExplosion.Live()?.Object.FirstBelow<ParticleEffect>();

    public WFCMuseumVolcano() => cooldown = new(this);

    protected override void Started()
    {
        ac = new(this, volcanoBgSound, loop: true, volume: loopVolume);
        ac.Play();
        SaveCare.Of(this).Settle(() =>
        {
            cooldown.Release();
            Eruption?.Stop();
            Eruption?.Clear();
        });
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        // Without an effect a press does nothing: no sound, and no cooldown either.
        if (Eruption is not { } eruption) return;
        eruption.Play();
        WFSoundManager.Instance?.Play(volcanoExplosionSound, explosionVolume, is3D: true, target: Transform);
        cooldown.For(cooldownTime, Object.First<BoxCollider>());
    }
}
