namespace Wrenfold.Custom.Beach;

/// <summary>There is always something to pick up: when the last piece is out, the one that is out longest goes back.</summary>
public sealed class WFCBeachConstantSpawnerRecycler : WFBehaviour
{
    /// <summary>What is out, the oldest first, so that the order is known the next day.</summary>
    public List<int> spawnedList = [];

    protected override void Started()
    {
        if (Fill<WFConstantSpawner>(out var cSpawner)) _ = new OldestBack(this, cSpawner, spawnedList);
    }
}
