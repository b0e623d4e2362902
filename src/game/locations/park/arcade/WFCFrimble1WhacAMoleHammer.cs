/*
 * Shows a hammer at a hit mole, turns it once and hides it. A hit reaches OnHitMoleHandler, which
 * starts AttendHit; after the delay StartAnimation places the hammer and turns it. StopAnimation
 * ends a strike that is done as well as one that a new hit cuts short.
 */
namespace Wrenfold.Custom;

/// <summary>The picture of a hammer that strikes each mole that is hit.</summary>
public sealed class WFCFrimble1WhacAMoleHammer : WFBehaviour
{
    const string Strike = "Animation";

    public Vector3 defaultRotateFrom, defaultRotateTo;

    /// <summary>Seen from the mole.</summary>
    public Vector3 defaultOffset;

    /// <summary>Seconds of the strike, and before it.</summary>
    public float defaultTime = 1, defaultDelay = 0.1f;
    public Ease easeType = Ease.Linear;
    bool isAnimating;
    SpriteDisplay? spriteRenderer;
    readonly OneRun strike;

    public WFCFrimble1WhacAMoleHammer() => strike = new(this);

    protected override void Started()
    {
        spriteRenderer = Object.FirstBelow<SpriteDisplay>(inactiveToo: true);
        WFCFrimble1WhackAMoleSettings.onHitMole += OnHitMoleHandler;
        AtEnd(() => WFCFrimble1WhackAMoleSettings.onHitMole -= OnHitMoleHandler);
        Show(false);
    }

    /// <summary>
    /// Switches the picture alone, not the object that this behaviour sits on.
    /// </summary>
    void Show(bool on)
    {
        if (spriteRenderer.Live() is { } picture) picture.Enabled = on;
    }

    void OnHitMoleHandler(WFCFrimble1Mole? mole)
    {
        if (mole.Live() is not { } hit) return;
        if (isAnimating) StopAnimation();
        // The place is taken at the hit, so a mole that moves during the delay does not draw the
        // hammer along.
        strike.Start(AttendHit(hit.Transform.Position + defaultOffset, defaultDelay));
    }

    Steps AttendHit(Vector3 target, float delay)
    {
        yield return delay;
        StartAnimation(target, defaultRotateFrom, defaultRotateTo, defaultTime);
    }

    /// <summary>
    /// Each strike sets its own first angles, since StopAnimation leaves the hammer turned as it
    /// was.
    /// </summary>
    public void StartAnimation(Vector3 moveTo, Vector3 rotateFrom, Vector3 rotateTo, float time)
    {
        isAnimating = true;
        (Transform.Position, Transform.Angles) = (moveTo, rotateFrom);
        Show(true);
        Tweens.RotateTo(Object, new() { Name = Strike, To = rotateTo, Time = time, Ease = easeType, Owner = this, Then = StopAnimation });
    }

    public void StopAnimation()
    {
        isAnimating = false;
        Tweens.Stop(Object, Strike);
        Show(false);
    }
}
