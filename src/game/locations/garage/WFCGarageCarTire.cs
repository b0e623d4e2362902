namespace Wrenfold.Custom;

/// <summary>A car that gets muddy.</summary>
public sealed class WFCGarageCarTire : WFBehaviour
{
    public WFCGarageCarMud? carMud;
}
