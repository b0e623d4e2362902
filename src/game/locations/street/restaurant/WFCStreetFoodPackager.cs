namespace Wrenfold.Custom.Street;

/// <summary>One package stands ready. Some time after it is taken the next one comes, unless somebody puts one back.</summary>
public sealed class WFCStreetFoodPackager : WFBehaviour
{
    /// <summary>Brings its packages into the socket.</summary>
    public WFClickSpawner? spawner;

    /// <summary>Seconds.</summary>
    public float spawnTime = 5;
    public WFSocket? packageSocket;

    /// <summary>The one in the socket.</summary>
    [Unsaved] public WFDraggableObject? package;

    readonly OneRun packing;

    public WFCStreetFoodPackager() => packing = new(this);

    protected override void Started()
    {
        if (packageSocket.Live() is not { } place) return;
        Sockets.Hear(this, place, HandlePackageReceive, HandlePackageRemove);
        package = place.FirstChild;
        if (package.Live() == null) packing.Start(Spawn());
    }

    void HandlePackageReceive(object sender, WFDraggableObject draggable)
    {
        packing.Stop();
        package = draggable;
    }

    void HandlePackageRemove(object sender, WFDraggableObject draggable)
    {
        package = null;
        packing.Start(Spawn());
    }

    Steps Spawn()
    {
        yield return spawnTime;
        spawner.Live()?.GenerateNewItem();
    }
}
