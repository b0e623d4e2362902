namespace Wrenfold.Custom;

/// <summary>Marks what is fruit among the things that fall.</summary>
public sealed class WFCFrimble1FruitGameFruit : Behaviour;
