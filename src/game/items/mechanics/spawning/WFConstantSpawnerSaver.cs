namespace Wrenfold.Extensions;

/// <summary>Finds the pool and the targets of the spawner beside it again, when a load has left them empty.</summary>
public sealed class WFConstantSpawnerSaver : WFBehaviour
{
    public RObject poolTarget = new();
    public RObject[] spawnTargets = [];

    protected override void Started() => SaveCare.Of(this).Refresh(Relink);

    void Relink(bool isNew)
    {
        if (!Fill<WFConstantSpawner>(out var constantSpawner)) return;
        constantSpawner.poolTransform = constantSpawner.poolTransform.Live() ?? poolTarget.Target?.Transform;
        var targets = constantSpawner.spawnTargets;
        for (var i = 0; i < targets.Length && i < spawnTargets.Length; i++)
            if (targets[i].Live() == null && spawnTargets[i].Target is { } place) targets[i] = place.Transform;
    }
}
