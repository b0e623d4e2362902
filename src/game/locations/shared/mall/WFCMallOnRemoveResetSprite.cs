namespace Wrenfold.Custom;

/// <summary>A device that works while something is plugged in: then a tap changes its picture. Unplugged, it shows the first one.</summary>
public sealed class WFCMallOnRemoveResetSprite : WFBehaviour
{
    public RComponent? rOnClickSprite;
    public WFSocket? socket;
    [Unsaved] public WFCMallOnClickSprite? onClickSprite;

    protected override void Started()
    {
        onClickSprite = rOnClickSprite?.GetTarget<WFCMallOnClickSprite>();
        if (onClickSprite.Live() is not { } device) return;
        // What was plugged in yesterday is told to nobody today.
        device.SetCollider(socket.Live() is { Count: > 0 });
        if (socket.Live() is not { } plug) return;
        plug.OnReceivedObject += HandleReceived;
        plug.OnRemovedObject += HandleRemoved;
        plug.OnDiscardObject += HandleRemoved;
    }

    protected override void Removed()
    {
        if (socket.Live() is not { } plug) return;
        plug.OnReceivedObject -= HandleReceived;
        plug.OnRemovedObject -= HandleRemoved;
        plug.OnDiscardObject -= HandleRemoved;
    }

    void HandleReceived(object sender, WFDraggableObject draggable) => onClickSprite.Live()?.SetCollider(true);

    void HandleRemoved(object sender, WFDraggableObject draggable)
    {
        onClickSprite.Live()?.SetSprite(0);
        onClickSprite.Live()?.SetCollider(false);
    }
}
