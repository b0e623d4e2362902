/*
 * Gives the base class's fading loop its numbers: at 1 a second, alpha falls from 1 to the limit
 * of 0.3 in about 0.7 seconds of rubbing.
 */
namespace Wrenfold.Custom.Street;

/// <summary>A sticky spot that has to be scraped off.</summary>
public sealed class WFCStreetDentistMiniGameCavity : DentistMark
{
    public override int Points => WFCStreetDentistMiniGameManager.greenToothPoint;

    protected override Collider? Tool => Game!.cavityRemoverTrigger;

    protected override float Speed => 1;

    protected override bool NeedsRubbing => true;

    protected override void ToolWorks(bool on)
    {
        if (on) Game!.PlayScrubSound();
        else Game!.StopScrubSound();
    }
}
