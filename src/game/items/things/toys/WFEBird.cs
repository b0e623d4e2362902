namespace Wrenfold.Extensions;

/// <summary>A toy bird that sings for a while when it is pressed.</summary>
public sealed class WFEBird : WFInteractive
{
    const float SongTime = 3;

    /// <summary>States of its animator: singing, and at rest.</summary>
    public string loopAnim = "", defaultAnim = "";

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        CancelCalls(nameof(StopAnimation));
        CallLater(nameof(StopAnimation), SongTime);
        Play(loopAnim);
    }

    void StopAnimation() => Play(defaultAnim);

    void Play(string state) => Object.FirstBelow<AnimatorComponent>()?.Play(state);
}
