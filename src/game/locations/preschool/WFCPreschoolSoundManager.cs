namespace Wrenfold.Custom;

/// <summary>A tap starts a sound, the next one ends it. Every day begins as content says.</summary>
public sealed class WFCPreschoolSoundManager : WFBehaviour
{
    public SoundClip? sound;
    public bool loopSound, is3D;

    /// <summary>It is heard.</summary>
    [Unsaved] public bool isPlaying;
    public WFClickableObject? clickable;
    OwnedSound? soundController;

    protected override void Started()
    {
        if (sound.Live() == null) return;
        soundController = new(this, sound, loopSound, is3D);
        Taps.Hear(this, clickable, () => HandleSound(!soundController.Playing));
        HandleSound(isPlaying);
    }

    public void HandleSound(bool playSound) => soundController?.Set(isPlaying = playSound);
}
