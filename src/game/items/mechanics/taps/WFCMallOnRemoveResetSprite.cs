namespace Wrenfold.Custom;

/// <summary>
/// A device that works while something is plugged in: then a tap changes its picture, and one on the plug turns it off and on again.
/// Unplugged, it shows the first picture.
/// </summary>
public sealed class WFCMallOnRemoveResetSprite : WFBehaviour
{
    public RComponent? rOnClickSprite;
    public WFSocket? socket;
    [Unsaved] public WFCMallOnClickSprite? onClickSprite;

    /// <summary>Comes on by itself as soon as something is plugged in.</summary>
    public bool startsWhenPlugged;

    protected override void Started()
    {
        onClickSprite = rOnClickSprite?.GetTarget<WFCMallOnClickSprite>();
        if (onClickSprite.Live() is not { } device) return;
        // What was plugged in yesterday is told to nobody today.
        var isPlugged = socket.Live() is { Count: > 0 };
        device.SetCollider(isPlugged);
        if (!isPlugged) device.SetSprite(0);
        if (socket.Live() is not { } outlet) return;
        if (outlet.FirstChild is { } plug) plug.OnTapped += HandleTapped;
        Sockets.Hear(this, outlet, HandleReceived, HandleRemoved);
    }

    protected override void Removed()
    {
        if (socket.Live()?.FirstChild.Live() is { } plug) plug.OnTapped -= HandleTapped;
    }

    void HandleReceived(object sender, WFDraggableObject plug)
    {
        plug.OnTapped += HandleTapped;
        onClickSprite.Live()?.SetCollider(true);
        if (startsWhenPlugged) onClickSprite.Live()?.SetSprite(1);
    }

    void HandleRemoved(object sender, WFDraggableObject plug)
    {
        plug.OnTapped -= HandleTapped;
        onClickSprite.Live()?.SetSprite(0);
        onClickSprite.Live()?.SetCollider(false);
    }

    void HandleTapped(object sender, Vector2 position)
    {
        if (onClickSprite.Live() is { } device) device.SetSprite(device.currentSprite == 0 ? 1 : 0);
    }
}
