namespace Wrenfold.Custom;

/// <summary>A water gun that washes the mud off a car.</summary>
public sealed class WFCGarageWaterMachine : WFBehaviour
{
    /// <summary>Where the water hits.</summary>
    public SceneObject? point;
    public WFEInstantiateParticleSystem? ps;

    protected override void Started() => CarTool.OnBody<WFCGarageCarTire>(this, point).Enter(_ => ps.Live()?.Set(true)).Hold(Wash).Leave(_ => ps.Live()?.Set(false));

    static void Wash(WFCGarageCarTire car)
    {
        if (car.Object.FirstBelow<CarFoam>() is { isFoamy: true } foam) foam.Rinse();
        if (car.carMud.Live() is not { } mud) return;
        mud.mudy = 0;
        mud.SlowUpdateMud();
    }
}
