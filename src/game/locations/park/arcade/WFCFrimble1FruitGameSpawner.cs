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
        var place = new Vector3(Chance.Float(limitLeftX, limitRightX), Transform.Position.Y, 0);
        var item = Chance.Pick(items).Object.Copy(place, new(0, 0, Chance.Float(0, 360)), parent.Live()?.Object);
        item.NeverSaved = true;
        item.Active = true;
    }
}
