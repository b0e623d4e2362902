namespace Wrenfold.Custom.Airport;

/// <summary>Turns things on while something is in the socket beside it: a tray that has been filled gets its tick.</summary>
public sealed class WFCAirportOnReceiveObject : WFCHomeOnReceiveObject;
