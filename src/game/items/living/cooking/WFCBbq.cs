namespace Wrenfold.Custom;

/// <summary>The grill in a garden.</summary>
public sealed class WFCBbq : FoodGrill;
