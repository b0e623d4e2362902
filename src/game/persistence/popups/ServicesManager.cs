/*
 * Starts analytics and then the map data, and initializes the main canvas only when the map data
 * versions have arrived. A missing analytics manager is skipped; without a map manager the canvas
 * is not initialized from here.
 */
namespace Wrenfold.Core;

/// <summary>Starts the services of the app, once for each scene that brings it along.</summary>
public sealed class ServicesManager : LastingSingleton<ServicesManager>
{
    protected override void Started() => Initialize();

    public void Initialize()
    {
        Log.Info("XXXXXXXXXXXXXX : SERVICES MANAGER - INITIALIZE");
        AnalyticsBackendManager.Instance.Live()?.Initialize();
        if (MapDataManager.Instance.Live() is not { } map) return;
        // Subscribed before Initialize, so that an answer given during that call is not missed.
        map.OnMapDataVersionsRetrieved += HandleOnMapDataVersionRetrieved;
        map.Initialize();
    }

    void HandleOnMapDataVersionRetrieved()
    {
        // Taken off on the first answer, so that later ones do not initialize the canvas again.
        MapDataManager.Instance!.OnMapDataVersionsRetrieved -= HandleOnMapDataVersionRetrieved;
        if (UICanvasMainScene.Instance.Live() is { } canvas) canvas.Initialize();
        else Log.Error("UICanvasMainScene.Instance is null", this);
    }
}
