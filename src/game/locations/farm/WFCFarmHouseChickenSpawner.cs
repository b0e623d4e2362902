namespace Wrenfold.Custom.FarmHouse;

/// <summary>Marks where chicks wait for their eggs.</summary>
public sealed class WFCFarmHouseChickenSpawner : WFBehaviour;
