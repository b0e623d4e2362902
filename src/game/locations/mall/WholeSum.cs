namespace Wrenfold.Custom;

/// <summary>On a cash machine whose screen shows one coin, then two, and so on: as many come out as a child has counted.</summary>
public sealed class WholeSum : WFBehaviour
{
    /// <summary>Seconds between two coins.</summary>
    public float pause = 0.4f;

    readonly OneRun paying;

    public WholeSum() => paying = new(this);

    protected override void Started()
    {
        if (Object.First<WFCMallAtm>() is not { } machine || HandOut.Of(this, machine.spawner) is not { } coins) return;
        coins.OnOut(_ => paying.Start(PayTheRest(), WhileRunning.Ignore));

        Steps PayTheRest()
        {
            for (var left = machine.screen.counter; left > 0; left--)
            {
                yield return pause;
                coins.Ask();
            }
        }
    }
}
