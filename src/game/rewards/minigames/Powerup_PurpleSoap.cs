/*
 * The base spawns the soap into powerupObject first; only then can it be given its bear.
 */
namespace Wrenfold.Core;

/// <summary>A soap of another colour.</summary>
public sealed class Powerup_PurpleSoap : MinigamePowerups
{
    public Transform? bear;

    public override void Activate()
    {
        base.Activate();
        powerupObject!.First<SoapController>()!.bearTransform = bear;
    }
}
