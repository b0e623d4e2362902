/*
 * Changes the balloon game while a power-up is on, through the shared BalloonSpawner and the flags
 * of MinigameController_Balloon. Each Deactivate takes back exactly what its Activate added, so
 * the two have to be called in pairs or the spawner's values drift. A spawner must be switched on
 * at both moments.
 */
namespace Wrenfold.Core;

/// <summary>Balloons that take those around them along rise among the others.</summary>
public sealed class Powerup_Bombs : MinigamePowerups
{
    public SceneObject? bombTemplate;

    public override void Activate()
    {
        base.Activate();
        // The spawner picks at random from this list, so with four templates in it the bomb makes
        // a fifth entry beside them.
        BalloonSpawner.Instacnce!.balloonTemplates.Add(bombTemplate!);
    }

    public override void Deactivate()
    {
        base.Deactivate();
        BalloonSpawner.Instacnce!.balloonTemplates.Remove(bombTemplate!);
    }
}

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
        // The default pause of 1 second becomes 0.9, and the spawner uses it from its next wait
        // on.
        BalloonSpawner.Instacnce.secondsBetweenSpawns -= Sooner;
    }

    public override void Deactivate()
    {
        BalloonMinigameController!.isZoomOut = false;
        base.Deactivate();
        BalloonSpawner.Instacnce!.ZoomIn();
        BalloonSpawner.Instacnce.secondsBetweenSpawns += Sooner;
    }
}

/// <summary>The wind takes the balloons up faster.</summary>
public sealed class Powerups_SpeedUp : MinigamePowerups
{
    public int speedUpAmount;
    public SoundClip? windSound;
    public MinigameController_Balloon? BalloonMinigameController;
    OwnedSound? wind;

    protected override void Started()
    {
        wind = new(BalloonMinigameController!, windSound, loop: true);
        base.Started();
    }

    public override void Activate()
    {
        base.Activate();
        BalloonMinigameController!.isSpeedUp = true;
        wind?.Play();
        ChangeVelocity(speedUpAmount);
    }

    public override void Deactivate()
    {
        BalloonMinigameController!.isSpeedUp = false;
        wind?.Stop();
        base.Deactivate();
        ChangeVelocity(-speedUpAmount);
    }

    /// <summary>
    /// Both bounds move by the same amount, so their spread stays: 1 and 3 with 2 added become 3
    /// and 5. Balloons already in the air keep their speed.
    /// </summary>
    static void ChangeVelocity(int by)
    {
        BalloonSpawner.Instacnce!.balloonMinVelocity += by;
        BalloonSpawner.Instacnce.balloonMaxVelocity += by;
    }
}
