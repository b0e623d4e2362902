namespace Wrenfold.Custom;

/// <summary>What a fan blows about, switched by the same taps as the fan.</summary>
public sealed class WFCDaycareFannParticleSystem : WFBehaviour
{
    public WFEInstantiateParticleSystem? sys;

    protected override void Started()
    {
        if (sys.Live() is not { } particles) return;
        _ = new TapSwitch(this, Object.First<WFClickableObject>(), particles.isPlaying, on => particles.Set(particles.isPlaying = on));
    }
}
