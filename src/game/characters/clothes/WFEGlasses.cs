namespace Wrenfold;

/// <summary>Glasses can be taken off the face that wears them.</summary>
public sealed class WFEGlasses : WFEClothItem;
