/*
 * Takes a present from waiting to taken and remembers that in Preferences, where 1 under the
 * reward's key means taken. UnlockAvailable enables the button and lets it pulse, and a click runs
 * Unlock, which stores the mark and gives the reward. The tween that then brings the button back
 * to full size ends in GiveReward, which plays the sound, asks for the popup and shows the taken
 * look. Reward must be set before Started, which already reads the key.
 */
namespace Wrenfold.Core;

/// <summary>Holds a present until its star is reached; then a tap takes it, once and for all.</summary>
public abstract class RevovUvozBaseType : Behaviour
{
    public PictureElement? rewardIcon, rewardFrame;
    public ButtonElement? rewardButton;
    public SoundSource? audioSource;
    public SceneObject? rewardUnlocked;
    public LabelElement? rewardAmountText;

    [Unsaved] public RevovUvozAssetReward? Reward { get; set; }

    /// <summary>What shines behind a present that was taken.</summary>
    internal virtual ClipPlayer? Effect => null;

    protected bool IsTaken => Preferences.Int(GetPrefsKey()) == 1;

    protected override void Started()
    {
        if (IsTaken) rewardButton!.Usable = false;
        else rewardButton!.Clicked += Unlock;
    }

    protected override void Removed()
    {
        if (rewardButton.Live() is { } button) button.Clicked -= Unlock;
    }

    /// <summary>
    /// Presents with the same GUID share a key, so taking one marks the other as taken too.
    /// </summary>
    public string GetPrefsKey()
    {
        if (!Reward!.ValidGuid) Log.Error($"{Object.Name} has invalid GUID", this);
        return $"RevovUvoz_{Reward.GUID}_Unlocked";
    }

    /// <summary>The star is reached.</summary>
    public virtual void UnlockAvailable()
    {
        if (IsTaken)
        {
            ShowAsTaken();
            return;
        }
        AnimateButtonScaling();
        rewardButton!.Usable = true;
    }

    /// <summary>It is given at once, whatever happens to the screen; the rest is for the eyes.</summary>
    public virtual void Unlock()
    {
        if (IsTaken) return;
        // The mark is set before the reward is given, so a repeated call stops at the check above
        // and nothing is given twice.
        Preferences.Set(GetPrefsKey(), 1);
        Reward!.GiveReward();
        Preferences.Save();
        AnimateButtonToNormalState();
        rewardButton!.Usable = false;
    }

    /// <summary>
    /// Runs when the button's tween ends and handles sound and pictures; the reward itself was
    /// given in Unlock.
    /// </summary>
    public void GiveReward()
    {
        audioSource.Live()?.Play();
        RevovUvozClickedRewardsManager.instance.Live()?.Show(rewardFrame!.Sprite, rewardIcon!.Sprite);
        ShowAsTaken();
    }

    void ShowAsTaken()
    {
        rewardUnlocked!.Active = true;
        rewardButton!.Usable = false;
    }

    public void AnimateButtonToNormalState()
    {
        // The pulse loops on, so it has to stop before another tween may set the same scale.
        Tweens.Stop(rewardButton!.Object);
        ScaleObject(rewardButton.Object, 1, 0.5f, Ease.InQuadratic, Loop.None, GiveReward);
    }

    public void AnimateButtonScaling() => ScaleObject(rewardButton!.Object, 0.9f, 2, Ease.InQuadratic, Loop.BackAndForth);

    public void ScaleObject(SceneObject thing, float scale, float seconds, Ease ease, Loop loop, Action? then = null) =>
        Tweens.ScaleTo(thing, new() { To = new(scale), Time = seconds, Ease = ease, Loop = loop, Owner = this, Then = then });

    /// <summary>
    /// Takes the delay plus 4 seconds: 1 to grow, 2 to play, 1 to shrink. The effect's object is
    /// gone afterwards.
    /// </summary>
    protected Steps Shine(ClipPlayer effect, float delay)
    {
        yield return delay;
        ScaleObject(effect.Object, 1, 1, Ease.Linear, Loop.None);
        yield return 1;
        effect.Play();
        yield return 2;
        ScaleObject(effect.Object, 0, 1, Ease.Linear, Loop.None);
        yield return 1;
        effect.Stop();
        effect.Object.Remove();
    }
}
