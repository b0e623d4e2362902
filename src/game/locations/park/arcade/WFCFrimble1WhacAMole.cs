/*
 * Runs the mole game: while it plays, Game calls SpawnMole after each interval, and
 * HandleOnHitMoleEvent turns hits into points and time. The instance fields hold this game's own
 * settings; Created copies those of the moles into the static ones of the base class, and the four
 * properties write both. onHitMole is static too, so StartGame binds to it and StopGame, also
 * called on removal, lets go.
 */
namespace Wrenfold.Custom;

/// <summary>Moles look out of their holes, one after another, and every one that is tapped scores.</summary>
public sealed class WFCFrimble1WhacAMole : WFCFrimble1WhackAMoleSettings
{
    public int pointPerHit = 1;
    public Vector2 popupFromm = new(0, -0.4f), popupToo = new(0, 0.2f);
    public float popupSpeedd = 1, hideSpeedd = 1, afkTimee = 1, spawnIntervalll = 1, hideDelayy = 0.1f;
    public Sprite? moleNormalSpritee, moleHitSpritee;
    public int timeBonusSecondss = 5;
    readonly OneRun gameRoutine;

    public WFCFrimble1WhacAMole() => gameRoutine = new(this);

    /// <summary>
    /// Set speeds through these properties: a change to popupSpeedd alone would not reach the
    /// static popupSpeed.
    /// </summary>
    public float PopupSpeed { get => popupSpeedd; set => popupSpeed = popupSpeedd = value; }
    public float HideSpeed { get => hideSpeedd; set => hideSpeed = hideSpeedd = value; }
    public float AfkTime { get => afkTimee; set => afkTime = afkTimee = value; }
    public float SpawnIntervall { get => spawnIntervalll; set => spawnIntervall = spawnIntervalll = value; }

    protected override void Created()
    {
        (popupFrom, popupTo) = (popupFromm, popupToo);
        (popupSpeed, hideSpeed, afkTime, spawnIntervall, hideDelay) = (popupSpeedd, hideSpeedd, afkTimee, spawnIntervalll, hideDelayy);
        (moleNormalSprite, moleHitSprite) = (moleNormalSpritee, moleHitSpritee);
    }

    protected override void Started()
    {
        base.Started();
        // Those that were in their holes last evening join the game when they wake.
        foreach (var mole in Object.AllBelow<WFCFrimble1Mole>(inactiveToo: true)) mole.Active = true;
    }

    protected override void Removed()
    {
        base.Removed();
        StopGame();
    }

    public override void StartGame()
    {
        base.StartGame();
        // Taken off first, so that a second start does not score each hit twice.
        onHitMole -= HandleOnHitMoleEvent;
        onHitMole += HandleOnHitMoleEvent;
        gameRoutine.Start(Game(), WhileRunning.Ignore);
    }

    public override void StopGame()
    {
        base.StopGame();
        onHitMole -= HandleOnHitMoleEvent;
        gameRoutine.Stop();
    }

    Steps Game()
    {
        while (isPlaying)
        {
            // Read anew each round, so a shorter interval counts from the next wait; the first
            // mole comes only after one.
            yield return spawnIntervalll;
            SpawnMole();
        }
    }

    public void SpawnMole() => WFCFrimble1MoleFactory.GetRandomInactiveMole()?.Spawn();

    public void HandleOnHitMoleEvent(WFCFrimble1Mole? mole)
    {
        if (mole.Live() is not { } hit)
        {
            AddPoint(pointPerHit);
            return;
        }
        AddPoint(pointPerHit, hit.Transform.Position);
        // A multiplier of 2 gives 2 * 5 = 10 seconds with the default.
        if (hit.HasTimeBonus(out var timeMultiplier)) AddTime(timeMultiplier * timeBonusSecondss, hit.TimeBonusSpriteRendererPosition);
    }
}
