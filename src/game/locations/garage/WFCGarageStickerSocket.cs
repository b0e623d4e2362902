namespace Wrenfold.Custom;

/// <summary>A place on a car where a sticker sticks.</summary>
public sealed class WFCGarageStickerSocket : WFBehaviour, IHeir
{
    public SpriteDisplay? stickerClosed, stickerOpen;
    public WFSocket? socket;

    void IHeir.Inherit(Component former)
    {
        var old = (WFCGarageStickerSocket)former;
        stickerClosed.Live()?.Sprite = old.stickerClosed.Live()?.Sprite;
        stickerOpen.Live()?.Sprite = old.stickerOpen.Live()?.Sprite;
    }
}
