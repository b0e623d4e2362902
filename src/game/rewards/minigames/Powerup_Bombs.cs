namespace Wrenfold.Core;

/// <summary>Balloons that take those around them along rise among the others.</summary>
public sealed class Powerup_Bombs : MinigamePowerups
{
    public SceneObject? bombTemplate;

    public override void Activate()
    {
        base.Activate();
        BalloonSpawner.Instacnce!.balloonTemplates.Add(bombTemplate!);
    }

    public override void Deactivate()
    {
        base.Deactivate();
        BalloonSpawner.Instacnce!.balloonTemplates.Remove(bombTemplate!);
    }
}
