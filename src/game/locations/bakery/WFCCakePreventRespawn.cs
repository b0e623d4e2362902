namespace Wrenfold.Custom;

/// <summary>A cake as it is: taps leave it whole, and nothing goes on top.</summary>
public sealed class WFCCakePreventRespawn : SlicedCake;
