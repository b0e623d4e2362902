/*
 * The base spawns the dryer into powerupObject first; only then can it be given its bear.
 */
namespace Wrenfold.Core;

/// <summary>One more hair dryer.</summary>
public sealed class Powerup_Hairdryer : MinigamePowerups
{
    public Transform? bear;

    public override void Activate()
    {
        base.Activate();
        powerupObject!.First<HairdryerController>()!.bearTransform = bear;
    }
}
