namespace Wrenfold.Custom.Airport;

/// <summary>Marks a place where hands should be empty. It does nothing by itself.</summary>
public sealed class WFCAirportOnReceiveDiscardFromHands : WFBehaviour;
