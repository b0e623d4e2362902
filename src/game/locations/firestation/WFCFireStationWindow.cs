namespace Wrenfold.Custom.FireStation;

/// <summary>A window with a pane that slides up, in a frame that opens like a door.</summary>
public sealed class WFCFireStationWindow : PaneInDoor
{
    protected override float Way => 0.78f;
}
