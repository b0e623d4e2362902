/*
 * Copies a star for the given level through the base column, then fills its special side, which
 * the copy must have, with this column's picture and reward.
 */
namespace Wrenfold.Core;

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
