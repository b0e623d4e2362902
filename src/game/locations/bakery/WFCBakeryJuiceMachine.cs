/*
 * Adds a lever to the dispenser, showing leverOn while it runs and leverOff while it doesn't.
 */
namespace Wrenfold.Custom.Bakery;

/// <summary>A tap with a lever.</summary>
public sealed class WFCBakeryJuiceMachine : DrinkDispenser
{
    public SceneObject? leverOn, leverOff;

    protected override float SpillTime => 2;

    protected override void ShowRunning(bool on) => OneShown.Either(on, leverOn, leverOff);
}
