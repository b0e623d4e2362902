namespace Wrenfold.Extensions;

/// <summary>A car burns fuel as long as a finger drives it.</summary>
public sealed class WFCGarageGasConsume : Behaviour
{
    const float PerFrame = 0.05f;

    public WFCGarageGasFillUp? gasLvl;

    protected override void Started() => Touches.Hear(this, Object.First<WFClickableObject>(), hold: Burn);

    void Burn(object sender, Vector2 finger) => gasLvl.Live()?.gasLvl -= PerFrame;
}
