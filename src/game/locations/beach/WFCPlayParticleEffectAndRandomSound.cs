/*
 * Starts the particle effect below it when a tap is released, along with a clip from bubbleSounds.
 * While the effect still plays a tap does nothing, so puff and sound start together or not at all.
 */
namespace Wrenfold.Custom.Beach;

/// <summary>Puffs at a tap, each time with another sound.</summary>
public sealed class WFCPlayParticleEffectAndRandomSound : WFBehaviour
{
    public SoundClip[] bubbleSounds = [];

    protected override void Started()
    {
        var ps = Object.FirstBelow<WFEInstantiateParticleSystem>();
        var sounds = new RandomClips(this, bubbleSounds);
        Taps.Hear(this, Object.First<IInput>(), () =>
        {
            if (ps.Live()?.particleSys.Live() is not { IsPlaying: false } puff) return;
            puff.Play();
            sounds.Once();
        }, TapMoment.Release);
    }
}
