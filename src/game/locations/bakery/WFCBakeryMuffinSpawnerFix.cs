namespace Wrenfold.Custom.Bakery;

/// <summary>The first thing of the spawner beside it goes to its first place, and all others to the second.</summary>
public sealed class WFCBakeryMuffinSpawnerFix : WFBehaviour
{
    protected override void Started()
    {
        if (!Fill<WFConstantSpawner>(out var spawner)) return;
        HandOut.Of(this, spawner)!.OnOut(_ => spawner.spawnTargets[0] = spawner.spawnTargets[1]);
    }
}
