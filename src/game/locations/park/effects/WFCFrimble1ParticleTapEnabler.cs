namespace Wrenfold.Custom;

/// <summary>Lets the particles of an effect be burst from the beginning.</summary>
public sealed class WFCFrimble1ParticleTapEnabler : WFBehaviour
{
    public WFCFrimble1OnClickParticle? particleTap;

    protected override void Started() => particleTap.Live()?.EnableListener(0);
}
