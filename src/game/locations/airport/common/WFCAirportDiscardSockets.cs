using Wrenfold.Custom.Hospital;

namespace Wrenfold.Custom.Airport;

/// <summary>Hats off before the gate!</summary>
public sealed class WFCAirportDiscardSockets : WFCDiscardSockets;
