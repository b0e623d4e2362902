namespace Wrenfold;

/// <summary>Hair to put on, or an extension of the wearer's own.</summary>
public sealed class WFEWig : WFEClothItem
{
    [Flags]
    public enum WigEffect : byte { HideMainHair = 2, HideAllHair = 4, HideNothing = 8 }

    /// <summary>It takes the colour of the wearer's hair and stays visible under a hat.</summary>
    public bool actAsHairExtension;
    public WigEffect effect = WigEffect.HideMainHair;
}
