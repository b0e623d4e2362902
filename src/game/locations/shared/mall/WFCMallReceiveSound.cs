namespace Wrenfold.Custom;

/// <summary>Makes a sound now and then, as long as something is in a socket: a baby babbles in its pram.</summary>
public sealed class WFCMallReceiveSound : WFInteractive
{
    public WFSocket? socket;

    /// <summary>The shortest and the longest wait before each sound.</summary>
    public Vector2 delays;

    /// <summary>How near it is heard in full, and how far away it still is.</summary>
    public Vector2 distance;

    public List<SoundClip> sounds = [];

    /// <summary>While it is there, nobody who comes makes a sound.</summary>
    public SceneObject? check;

    protected override void Started()
    {
        if (socket.Live() is not { } watched || sounds.Count == 0) return;
        watched.OnReceivedObject += Socket_OnReceivedObject;
        watched.OnRemovedObject += Socket_OnRemovedObject;
        watched.OnDiscardObject += Socket_OnRemovedObject;
        foreach (var held in watched.DraggablesList) Socket_OnReceivedObject(watched, held);
    }

    protected override void Removed()
    {
        base.Removed();
        if (socket.Live() is not { } watched) return;
        watched.OnReceivedObject -= Socket_OnReceivedObject;
        watched.OnRemovedObject -= Socket_OnRemovedObject;
        watched.OnDiscardObject -= Socket_OnRemovedObject;
    }

    void Socket_OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        WFCDebugLogDisplayer.OwnPrinter(draggable.Name, this);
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
            if (WFSoundManager.Instance?.Play(Chance.Pick(sounds), 1, 0, false, true, Transform, false, false, 1) is not { } played) continue;
            (played.Distance, played.MaxDistance) = (distance.X, distance.Y);
        }
    }
}
