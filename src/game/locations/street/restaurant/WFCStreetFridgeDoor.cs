using Wrenfold.Custom.Home;

namespace Wrenfold.Custom.Street;

/// <summary>Stands beside the picture of the half open door.</summary>
public sealed class WFCStreetFridgeDoor : WFCHomeFridgeDoor;
