namespace Wrenfold.Core;

/// <summary>A screen with a row of stars, each with its presents.</summary>
public sealed class RevovUvozManager : Behaviour
{
    public SceneObject? revovUvozSpawnLocation;
    public RevovUvozRewardsDatabase? revovUvozRewardsDatabase;
    public SupervisorSceneLoader? sceneLoader;
    public string closingSceneName = "";

    /// <summary>Before the one that fills the stars looks for them.</summary>
    protected override int Rank => 2;

    protected override void Started()
    {
        var number = 0;
        foreach (var column in revovUvozRewardsDatabase!.AssetRewards)
        {
            var star = column.CreateRevovUvozColumn(revovUvozSpawnLocation!, ++number);
            star.Object.Name = $"Star {number}";
            star.SetStarNumber(number);
            RevovUvozLevelUpBehaviour.Instance!.totalStars.Add(star);
        }
    }

    public void Close() => sceneLoader.Live()?.StopScene(closingSceneName);

    protected override void AppPaused(bool paused)
    {
        if (paused && WFGameManager.Instance is null or { listenToFocusUnfocus: true }) Close();
    }
}
