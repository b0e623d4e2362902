/*
 * Starts the fade in and the fade out together when switched on, each with its own delay, and lets
 * the triggerers listen for as long as it is on. The fade out ends by hiding the object. Switching
 * off removes the listeners, stops both fades and clears the trails, so the next showing begins
 * afresh.
 */
namespace Wrenfold.Custom;

/// <summary>A rainbow comes, stays a while and goes. As long as it is there, a finger draws another one into the air.</summary>
public sealed class WFCFrimble1RainbowColor : WFCFrimble1Color
{
    [Record]
    public struct Rainbow
    {
        public SpriteDisplay? spriteRenderer;
        public float fadeInDelay, fadeInDuration;
        public TrailDisplay[]? onFinishResetTrails;
        public float fadeOutDelay, fadeOutDuration;

        /// <summary>From the end of it until the object is hidden.</summary>
        public float afterFadeOutDuration;
    }

    public Rainbow rainbow;
    public EffectTriggerer[] effectTriggerers = [];

    protected override void SwitchedOn()
    {
        SetListeners();
        StartFadeInRainbow();
        // Its delay counts from here, not from the end of the fade in. If that waits 1 second and
        // takes 2, a delay under 3 makes both write the colour.
        StartFadeOutRainbow();
    }

    protected override void SwitchedOff()
    {
        RemoveListeners();
        StopAll();
        ClearTrails();
    }

    public void SetListeners()
    {
        foreach (var triggerer in effectTriggerers) triggerer.SetListener();
    }

    public void RemoveListeners()
    {
        foreach (var triggerer in effectTriggerers) triggerer.RemoveListener();
    }

    public void StartFadeInRainbow()
    {
        if (rainbow.spriteRenderer.Live() != null) Run(FadeInRainbow());
    }

    public void StartFadeOutRainbow()
    {
        if (rainbow.spriteRenderer.Live() != null) Run(FadeOutRainbow());
    }

    Steps FadeInRainbow()
    {
        var picture = rainbow.spriteRenderer!;
        picture.Color = picture.Color with { A = 0 };
        yield return ColorTo(picture, picture.Color, picture.Color with { A = 1 }, rainbow.fadeInDuration, rainbow.fadeInDelay);
        ClearTrails();
    }

    Steps FadeOutRainbow()
    {
        var picture = rainbow.spriteRenderer!;
        // The start alpha is given as 1 because the colour is read now, before the fade in has
        // brought the picture up.
        yield return ColorTo(picture, picture.Color with { A = 1 }, picture.Color with { A = 0 }, rainbow.fadeOutDuration, rainbow.fadeOutDelay);
        yield return rainbow.afterFadeOutDuration;
        Object.Active = false;
    }

    public void ClearTrails()
    {
        // A struct made without values has null here, which counts as no trails.
        foreach (var trail in rainbow.onFinishResetTrails ?? []) trail.Live()?.Clear();
    }
}
