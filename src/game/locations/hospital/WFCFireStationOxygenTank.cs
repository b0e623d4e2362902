namespace Wrenfold.Custom.Hospital;

/// <summary>A bottle that has to be open before its mask gives air.</summary>
public sealed class WFCFireStationOxygenTank : OxygenHose;
