namespace Wrenfold.Custom;

/// <summary>What is heard around a place for as long as it is there: a brook, a busy kitchen.</summary>
public sealed class WFCHomeBackgroundSound : WFBehaviour
{
    public SoundClip? sound;

    /// <summary>Where it comes from.</summary>
    public Transform? target;
    public float volume = 1, delay, minDistance = 1, maxDistance = 7;
    public bool loop = true, is3D = true;
    [Unsaved] public WFAudioController? soundController;

    protected override void Started()
    {
        soundController = WFSoundManager.Instance?.AllocForCustomUse(sound, true, is3D, target.Live() ?? Transform);
        if (soundController.Live() is not { } controller) return;
        (controller.Volume, controller.Loop) = (volume, loop);
        (controller.Distance, controller.MaxDistance) = (minDistance, maxDistance);
        controller.Play(delay);
    }

    /// <summary>An unplaced sound is nobody's child.</summary>
    protected override void Removed() => soundController.Live()?.Object.Remove();
}
