using Wrenfold.Custom.Bakery;

namespace Wrenfold.Custom;

/// <summary>Decorates the cakes on any stand of those that are cut by taps.</summary>
public sealed class WFCBakeryCakeDecorationGhostEffect : CakeDecoration
{
    protected override IEnumerable<WFSocket> FreePlaces()
    {
        foreach (var stand in Scenes.All<WFCCakeBuilderUpdated>())
            if (stand.Object.IsShown && stand.PlaceFor(Thing) is { } place) yield return place;
    }
}
