/*
 * Joins a CarouselController to the animation it drives: its events play or pause the animation,
 * set its speed and light the lamps. Nothing is hooked until RefWait calls Join for rAnimation.
 * Around a save SaveCare calls the controller's Rest and GoOn, and their speeds arrive through
 * ChangeSpeed.
 */
namespace Wrenfold.Custom;

/// <summary>Turns a carousel as its controls say.</summary>
public sealed class WFCFrimble1Carousel : WFBehaviour
{
    public RComponent rAnimation = new();
    public CarouselController controller = new();

    /// <summary>One more burns for each step of the speed.</summary>
    public SceneObject[] speedLamps = [];

    [Unsaved] public WFCMallAnim? animationn;

    protected override void Started()
    {
        SaveCare.Of(this).Settle(controller.Rest).Resume(controller.GoOn);
        RefWait.When(this, Join, rAnimation);
    }

    void Join()
    {
        animationn = rAnimation.GetTarget<WFCMallAnim>();
        if (animationn.Live() is not { } animation) return;
        // One that was stopped yesterday stands, although its animation is on.
        controller.Start(animation is { isActive: true, isPaused: false });
        // Hooked after Start, so the speed change raised in there is not heard here; the call that
        // ends Join makes up for it.
        controller.OnStart += PlayAnimation;
        controller.OnEnd += PauseAnimation;
        controller.OnSpeedChange += ChangeSpeed;
        AtEnd(() =>
        {
            controller.Leave();
            controller.OnStart -= PlayAnimation;
            controller.OnEnd -= PauseAnimation;
            controller.OnSpeedChange -= ChangeSpeed;
        });
        // Its animation still has the speed of yesterday.
        controller.SpeedChange();
    }

    void PlayAnimation(object sender) => animationn.Live()?.PlayInteractiveState();

    void PauseAnimation(object sender) => animationn.Live()?.PauseAnimator();

    void ChangeSpeed(object sender, float newSpeed, bool isPlaying)
    {
        // Step 0 lights one lamp, step 2 lights three.
        for (var i = 0; i < speedLamps.Length; i++) speedLamps[i].Active = i <= controller.speedMultiplierIndex;
        if (animationn.Live() is not { } animation) return;
        animation.SetAnimatorSpeed(animation.defaultAnimatorSpeed * newSpeed);
        // Comes after the speed is set, so that the pause has the last word.
        if (!isPlaying) animation.PauseAnimator();
    }

    /// <summary>
    /// Without an animation this compares null with 0, which is false: not paused.
    /// </summary>
    public bool IsAnimationPaused() => animationn.Live()?.GetAnimatorSpeed() == 0;
}
