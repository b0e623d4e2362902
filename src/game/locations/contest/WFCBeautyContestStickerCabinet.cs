/*
 * Turns pages by moving them. Each arrow asks a ring, sized once at the start by the number of
 * pages, for the neighbour of pageToStartOn, and Show stores the answer there before placing the
 * pages.
 */
namespace Wrenfold.Custom.BeautyContest;

/// <summary>Pages of stickers and two arrows.</summary>
public sealed class WFCBeautyContestStickerCabinet : WFBehaviour
{
    /// <summary>
    /// Local Y of the pages not shown: with page 1 of three in view, pages 0 and 2 lie at 200,
    /// still active.
    /// </summary>
    const float Parked = 200;

    public WFClickableObject? leftArrow, rightArrow;
    public SceneObject[] pagesToScroll = [];
    public int pageToStartOn;

    protected override void Started()
    {
        var ring = new Ring(pagesToScroll.Length);
        Show(ring.Keep(pageToStartOn));
        if (leftArrow.Live() == null || rightArrow.Live() == null) Log.Error("Null Reference: Left and Right arrows are not assigned!", this);
        Taps.Hear(this, leftArrow, () => Show(ring.Previous(pageToStartOn)));
        Taps.Hear(this, rightArrow, () => Show(ring.Next(pageToStartOn)));
    }

    /// <summary>The next day begins with it.</summary>
    void Show(int page)
    {
        pageToStartOn = page;
        for (var i = 0; i < pagesToScroll.Length; i++)
        {
            var sheet = pagesToScroll[i].Transform;
            sheet.LocalPosition = sheet.LocalPosition with { Y = i == page ? 0 : Parked };
        }
    }
}
