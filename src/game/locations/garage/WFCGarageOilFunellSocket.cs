namespace Wrenfold.Custom;

/// <summary>The oil of a car.</summary>
public sealed class WFCGarageOilFunellSocket : WFBehaviour
{
    public bool oil;
}
