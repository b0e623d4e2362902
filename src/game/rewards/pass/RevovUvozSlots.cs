/*
 * Carries a present from its unlocking to the popup that shows it. RevovUvozBaseType keeps the
 * taken mark in Preferences; the special type adds a shine, the bonus type a lock and a shine. A
 * click runs Unlock, which gives the reward at once, and the button's last tween ends in
 * GiveReward, which asks RevovUvozClickedRewardsManager for a popup. A tap on the popup reports
 * back through Dismiss and removes it. Reward must be set before a slot starts, since the key of
 * the mark is made from it.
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

    /// <summary>
    /// A key that was not stored yet does not read as 1, so a new present counts as open to take.
    /// </summary>
    protected bool IsTaken => Preferences.Int(GetPrefsKey()) == 1;

    protected override void Started()
    {
        // A taken present gets no click handler at all, so even an enabled button would give
        // nothing.
        if (IsTaken) rewardButton!.Usable = false;
        else rewardButton!.Clicked += Unlock;
    }

    protected override void Removed()
    {
        if (rewardButton.Live() is { } button) button.Clicked -= Unlock;
    }

    /// <summary>
    /// The GUID ties the mark to the reward and not to its place in the row, so a moved present
    /// stays taken.
    /// </summary>
    public string GetPrefsKey()
    {
        if (!Reward!.ValidGuid) Log.Error($"{Object.Name} has invalid GUID", this);
        return $"RevovUvoz_{Reward.GUID}_Unlocked";
    }

    /// <summary>The star is reached.</summary>
    public virtual void UnlockAvailable()
    {
        // Reached when a star fills up again on a later visit: the present goes to its taken look
        // without a pulse or a popup.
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
        // Marked first, so that a second call ends at the check above; Save comes after both the
        // mark and the reward.
        Preferences.Set(GetPrefsKey(), 1);
        Reward!.GiveReward();
        Preferences.Save();
        AnimateButtonToNormalState();
        rewardButton!.Usable = false;
    }

    /// <summary>
    /// Unlike the reward's own GiveReward, this changes no amounts. It is the end of the button's
    /// tween, half a second after the tap.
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
        // Without this the endless pulse would go on and fight the tween back to full size.
        Tweens.Stop(rewardButton!.Object);
        ScaleObject(rewardButton.Object, 1, 0.5f, Ease.InQuadratic, Loop.None, GiveReward);
    }

    /// <summary>
    /// Swings between the present size and 0.9 until AnimateButtonToNormalState stops it.
    /// </summary>
    public void AnimateButtonScaling() => ScaleObject(rewardButton!.Object, 0.9f, 2, Ease.InQuadratic, Loop.BackAndForth);

    public void ScaleObject(SceneObject thing, float scale, float seconds, Ease ease, Loop loop, Action? then = null) =>
        Tweens.ScaleTo(thing, new() { To = new(scale), Time = seconds, Ease = ease, Loop = loop, Owner = this, Then = then });

    /// <summary>
    /// Fill has set the effect's scale to zero, so it grows from nothing. With a delay of 2 the
    /// whole takes 2 + 1 + 2 + 1 = 6 seconds, and then the object is removed.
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

public sealed class RevovUvozFreeType : RevovUvozBaseType;

public sealed class RevovUvozSpecialType : RevovUvozBaseType
{
    public ClipPlayer? rewardEffect;

    internal override ClipPlayer? Effect => rewardEffect.Live();

    public override void Unlock()
    {
        // The base has the same check, but its return would not end this method, and a second call
        // would start Shine again.
        if (IsTaken) return;
        base.Unlock();
        if (Effect is { } effect) Run(Shine(effect, 2));
    }
}

/// <summary>Lies under a lock, which opens when the star is reached.</summary>
public sealed class RevovUvozBonusType : RevovUvozBaseType
{
    public ClipPlayer? rewardEffect;
    public SceneObject? rewardLock;
    [Unsaved] public bool rewardLockIsUnlocked;
    public SoundClip? lockClip, itemUnlockedClip;

    /// <summary>
    /// Null once Shine has removed the effect, or when none was given; callers then leave the shine
    /// out.
    /// </summary>
    internal override ClipPlayer? Effect => rewardEffect.Live();

    public override void UnlockAvailable()
    {
        rewardButton!.Usable = true;
        base.UnlockAvailable();
    }

    public void StartLockAnimation(bool playAudio)
    {
        // For a taken present the lock goes away at once and the taken mark is shown, with no
        // waits.
        if (!IsTaken)
        {
            Run(LockAnimation(playAudio));
            return;
        }
        rewardLock!.Active = false;
        rewardUnlocked!.Active = true;
    }

    Steps LockAnimation(bool playAudio)
    {
        // The lock shrinks to nothing, swells to 1.4 and settles at 1. The first wait is twice its
        // tween's length, so the lock stays away for half a second.
        ScaleObject(rewardLock!, 0, 0.5f, Ease.InSine, Loop.None);
        yield return 1;
        ScaleObject(rewardLock!, 1.4f, 0.5f, Ease.InOutCircular, Loop.None);
        yield return 0.5f;
        ScaleObject(rewardLock!, 1, 0.5f, Ease.InOutElastic, Loop.None);
        yield return 0.5f;
        // Holds the opening to one time for this object; the flag is not saved, so a new screen
        // starts with it unset.
        if (!rewardLockIsUnlocked)
        {
            rewardLock!.First<WFEObjectAnimation>()?.PlayTheAnimation();
            rewardLockIsUnlocked = true;
            if (audioSource.Live() is { } sound)
            {
                // The clip is set even when playAudio is false, and Unlock replaces it later.
                sound.Clip = lockClip;
                if (playAudio) sound.Play();
            }
        }
        UnlockAvailable();
    }

    public override void Unlock()
    {
        if (IsTaken) return;
        base.Unlock();
        // Comes after base.Unlock yet before the tween's end, so GiveReward plays this clip
        // instead of lockClip.
        if (audioSource.Live() is { } sound) sound.Clip = itemUnlockedClip;
        rewardLock!.Active = false;
        if (Effect is { } effect) Run(Shine(effect, 1));
    }
}

/// <summary>Shows what was taken, large, until it is tapped.</summary>
public sealed class RevovUvozClickedRewardsManager : Behaviour
{
    public static RevovUvozClickedRewardsManager? instance;

    public SceneObject? rewardTemplate;
    public SoundClip? itemUnlockedClip;
    /// <summary>
    /// The popups still open; their count decides whether the manager can be seen.
    /// </summary>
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
    /// With both events null, a late Show or Dismiss does nothing.
    /// </summary>
    protected override void Removed() => (OnCollectedReward, SpawnRewardPopup) = (null, null);

    internal void Show(Sprite? frame, Sprite? icon) => SpawnRewardPopup?.Invoke(frame, icon);

    internal void Dismiss(RevovUvozRewardCollectedPopUp popup) => OnCollectedReward?.Invoke(popup);

    public void SpawnRewardTemplate(Sprite? frame, Sprite? icon)
    {
        // Undoes the zero scale that HideMyself leaves behind; the popup is a child and would be
        // invisible otherwise.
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
        // Two presents taken quickly give two popups, and the manager stays until both are tapped.
        if (spawnedCollectedPopups.Count == 0) Transform.LocalScale = Vector3.Zero;
    }
}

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
        audioSource.Live()?.Play();
        // Dismiss needs this popup to find it in the list, so it comes before the removal.
        RevovUvozClickedRewardsManager.instance.Live()?.Dismiss(this);
        Object.Remove();
    }
}
