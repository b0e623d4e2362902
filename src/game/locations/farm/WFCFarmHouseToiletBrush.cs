namespace Wrenfold.Custom.FarmHouse;

/// <summary>The toilet of the farmhouse.</summary>
public sealed class WFCFarmHouseToiletBrush() : LiddedBowl(behind: 3);
