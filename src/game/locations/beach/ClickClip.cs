namespace Wrenfold.Custom.Beach;

/// <summary>A tap plays the state "click" of an animator from its beginning, unless that plays already.</summary>
static class ClickClip
{
    const string Click = "click";

    /// <param name="begins">For the sound.</param>
    public static void On(WFBehaviour owner, Action begins) => Taps.Hear(owner, owner.Object.First<WFClickableObject>(), () =>
    {
        if (owner.Object.First<AnimatorComponent>() is not { } anim || anim.Current().Name == Click) return;
        begins();
        anim.Play(Click, 0);
    }, TapMoment.Release);
}
