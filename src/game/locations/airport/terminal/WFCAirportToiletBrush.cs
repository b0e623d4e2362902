namespace Wrenfold.Custom.Airport;

/// <summary>The toilets of the halls.</summary>
public sealed class WFCAirportToiletBrush() : LiddedBowl(behind: 2);
