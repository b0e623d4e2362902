/*
 * Gives the bear's transform to the tool that powerupObject holds once base.Activate has run.
 * Brush, dryer and soap each look up their BearController from that transform in Started, so it
 * has to be set before then, or the tool finds no bear to work on.
 */
namespace Wrenfold.Core;

/// <summary>One more brush for the bear.</summary>
public sealed class Powerup_Brush : MinigamePowerups
{
    public Transform? bear;

    public override void Activate()
    {
        base.Activate();
        powerupObject!.First<BrushController>()!.bearTransform = bear;
    }
}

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
