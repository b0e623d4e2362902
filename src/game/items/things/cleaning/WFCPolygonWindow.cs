namespace Wrenfold.Custom;

/// <summary>A window whose pane a sponge washes.</summary>
public sealed class WFCPolygonWindow() : WashableThing(bubbles: 8);
