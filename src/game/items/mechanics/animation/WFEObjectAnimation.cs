namespace Wrenfold.Extensions;

/// <summary>Frames that other classes and content machines set going: fans, lamps, lids. Fingers do nothing to them.</summary>
public sealed class WFEObjectAnimation : ObjectFrames
{
    protected override void BindInput() { }

    /// <summary>The frame is switched anew with each step, so that what stands on it hears of that.</summary>
    protected override void ActivateAt(int shown)
    {
        foreach (var frame in objects)
            if (frame.Live() != null) frame.Active = false;
        if (shown >= 0 && shown < objects.Length && objects[shown].Live() is { } next) next.Active = true;
    }

    public void PlayTheAnimation()
    {
        WFSoundManager.Instance?.Play(clickSound, is3D: true, target: Transform);
        if (isPlaying && loop && stopIfLooping) StopAnimation(true);
        PlayAnimation(true);
    }

    public WFEObjectAnimation? GetTwin(int index) => Twin(index) as WFEObjectAnimation;
}
