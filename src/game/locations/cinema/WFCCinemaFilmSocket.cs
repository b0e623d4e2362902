namespace Wrenfold.Custom.Cinema;

/// <summary>A place that holds reels. A mounted one looks different from one that lies about.</summary>
public sealed class WFCCinemaFilmSocket : WFBehaviour
{
    protected override void Started()
    {
        if (!Fill<WFSocket>(out var place)) return;
        Sockets.Hear(this, place, static (_, reel) => Show(reel, mounted: true), static (_, reel) => Show(reel, mounted: false));
        // What hung there from the beginning came before anybody heard of it.
        foreach (var reel in place.DraggablesList) Show(reel, mounted: true);
    }

    /// <summary>Of its four pictures every other one is for the mounted reel.</summary>
    static void Show(WFDraggableObject reel, bool mounted)
    {
        var looks = reel.Object.AllBelow<SpriteDisplay>(inactiveToo: true);
        for (var i = 0; i < looks.Count; i++) looks[i].Enabled = i % 2 == 1 == mounted;
        reel.Physics.Refit();
    }
}
