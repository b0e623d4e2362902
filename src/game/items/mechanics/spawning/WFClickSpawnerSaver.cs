namespace Wrenfold.Extensions;

/// <summary>Finds the pool and the target of the spawner beside it again, when a load has left them empty.</summary>
public sealed class WFClickSpawnerSaver : WFBehaviour
{
    public RObject poolTarget = new(), spawnTarget = new();

    protected override void Started() => SaveCare.Of(this).Refresh(Relink);

    void Relink(bool isNew)
    {
        if (!Fill<WFClickSpawner>(out var clickSpawner)) return;
        clickSpawner.poolTransform = clickSpawner.poolTransform.Live() ?? poolTarget.Target?.Transform;
        clickSpawner.spawnTarget = clickSpawner.spawnTarget.Live() ?? spawnTarget.Target?.Transform;
    }
}
