/*
 * Lists the columns in the order in which RevovUvozManager numbers their stars.
 */
namespace Wrenfold.Core;

public sealed class RevovUvozRewardsDatabase : DataAsset
{
    public List<RevovUvozAssetBaseColumn> revovUvozAssetRewards = [];

    public IReadOnlyList<RevovUvozAssetBaseColumn> AssetRewards => revovUvozAssetRewards;
}
