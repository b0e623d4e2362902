namespace Wrenfold.Custom.Airport;

/// <summary>The sounds of the airport's planes and lamps: one sound with a place and a reach of its own.</summary>
public sealed class WFCAirportSoundsManager : WFCMallSoundManager;
