namespace Wrenfold.Custom.Hospital;

/// <summary>Calls back what the spawner beside it has handed out, one thing after the other.</summary>
public sealed class WFCClickSpawnReset : WFBehaviour
{
    [Unsaved] public WFDraggableObject[] list = [];
    [Unsaved] public int num;

    WFClickSpawner? spawner;

    protected override void Started()
    {
        if (Fill(out spawner) && spawner.poolTransform.Live() is { } pool) list = [.. pool.Object.AllBelow<WFDraggableObject>(inactiveToo: true)];
    }

    public void ResetOne()
    {
        for (var left = list.Length; left > 0; left--)
        {
            var next = list[num].Live();
            num = new Ring(list.Length).Next(num);
            // What is gone for good is passed over.
            if (next == null) continue;
            next.DestroyMe();
            spawner.Live()?.ForceUpdateAvailItemsCount();
            return;
        }
    }
}
