namespace Wrenfold.Extensions;

/// <summary>The slot of a cassette player. What is none of its cassettes comes out again.</summary>
public sealed class WFECassettePlayerSocket : WFBehaviour
{
    public RComponent cassettePlayerSprites = new();
    public RObject[] cassette = [];
    public WFEGrandparentsCassettePlayerSprites? cassPlayerSprites;

    WFSocket? sock;

    protected override void Started()
    {
        cassPlayerSprites = cassPlayerSprites.Live() ?? cassettePlayerSprites.GetTarget<WFEGrandparentsCassettePlayerSprites>();
        if (!Fill(out sock)) return;
        sock.OnReceivedObject += HandleReceived;
        sock.OnRemovedObject += HandleRemoved;
        if (sock.FirstChild != null) cassPlayerSprites.Live()?.PlaySpeaker();
    }

    protected override void Removed()
    {
        if (sock.Live() is not { } slot) return;
        slot.OnReceivedObject -= HandleReceived;
        slot.OnRemovedObject -= HandleRemoved;
    }

    bool CanBeAccepted(WFDraggableObject draggable) => Array.Exists(cassette, one => one.Target == draggable.Object);

    void HandleReceived(object sender, WFDraggableObject draggable)
    {
        if (!CanBeAccepted(draggable))
        {
            sock!.Discard(draggable);
            return;
        }
        cassPlayerSprites.Live()?.CloseDoor();
        cassPlayerSprites.Live()?.PlaySpeaker();
    }

    void HandleRemoved(object sender, WFDraggableObject draggable) => cassPlayerSprites.Live()?.StopSpeaker();
}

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
        speaker.Live()?.Play("Play");
        part1.Live()?.Play();
        part2.Live()?.Play();
        Sound(playSound);
    }

    public void StopSpeaker()
    {
        speaker.Live()?.Play("Default");
        part1.Live()?.particleSys.Live()?.Stop();
        part2.Live()?.particleSys.Live()?.Stop();
    }

    void Sound(SoundClip? clip) => WFSoundManager.Instance?.Play(clip, is3D: true, target: Transform);
}

/// <summary>A disc, by the number of its film.</summary>
public sealed class WFEDisc : WFBehaviour
{
    public int clipIndex;
}

/// <summary>Held down long enough, it has taken something in.</summary>
public sealed class WFEMicrophone : WFInteractive
{
    public SoundSource? RecordedVoice;
    public float recordingTime = 3;

    bool isOn;

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (isOn) return;
        isOn = true;
        Run(Recording());
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        StopAll();
        isOn = false;
    }

    Steps Recording()
    {
        yield return recordingTime;
        isOn = false;
        PlayMic();
    }

    void PlayMic() => WFCDebugLogDisplayer.OwnPrinter("playback", this);
}
