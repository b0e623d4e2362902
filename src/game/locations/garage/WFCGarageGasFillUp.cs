namespace Wrenfold.Custom;

/// <summary>The fuel of a car.</summary>
public sealed class WFCGarageGasFillUp : WFBehaviour
{
    /// <summary>From 0 to 100.</summary>
    public float gasLvl = 100;
}
