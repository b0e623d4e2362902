namespace Wrenfold.Custom;

/// <summary>A machine that steams for a moment at each press.</summary>
public sealed class WFCGarageCoffeeMachineParticle : WFBehaviour
{
    const float Time = 2;

    public WFEInstantiateParticleSystem? ps;

    protected override void Started() => _ = new TapShow(this, Object.First<IInput>(), PartSys, () => ps.Live()?.Set(false), WhileRunning.Beside);

    Steps PartSys()
    {
        ps.Live()?.Set(true);
        yield return Time;
    }
}
