namespace Wrenfold.Custom;

/// <summary>Opens frames such as those of a door, and closes them again a while later. A tap does both.</summary>
public sealed class WFCMallPlayObjectAnimation : TapReaction
{
    public WFEClickObjectAnimation? anim;

    /// <summary>Seconds, for callers who give none of their own.</summary>
    public float delay = 5;

    readonly OneRun waiting;

    public WFCMallPlayObjectAnimation() => waiting = new(this);

    /// <summary>At its first frame, a door is closed.</summary>
    bool IsAtRest => anim.Live() is { index: 0 };

    protected override void Started() => SaveCare.Of(this).Refresh(AfterLoad);

    /// <summary>What was left open closes.</summary>
    void AfterLoad(bool isNew) => PlayInverseAnimation(-1);

    /// <summary>Opens.</summary>
    /// <returns>False when it is open already.</returns>
    public bool PlayAnimation(float _delay)
    {
        waiting.Stop();
        if (!IsAtRest) return false;
        waiting.Start(Animation(_delay < 0 ? delay : _delay));
        return true;
    }

    /// <summary>Closes.</summary>
    /// <returns>False when it is closed already.</returns>
    public bool PlayInverseAnimation(float _delay)
    {
        waiting.Stop();
        if (anim.Live() == null || IsAtRest) return false;
        waiting.Start(InverseAnimation(_delay < 0 ? delay : _delay));
        return true;
    }

    Steps Animation(float _delay)
    {
        yield return _delay;
        if (IsAtRest) PlayAnimation();
    }

    Steps InverseAnimation(float _delay)
    {
        yield return _delay;
        // One that still opens goes on opening if it is played again, and one that closes needs no help.
        while (anim.Live() is { isPlaying: true }) yield return Wait.Frame;
        if (!IsAtRest) PlayAnimation();
    }

    void PlayAnimation() => anim.Live()?.PlayAnimation(true);

    protected override void Tapped(Vector2 position)
    {
        if (!PlayInverseAnimation(-1)) PlayAnimation();
    }
}
