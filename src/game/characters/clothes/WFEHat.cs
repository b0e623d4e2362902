namespace Wrenfold;

/// <summary>Goes on the head, and may hide the hair under it.</summary>
public sealed class WFEHat : WFEClothItem
{
    [Flags]
    public enum HatEffect : byte { HideMainHair = 2, HideAllHair = 4, HideNothing = 8 }

    public HatEffect effect = HatEffect.HideMainHair;

    /// <summary>It is drawn before a mask.</summary>
    public bool forceMaskBack;

    /// <summary>It falls off when its wearer lies down.</summary>
    public bool discardWhenSleeping = true;
}
