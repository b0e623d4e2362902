namespace Wrenfold.Custom.Bakery;

/// <summary>A bin that looks full as long as something is held over it, and swallows what is let go.</summary>
public sealed class WFCBakerySellingTrash : WFBehaviour
{
    public WFSocket? sock;

    /// <summary>What looks out of it.</summary>
    public SpriteDisplay? trash;

    protected override void Started()
    {
        Show(false);
        Bin.In(this, sock, gone: _ => Show(false));
        if (sock.Live() is not { } bin) return;
        SocketFilter.Refuse(this, bin, static thing => thing.Object.FirstBelow<Creature>() != null);
        Sockets.HearOver(this, bin, enter: HandleEnter);
    }

    void HandleEnter(object sender, WFDraggableObject thing, Vector2 position) => Show(true);

    void Show(bool on)
    {
        if (trash.Live() is { } picture) picture.Enabled = on;
    }
}
