namespace Wrenfold.Custom.Street;

/// <summary>On its first day a place is not empty: it holds one of the things that a spawner hands out.</summary>
public sealed class WFCStreetSpawnTheFirstTime : WFBehaviour
{
    const float Settling = 5;

    public WFClickSpawner? spawner;
    public WFSocket? target;
    public bool firstStartUp = true;

    protected override void Started()
    {
        if (firstStartUp) Run(Stock());
    }

    Steps Stock()
    {
        yield return Wait.Frame;
        if (spawner.Live() is not { } source || target.Live() is not { } place || !source.GenerateNewItem()) yield break;
        if (source.SpawnedDraggable.Live() is not { } item) yield break;
        yield return Wait.Frame;
        item.Active = true;
        yield return Wait.Frame;
        item.CurrentSocketParent.Live()?.Discard(item);
        place.Receive(item);
        firstStartUp = false;
        yield return Settling;
        if (item.Live() != null) item.Active = true;
    }
}
