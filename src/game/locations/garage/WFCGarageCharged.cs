namespace Wrenfold.Custom;

/// <summary>The battery of a car.</summary>
public sealed class WFCGarageCharged : WFBehaviour
{
    public bool charged;
}
