namespace Wrenfold.Custom.FireStation;

/// <summary>Marks what cleans vehicles.</summary>
public sealed class WFCFireStationCarCleaner : WFBehaviour;
