namespace Wrenfold.Custom;

/// <summary>Heard whenever its object appears, and silent when that goes.</summary>
public abstract class EnableSound : WFBehaviour
{
    public bool loop, is3D;

    /// <summary>Where it comes from.</summary>
    public Transform? parent;
    [Unsaved] public WFAudioController? controller;

    protected abstract SoundClip? Clip { get; }

    protected override void SwitchedOn() => controller = WFSoundManager.Instance?.Play(Clip, loop: loop, is3D: is3D, target: parent);

    protected override void SwitchedOff() => controller.Live()?.Stop();
}
