/*
 * Once both references are there, picks one of three pictures by the socket's count, at the start
 * and again whenever the socket reports a change.
 */
namespace Wrenfold.Custom;

/// <summary>Shows whether a socket is empty, holds something or is full.</summary>
public sealed class WFCFrimble1ReceiveSprite : WFBehaviour
{
    public RComponent rSocket = new(), rSpriteRenderer = new();
    public Sprite? empty, hasItem, full;
    [Unsaved] public SpriteDisplay? spriteRenderer;

    protected override void Started() => RefWait.When(this, Bind, rSocket, rSpriteRenderer);

    void Bind()
    {
        if (rSocket.GetTarget<WFSocket>() is not { } socket || !rSpriteRenderer.GetTarget(out spriteRenderer)) return;
        Sockets.Hear(this, socket, Show, Show);
        Show(socket);
    }

    void Show(object sender, WFDraggableObject draggable) => Show((WFSocket)sender);

    /// <summary>
    /// Empty is tested first, then full. With a maximum of 3, a count of 0 gives empty, 1 or 2
    /// hasItem, and 3 full.
    /// </summary>
    void Show(WFSocket socket) => SetSprite(socket.Count == 0 ? empty : socket.Count == socket.maxAcceptedItems ? full : hasItem);

    void SetSprite(Sprite? sprite)
    {
        // A picture that isn't set leaves the earlier one showing.
        if (sprite.Live() != null && spriteRenderer.Live() is { } display && display.Sprite != sprite) display.Sprite = sprite;
    }
}
