namespace Wrenfold.Custom.FireStation;

/// <summary>Marks the doors at the back of an engine.</summary>
public sealed class WFCFireStationFireTruckBackDoors : WFBehaviour;
