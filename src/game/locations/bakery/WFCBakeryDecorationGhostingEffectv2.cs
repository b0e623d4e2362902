namespace Wrenfold.Custom;

/// <summary>Decorates a cake on the stand.</summary>
public sealed class WFCBakeryDecorationGhostingEffectv2 : CakeDecoration
{
    /// <summary>The places that it may take: the top, or several sides.</summary>
    public string[] socketNames = [];

    protected override IEnumerable<WFSocket> FreePlaces()
    {
        if (WFCBakeryCakeSocket.Find() is not { } stand) return [];
        if (socketNames.Length == 1) return stand.PlaceFor(Thing) is { } top ? [top] : [];
        return stand.FreeSides().Where(place => socketNames.Contains(place.Name, StringComparer.OrdinalIgnoreCase));
    }
}
