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

    RandomClips? voices;

    protected override void Started()
    {
        // Nobody is heard from the tray.
        voices = new(this, sounds, delays.X, delays.Y, Place, () => socket.Live()?.FirstPresent != null);
        if (socket.Live() is not { } watched || sounds.Count == 0) return;
        Sockets.Hear(this, watched, Socket_OnReceivedObject, Socket_OnRemovedObject);
        // Whoever sat there before.
        foreach (var held in watched.DraggablesList) Socket_OnReceivedObject(watched, held);
    }

    void Socket_OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        if (check.Live() is not { Active: true }) StartSound();
    }

    void Socket_OnRemovedObject(object sender, WFDraggableObject draggable) => EndSound();

    /// <summary>Each guest has a voice.</summary>
    public void StartSound() => voices!.Start(WhileRunning.Beside);

    public void EndSound() => voices!.Stop();

    /// <summary>How far it is heard.</summary>
    protected virtual void Place(WFAudioController played) { }
}
