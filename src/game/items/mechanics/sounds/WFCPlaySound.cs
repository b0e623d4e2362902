namespace Wrenfold.Custom;

/// <summary>A sound that content plays by calling <see cref="PlaySound"/>.</summary>
public sealed class WFCPlaySound : Behaviour
{
    public SoundClip? sound;

    public void PlaySound() => WFSoundManager.Instance?.Play(sound, is3D: true, target: Transform);
}
