namespace Wrenfold.Custom.Airport;

/// <summary>What the spawner beside it brings out pushes away what still lies there.</summary>
public sealed class WFCAirportDiscardLast : WFCMallSpawnerDiscardLast;
