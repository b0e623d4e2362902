namespace Wrenfold;

/// <summary>An outfit: folded while it lies about, and cut to the size and posture of whoever wears it.</summary>
public sealed class WFEClothing : WFEClothItem
{
    /// <summary>The numbers stand in saves and content.</summary>
    public enum ClothStateType { Standing = 0, Sitting = 1, Folded = 4 }

    /// <summary>Worn gloves, or shoes, are drawn behind this outfit.</summary>
    public bool forceGlovesBack, forceShoesBack;
}
