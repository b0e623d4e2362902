namespace Wrenfold.Custom.FireStation;

/// <summary>The window in a door. A tap on its crank winds it down, and up again.</summary>
public sealed class WFCFireStationCarWindow : PaneInDoor
{
    protected override float Way => -0.8f;
}
