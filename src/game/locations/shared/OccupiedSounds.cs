namespace Wrenfold.Custom;

/// <summary>Makes a sound now and then, as long as something is in a socket.</summary>
public abstract class OccupiedSounds : WFInteractive
{
    public WFSocket? socket;
    public List<SoundClip> sounds = [];

    /// <summary>The shortest and the longest wait before each sound.</summary>
    public Vector2 delays;

    /// <summary>While it is there, nobody who comes makes a sound.</summary>
    public SceneObject? check;

    protected override void Started()
    {
        if (socket.Live() is not { } watched || sounds.Count == 0) return;
        watched.OnReceivedObject += Socket_OnReceivedObject;
        watched.OnRemovedObject += Socket_OnRemovedObject;
    }

    protected override void Removed()
    {
        base.Removed();
        if (socket.Live() is not { } watched) return;
        watched.OnReceivedObject -= Socket_OnReceivedObject;
        watched.OnRemovedObject -= Socket_OnRemovedObject;
    }

    protected void Socket_OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        if (check.Live() is not { Active: true }) StartSound();
    }

    void Socket_OnRemovedObject(object sender, WFDraggableObject draggable) => EndSound();

    public void StartSound() => Run(PlaySound());

    public void EndSound() => StopAll();

    Steps PlaySound()
    {
        while (true)
        {
            yield return Chance.Float(delays.X, delays.Y);
            if (WFSoundManager.Instance?.Play(Chance.Pick(sounds), 1, 0, false, true, Transform, false, false, 1) is { } played) Place(played);
        }
    }

    /// <summary>How far it is heard.</summary>
    protected virtual void Place(WFAudioController played) { }
}
