namespace Wrenfold.Custom.Airport;

/// <summary>The stickers that have been unlocked.</summary>
public sealed class WFCAirportStickerUnlockableSaver : UnlockList
{
    public RComponent rSticker = new();

    private protected override void Show(int[] unlocked) => rSticker.GetTarget<WFCAirportStickerChanger>()?.Show(unlocked);
}
