namespace Wrenfold.Custom.Airport;

/// <summary>Marks the printer of the tower.</summary>
public sealed class WFCAirportControlRoomPrinter : WFBehaviour;
