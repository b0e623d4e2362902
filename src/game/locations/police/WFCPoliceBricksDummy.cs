namespace Wrenfold.Custom.Police;

/// <summary>Marks what the wall of the cell is built of.</summary>
public sealed class WFCPoliceBricksDummy : WFBehaviour;
