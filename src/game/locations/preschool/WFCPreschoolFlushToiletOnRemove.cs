namespace Wrenfold.Custom.Preschool;

/// <summary>Whoever stands up flushes. Only small pieces go into the bowl.</summary>
public sealed class WFCPreschoolFlushToiletOnRemove : WFBehaviour
{
    const string Piece = "piece";

    public SoundClip? flushSound;

    /// <summary>The seat, and the place inside the bowl.</summary>
    public WFSocket? toiletSocket, toiletTrashSocket;

    protected override void Started()
    {
        Sockets.HearGone(this, toiletSocket, HandleSocketRemove);
        if (toiletTrashSocket.Live() is { } bowl) SocketFilter.Refuse(this, bowl, IgnoreAll);
    }

    static bool IgnoreAll(WFDraggableObject thing) => !thing.Name.Contains(Piece, StringComparison.OrdinalIgnoreCase);

    void HandleSocketRemove(WFDraggableObject draggable) => WFSoundManager.Instance?.Play(flushSound, is3D: true, target: Transform);
}
