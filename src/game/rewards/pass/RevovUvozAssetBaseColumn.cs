/*
 * Builds a star and its presents from a template. A derived column calls CopyLevel, then Fill for
 * its slots; Fill has to come before a slot starts, because the slot's preference key is made from
 * Reward.
 */
namespace Wrenfold.Core;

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
        // An item shows its toy's picture, and anything without one falls back to the icon.
        slot.rewardIcon!.Sprite = (reward.Live() as RevovUvozItemReward)?.Picture ?? icon;
        slot.Reward = reward;
        if (slot.audioSource.Live() is { } sound) sound.Clip = itemUnlockedClip;
        if (slot.Effect is { } effect) effect.Transform.LocalScale = Vector3.Zero;
    }
}
