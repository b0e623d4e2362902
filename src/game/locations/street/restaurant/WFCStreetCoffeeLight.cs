namespace Wrenfold.Custom.Street;

/// <summary>The light of the coffee machine beside it shines as long as a cup is filled.</summary>
public sealed class WFCStreetCoffeeLight : WFBehaviour
{
    public RObject rOnState = new(), rOffState = new();

    /// <summary>The place of the cup.</summary>
    public WFSocket? socket;

    protected override void Started() => RefWait.When(this, Join, rOnState, rOffState);

    void Join()
    {
        Show(false);
        if (!Fill<WFEWaterFiller>(out var filler)) return;
        Delegate start = _ => Show(socket.Live() is { Count: > 0 }), stop = _ => Show(false);
        filler.OnStartFill += start;
        filler.OnStopFill += stop;
        AtEnd(() =>
        {
            filler.OnStartFill -= start;
            filler.OnStopFill -= stop;
        });
    }

    void Show(bool on)
    {
        rOnState.Target!.Active = on;
        rOffState.Target!.Active = !on;
    }
}
