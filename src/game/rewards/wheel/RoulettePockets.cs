/*
 * Describes what the wheel can give and builds a pocket on the screen for each entry.
 * RouletteManager calls SpawnPocket with the location of the same index, so the order of the list
 * decides which petal holds what. Spawn copies a template and hands the copy its picture and
 * reward. When the wheel stops, RewardPlayer gives that reward and starts the blinking of the
 * pocket's frame.
 */
namespace Wrenfold.Core;

/// <summary>What lies on the petals of the wheel, from the top clockwise.</summary>
public sealed class RoulettePocketsDatabase : DataAsset
{
    /// <summary>
    /// Shares its index with the manager's roulettePocketSpawnLocations, which needs a place for
    /// each entry here, or SetupRoulette fails.
    /// </summary>
    public List<RouletteAssetBasePocket> rouletteAssetPockets = [];

    public IReadOnlyList<RouletteAssetBasePocket> AssetPockets => rouletteAssetPockets;
}

public abstract class RouletteAssetBasePocket : DataAsset
{
    /// <summary>
    /// Has to be set: RewardPlayer calls GiveReward on it, and Spawn reads its amount for the
    /// label.
    /// </summary>
    public RouletteCurrencyReward? currencyAssetReward;

    public abstract RouletteBasePocketType SpawnPocket(RouletteManager rouletteManager, Transform spawnLocation);

    protected RouletteBasePocketType Spawn(SceneObject template, Sprite? sprite, RouletteManager rouletteManager, Transform spawnLocation)
    {
        // The template must bring a RouletteCurrencyPocketType, for special pockets too. The
        // values below go to the copy, so one template can serve several pockets.
        var pocket = template.Copy(spawnLocation.Object).FirstBelow<RouletteCurrencyPocketType>()!;
        pocket.pocketImage!.Sprite = sprite;
        pocket.Reward = currencyAssetReward;
        pocket.RouletteManager = rouletteManager;
        if (pocket.rewardValueField.Live() is { } label) label.Text = $"{currencyAssetReward!.currencyRewardAmount}";
        return pocket;
    }
}

public sealed class RouletteAssetCurrencyPocket : RouletteAssetBasePocket
{
    public SceneObject? pocketTemplate;
    public Sprite? pocketSprite;

    public override RouletteBasePocketType SpawnPocket(RouletteManager rouletteManager, Transform spawnLocation) => Spawn(pocketTemplate!, pocketSprite, rouletteManager, spawnLocation);
}

/// <summary>
/// Spawns just as RouletteAssetCurrencyPocket does, from a template and picture of its own, and its
/// reward also comes from currencyAssetReward.
/// </summary>
public sealed class RouletteAssetSpecialPocket : RouletteAssetBasePocket
{
    public SceneObject? currencyTemplate;
    public Sprite? currencySprite;

    public override RouletteBasePocketType SpawnPocket(RouletteManager rouletteManager, Transform spawnLocation) => Spawn(currencyTemplate!, currencySprite, rouletteManager, spawnLocation);
}

public abstract class RouletteAssetReward : DataAsset
{
    public abstract void GiveReward();
}

/// <summary>Gives twice what the petal shows: a nice surprise.</summary>
public sealed class RouletteCurrencyReward : RouletteAssetReward
{
    public int currencyRewardAmount;
    [Stored] CurrencyType? currencyType;

    public CurrencyType? CurrencyType => currencyType.Live();

    public override void GiveReward()
    {
        // An amount of 50 shows 50 on the label and adds 100 here. Without a live currency nothing
        // is added.
        if (CurrencyType is { } currency) currency.Amount += 2 * currencyRewardAmount;
    }
}

/// <summary>A petal of the wheel. Its frame blinks when it wins.</summary>
public abstract class RouletteBasePocketType : Behaviour
{
    public PictureElement? winningFrame, pocketImage;
    /// <summary>
    /// Serves Blinking as the last count and not as seconds: 5 gives six blinks, a little over six
    /// seconds.
    /// </summary>
    public float animationDuration = 5;
    [Stored] SceneObject? rewardTemplate;

    [Unsaved] public RouletteAssetReward? Reward;
    [Unsaved] public RouletteManager? RouletteManager;

    public SceneObject? RewardTemplate => rewardTemplate.Live();

    public virtual void StartWinningAnimation() => Run(Blinking.Of(winningFrame, animationDuration));
}

public sealed class RouletteCurrencyPocketType : RouletteBasePocketType
{
    public LabelElement? rewardValueField;
}

/// <summary>Shows a picture again and again for half a second, and leaves it unseen.</summary>
static class Blinking
{
    internal static Steps Of(PictureElement? picture, float last)
    {
        // The count includes last, so 0 still blinks once and a negative value not at all. The
        // picture is checked before each round, so the loop ends when it is gone.
        for (var count = 0; count <= last && picture.Live() is { } seen; count++)
        {
            seen.Color = seen.Color with { A = 1 };
            yield return 0.5f;
            seen.Color = seen.Color with { A = 0 };
            yield return 0.5f;
            yield return Wait.Frame;
        }
    }
}
