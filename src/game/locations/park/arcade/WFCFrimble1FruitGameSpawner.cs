namespace Wrenfold.Custom;

/// <summary>Drops one thing after another from anywhere along a line.</summary>
public sealed class WFCFrimble1FruitGameSpawner : Behaviour
{
    public Transform? limitLeft, limitRight;

    /// <summary>The shortest and the longest pause.</summary>
    public Vector2 spawnIntervall;
    public Transform? parent;
    public Transform[] items = [];
    float limitLeftX, limitRightX;
    bool isSpawning;
    readonly OneRun drops;

    /// <summary>All that fell so far: what has left the picture falls again.</summary>
    readonly List<(Transform Kind, WFCFrimble1FruitGameItem Item)> made = [];

    public WFCFrimble1FruitGameSpawner() => drops = new(this);

    protected override void Started() => (limitLeftX, limitRightX) = (limitLeft.Live()?.Position.X ?? 0, limitRight.Live()?.Position.X ?? 0);

    public void StartSpawnLoop()
    {
        if (isSpawning) return;
        isSpawning = true;
        // The last turn may still wait for its last drop.
        drops.Start(Drop());
    }

    public void StopSpawnLoop() => isSpawning = false;

    Steps Drop()
    {
        while (isSpawning)
        {
            yield return Chance.Float(spawnIntervall.X, spawnIntervall.Y);
            Spawn();
        }
    }

    public void Spawn()
    {
        if (items.Length == 0) return;
        var kind = Chance.Pick(items);
        var place = new Vector3(Chance.Float(limitLeftX, limitRightX), Transform.Position.Y, 0);
        ItemOf(kind).Fall(place, Chance.Float(0, 360), parent.Live()?.Object);
    }

    WFCFrimble1FruitGameItem ItemOf(Transform kind)
    {
        foreach (var (known, idle) in made)
            if (known == kind && idle.Live() is { Object.Active: false }) return idle;
        var copy = kind.Object.Copy(parent.Live()?.Object);
        copy.NeverSaved = true;
        var item = copy.First<WFCFrimble1FruitGameItem>()!;
        made.Add((kind, item));
        return item;
    }
}
