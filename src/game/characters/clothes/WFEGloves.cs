namespace Wrenfold;

/// <summary>A glove, or a pair of them.</summary>
public sealed class WFEGloves : WFEClothItem
{
    /// <summary>It is drawn behind the outfit.</summary>
    public bool behindClothing;
}
