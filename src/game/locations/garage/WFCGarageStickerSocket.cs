namespace Wrenfold.Custom;

/// <summary>A place on a car where a sticker sticks.</summary>
public sealed class WFCGarageStickerSocket : WFBehaviour
{
    public SpriteDisplay? stickerClosed, stickerOpen;
    public WFSocket? socket;
}
