namespace Wrenfold.Custom.Cinema;

/// <summary>A stand with gifts on its pages. When one of them is won, its page shows.</summary>
public sealed class WFCCinemaGiftsManager : WFBehaviour
{
    const int InFront = 1000, PlacesPerPage = 2;

    /// <summary>In the order of the pages.</summary>
    public List<WFSocket> sockets = [];

    protected override void Started()
    {
        foreach (var socket in sockets)
        {
            Sockets.Hear(this, socket, (_, gift) => Run(FixSorting(gift)));
            foreach (var gift in socket.DraggablesList)
            {
                // One that still flew in the evening aimed at where its place is while its page shows.
                gift.LocalPosition = gift.LocalPosition with { X = 0 };
                Run(FixSorting(gift));
            }
        }
        Run(ListenToGifts());
    }

    /// <summary>All of the place, as soon as they are there.</summary>
    Steps ListenToGifts()
    {
        yield return Wait.EndOfFrame;
        foreach (var gift in Scenes.All<WFGiftItem>(inactiveToo: true))
        {
            gift.onGiftAllocated += HandleGiftAllocated;
            AtEnd(() => gift.onGiftAllocated -= HandleGiftAllocated);
        }
    }

    static Steps FixSorting(WFDraggableObject gift)
    {
        yield return Wait.EndOfFrame;
        if (gift.Live() != null && gift.HaveASocketParent()) gift.SortingOrder = InFront;
    }

    /// <summary>Its machine knows the number of its place. The page is there before the gift, so it does not slide.</summary>
    void HandleGiftAllocated(object sender)
    {
        if ((sender as SceneObject)?.First<ContentMachine>()?.Find<WholeVariable>("socket") is not { Value: var place } || place < 0 || place >= sockets.Count) return;
        if (!Fill<WFEScrollableObjectList>(out var pages)) return;
        var (slideIn, slideOut) = (pages.slideIn, pages.slideOut);
        pages.slideIn = pages.slideOut = WFEScrollableObjectList.enumSlideType.None;
        pages.ShowPage(place / PlacesPerPage, 1, false, false);
        (pages.slideIn, pages.slideOut) = (slideIn, slideOut);
    }
}
