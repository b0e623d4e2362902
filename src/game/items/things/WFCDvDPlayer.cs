namespace Wrenfold.Custom;

/// <summary>Marks what plays discs.</summary>
public sealed class WFCDvDPlayer : WFBehaviour;
