namespace Wrenfold.Custom.FireStation;

/// <summary>Fills a tank at a tap, unless that is nearly full.</summary>
public sealed class WFCFireStationWaterLever : WFBehaviour
{
    const float NearlyFull = 0.9f;

    public WFCFireStationTruckWaterLevel? waterLever;

    protected override void Started() => Taps.Hear(this, Object.First<WFClickableObject>(), () =>
    {
        if (waterLever.Live() is { Level: <= NearlyFull } tank) tank.FillTank();
    });
}
