namespace Wrenfold.Custom;

/// <summary>A chalk or the sponge of the classroom.</summary>
public sealed class WFCPreschoolChalk : WFEChalk;
