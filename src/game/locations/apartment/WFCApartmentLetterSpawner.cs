namespace Wrenfold.Custom.Apartment;

/// <summary>Every few minutes a letter lies in one of the boxes that are empty.</summary>
public sealed class WFCApartmentLetterSpawner : WFBehaviour
{
    public List<Transform> spawnTargets = [];

    /// <summary>Seconds until each letter.</summary>
    public int waitTime = 180;

    readonly OneRun spawnCorutine;
    readonly List<Transform> free = [];
    WFClickSpawner? spawner;

    public WFCApartmentLetterSpawner() => spawnCorutine = new(this);

    protected override void Started()
    {
        if (!Fill(out spawner)) return;
        spawner.OnHaveItemsAgain += SpawnerHaveItems;
        AtEnd(() => spawner.OnHaveItemsAgain -= SpawnerHaveItems);
        SpawnLetters();
    }

    void SpawnerHaveItems(object sender) => SpawnLetters();

    void SpawnLetters() => spawnCorutine.Start(Spawn(), WhileRunning.Ignore);

    /// <summary>A box may have been filled while it waited, so it chooses at the end. When all are full, it comes again.</summary>
    Steps Spawn()
    {
        do
        {
            yield return waitTime;
            free.Clear();
            foreach (var target in spawnTargets)
                if (target.Live() is { Children.Count: 0 }) free.Add(target);
            if (free.Count == 0) continue;
            spawner!.spawnTarget = free[Chance.Int(0, free.Count)];
            spawner.GenerateNewItem();
        }
        while (spawner!.AvailItemsCount > 0);
    }
}
