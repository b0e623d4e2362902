namespace Wrenfold.Extensions;

/// <summary>The washable outline of a car. Rubbed for long enough it sparkles, and its mud begins to fade.</summary>
public sealed class WFEPolygonCar() : WashableThing(bubbles: 3)
{
    WFCGarageCarTire? car;

    protected override void Started()
    {
        base.Started();
        car = Object.First<WFCGarageCarTire>();
    }

    public override void ShowCleanParticle()
    {
        base.ShowCleanParticle();
        if (car.Live()?.carMud.Live() is not { } mud) return;
        mud.mudy = 0;
        mud.SlowUpdateMud();
    }
}
