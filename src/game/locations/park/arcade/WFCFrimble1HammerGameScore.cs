/*
 * Stretches a bar along X to the power of a hit, holds it and shrinks it back to nothing. isHit is
 * true from PlayAnimation until Finish, and keeps a second hit from starting over the first. Each
 * step is started by the end of the one before, and onFinish tells the listeners that the next hit
 * may come.
 */
namespace Wrenfold.Custom;

/// <summary>Grows as far as a hit was strong, stays a while and shrinks again.</summary>
public sealed class WFCFrimble1HammerGameScore : WFCFrimble1HammerGameIndicator
{
    public delegate void HammerScoreEvent();

    public event HammerScoreEvent? onReset, onFinish;

    /// <summary>Seconds to grow and to shrink, and between them.</summary>
    public float animationTime = 1, afkTime = 3;
    public Ease easetype = Ease.Linear;
    public SoundClip? startScoreSound;
    public string tweenName = "ScoreAnimation";
    bool isHit;

    public bool IsHit => isHit;

    protected override void Started()
    {
        SaveCare.Of(this).Settle(Rest);
        Rest();
    }

    /// <summary>No hit shows on another day.</summary>
    void Rest()
    {
        Tweens.Stop(Object);
        isMovingUp = false;
        Transform.LocalScale = new(0, 1, 1);
        // Stopping the tweens also drops the Finish they would have called, so it is called here
        // and listeners still hear the end.
        if (isHit) Finish();
    }

    public void PlayAnimation(float power)
    {
        if (isHit) return;
        WFSoundManager.Instance?.Play(startScoreSound);
        isMovingUp = isHit = true;
        // With the default times and a power of 0.6, it grows to 0.6 in 1 second, stays for 3 and
        // shrinks in 1, so onFinish comes after about 5 seconds.
        Scale(power, tweenName, 0, Reset);
    }

    void Scale(float length, string? name, float delay, Action then) =>
        Tweens.ScaleTo(Object, new() { Name = name, To = new(length, 1, 1), Time = animationTime, Delay = delay, Ease = easetype, Owner = this, Then = then });

    public void Reset() => Shrink(tweenName, afkTime);

    public void ResetImmediate()
    {
        // Ends the growing or waiting tween, so that the shrinking can start without afkTime.
        if (isHit) Tweens.Stop(Object, tweenName);
        Shrink(null, 0);
    }

    void Shrink(string? name, float delay)
    {
        if (!isHit) return;
        isMovingUp = false;
        Scale(0, name, delay, Finish);
        // Raised when the wait before shrinking begins, not when the bar is gone.
        onReset?.Invoke();
    }

    public void Finish()
    {
        isHit = false;
        onFinish?.Invoke();
    }
}
