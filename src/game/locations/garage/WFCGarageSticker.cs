namespace Wrenfold.Custom;

/// <summary>Put on a car, a sticker becomes a part of it. Later a new one is on the strip.</summary>
public sealed class WFCGarageSticker : WFBehaviour
{
    /// <summary>How it looks on a door that is shut, and on an open one.</summary>
    public Sprite? stickerClosedSprite, stickerOpenSprite;

    protected override void Started()
    {
        if (!Fill<WFDraggableObject>(out var sticker)) return;
        sticker.OnBeforeSocketReceieve += Stick;
        AtEnd(() => sticker.OnBeforeSocketReceieve -= Stick);
    }

    void Stick(object sender, WFSocket socket)
    {
        if (!socket.Object.Name.Contains("StickerSocket") || socket.Object.First<WFCGarageStickerSocket>() is not { } place) return;
        place.stickerClosed.Live()?.Sprite = stickerClosedSprite;
        place.stickerOpen.Live()?.Sprite = stickerOpenSprite;
        Run(UseUp());
    }

    /// <summary>The socket has to be done with it first.</summary>
    Steps UseUp()
    {
        yield return Wait.Frame;
        Object.First<WFDraggableObject>()?.DestroyMe();
    }
}
