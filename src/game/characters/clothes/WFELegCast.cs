namespace Wrenfold;

/// <summary>A plaster cast for one leg.</summary>
public sealed class WFELegCast : WFInteractive;
