/*
 * Runs the time bonus of a basketball turn as a loop of delayed calls: ShowInvoke waits, Show puts
 * the clock at a random place, and Hide shrinks it and starts the wait again while the turn lasts.
 * The game enters the loop through ShowInvoke once its turn is running, because Show gives up
 * without one. A hit adds time and goes straight to Hide. setActive tells whether a hit counts.
 */
namespace Wrenfold.Custom;

/// <summary>Shows up anywhere during a turn. Whoever hits it with a ball has more time.</summary>
public sealed class WFCFrimble1BasketballClock : WFBehaviour
{
    /// <summary>Above the rack: further down only balls that lie there would meet it.</summary>
    static readonly Vector2 limitsX = new(605.537f, 611), limitsY = new(2, 5.98f);
    static WFCFrimble1BasketballGame? game;

    /// <summary>In seconds, as the others.</summary>
    public int timeBonus = 5;
    public float showDelay = 5, hideDelay = 5;
    public SoundClip? hitSound;
    public SpriteDisplay? spriteRenderer;
    public Collider[] colliders2D = [];
    public WFCFrimble1SpawnAnimation? spawnAnimation;
    bool setActive;

    static bool IsPlaying => game.Live() is { IsPlaying: true };

    protected override void Started()
    {
        game = game.Live() ?? Object.FirstAbove<WFCFrimble1BasketballGame>();
        spriteRenderer = spriteRenderer.Live() ?? Object.FirstBelow<SpriteDisplay>(inactiveToo: true);
        if (colliders2D.Length == 0) colliders2D = [.. Object.AllBelow<Collider>(inactiveToo: true)];
        spawnAnimation = spawnAnimation.Live() ?? Object.FirstBelow<WFCFrimble1SpawnAnimation>();
        SaveCare.Of(this).Settle(Rest).Resume(() =>
        {
            // Rest drops the pending calls, so a turn that is still running needs its wait started
            // again.
            if (IsPlaying) ShowInvoke();
        });
        Rest();
        if (spawnAnimation.Live() is not { } animation) return;
        animation.onScaled += OnScaled;
        AtEnd(() => animation.onScaled -= OnScaled);
    }

    /// <summary>Out of sight, and in the same place each morning.</summary>
    void Rest()
    {
        CancelCalls();
        SetHittable(false);
        setActive = false;
        // The middle of both ranges: x 608.2685, y 3.99.
        Transform.Position = new((limitsX.X + limitsX.Y) / 2, (limitsY.X + limitsY.Y) / 2, 0);
        if (spawnAnimation.Live() is not { } animation) return;
        // A scale tween still running would write over the size set next.
        Tweens.Stop(animation.Object);
        animation.Transform.LocalScale = animation.scalefrom;
    }

    void SetHittable(bool on)
    {
        foreach (var collider in colliders2D)
            if (collider.Live() != null) collider.Enabled = on;
    }

    public void ShowInvoke()
    {
        CancelCalls();
        SetHittable(false);
        // The last turn may have left it in view.
        if (setActive) PutAway();
        // With the defaults it waits 5 seconds, then shows for 5, unless a hit cuts that short.
        CallLater(nameof(Show), showDelay);
    }

    public void HideInvoke()
    {
        CancelCalls();
        CallLater(nameof(Hide), hideDelay);
    }

    public void ShowDelayed()
    {
        if (IsPlaying) CallLater(nameof(Show), showDelay);
    }

    void Show()
    {
        // A call may come due after the turn has ended, since Reset leaves the calls pending; the
        // loop ends here.
        if (!IsPlaying)
        {
            SetHittable(false);
            CancelCalls();
            return;
        }
        Transform.Position = new(Chance.Float(limitsX.X, limitsX.Y), Chance.Float(limitsY.X, limitsY.Y), 0);
        SetHittable(true);
        setActive = true;
        spawnAnimation.Live()?.PlayAnimationScale();
        HideInvoke();
    }

    void Hide()
    {
        PutAway();
        if (IsPlaying) ShowInvoke();
    }

    void PutAway()
    {
        setActive = false;
        spawnAnimation.Live()?.PlayAnimationScaleReverse();
    }

    void OnScaled(object sender)
    {
        // If it has been shown again by then, setActive is true and the colliders stay on.
        if (!setActive) SetHittable(false);
    }

    protected override void TriggerBegan(Collider other)
    {
        // Hide clears setActive at once, so a second touch while it shrinks brings no more time.
        if (!setActive || !other.Object.Has<WFCFrimble1BasketballTrigger>()) return;
        game.Live()?.AddTime(timeBonus, Transform.Position);
        WFSoundManager.Instance?.Play(hitSound);
        Hide();
    }

    public void Reset() => SetHittable(false);
}
