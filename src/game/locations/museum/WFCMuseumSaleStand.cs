namespace Wrenfold.Custom;

/// <summary>Each press takes another tenth off the price, up to nine, and then it begins anew.</summary>
public sealed class WFCMuseumSaleStand : WFInteractive
{
    const int Step = 10, Most = 90;

    /// <summary>In percent.</summary>
    public int sale;
    public WorldText? salePercentage3D;

    protected override void Started()
    {
        if (sale > 0) ShowSale();
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        sale = sale >= Most ? Step : sale + Step;
        ShowSale();
    }

    void ShowSale() => salePercentage3D!.Text = $"{sale / Step}0%";
}
