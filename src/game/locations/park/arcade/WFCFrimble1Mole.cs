/*
 * Takes a mole through one visit. Spawn makes it active and Popup sends it up, then Hide waits and
 * brings it down, and Disable puts it away. A tap in between calls Hit, which breaks off that
 * chain, shows the hit picture and ends in Reset. isActive says whether it is out and decides its
 * place in WFCFrimble1MoleFactory's inactive list, while canBeHit says whether a tap counts.
 */
namespace Wrenfold.Custom;

/// <summary>Looks out of its hole, and may bring a clock for more time or a bomb that takes some.</summary>
public sealed class WFCFrimble1Mole : WFCFrimble1WhackAMoleSettings
{
    /// <summary>Out of its hole.</summary>
    public bool isActive;
    public SpriteDisplay? timeBonusSpriteRenderer, bombSpriteRenderer;
    public SoundClip? baseHitSound, baseClockHitSound, baseBombHitSound;
    public SoundClip[] miscHitSounds = [], hideSounds = [];
    SpriteDisplay? spriteRenderer;
    bool canBeHit;

    public Vector3 TimeBonusSpriteRendererPosition => timeBonusSpriteRenderer.Live()?.Transform.Position ?? Transform.Position;

    protected override void Started()
    {
        base.Started();
        spriteRenderer = Object.FirstBelow<SpriteDisplay>(inactiveToo: true);
        Taps.Hear(this, Object.First<WFClickableObject>(), () => Hit(hideDelay));
        WFCFrimble1MoleFactory.AddMole(this);
        // Puts the mole on the inactive list and switches its object off, so it begins in its
        // hole, ready to be drawn.
        Reset();
    }

    protected override void Removed()
    {
        base.Removed();
        // The lists are static and outlive the mole, so it has to leave both.
        WFCFrimble1MoleFactory.RemoveMole(this);
        WFCFrimble1MoleFactory.RemoveInactiveMole(this);
    }

    public void Spawn()
    {
        if (!isActive)
        {
            isActive = true;
            SetActiveEnabled();
        }
        Popup();
    }

    public void Popup()
    {
        Transform.LocalPosition = popupFrom.At(0);
        AttendEnableTimeBonus();
        Move(popupTo, popupSpeed, 0, EnableHit, Hide);
    }

    public void Hide()
    {
        PlayOneOf(hideSounds);
        // The time it stays out is the delay of this tween, so stopping the tween also ends the
        // wait.
        Move(popupFrom, hideSpeed, afkTime, DisableHit, Disable);
    }

    void Move(Vector2 to, float speed, float delay, Action? begun, Action then) =>
        Tweens.MoveTo(Object, new() { To = to.At(0), Local = true, Speed = speed, Delay = delay, Owner = this, Begun = begun, Then = then });

    public void Hit(float hideDelay)
    {
        if (!canBeHit) return;
        // The sound and the hit event come before Reset, which switches the clock and the bomb
        // off. Until then HasTimeBonus still tells what the mole brought.
        PlayBaseHitSound();
        PlayOneOf(miscHitSounds);
        RaiseHit(this);
        // Otherwise the move up or down would go on and call Hide or Disable during the way back
        // from the hit.
        Tweens.Stop(Object);
        Show(moleHitSprite);
        canBeHit = false;
        // Ends in Reset and not in Disable, because the normal picture has to come back too.
        Move(popupFrom, hideSpeed, hideDelay, null, Reset);
    }

    void PlayBaseHitSound() =>
        WFSoundManager.Instance?.Play(!HasTimeBonus(out var multiplier) ? baseHitSound : multiplier < 0 ? baseBombHitSound : baseClockHitSound);

    static void PlayOneOf(SoundClip[] clips)
    {
        if (clips.Length > 0) WFSoundManager.Instance?.Play(Chance.Pick(clips));
    }

    void Show(Sprite? sprite)
    {
        if (spriteRenderer.Live() is { } picture && sprite.Live() != null) picture.Sprite = sprite;
    }

    public void Reset()
    {
        Show(moleNormalSprite);
        isActive = false;
        SetActiveEnabled();
        SetTimeBonusEnabled(false);
    }

    public void EnableHit() => canBeHit = true;

    public void DisableHit() => canBeHit = false;

    public void Disable()
    {
        if (!isActive) return;
        isActive = false;
        SetActiveEnabled();
    }

    public void SetActiveEnabled()
    {
        // Keeps the list in step with isActive: a mole that is out cannot be drawn again by
        // GetRandomInactiveMole.
        if (isActive) WFCFrimble1MoleFactory.RemoveInactiveMole(this);
        else WFCFrimble1MoleFactory.AddInactiveMole(this);
        Active = isActive;
    }

    /// <summary>
    /// With a chance of 30, draws from 0 to 29 bring a bonus. With 0 none does.
    /// </summary>
    public void AttendEnableTimeBonus() => SetTimeBonusEnabled(timeBonusChance > Chance.Int(0, 100));

    public void SetTimeBonusEnabled(bool value)
    {
        if (timeBonusSpriteRenderer.Live() is not { } clock) return;
        // A second draw chooses between clock and bomb, so the two are never switched on together
        // here.
        var isBomb = value && Chance.Int(0, 2) == 1;
        clock.Enabled = value && !isBomb;
        if (bombSpriteRenderer.Live() is { } bomb) bomb.Enabled = isBomb;
    }

    public bool HasTimeBonus(out int timeMultiplier)
    {
        timeMultiplier = 0;
        if (timeBonusSpriteRenderer.Live() is not { } clock || bombSpriteRenderer.Live() is not { } bomb) return false;
        // Gives -1 for a bomb alone and otherwise 1, even when neither shows, so the number counts
        // only if the method returns true.
        timeMultiplier = !clock.Enabled && bomb.Enabled ? -1 : 1;
        return clock.Enabled || bomb.Enabled;
    }

    public override string ToString() => $"{Name} {(isActive ? "active" : "inactive")}";
}
