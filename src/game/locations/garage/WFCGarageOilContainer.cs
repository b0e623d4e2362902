/*
 * Oil counts only once the timed run has reached its end: taking the can away stops the run, and
 * the tank stays without oil.
 */
namespace Wrenfold.Custom;

/// <summary>A can of oil. A car needs five seconds of it.</summary>
public sealed class WFCGarageOilContainer : PouringCan
{
    readonly OneRun pouring;

    public WFCGarageOilContainer() => pouring = new(this);

    public bool isPuring => pouring.IsRunning;

    protected override bool Takes(SceneObject mouth) => mouth.FirstAbove<WFCGarageOilFunellSocket>() is { oil: false };

    /// <summary>
    /// Another call during a running pour does not restart the wait.
    /// </summary>
    protected override void Pour(SceneObject mouth) => pouring.Start(Fill(mouth.FirstAbove<WFCGarageOilFunellSocket>()), WhileRunning.Ignore);

    protected override void TakeAway() => pouring.Stop();

    Steps Fill(WFCGarageOilFunellSocket? tank)
    {
        yield return Time;
        // The tank may have gone during the wait.
        if (tank.Live() is not { } filled) yield break;
        filled.oil = true;
        filled.car.Live()?.StopSmokeParticle();
    }
}
