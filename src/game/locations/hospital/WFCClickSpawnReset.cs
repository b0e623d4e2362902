namespace Wrenfold.Custom.Hospital;

/// <summary>Calls back what the spawner beside it has handed out, one thing after the other. Which came first is known to the one that keeps that from running dry.</summary>
public sealed class WFCClickSpawnReset : WFBehaviour
{
    public void ResetOne() => Array.Find(Object.First<WFCMallCyclicSpawner>()?.getItems ?? [], static one => one.Live() is { IsMoving: false })?.DestroyMe();
}
