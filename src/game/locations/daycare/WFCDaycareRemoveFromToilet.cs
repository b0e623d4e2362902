namespace Wrenfold.Custom.Preschool;

/// <summary>Whoever stands up flushes, as long as somebody looks into the bathroom.</summary>
public sealed class WFCDaycareRemoveFromToilet : WFBehaviour
{
    const string Room = "BathRoom";

    public SoundClip? flushSound;
    public WFSocket? toiletSocket;

    protected override void Started() => Sockets.HearGone(this, toiletSocket, HandleSocketRemove);

    void HandleSocketRemove(WFDraggableObject draggable)
    {
        if (WFCameraManager.Instance?.currentRoom is { RoomName: Room }) WFSoundManager.Instance?.Play(flushSound);
    }
}
