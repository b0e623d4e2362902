using Wrenfold.Extensions;

namespace Wrenfold.Custom.Beach;

/// <summary>Puffs at a tap, each time with another sound.</summary>
public sealed class WFCPlayParticleEffectAndRandomSound : WFBehaviour
{
    public SoundClip[] bubbleSounds = [];

    protected override void Started()
    {
        var ps = Object.FirstBelow<WFEInstantiateParticleSystem>();
        Taps.Hear(this, Object.FirstBelow<WFClickableObject>(), () =>
        {
            if (ps.Live()?.particleSys.Live() is not { IsPlaying: false } puff) return;
            puff.Play();
            if (bubbleSounds.Length > 0) WFSoundManager.Instance?.Play(Chance.Pick(bubbleSounds), is3D: true, target: Transform);
        }, TapMoment.Release);
    }
}
