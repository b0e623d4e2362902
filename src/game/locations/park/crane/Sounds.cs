namespace Wrenfold.Custom;

/// <summary>What the crane is heard of.</summary>
[Record]
public sealed class Sounds
{
    public SoundClip? grabToy, clawInMotionLoop, clawOpenClose, clawStop;
    [Unsaved] public WFAudioController? clawInMotionLoopController;

    /// <summary>Where it works, also when nobody is there any more.</summary>
    [Unsaved] public Transform? place;

    public void PlayGrabToy() => Play(grabToy);

    public void PlayClawOpenClose(float delay = 0) => Play(clawOpenClose, delay);

    public void PlayClawStop() => Play(clawStop);

    void Play(SoundClip? clip, float delay = 0) => WFSoundManager.Instance?.Play(clip, delay: delay, is3D: true, target: place);

    /// <summary>Called with each step. It ends with its clip, soon after the last one.</summary>
    public void PlayClawInMotion()
    {
        if (clawInMotionLoop.Live() == null) return;
        if (clawInMotionLoopController.Live() is not { } controller)
        {
            clawInMotionLoopController = WFSoundManager.Instance?.AllocForCustomUse(clawInMotionLoop, true, false, null);
            if (clawInMotionLoopController.Live() is { } made) made.Loop = false;
            return;
        }
        if (!controller.IsPlaying) controller.Play();
    }
}
