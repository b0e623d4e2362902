namespace Wrenfold.Custom.Grandparents;

/// <summary>Plays "Play" at a tap, unless it says itself that it still plays.</summary>
public sealed class WFCGrandparentsPlayAnimation : WFBehaviour
{
    /// <summary>Set by its clips.</summary>
    [Unsaved] public bool isPlaying;

    protected override void Started() => Taps.Hear(this, Object.First<WFClickableObject>(), () =>
    {
        if (!isPlaying) Object.First<AnimatorComponent>()?.Play("Play", 0);
    }, TapMoment.Release);
}
