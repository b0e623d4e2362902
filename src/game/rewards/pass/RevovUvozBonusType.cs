/*
 * Puts a lock on top of the base present. StartLockAnimation moves the lock and ends in
 * UnlockAvailable, from where the base takes over; a present already taken goes straight to its
 * final look. Unlock adds the hidden lock and the shine.
 */
namespace Wrenfold.Core;

/// <summary>Lies under a lock, which opens when the star is reached.</summary>
public sealed class RevovUvozBonusType : RevovUvozBaseType
{
    public ClipPlayer? rewardEffect;
    public SceneObject? rewardLock;
    [Unsaved] public bool rewardLockIsUnlocked;
    public SoundClip? lockClip, itemUnlockedClip;

    internal override ClipPlayer? Effect => rewardEffect.Live();

    public override void UnlockAvailable()
    {
        rewardButton!.Usable = true;
        base.UnlockAvailable();
    }

    public void StartLockAnimation(bool playAudio)
    {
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
        // The waits add up to 1 + 0.5 + 0.5 = 2 seconds before the lock opens.
        ScaleObject(rewardLock!, 0, 0.5f, Ease.InSine, Loop.None);
        yield return 1;
        ScaleObject(rewardLock!, 1.4f, 0.5f, Ease.InOutCircular, Loop.None);
        yield return 0.5f;
        ScaleObject(rewardLock!, 1, 0.5f, Ease.InOutElastic, Loop.None);
        yield return 0.5f;
        // Whoever was quicker has taken the lock away.
        if (IsTaken) yield break;
        // A further run skips the opening and its sound but still reaches UnlockAvailable.
        if (!rewardLockIsUnlocked)
        {
            rewardLock!.First<WFEObjectAnimation>()?.PlayTheAnimation();
            rewardLockIsUnlocked = true;
            if (audioSource.Live() is { } sound)
            {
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
        // The source may still hold lockClip. GiveReward plays it half a second later, when the
        // button's tween ends, so the change here is in time.
        if (audioSource.Live() is { } sound) sound.Clip = itemUnlockedClip;
        rewardLock!.Active = false;
        if (Effect is { } effect) Run(Shine(effect, 1));
    }
}
