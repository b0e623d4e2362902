namespace Wrenfold.Custom.Airport;

/// <summary>Marks the birds of the sky.</summary>
public sealed class WFCAirportParachuteBirdSpawner : WFBehaviour;
