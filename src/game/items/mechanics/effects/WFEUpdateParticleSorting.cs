namespace Wrenfold.Extensions;

/// <summary>Gives an effect a sorting group, whose order others set.</summary>
public sealed class WFEUpdateParticleSorting : IRequireOrderAndLayerUpdate;
