namespace Wrenfold.Custom.Airport;

/// <summary>While somebody is on the way into a socket, the machine around it hears no finger.</summary>
public sealed class WFCAirportDisableOnReceiving : WFCHomeDisableOnReceiving;
