/*
 * Toggles a picture between shown and hidden, driven by a trigger's two events or by its own
 * switching on. Both signals call the same toggle, so lastState decides the direction, not the
 * kind of signal. Each new fade replaces the running one.
 */
namespace Wrenfold.Custom;

/// <summary>A picture that comes and goes in turn, whenever something else appears or disappears.</summary>
public sealed class WFCFrimble1FadeInFadeOut : WFCFrimble1Color
{
    public enum State { FadeIn = -1, FadeOut = 1 }

    public SpriteDisplay? target;
    public float duration, delay;
    /// <summary>
    /// Starts as FadeOut, so the first toggle fades in.
    /// </summary>
    [Unsaved] public State lastState = State.FadeOut;
    public bool fadeInFadeOutOnEnable, setActiveFalseOnFinish;
    public WFCFrimble1Trigger? trigger;

    protected override void Started()
    {
        if (trigger.Live() is not { } signal) return;
        signal.onEnable += FadeInFadeOut;
        signal.onDisable += FadeInFadeOut;
        AtEnd(() =>
        {
            signal.onEnable -= FadeInFadeOut;
            signal.onDisable -= FadeInFadeOut;
        });
    }

    protected override void SwitchedOn()
    {
        if (fadeInFadeOutOnEnable) FadeInFadeOut();
    }

    protected override void SwitchedOff() => StopAll();

    public void FadeInFadeOut()
    {
        if (lastState == State.FadeOut) FadeIn();
        else FadeOut();
    }

    public void FadeIn() => Begin(State.FadeIn);

    public void FadeOut() => Begin(State.FadeOut);

    void Begin(State state)
    {
        // Ends the running fade together with the blend it waits for, so that two never write one
        // colour.
        StopAll();
        lastState = state;
        // While this is hidden the state still flips, but no fade runs.
        if (Object.IsShown && target.Live() != null) Run(Fade(state));
    }

    Steps Fade(State state)
    {
        var picture = target!;
        if (state == State.FadeIn) picture.Object.Active = true;
        yield return state == State.FadeIn ? FadeIn(picture, duration, delay) : FadeOut(picture, duration, delay);
        // Only after the blend has ended, or the picture would vanish at once.
        if (state == State.FadeOut) picture.Object.Active = false;
        if (setActiveFalseOnFinish) Object.Active = false;
    }
}
