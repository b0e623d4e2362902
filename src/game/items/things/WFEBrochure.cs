namespace Wrenfold.Extensions;

/// <summary>Marks a brochure.</summary>
public sealed class WFEBrochure : WFInteractive;
