/*
 * Makes a star with a bonus and a free present. The amounts are written last, because ShowAmount
 * reads the Reward that Fill has set.
 */
namespace Wrenfold.Core;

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
        // A counted reward of 5 shows "5"; an item, or no reward, hides the label.
        if (slot.Reward.Live() is IRewardHaveAmount counted) label.Text = $"{counted.Value}";
        else label.Object.Active = false;
    }
}
