namespace Wrenfold.Custom.Airport;

/// <summary>Shows an effect where something has arrived in the socket beside it.</summary>
public sealed class WFCAirportOnReceiveEffect : WFCHomeOnReceiveEffect;
