/*
 * While in use, it multiplies the balloon game's rewards by five through isSpeedUp, plays the wind
 * in a loop and raises the spawner's velocities by speedUpAmount.
 */
namespace Wrenfold.Core;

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
    /// Both ends move by the same amount, so the range keeps its width: 2 to 4, changed by 3,
    /// becomes 5 to 7, and -3 brings it back.
    /// </summary>
    static void ChangeVelocity(int by)
    {
        BalloonSpawner.Instacnce!.balloonMinVelocity += by;
        BalloonSpawner.Instacnce.balloonMaxVelocity += by;
    }
}
