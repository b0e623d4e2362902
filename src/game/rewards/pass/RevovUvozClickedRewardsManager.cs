/*
 * Copies a popup for a taken present and keeps itself visible, by its scale, while popups are
 * open. Show raises SpawnRewardPopup, whose handler SpawnRewardTemplate fills the copy and lists
 * it. A tapped popup calls Dismiss, which raises OnCollectedReward and so reaches HideMyself; the
 * popup removes its own object.
 */
namespace Wrenfold.Core;

/// <summary>Shows what was taken, large, until it is tapped.</summary>
public sealed class RevovUvozClickedRewardsManager : Behaviour
{
    public static RevovUvozClickedRewardsManager? instance;

    public SceneObject? rewardTemplate;
    public SoundClip? itemUnlockedClip;
    readonly List<RevovUvozRewardCollectedPopUp> spawnedCollectedPopups = [];

    public event Action<RevovUvozRewardCollectedPopUp>? OnCollectedReward;
    public event Action<Sprite?, Sprite?>? SpawnRewardPopup;

    protected override void Created()
    {
        instance = this;
        OnCollectedReward += HideMyself;
        SpawnRewardPopup += SpawnRewardTemplate;
    }

    /// <summary>
    /// Drops the handlers of others as well. instance keeps pointing here, which is why callers ask
    /// Live() first.
    /// </summary>
    protected override void Removed() => (OnCollectedReward, SpawnRewardPopup) = (null, null);

    internal void Show(Sprite? frame, Sprite? icon) => SpawnRewardPopup?.Invoke(frame, icon);

    internal void Dismiss(RevovUvozRewardCollectedPopUp popup) => OnCollectedReward?.Invoke(popup);

    public void SpawnRewardTemplate(Sprite? frame, Sprite? icon)
    {
        Transform.LocalScale = Vector3.One;
        var popup = rewardTemplate!.Copy(Object).FirstBelow<RevovUvozRewardCollectedPopUp>()!;
        popup.rewardFrame!.Sprite = frame;
        popup.rewardIcon!.Sprite = icon;
        if (popup.audioSource.Live() is { } sound) sound.Clip = itemUnlockedClip;
        spawnedCollectedPopups.Add(popup);
    }

    public void HideMyself(RevovUvozRewardCollectedPopUp popup)
    {
        spawnedCollectedPopups.Remove(popup);
        // With two popups open, the first tap leaves one listed and the scale stays at one; the
        // second brings it to zero.
        if (spawnedCollectedPopups.Count == 0) Transform.LocalScale = Vector3.Zero;
    }
}
