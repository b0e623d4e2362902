/*
 * Looks at the effect below this object on each press: a still one starts, and a playing one stops
 * only if alsoStop is set.
 */
namespace Wrenfold.Custom.Street;

/// <summary>A press starts an effect.</summary>
public sealed class WFCStreetPlayParticle : WFBehaviour
{
    /// <summary>Another press stops it.</summary>
    public bool alsoStop;

    WFEInstantiateParticleSystem? inst;

    protected override void Started()
    {
        inst = Object.FirstBelow<WFEInstantiateParticleSystem>();
        Taps.Hear(this, Object.First<WFClickableObject>(), Switch);
    }

    void Switch()
    {
        // Without a live effect the press does nothing.
        if (inst.Live()?.particleSys.Live() is not { } effect) return;
        if (!effect.IsPlaying) effect.Play();
        else if (alsoStop) effect.Stop();
    }
}
