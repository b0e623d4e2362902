namespace Wrenfold.Custom.Bakery;

/// <summary>A pedal bin. It opens for whatever is held over it and shuts again by itself; a tap opens it too.</summary>
public sealed class WFCBakeryTrashOwner : WFBehaviour
{
    const float AfterDrop = 0.5f, AfterTap = 1;

    public WFSocket? trashCanSocket;
    public WFClickableObject? trashCanClickable;
    public SoundClip? openedSound, closedSound;
    public bool isOpened;

    /// <summary>The lid, shut and open.</summary>
    public SpriteDisplay? closedState, opennedState;

    protected override void Started()
    {
        Taps.Hear(this, trashCanClickable, HandleTap);
        SaveCare.Of(this).Settle(() => SetLid(false));
        SetLid(false);
        if (trashCanSocket.Live() is not { } bin) return;
        bin.OnDraggableEnterOverMe += HandleEnter;
        bin.OnDraggableExitOverMe += HandleExit;
        bin.OnReceivedObject += HandleReceived;
        AtEnd(() =>
        {
            bin.OnDraggableEnterOverMe -= HandleEnter;
            bin.OnDraggableExitOverMe -= HandleExit;
            bin.OnReceivedObject -= HandleReceived;
        });
    }

    void HandleEnter(object sender, WFDraggableObject thing, Vector2 position)
    {
        CancelCalls(nameof(CloseCap));
        if (!isOpened) Open();
    }

    void HandleExit(object sender, WFDraggableObject thing, Vector2 position) => CloseAfter(AfterDrop);

    void HandleReceived(object sender, WFDraggableObject thing) => CloseAfter(AfterDrop);

    void HandleTap()
    {
        if (isOpened)
        {
            SetLid(false);
            return;
        }
        Open();
        CloseAfter(AfterTap);
    }

    void Open()
    {
        SetLid(true);
        WFSoundManager.Instance?.Play(openedSound, is3D: true, target: Transform);
    }

    /// <summary>Who drops something leaves as well: the lid shuts once.</summary>
    void CloseAfter(float seconds)
    {
        CancelCalls(nameof(CloseCap));
        if (isOpened) CallLater(nameof(CloseCap), seconds);
    }

    public void CloseCap()
    {
        if (!isOpened) return;
        SetLid(false);
        WFSoundManager.Instance?.Play(closedSound, is3D: true, target: Transform);
    }

    void SetLid(bool open)
    {
        isOpened = open;
        if (closedState.Live() is { } shut) shut.Object.Active = !open;
        if (opennedState.Live() is { } lid) lid.Object.Active = open;
    }
}
