/*
 * Joins the falling things to the turn that the base class runs. The spawner works from start to
 * stop, and points and time also bring a sound. Both overloads of AddPoint and of AddTime are
 * overridden, since the base ones do not call each other.
 */
namespace Wrenfold.Custom;

/// <summary>Fruit falls, and a bucket catches it. Quick catches climb a scale of sounds.</summary>
public sealed class WFCFrimble1FruitGame : WFCFrimble1Game
{
    public WFCFrimble1FruitGameSpawner? spawner;
    public SoundClip? bombSound, clockSound;
    public SoundClip[] fruitSounds = [];
    public float streakTime = 1.5f;
    readonly Streak streak;

    public WFCFrimble1FruitGame() => streak = new(this);

    public override void StartGame()
    {
        base.StartGame();
        spawner.Live()?.StartSpawnLoop();
    }

    public override void StopGame()
    {
        base.StopGame();
        spawner.Live()?.StopSpawnLoop();
    }

    public override void AddPoint(int value)
    {
        base.AddPoint(value);
        PlayCatchSound();
    }

    public override void AddPoint(int value, Vector3 moveFrom)
    {
        base.AddPoint(value, moveFrom);
        PlayCatchSound();
    }

    void PlayCatchSound()
    {
        streak.Add(streakTime);
        // The last sound holds for long streaks: of 5 sounds, a Count of 3 picks index 3 and a
        // Count of 9 picks index 4.
        if (fruitSounds.Length > 0) WFSoundManager.Instance?.Play(fruitSounds[Math.Min(streak.Count, fruitSounds.Length - 1)], is3D: true, target: Transform);
    }

    public override void AddTime(int value)
    {
        base.AddTime(value);
        PlayTimeBonusSoundByValue(value);
    }

    public override void AddTime(int value, Vector3 moveFrom)
    {
        base.AddTime(value, moveFrom);
        PlayTimeBonusSoundByValue(value);
    }

    public void PlayTimeBonusSoundByValue(int value) => WFSoundManager.Instance?.Play(value < 0 ? bombSound : clockSound, is3D: true, target: Transform);
}
