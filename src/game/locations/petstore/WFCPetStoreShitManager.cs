namespace Wrenfold.Custom.Petstore;

/// <summary>Whenever the last heap has come out of the spawner beside it, the oldest one goes back.</summary>
public sealed class WFCPetStoreShitManager : WFBehaviour
{
    /// <summary>What lies about, the oldest first, so that the order is known the next day.</summary>
    public List<int> spawnedList = [];

    protected override void Started()
    {
        if (Fill<WFClickSpawner>(out var ckSpawner)) _ = new OldestBack(this, ckSpawner, spawnedList);
    }
}
