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

public sealed class RevovUvozRewardsDatabase : DataAsset
{
    public List<RevovUvozAssetBaseColumn> revovUvozAssetRewards = [];

    public IReadOnlyList<RevovUvozAssetBaseColumn> AssetRewards => revovUvozAssetRewards;
}

/// <summary>One star of the row, and what it gives.</summary>
public abstract class RevovUvozAssetBaseColumn : DataAsset
{
    public SoundClip? itemUnlockedClip;
    public SceneObject? levelTemplate;

    public abstract RevovUvozStar CreateRevovUvozColumn(SceneObject spawnLocation, int level);

    protected RevovUvozStar CopyLevel(SceneObject spawnLocation, int level)
    {
        var copy = levelTemplate!.Copy(spawnLocation);
        copy.Name = $"Level {level}";
        return copy.FirstBelow<RevovUvozStar>()!;
    }

    protected void Fill(RevovUvozBaseType slot, Sprite? icon, RevovUvozAssetReward? reward)
    {
        slot.rewardIcon!.Sprite = (reward.Live() as RevovUvozItemReward)?.Picture ?? icon;
        slot.Reward = reward;
        if (slot.audioSource.Live() is { } sound) sound.Clip = itemUnlockedClip;
        if (slot.Effect is { } effect) effect.Transform.LocalScale = Vector3.Zero;
    }
}

public sealed class RevovUvozNormalColumn : RevovUvozAssetBaseColumn
{
    public Sprite? bonusSprite, freeSprite;
    public RevovUvozAssetReward? bonusAssetReward, freeAssetReward;

    public override RevovUvozStar CreateRevovUvozColumn(SceneObject spawnLocation, int level)
    {
        var star = CopyLevel(spawnLocation, level);
        Fill(star.bonusSide!, bonusSprite, bonusAssetReward);
        Fill(star.freeSide!, freeSprite, freeAssetReward);
        ShowAmount(star.bonusSide!);
        ShowAmount(star.freeSide!);
        return star;
    }

    static void ShowAmount(RevovUvozBaseType slot)
    {
        if (slot.rewardAmountText.Live() is not { } label) return;
        if (slot.Reward.Live() is IRewardHaveAmount counted) label.Text = $"{counted.Value}";
        else label.Object.Active = false;
    }
}

public sealed class RevovUvozSpecialColumn : RevovUvozAssetBaseColumn
{
    public Sprite? specialRewardIcon;
    public RevovUvozAssetReward? specialAssetReward;

    public override RevovUvozStar CreateRevovUvozColumn(SceneObject spawnLocation, int level)
    {
        var star = CopyLevel(spawnLocation, level);
        Fill(star.specialSide!, specialRewardIcon, specialAssetReward);
        return star;
    }
}
