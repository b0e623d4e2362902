namespace Wrenfold.Custom;

/// <summary>A sticker that is a gift waits unseen at the end of the strip. When it is won, the strip shows it.</summary>
public sealed class WFCGarageStickerGiftFixer : WFBehaviour
{
    const float Delay = 0.5f;

    public SceneObject? giftItem;

    /// <summary>The strip, below its shelf.</summary>
    public Transform? scroller;

    protected override void Started()
    {
        if (giftItem.Live()?.First<WFGiftItem>() is not { } gift) return;
        gift.onGiftAllocated += HandleGiftAllocated;
        AtEnd(() => gift.onGiftAllocated -= HandleGiftAllocated);
        CallLater(nameof(DeactivateOnStart), Delay);
    }

    void DeactivateOnStart() => giftItem.Live()?.Active = false;

    void HandleGiftAllocated(object sender)
    {
        if (scroller.Live() is not { } strip || strip.Object.FirstAbove<WFCGarageStickerScroller>() is not { } shelf) return;
        shelf.scrollPos = WFCGarageStickerScroller.LastPage;
        strip.LocalPosition = WFCGarageStickerScroller.PlaceAt(shelf.scrollPos).At(0);
        shelf.LockOutside();
    }
}
