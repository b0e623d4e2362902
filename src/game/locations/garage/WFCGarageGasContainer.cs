namespace Wrenfold.Custom;

/// <summary>A can of petrol. What has run into the funnel goes on to the tank when the can is gone.</summary>
public sealed class WFCGarageGasContainer : PouringCan
{
    protected override void Pour(SceneObject mouth) => mouth.FirstAbove<WFCGarageGassFunellSocket>()?.fill.Live()?.StartFill();
}
