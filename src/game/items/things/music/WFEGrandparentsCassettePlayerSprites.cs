namespace Wrenfold.Extensions;

/// <summary>What is seen and heard of a cassette player: its door, its speaker, and the notes that come out of it.</summary>
public sealed class WFEGrandparentsCassettePlayerSprites : Behaviour
{
    public AnimatorComponent? door, speaker;
    public WFEInstantiateParticleSystem? part1, part2;
    public SoundClip? openSound, closeSound, playSound;

    bool isSoundPlaying;

    public void OpenDoor()
    {
        door.Live()?.Play("Open");
        if (isSoundPlaying) return;
        isSoundPlaying = true;
        Sound(openSound);
    }

    public void CloseDoor()
    {
        door.Live()?.Play("Close");
        isSoundPlaying = false;
        Sound(closeSound);
    }

    public void PlaySpeaker()
    {
        MoveSpeaker();
        Sound(playSound);
    }

    /// <summary>Without a click: nobody has just put a cassette in.</summary>
    internal void MoveSpeaker()
    {
        speaker.Live()?.Play("Play");
        part1.Live()?.Play();
        part2.Live()?.Play();
    }

    public void StopSpeaker()
    {
        speaker.Live()?.Play("Default");
        part1.Live()?.Stop();
        part2.Live()?.Stop();
    }

    void Sound(SoundClip? clip) => WFSoundManager.Instance?.Play(clip, is3D: true, target: Transform);
}
