namespace Wrenfold.Extensions;

/// <summary>A log. In its container it looks different, and in a fire place it is used up.</summary>
public sealed class WFEWoodForFire : WFInteractive
{
    /// <summary>How it lies in a fire place, and in its container.</summary>
    public WFSocketTag sock = new(), initialSock = new();

    /// <summary>One of these is its picture in both.</summary>
    public Sprite[] inContainer = [];

    /// <summary>The one that it got, and its picture everywhere else.</summary>
    public Sprite? defaultSprite, currSprite;
    SpriteDisplay? display;

    protected override void Created()
    {
        base.Created();
        display = Object.FirstBelow<SpriteDisplay>();
        if (defaultSprite.Live() == null) (defaultSprite, currSprite) = (inContainer[Chance.Int(0, inContainer.Length)], display.Live()?.Sprite);
        if (Object.FirstAbove<WFSocket>() is { } socket) OnOverSocketRecieve(this, socket);
    }

    protected override void OnPointerDown(object sender, Vector2 position) => display!.Sprite = currSprite;

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        var isFire = socket.HasTag(sock.socketTag);
        if (!isFire && !socket.HasTag(initialSock.socketTag)) return;
        display!.Sprite = defaultSprite;
        if (isFire) DestroyMe();
    }
}
