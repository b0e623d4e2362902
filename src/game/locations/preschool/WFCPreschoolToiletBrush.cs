namespace Wrenfold.Custom;

/// <summary>The small toilets of the preschool.</summary>
public sealed class WFCPreschoolToiletBrush() : BrushedBowl(behind: 3);
