/*
 * While in use, it doubles the balloon game's rewards through isZoomOut, zooms the spawner out and
 * shortens the time between spawns.
 */
namespace Wrenfold.Core;

/// <summary>More balloons are in view, and they are smaller.</summary>
public sealed class Powerup_ZoomOut : MinigamePowerups
{
    const float Sooner = 0.1f;

    public MinigameController_Balloon? BalloonMinigameController;

    public override void Activate()
    {
        base.Activate();
        BalloonMinigameController!.isZoomOut = true;
        BalloonSpawner.Instacnce!.ZoomOut();
        BalloonSpawner.Instacnce.secondsBetweenSpawns -= Sooner;
    }

    public override void Deactivate()
    {
        BalloonMinigameController!.isZoomOut = false;
        base.Deactivate();
        BalloonSpawner.Instacnce!.ZoomIn();
        // Adds back what Activate took off, so the two have to come in pairs.
        BalloonSpawner.Instacnce.secondsBetweenSpawns += Sooner;
    }
}
