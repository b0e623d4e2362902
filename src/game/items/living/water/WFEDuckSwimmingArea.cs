namespace Wrenfold.Extensions;

/// <summary>The surface of the water in a bathtub: a place for toys, which is there only while there is water.</summary>
public sealed class WFEDuckSwimmingArea : WFBehaviour
{
    public List<RComponent> bathtub = [];

    readonly List<WFEGrandparentsSinkController> basins = [];
    WFSocket? sock;

    protected override void Started()
    {
        Fill(out sock);
        foreach (var reference in bathtub)
        {
            if (reference.GetTarget<WFEGrandparentsSinkController>() is not { } basin) continue;
            basin.onEmptyingTub += HandleEmptying;
            basin.onFull += HandleFull;
            basins.Add(basin);
        }
        ShowWater();
        // Asleep in a save, it would never hear that the water is back.
        SaveCare.Of(this).Settle(() => Active = true).Resume(ShowWater);
    }

    protected override void Removed()
    {
        foreach (var basin in basins)
        {
            if (basin.Live() == null) continue;
            basin.onEmptyingTub -= HandleEmptying;
            basin.onFull -= HandleFull;
        }
    }

    void ShowWater() => Active = basins.Exists(static basin => basin.itsWater);

    void HandleFull(object sender) => Active = true;

    void HandleEmptying(object sender)
    {
        sock.Live()?.DiscardAll();
        Active = false;
    }
}
