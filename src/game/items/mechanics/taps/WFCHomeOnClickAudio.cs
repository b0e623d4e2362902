namespace Wrenfold.Custom;

/// <summary>Says what it has to say, and hears nobody until it is done.</summary>
public sealed class WFCHomeOnClickAudio : TapReaction
{
    public SoundClip? sound;

    readonly WorkLock untouchable;

    public WFCHomeOnClickAudio() => untouchable = new(this);

    protected override void Tapped(Vector2 position)
    {
        if (sound.Live() is not { } clip) return;
        WFSoundManager.Instance?.Play(clip, is3D: true, target: Transform);
        untouchable.Take(Object.First<BoxCollider>());
        CallLater(nameof(EnableBoxCollider), clip.Seconds);
    }

    public void EnableBoxCollider() => untouchable.Release();
}
