/*
 * Shows one taken present and closes at a tap on its button.
 */
namespace Wrenfold.Core;

public sealed class RevovUvozRewardCollectedPopUp : Behaviour
{
    public PictureElement? rewardFrame, rewardIcon;
    public ButtonElement? rewardButton;
    public SoundSource? audioSource;

    protected override void Started() => rewardButton!.Clicked += RewardCollected;

    protected override void Removed()
    {
        if (rewardButton.Live() is { } button) button.Clicked -= RewardCollected;
    }

    public void RewardCollected()
    {
        // Its own source falls silent with it.
        WFSoundManager.Instance?.Play(audioSource.Live()?.Clip);
        // Told before the removal, so that the manager can take this popup off its list and hide
        // itself after the last one.
        RevovUvozClickedRewardsManager.instance.Live()?.Dismiss(this);
        Object.Remove();
    }
}
