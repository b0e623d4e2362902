namespace Wrenfold.Custom;

/// <summary>Boxes that tidy themselves: each toy finds the nearest free place.</summary>
public sealed class WFCPreschoolSocketPoints : WFCHomeDetectSocketPositions;
