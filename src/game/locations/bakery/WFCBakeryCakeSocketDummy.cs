namespace Wrenfold.Custom.Bakery;

/// <summary>Marks where a stand shows the cake that would come next.</summary>
public sealed class WFCBakeryCakeSocketDummy : Behaviour;
