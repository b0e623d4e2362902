/*
 * Supplies the shared grill with coals and smoke found through references, and lets a tap switch
 * it.
 */
namespace Wrenfold.Custom;

/// <summary>A fire to sit around. It cooks nothing.</summary>
public sealed class WFCGrill : Grill
{
    public RComponent rClickable = new(), rPsInst = new();
    public RComponent[] coals = [];

    WFEInstantiateParticleSystem? psInst;

    /// <summary>
    /// Resolved afresh on every read; a coal without a target stays in the list as null, so the
    /// glowing order keeps its places.
    /// </summary>
    protected override IReadOnlyList<SpriteDisplay?> Coals => Array.ConvertAll(coals, static coal => coal.GetTarget<SpriteDisplay>());
    protected override WFEInstantiateParticleSystem? Smoke => psInst;

    protected override void Started() => RefWait.When(this, Join, rClickable, rPsInst);

    void Join()
    {
        psInst = rPsInst.GetTarget<WFEInstantiateParticleSystem>();
        Taps.Hear(this, rClickable.GetTarget<WFClickableObject>(), Switch);
        ShowHeat();
    }
}
