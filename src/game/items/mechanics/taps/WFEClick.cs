namespace Wrenfold.Extensions;

/// <summary>A switch: each tap turns it on or off. Its animator shows "click" and "Default".</summary>
public sealed class WFEClick : WFInteractive
{
    public bool singleState = true;
    public SoundClip? onSound;
    public float onSoundVolume = 1;

    /// <summary>The sound goes on as long as the thing does, and comes from there.</summary>
    public bool isLoop;
    public SoundClip? offSound;
    public float offSoundVolume = 1;
    public float soundDistance;
    [Unsaved] public WFAudioController? aud;
    [Unsaved] public WFClickableObject? click;
    [Unsaved] public AnimatorComponent? anim;

    [Stored] public bool isOn { get; set; }

    protected override void Started()
    {
        anim = Object.First<AnimatorComponent>();
        Apply();
    }

    protected override void Removed()
    {
        base.Removed();
        if (isLoop) aud.Live()?.Stop();
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        isOn = !isOn;
        Apply();
    }

    void Apply()
    {
        if (isOn) aud = WFSoundManager.Instance?.Play(onSound, onSoundVolume, loop: isLoop, is3D: isLoop, target: Transform);
        else
        {
            aud.Live()?.Stop();
            WFSoundManager.Instance?.Play(offSound, offSoundVolume, is3D: true, target: Transform);
        }
        anim.Live()?.Play(isOn ? "click" : "Default", 0);
    }
}
