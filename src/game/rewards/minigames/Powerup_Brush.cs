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
