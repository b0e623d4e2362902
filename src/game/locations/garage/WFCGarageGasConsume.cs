namespace Wrenfold.Extensions;

/// <summary>A car burns fuel as long as a finger drives it.</summary>
public sealed class WFCGarageGasConsume : Behaviour
{
    const float PerFrame = 0.05f;

    public WFCGarageGasFillUp? gasLvl;

    protected override void Started()
    {
        if (Object.First<WFClickableObject>() is not { } drivable) return;
        drivable.OnPointerHold += Burn;
        AtEnd(() => drivable.OnPointerHold -= Burn);
    }

    void Burn(object sender, Vector2 finger) => gasLvl.Live()?.gasLvl -= PerFrame;
}
