namespace Wrenfold.Engine;

/// <summary>
/// A display whose saved record has places for shadows, probes and the like. A flat world has none of these: the values
/// are only kept, so that records stay whole.
/// </summary>
public abstract class SolidDisplay : Display
{
    public int ShadowCasting = 1, MotionVectors, LightProbes, ReflectionProbes;
    public bool ReceivesShadows = true;
}
