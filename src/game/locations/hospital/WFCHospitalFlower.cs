namespace Wrenfold.Custom.Hospital;

/// <summary>A vase for bunches of one kind, which looks different with flowers in it.</summary>
public sealed class WFCHospitalFlower : WFBehaviour
{
    public RObject full = new(), empty = new();

    /// <summary>The kind.</summary>
    public int id;

    protected override void Started()
    {
        if (!Fill<WFSocket>(out var vase)) return;
        SocketFilter.Refuse(this, vase, bunch => bunch.Object.First<WFEDataHolder>() is not { } kind || kind.ints != id);
        RefWait.When(this, () => new StateGate(this).Follow(vase).Then(holds => OneShown.Either(holds, full.Target, empty.Target)), full, empty);
    }
}
