/*
 * Supplies the base class with its loop sound and switches two particle systems with the hold; the
 * inherited Set skips one that is missing or already as wanted.
 */
namespace Wrenfold.Custom.Cinema;

/// <summary>Blows bubbles while it is held.</summary>
public sealed class WFCCinemaBubbleSpellbook : Spellbook
{
    public WFEInstantiateParticleSystem? psInst, psInst2;
    public SoundClip? sound;

    protected override SoundClip? Sound => sound;

    protected override void Work(bool works)
    {
        Set(psInst.Live()?.particleSys, works);
        Set(psInst2.Live()?.particleSys, works);
    }
}
