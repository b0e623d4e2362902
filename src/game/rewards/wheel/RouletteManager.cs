namespace Wrenfold.Core;

/// <summary>A wheel in a screen of its own. It gives one present, then the screen closes.</summary>
public sealed class RouletteManager : Behaviour
{
    /// <summary>Where the petals are; each is turned as far as it lies from the top.</summary>
    public List<Transform> roulettePocketSpawnLocations = [];
    public RoulettePocketsDatabase? roulettePocketsDatabase;
    public SupervisorSceneLoader? sceneLoader;
    public string closingSceneName = "";
    readonly List<RouletteBasePocketType> totalPockets = [];

    public event Action<RouletteBasePocketType>? OnReward;

    public IReadOnlyList<Transform> RoulettePocketPositions => roulettePocketSpawnLocations;

    protected override void Started() => SetupRoulette();

    public void SetupRoulette()
    {
        var pockets = roulettePocketsDatabase!.AssetPockets;
        for (var i = 0; i < pockets.Count; i++) totalPockets.Add(pockets[i].SpawnPocket(this, roulettePocketSpawnLocations[i]));
    }

    public void RewardPlayer(int index)
    {
        var pocket = totalPockets[index];
        pocket.Reward!.GiveReward();
        DailyFlower.Close();
        pocket.StartWinningAnimation();
        OnReward?.Invoke(pocket);
    }

    public void Close() => sceneLoader.Live()?.StopScene(closingSceneName);

    protected override void AppPaused(bool paused)
    {
        if (paused && WFGameManager.Instance is null or { listenToFocusUnfocus: true }) Close();
    }
}
