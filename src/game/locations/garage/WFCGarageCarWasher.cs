namespace Wrenfold.Custom;

/// <summary>Washes the car in the bay.</summary>
public sealed class WFCGarageCarWasher : WFBehaviour
{
    /// <summary>The effects of the car that stands in the bay; without one there are none.</summary>
    [Unsaved] public WFEInstantiateParticleSystem? wet, spark, bubble;
}
