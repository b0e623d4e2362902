namespace Wrenfold.Custom;

/// <summary>An arrow that moves the strip of stickers by a page.</summary>
public sealed class WFCGarageScroller : WFBehaviour
{
    const float Time = 0.5f;

    /// <summary>Shows while the strip moves.</summary>
    public SceneObject? arrow;

    /// <summary>The strip, below its shelf.</summary>
    public SceneObject? scroller;
    public bool right;

    protected override void Started()
    {
        arrow.Live()?.Active = false;
        Taps.Hear(this, Object.First<IInput>(), Turn);
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
    }

    void Turn()
    {
        if (scroller.Live() is not { } strip || strip.FirstAbove<WFCGarageStickerScroller>() is not { } shelf) return;
        var next = shelf.scrollPos + (right ? -1 : 1);
        if (next is < 0 or > WFCGarageStickerScroller.LastPage || Tweens.IsRunning(strip)) return;
        shelf.scrollPos = next;
        arrow.Live()?.Active = true;
        Glide.LocalPlace(this, strip, WFCGarageStickerScroller.PlaceAt(next), Time, Ease.Linear, () =>
        {
            arrow.Live()?.Active = false;
            shelf.LockOutside();
        });
    }
}
