namespace Wrenfold;

/// <summary>The base of what a person wears in one of the places of the body.</summary>
public class WFEClothItem : WFInteractive
{
    /// <summary>The numbers stand in saves and content.</summary>
    public enum ClothType { NONE = 0, SHOE = 1, CLOTH = 2, WIG = 4, HAT = 8, NECK = 16, MASK = 32, GLOVE = 64, GLASSES = 128, ACCESORY = 256 }

    /// <summary>The look of a thing that is carried.</summary>
    public enum BaseClothState { NORMAL, FOLDED, HANGED }

    public ClothType type;
    public BaseClothState dragState = BaseClothState.HANGED;
}
