namespace Wrenfold.Custom.FarmHouse;

/// <summary>What the farm makes never runs out: when the last one is out, the one that is out longest goes back.</summary>
public sealed class WFCFarmHouseConveyorBeltFixer : WFBehaviour
{
    public WFClickSpawner? ckSpawner;

    /// <summary>What is out, the oldest first, so that the order is known the next day.</summary>
    public List<int> spawnedList = [];

    protected override void Started()
    {
        if ((ckSpawner = Object.First<WFClickSpawner>()) is { } spawner) _ = new OldestBack(this, spawner, spawnedList);
    }
}
