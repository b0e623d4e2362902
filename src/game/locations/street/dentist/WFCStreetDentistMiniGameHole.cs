/*
 * Fades by half a unit of alpha a second without any rubbing, so 1 to 0.3 takes about 1.4 seconds
 * of contact with the tool.
 */
namespace Wrenfold.Custom.Street;

/// <summary>Fills while the drill rests on it.</summary>
public sealed class WFCStreetDentistMiniGameHole : DentistMark
{
    public override int Points => WFCStreetDentistMiniGameManager.holePoint;

    protected override Collider? Tool => Game!.holeRemoverTrigger;

    protected override float Speed => 0.5f;

    protected override bool NeedsRubbing => false;

    protected override void ToolWorks(bool on)
    {
        Game!.holeRemover!.Rub(on);
        if (on) Game.PlayDrillSound();
        else Game.StopDrillSound();
    }
}
