namespace Wrenfold.Custom.FireStation;

/// <summary>The cradle of a telephone. One lamp is lit while the telephone lies there, the other one while it does not.</summary>
public sealed class WFCFireStationPhoneIndicators : WFBehaviour
{
    /// <summary>For a telephone that is away, and for one that is there.</summary>
    public RObject indicatorOn = new(), indicatorOff = new();

    protected override void Started() => new StateGate(this).Follow(Object.First<WFSocket>()).Then(isThere => OneShown.Either(!isThere, indicatorOn.Target, indicatorOff.Target));
}
