namespace Wrenfold.Custom.FireStation;

/// <summary>The window of a tank. A tap fills the tank when it is empty.</summary>
public sealed class WFCFireStationWaterLevel : WFBehaviour
{
    public WFCFireStationTruckWaterLevel? waterLever;

    protected override void Started() => Taps.Hear(this, Object.First<WFClickableObject>(), () =>
    {
        if (waterLever.Live() is { Level: <= WFCFireStationTruckWaterLevel.Empty } tank) tank.FillTank();
    });
}
