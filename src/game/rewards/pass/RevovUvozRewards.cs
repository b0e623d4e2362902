namespace Wrenfold.Core;

public interface IRewardHaveAmount
{
    int Value { get; }
}

/// <summary>A present below a star.</summary>
public abstract class RevovUvozAssetReward : AssetWithID
{
    public abstract void GiveReward();
}

public abstract class CountedReward : RevovUvozAssetReward, IRewardHaveAmount
{
    public int currencyRewardAmount;
    public CurrencyType? currencyType;

    public int Value => currencyRewardAmount;

    public override void GiveReward()
    {
        if (currencyType.Live() is { } currency) currency.Amount += currencyRewardAmount;
    }
}

public sealed class RevovUvozCurrencyReward : CountedReward;

public sealed class RevovUvozPowerUpReward : CountedReward;

/// <summary>Something to play with: it waits for its tag out of sight.</summary>
public sealed class RevovUvozItemReward : RevovUvozAssetReward
{
    public ObjectUniqueTag? uniqueTag;

    /// <summary>How the toy of this place looks, as long as it is here.</summary>
    internal Sprite? Picture => Scenes.All<RevovUvozUnlockedItemBehaviour>(inactiveToo: true).Find(toy => toy.objectTag == uniqueTag)?.Picture;

    public override void GiveReward()
    {
        if (uniqueTag.Live() is { } tag) PersistentUnlockTagsBehaviour.Instance.Unlock(tag);
    }
}
