namespace Wrenfold.Custom;

/// <summary>Marks a machine that gives prizes.</summary>
public sealed class WFCFrimble1GiftMachine : WFBehaviour;
