namespace Wrenfold;

/// <summary>Goes over the face.</summary>
public sealed class WFEMask : WFEClothItem
{
    /// <summary>Its wearer can neither eat nor drink.</summary>
    public bool blockMouth;

    /// <summary>It is drawn before a hat.</summary>
    public bool maskInFront;
    public bool keepHairAndWig = true;
}
